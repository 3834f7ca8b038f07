namespace Quillmoor.Scripts;

using System.Numerics;

/// <summary>Has the airplanes photographed while nobody else needs the studio, and keeps the pictures: no card opens empty.</summary>
public sealed class FleetPortraits : Component
{
    /// <summary>Seconds: the game's first pictures come first, and looks seldom change.</summary>
    private const float Rest = 3;

    private readonly Dictionary<(eAirplaneType, Vector2), Picture> _kept = [];

    /// <summary>Of the picture on a card of the collection, and in a row of the flight board.</summary>
    [Authored]
    private Vector2 _cardSize,
        _rowSize;

    [Inject]
    public FleetModel FleetModel { get; set; }

    protected override void OnEnable() => Run(KeepUp());

    private IEnumerator<Wait> KeepUp()
    {
        var screen = Game.Current.Interface;
        Dictionary<(eAirplaneType, Vector2), (int Stars, float Scale)> shown = [];
        while (true)
        {
            yield return Wait.RealSeconds(Rest);
            foreach (var airplane in FleetModel.Airplanes)
                for (int i = 0; i < (airplane.IsPurchased ? 2 : 1); i++)
                {
                    var (key, look) = (
                        (airplane.AirplaneType, Size: i == 0 ? _cardSize : _rowSize),
                        (airplane.Stars, screen.PixelsPerUnit)
                    );
                    if (shown.GetValueOrDefault(key) == look)
                        continue;
                    yield return Wait.Until(() => screen is { WasDrawn: true, IsTakingPortraits: false });
                    yield return Wait.Frame;
                    shown[key] = look;
                    if (AirplanePicture.ModelOf(airplane.AirplaneType, airplane.Stars) is { } model)
                        _kept[key] = Portrait.TakeAhead(model, key.Size * screen.PixelsPerUnit);
                }
        }
    }
}
