namespace Container;

/// <summary>A property that the container fills: commands get what their signal carries, everything else what is bound.</summary>
[AttributeUsage(AttributeTargets.Property)]
public sealed class InjectAttribute : Attribute
{
    /// <summary>Stays empty when nothing is bound for it.</summary>
    public bool Optional { get; set; }
}

/// <summary>Called once, when everything that the object asked for is there and filled itself.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class PostConstructAttribute : Attribute;

/// <summary>Called when the container lets the object go: a service with its context, a component when it is destroyed.</summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class DeconstructAttribute : Attribute;
