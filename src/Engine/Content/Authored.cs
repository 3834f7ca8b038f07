namespace Engine;

/// <summary>A field that content files fill; it may be private. Named "_closeButton" it is written closeButton="...".
/// A reference left out finds the object below that is called like the field, or else the component of its type
/// beside it; a nullable one may stay empty.</summary>
[AttributeUsage(AttributeTargets.Field | AttributeTargets.Property)]
public sealed class AuthoredAttribute : Attribute;
