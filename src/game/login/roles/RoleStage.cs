using System.Numerics;
using Lantern.Engine;
using static InterSource.StaticData;

namespace Lantern;

/// <summary>The terrace on which a role is made or chosen, and who stands on it. It has a camera of its own.</summary>
public sealed class RoleStage
{
    public const string Package = "cj_w5_cj";
    private const string Tag = "createeffects";

    /// <summary>The round stone in the middle.</summary>
    private static readonly Vector3 Middle = new(0, 0.28f, 0);

    private readonly Node ground;
    private readonly UI3DModel figure;

    /// <param name="ground">The terrace comes below it.</param>
    /// <param name="place">Dragging over it turns the figure.</param>
    public RoleStage(Node ground, Node place)
    {
        this.ground = ground;
        var stand = new Node("Stand", ground);
        stand.Add<AtOrigin>();
        figure = UI3DModelMgr.Pool(stand)!;
        place.OnDrag((_, by) => figure.Turn(by.X));
    }

    /// <summary>Goes on without a terrace too.</summary>
    public void Load(Action loaded) => Global.netload.LoadGameAsset(Package, (template, _) =>
    {
        if (!ground) return;
        if (template is Node terrace) terrace.Copy(ground);
        else LoggerHelper.Error("LoadCreateModel Error!!!\n");
        loaded();
    }, manageTag: Tag, sourceLoderType: SourceLoderType.MAP, always: true);

    public void Show(PlayerSculptParam role)
    {
        (role.objlayer, role.pos, role.scale, role._modelRotate) = (ModelLayer.CreateRole, Middle, 1f / UI3DModel.UnitsPerMetre, default);
        figure.LoadClothModel(role);
    }

    public static void Forget() => MarloEngine.Loader.Instance.ClearManagedByTag(Tag, false);
}
