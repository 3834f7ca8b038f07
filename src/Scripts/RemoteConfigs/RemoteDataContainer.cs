namespace Assets.Quillmoor.Scripts.RemoteConfigs;

/// <summary>One row of the loader's table. Models are named by their class and looked up when their turn has come.</summary>
public sealed class RemoteDataContainer(IDataParseConfig? record, IConfig? table)
{
    public IDataParseConfig? DataParseConfig { get; } = record;
    public IConfig? Config { get; } = table;

    /// <summary>Those that load their saves and start in this row's place.</summary>
    public List<Func<InjectionBinder, IModel>> Models { get; } = [];

    /// <summary>Hands the filled table on.</summary>
    public Action<InjectionBinder, IConfig>? InitConfig { get; private set; }

    /// <summary>The model gets the table, and starts here.</summary>
    public RemoteDataContainer For<T>()
        where T : class, IModel => To<T>().Starts<T>();

    public RemoteDataContainer To<T>()
        where T : class, IModel => To<T>(model => model.InitConfig);

    public RemoteDataContainer To<T>(Func<T, Action<IConfig>> receiver)
        where T : class
    {
        InitConfig += (binder, config) => receiver(binder.GetInstance<T>())(config);
        return this;
    }

    public RemoteDataContainer Held(Func<ConfigsHolderModel, Action<IConfig>> receiver) => To(receiver);

    public RemoteDataContainer Starts<T>()
        where T : class, IModel
    {
        Models.Add(binder => binder.GetInstance<T>());
        return this;
    }
}
