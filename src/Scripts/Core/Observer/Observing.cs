namespace Quillmoor.Scripts;

/// <summary>Observing that ends by itself, as <see cref="Component.Hear"/> does.</summary>
public static class Observing
{
    /// <summary>The view is shown the model's present state at once, and then each change: <c>this.Observe(PlayerMoneyModel)</c>.</summary>
    public static void Observe<TView, TModel>(this TView view, Core.Observer.IObservable<TModel> model)
        where TView : Component, Core.Observer.IObserver<TModel>
    {
        view.AtEnd(() => model.RemoveObserver(view));
        model.AddObserver(view);
    }

    /// <summary>The same for models that do not name their type.</summary>
    public static void Observe<TView>(this TView view, Core.Observer.IObservable model)
        where TView : Component, Core.Observer.IObserver
    {
        view.AtEnd(() => model.RemoveObserver(view));
        model.AddObserver(view);
    }
}
