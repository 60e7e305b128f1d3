using System.Numerics;

namespace Lantern;

/// <summary>Whoever stands behind the counter, on the node of a model.</summary>
public sealed class ShopKeeper : Component
{
    /// <summary>A little towards the goods.</summary>
    private const int Facing = 166;

    public int Model;

    protected override void OnFirstFrame() => UI3DModelMgr.Pool(Node).OrNull()?.LoadOtherModel(
        new PlayerSculptParam { instanceID = Model, centerSprite = Node.Get<Sprite>(), _modelRotate = new Vector3(0, Facing, 0) });
}
