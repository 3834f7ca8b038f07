using Pilot;

return args switch
{
    ["life", ..] => Life.Run(args[1..]),
    ["show", ..] => Show.Run(args[1..]),
    ["balance", ..] => Balance.Run(args[1..]),
    ["listen", ..] => Listen.Run(args[1..]),
    _ => Play.Run(args, Console.Out),
};
