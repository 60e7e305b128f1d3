using System.Collections;
using System.Numerics;
using static InterSource.StaticData;

namespace Lantern;

/// <summary>The terrace on which a role is made or chosen, and who stands on it. It has a camera of its own.</summary>
public sealed partial class RoleStage : Component
{
    public const string Package = "cj_w5_cj";
    public const string huoXingEffName = "z3_jiemian_huoxing_effect_ui";
    private const string Tag = "createeffects";

    /// <summary>The round stone in the middle.</summary>
    private static readonly Vector3 Middle = new(0, 0.28f, 0);

    public UI3DModel ui3DModel = null!;

    /// <summary>Everything is there and can be used.</summary>
    public bool IsReady => !mask_go.Active;

    /// <summary>Goes on without a terrace too.</summary>
    public void LoadMapModel(Action loaded)
    {
        MsgDispatch.SendMsg(LocalMsgType.SHOWBG, true, true);
        MsgDispatch.SendMsg(LocalMsgType.UPDATE_PROGRESS, -1);
        Global.netload.LoadGameAsset(Package, (template, _) =>
        {
            if (Destroyed) return;
            LoadCreateModel(template);
            loaded();
        }, manageTag: Tag, sourceLoderType: SourceLoderType.MAP, always: true);
    }

    /// <summary>The picture of the loading goes, and the controls fade in.</summary>
    public void Uncover(Panel controls, Action? shown = null)
    {
        GameTimeWatchLog.GameStartGameToRoleWatchStop();
        MsgDispatch.SendMsg(LocalMsgType.HIDE_PROGRESS);
        MsgDispatch.SendMsg(LocalMsgType.HIDEBG, null, true);
        fg_spr.FillAmount = 1;
        StartRoutine(DelayHideMask(controls, shown));
    }

    public void LoadCreateModel(object? asset)
    {
        if (asset is not Node terrace)
        {
            LoggerHelper.Error("LoadCreateModel Error!!!\n");
            return;
        }
        if (terrace.Copy(effect_tf).GetBelow<Camera>() is not { } eye) return;
        CameraShakeEffectManager.Instance.Register(CameraShakeEffectManager.createCharacterCamera, eye);
    }

    public void Show(PlayerSculptParam role)
    {
        (role.objlayer, role.pos, role.scale, role._modelRotate) = (ModelLayer.CreateRole, Middle, 1 / UI3DModel.UnitsPerMetre, default);
        ui3DModel.LoadClothModel(role);
    }

    /// <summary>For scripts: sparks over the terrace.</summary>
    public void LoadHuoXingEffect() => Global.LoadEffect(huoXingEffName, huoXingEffSpr);

    /// <summary>For scripts: takes an effect that they have loaded.</summary>
    public void LoadMapEffectDone(object? asset, object? param) => (asset as Node).OrNull()?.Copy(mapEffect_tf).QXReset();

    protected override void OnCreate()
    {
        var stand = new Node("Stand", effect_tf);
        stand.Add<AtOrigin>();
        ui3DModel = UI3DModelMgr.Pool(stand)!;
        model_tf.OnDrag((_, by) => ui3DModel.Turn(by.X));
    }

    protected override void OnUpdate()
    {
        if (IsReady) return;
        if (fg_spr.FillAmount < 0.9f) fg_spr.FillAmount += 0.02f;
        proEffect_tf.LocalPosition = new Vector3(fg_spr.FillAmount * fg_spr.Width, 0, 0);
    }

    protected override void OnDestroy()
    {
        if (MarloEngine.Engine.Instance.IsInitialed) MarloEngine.Loader.Instance.ClearManagedByTag(Tag, false);
    }

    private IEnumerator DelayHideMask(Panel controls, Action? shown)
    {
        yield return DelayWaitCache.Delay_03;
        mask_go.SetActive(false);
        Motion.Value(controls, controls.Alpha, 1, 1, alpha => controls.Alpha = alpha);
        shown?.Invoke();
    }
}
