namespace Quillmoor.Scripts;

/// <summary>An airplane's portrait in the frame of its rarity, with one stripe for common ones, two for rare and three for epic.</summary>
public sealed class AirplanePicture : Component
{
    private const float EdgeWidth = 5;

    private static readonly ContentPath<eAirplaneType, Model> Models = new("Fleet/{airplane}");

    [Authored]
    private Box _frame;

    [Authored]
    private Image _picture;

    [Authored]
    private SceneObject _two;

    [Authored]
    private SceneObject _three;

    [Inject]
    public ConfigsHolderModel ConfigsHolderModel { get; set; }

    /// <summary>Its look changes with the second star and with the fourth. Cargo airplanes have none.</summary>
    public static Model? ModelOf(eAirplaneType type, int stars = 0) =>
        (
            stars >= 2 && type < eAirplaneType.Airplane100
                ? Game.Current.Resources.Get<Model>($"{Models.Of(type)}Stars{(stars >= 4 ? 4 : 2)}")
                : null
        ) ?? Models.Get(type);

    /// <summary>With the rarity that the tables give it.</summary>
    public void Show(eAirplaneType type, bool isOwned = true, int stars = 0) =>
        Show(type, ConfigsHolderModel.GetAirplaneConfig(type).AirplaneRarity, isOwned, stars);

    /// <param name="isOwned">One that is still to be found is grey.</param>
    public void Show(eAirplaneType type, eRarityType rarity, bool isOwned = true, int stars = 0)
    {
        ShowRarity(rarity);
        _picture.Get<Portrait>()!.Model = ModelOf(type, stars);
        _picture.IsGrey = !isOwned;
        _picture.Color = Color.White.WithAlpha(isOwned ? 1 : 0.55f);
    }

    public void ShowRarity(eRarityType rarity)
    {
        var looks = ConfigsHolderModel.GetAirplanesRarityConfig();
        (_frame.Fill, _frame.Stroke) = (looks.GetAirplaneRarityGround(rarity), new(EdgeWidth, looks.GetAirplaneRarityColor(rarity)));
        _two.IsActive = rarity >= eRarityType.Rare;
        _three.IsActive = rarity >= eRarityType.Epic;
    }
}
