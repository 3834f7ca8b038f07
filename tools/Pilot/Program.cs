using Pilot;

return args is ["life", ..] ? Life.Run(args[1..]) : Play.Run(args);
