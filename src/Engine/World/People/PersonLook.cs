namespace Engine;

/// <summary>What one person looks like; the parts are shared by all.</summary>
public sealed class PersonLook : Asset
{
    /// <summary>One of People/Bodies.</summary>
    [Authored]
    public Model Body = null!;

    /// <summary>Hair or hat, one of People/Tops; none: bald.</summary>
    [Authored]
    public Model? Top;

    [Authored]
    public Color Cloth = Color.White,
        Accent = Color.White,
        Trousers = Color.White,
        Shoes = Color.White,
        Skin = Color.White,
        Hair = Color.White;

    /// <summary>1: 1.8 metres. Below 0.8 it is a child with a larger head.</summary>
    [Authored]
    public float Size = 1;

    [Authored]
    public bool HasHat,
        HasBareArms,
        HasBeard,
        HasBackpack,
        HasTrolley;
}
