namespace Quillmoor.Scripts;

using Assets.Quillmoor.Scripts.RemoteConfigs;
using global::Core.Api.RemoteConfig.IAP.Data;
using global::Core.SaveService;
using global::Core.Utilities.Json;

/// <summary>Works out on other threads what the start will soon ask about classes and files, and what is then kept for the
/// whole process. Nobody waits for it: what the main thread needs sooner, it works out itself.</summary>
internal static class Forerunner
{
    private static bool _hasRun;

    internal static void Run(Game game)
    {
        if (Interlocked.Exchange(ref _hasRun, true))
            return;
        var classes = game.Resources.Classes;
        Task.Run(game.Texts.ReadAhead);
        Task.Run(() => Files(game).ForEach(game.Resources.ReadAhead));
        Task.Run(() => Context.Study(classes.Of<Command>().Concat(classes.Of<Component>())));
        Task.Run(() =>
            Context.Study(classes.Of<object>().TakeWhile(type => type.Assembly != typeof(Forerunner).Assembly).Where(IsService))
        );
        Task.Run(() => new EncoderAES(new byte[16], new byte[16]).Encrypt("")); // loads the system's ciphers
        Task.Run(() => PlainContracts.Study(Records(classes)));
        game.Scenes.Changed.Add(ReadWindows);

        void ReadWindows(Scene scene)
        {
            if (!Enum.IsDefined(typeof(eSceneType), scene.Name)) // the start comes first
                return;
            game.Scenes.Changed.Remove(ReadWindows);
            Task.Run(() => game.Resources.ReadAhead("Windows"));
        }
    }

    private static bool IsService(Type type) => type.GetInterfaces().Any(contract => contract.Assembly == typeof(ISaveService).Assembly);

    /// <summary>In the order in which the start comes to them.</summary>
    private static List<string> Files(Game game) =>
        [
            game.Scenes.Order[1],
            .. game.Resources.Classes.Of<IConfig>().Select(table => table.Name).Where(game.Resources.Has<Asset>),
            .. game.Options.HasTutorials ? ["Tutorials"] : Array.Empty<string>(),
            "Characters/Cast",
        ];

    /// <summary>What the shop's catalogue, tables and saves are read as.</summary>
    private static IEnumerable<Type> Records(Classes classes)
    {
        yield return typeof(LocalSaveData);
        yield return typeof(StoreData);
        foreach (var type in classes.Of<IGenericDataConfigSetter>().Concat(classes.Of<ISavable>()))
            for (var kind = type; kind != null; kind = kind.BaseType)
                foreach (var record in kind.GenericTypeArguments)
                    yield return record;
    }
}
