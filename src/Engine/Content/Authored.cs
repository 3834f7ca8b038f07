namespace Engine;

/// <summary>A field that content files fill; it may be private. Named "_closeButton" it is written closeButton="...".
/// A reference left out finds the object below that is called like the field, or else the component of its type
/// beside it; a nullable one may stay empty.</summary>
/// <param name="name">How it is written, where that differs from the field's name.</param>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public class AuthoredAttribute(string? name = null) : Attribute
{
    public string? Name { get; } = name;
}
