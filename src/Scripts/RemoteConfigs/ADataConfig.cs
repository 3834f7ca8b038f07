namespace Assets.Quillmoor.Scripts.RemoteConfigs;

public interface IGenericDataConfig<out T> : IDataParseConfig
{
    T? Data { get; }
}

public interface IGenericDataConfigSetter
{
    /// <summary>What the key's text is read as.</summary>
    Type GenericType { get; }

    void SetData(object? data);
}

/// <summary>A record that learns from the name of its key which airplane it is about.</summary>
public interface IAirplaneIdSetter
{
    eAirplaneType AirplaneType { get; set; }
}

/// <summary>A row that the game cannot do without: a text from the backend must have all that the built-in one has.</summary>
public interface IRequiredRow
{
    /// <summary>What the row is about; rows that only count by their place share one.</summary>
    object Subject { get; }

    /// <summary>A new player has it. Without any gate, or any airplane, he could never earn one.</summary>
    bool IsOwnedAtStart => false;

    /// <summary>False when it lacks a number that the game cannot do without.</summary>
    bool IsPlayable => true;
}

/// <summary>A record whose list may be empty: the game goes on without events and offers.</summary>
public interface IMayBeEmpty;

/// <summary>What the text of one key holds.</summary>
public abstract class ADataConfig<T> : IGenericDataConfigSetter, IGenericDataConfig<T>
    where T : class
{
    public virtual Type GenericType => typeof(T);

    public T? Data { get; set; }

    public virtual void SetData(object? data) => Data = data as T;
}

public abstract class ADataWithAirplaneIdConfig<T> : ADataConfig<T>, IAirplaneIdSetter
    where T : class
{
    public virtual eAirplaneType AirplaneType { get; set; }
}
