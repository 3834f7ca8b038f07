using System.Runtime.CompilerServices;

namespace Container;

/// <summary>Components that the container fills: each exactly once, before it wakes, by the context whose root
/// stands above it, else by the first.</summary>
public static class Views
{
    private static readonly ConditionalWeakTable<Component, Mediator?> Known = [];

    /// <summary>The container has filled this component, so it cannot outlive a restart.</summary>
    public static bool IsView(this Component component) => Known.TryGetValue(component, out _);

    internal static void Take(Component component)
    {
        var plan = Plan.Of(component.GetType());
        bool hasMediator = Context.First?.Injector.IsBound(plan.Mediator!) ?? false;
        if (plan.IsEmpty && !hasMediator || component.IsView())
            return;
        var context =
            component.Object.GetAbove<ContextView>()?.Context
            ?? Context.First
            ?? throw new InvalidOperationException("It wants to be filled, but there is no context.");
        Known.Add(component, null);
        context.InjectionBinder.Fill(component, plan);
        if (!hasMediator || context.InjectionBinder.FindInstance(plan.Mediator!) is not Mediator mediator)
            return;
        Known.AddOrUpdate(component, mediator);
        mediator.Attach(component);
        context.Injector.Later(mediator.OnRegister);
    }

    internal static void Release(Component component)
    {
        if (Known.TryGetValue(component, out var mediator))
        {
            Known.Remove(component);
            mediator?.OnRemove();
            Injector.Run(component, Plan.Of(component.GetType()).Before);
        }
        (component as ContextView)?.Context?.Close();
    }
}
