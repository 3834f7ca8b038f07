namespace Quillmoor.Scripts;

/// <summary>An airplane's portrait in the frame of its rarity, with one stripe for common ones, two for rare and three for epic.</summary>
public sealed class AirplanePicture : Component
{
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
        var (ground, edge) = rarity switch
        {
            eRarityType.Epic => ("epic", "5 #F0822B"),
            eRarityType.Rare => ("rare", "5 #1D92E0"),
            _ => ("common", "5 #8FA6BE"),
        };
        (_frame.Fill, _frame.Stroke) = (Blend.Parse(ground), Edge.Parse(edge));
        _two.IsActive = rarity >= eRarityType.Rare;
        _three.IsActive = rarity >= eRarityType.Epic;
    }
}
