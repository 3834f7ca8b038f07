namespace Quillmoor.Scripts.Utils;

using System.Numerics;

/// <summary>Names things that never move. Equal shapes are drawn together anyway, so there is nothing left to do.</summary>
public sealed class Batcher : Component
{
    [Authored]
    private ItemSet[] _items = [];

    public sealed class ItemSet
    {
        public Transform? Item,
            Shadow;
        public float SpawnTime;
        public Vector3 OriginalScaleItem,
            OriginalScaleShadow,
            OriginalPositionItem;
    }
}
