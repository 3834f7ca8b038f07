/*
 * Looks up the season's sprite of the wanted kind and hands it over before returning; without one,
 * the image keeps its picture and the callback still runs, with null.
 */
namespace Quillmoor.Scripts.Models;

/// <summary>Finds the art of the season.</summary>
public sealed class LiteAddressablesModel
{
    [Inject]
    public BattlePassModel BattlePassModel { get; set; }

    public void LoadTLEArt(Image? image, Action<Sprite?>? onFinish, eAssetType assetType)
    {
        var sprite = BattlePassModel.Config.GetTleSprite(assetType, BattlePassModel.VersionContent);
        if (sprite == null)
            Log.Error("LiteAddressablesModel Error: sprite is null");
        else
            image?.Picture = sprite;
        onFinish?.Invoke(sprite);
    }
}
