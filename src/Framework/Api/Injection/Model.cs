namespace Core.Api.Injection;

public interface IModel
{
    /// <summary>Carries the name of the property that changed.</summary>
    GameEvent<string> Update { get; }

    void OnUpdateModel(string property);
}

public class Model : IModel
{
    public GameEvent<string> Update { get; } = new();

    public virtual void OnUpdateModel(string property) { }
}
