using System.Numerics;

namespace Engine;

/// <summary>The light of a scene and what lies behind everything. Beside a camera it is for that camera alone;
/// otherwise for all that have none, and the youngest counts.</summary>
public sealed class Sky : Component
{
    /// <summary>From the ground towards the sun.</summary>
    [Authored]
    public Vector3 ToSun = new(0.28f, 1, 0.66f);

    /// <summary>Width in metres of the square that has shadows: the smaller, the sharper they are. 0: as wide as the
    /// camera sees.</summary>
    [Authored]
    public float Reach;

    /// <summary>The middle of that square; none: the middle of the ground that the camera sees.</summary>
    [Authored]
    public Transform? Focus;

    /// <summary>Nothing that throws a shadow is higher, in metres.</summary>
    [Authored]
    public float Tallest = 26;

    /// <summary>The upper and the lower end of the backdrop; clear ones let through what is behind the picture.</summary>
    [Authored]
    public Color Top = Color.Parse("#66BFFF");

    [Authored]
    public Color Bottom = Color.Parse("#66BFFF");

    /// <summary>The sun in the backdrop: its place, 0 to 1 from the lower left, and its radius in widths of the picture.
    /// 0: none.</summary>
    [Authored]
    public Vector3 Disc;

    /// <summary>Light and backdrop take the colour of the hour, "_TimeOfDay" among the stage's globals.</summary>
    [Authored]
    public bool FollowsDay;

    /// <summary>The colour of the distance, seen in perspective only.</summary>
    [Authored]
    public Color Haze = Color.Parse("#CDEBFA");

    /// <summary>Metres from the camera where haze begins and where it covers everything; 0: none.</summary>
    [Authored]
    public Vector2 HazeRange;

    protected override void OnEnable() => Game.Current.Stage.Skies.Add(this);

    protected override void OnDisable() => Game.Current.Stage.Skies.Remove(this);
}
