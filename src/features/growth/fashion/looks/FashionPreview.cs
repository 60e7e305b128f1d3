using System.Numerics;

namespace Lantern;

/// <summary>Looks as models of their own.</summary>
public static class FashionPreview
{
    /// <summary>The system of their rows in <c>ui_model_setting</c>.</summary>
    public const int System = 1035;

    /// <summary>A mount is seen from its side.</summary>
    public static readonly Vector3 Sideways = new(0, 122, 0);

    private const int Standing = 4;

    public static UI3DModel? On(Node place)
    {
        var model = UI3DModelMgr.Pool(place);
        model.OrNull()?.SetRotateStatus(true);
        return model;
    }

    public static PlayerSculptParam Of(int model, Node place, int pose = Standing) =>
        new() { systemUId = System, instanceID = model, _defaultAni = pose, centerSprite = place.Get<Sprite>() };
}
