using System.Collections;
using System.Numerics;
using Lantern.Engine;
using static InterSource.StaticData;

namespace Lantern;

/// <summary>The terrace on which a role is made or chosen, and who stands on it. It has a camera of its own.</summary>
public sealed partial class RoleStage : Component
{
    public const string Package = "cj_w5_cj";
    private const string Tag = "createeffects";

    /// <summary>The round stone in the middle.</summary>
    private static readonly Vector3 Middle = new(0, 0.28f, 0);

    private UI3DModel figure = null!;

    /// <summary>Everything is there and can be used.</summary>
    public bool IsReady => !mask_go.Active;

    /// <summary>Goes on without a terrace too.</summary>
    /// <param name="loaded">Chooses whom to see.</param>
    /// <param name="controls">Come when he is there.</param>
    public void Load(Action loaded, Panel controls)
    {
        MsgDispatch.SendMsg(LocalMsgType.SHOWBG, true, true);
        MsgDispatch.SendMsg(LocalMsgType.UPDATE_PROGRESS, -1);
        Global.netload.LoadGameAsset(Package, (template, _) =>
        {
            if (Destroyed) return;
            if (template is Node terrace) terrace.Copy(effect_tf);
            else LoggerHelper.Error("LoadCreateModel Error!!!\n");
            loaded();
            MsgDispatch.SendMsg(LocalMsgType.HIDE_PROGRESS);
            MsgDispatch.SendMsg(LocalMsgType.HIDEBG, null, true);
            StartRoutine(DelayHideMask(controls));
        }, manageTag: Tag, sourceLoderType: SourceLoderType.MAP, always: true);
    }

    public void Show(PlayerSculptParam role)
    {
        (role.objlayer, role.pos, role.scale, role._modelRotate) = (ModelLayer.CreateRole, Middle, 1 / UI3DModel.UnitsPerMetre, default);
        figure.LoadClothModel(role);
    }

    protected override void OnCreate()
    {
        var stand = new Node("Stand", effect_tf);
        stand.Add<AtOrigin>();
        figure = UI3DModelMgr.Pool(stand)!;
        model_tf.OnDrag((_, by) => figure.Turn(by.X));
    }

    protected override void OnUpdate()
    {
        if (fg_spr.FillAmount < 0.9f) fg_spr.FillAmount += 0.02f;
    }

    protected override void OnDestroy() => MarloEngine.Loader.Instance.ClearManagedByTag(Tag, false);

    private IEnumerator DelayHideMask(Panel controls)
    {
        yield return DelayWaitCache.Delay_03;
        mask_go.SetActive(false);
        Motion.Value(controls, controls.Alpha, 1, 1, alpha => controls.Alpha = alpha);
    }
}
