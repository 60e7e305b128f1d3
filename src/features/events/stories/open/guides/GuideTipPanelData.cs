using System.Collections;
using System.Numerics;
using LogicLibrary;
using Corner = LogicLibrary.GuideManagerLogic.GuideTipType;

namespace Lantern;

/// <summary>Points at a button, says why, and presses it when it is tapped.</summary>
public sealed partial class GuideTipPanelData : Component
{
    private const int LeastHeight = 108;
    private const int Margin = 20;
    private const int NarrowEnd = 2;

    /// <summary>Keeper Yu, who hangs a lantern for everybody who sets out.</summary>
    private const int Speaker = 32012;
    private const float ArrowWay = 8;
    private const float ArrowSeconds = 0.3f;

    public guide_step_configDB? configdb;
    public UILayerType tipLayer = UILayerType.Foreground;
    public GuideTipParam? curTipParam;
    public int offset;
    public Routine? updatePosCor;

    private static GuideManagerLogic Guide => ModelManager.Instance.Get<GuideManagerLogic>();

    public void Init(guide_step_configDB row)
    {
        configdb = row;
        // That step points into the tip of a thing, which lies over everything else.
        if (row._id == (int)GuideManagerLogic.GuideIdentify.GuideAstrologyInTipTakeOn) tipLayer = UILayerType.ForegroundPanel;
        LoggerHelper.Debug("打开页面==新手引导==提示内容显示");
        desp_lbl.Text = row._guide_tip_text;
        bg_spr.Height = Math.Max(LeastHeight, desp_lbl.Height + Margin);
        var size = row._guide_tip_btn_size;
        if (size is { _key: > 0, _value: > 0 }) (frame_spr.Width, frame_spr.Height) = ((int)size._key, (int)size._value);
        offset = row._guide_tip_offset;
        SetTipContentTrans(row._id, offset);
        SetNpcTexAndDesp(row._guide_tip_type);
    }

    public void PlaySound() => Global.OpenCloseSound();

    public void ClickNextClick()
    {
        if (configdb is not null && Guide.CheckAllBtnDicParam(configdb._id, out var target)) target!.clickFunc?.Invoke();
    }

    public void CloseClick() => MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
    {
        Text = Global.GetTip("TIP_GUIDE_CANEL"),
        isSystemTip = configdb?._id == (int)GuideManagerLogic.GuideIdentify.GuideAstrologyInTipTakeOn,
        RCallBack = () => Guide.BreakOff(),
    });

    /// <summary>For scripts: another place for the arrow.</summary>
    public void SetArrowTrans(int type)
    {
        if (IsOnLeft(type)) PlaceArrow(82, 60, 90, Flip.None);
        else if (IsOnRight(type)) PlaceArrow(-52, 60, -60, Flip.Horizontal);
    }

    /// <summary>For scripts.</summary>
    public void TestFunction()
    {
        UIManager.GetInstance().CloseAllCommon("ignore");
        UIManager.GetInstance().CloseAll("ignore");
    }

    protected override void OnCreate()
    {
        Global.LoadEffect("zhidaoquan_effect", effect_spr);
        var speaker = UI3DModelMgr.Pool(npc_spr.Node);
        if (!speaker) return;
        speaker.SetRotateStatus(false);
        speaker.LoadOtherModel(new PlayerSculptParam { instanceID = Speaker });
    }

    protected override void OnEnable()
    {
        UIManager.GetInstance().ChangeSpecificLayer(Node, tipLayer);
        updatePosCor?.Stop();
        updatePosCor = StartRoutine(UpdatePosition());
    }

    /// <summary>Out of sight while the player has opened a window over what it points at.</summary>
    protected override void OnUpdate()
    {
        var isCovered = UIManager.IsAnyOpen && curTipParam?.target is { Destroyed: false } target && target.GetAbove<MainPanel>();
        clickNext_go.SetActive(!isCovered);
    }

    private static bool IsOnLeft(int type) => (Corner)type is Corner.LeftTop or Corner.LeftDown;

    private static bool IsOnRight(int type) => (Corner)type is Corner.RightTop or Corner.RightDown;

    /// <summary>The target may move, or come late.</summary>
    private IEnumerator UpdatePosition()
    {
        while (true)
        {
            yield return Wait.Seconds(1);
            if (configdb is not null) SetTipContentTrans(configdb._id, offset);
        }
    }

    private void SetTipContentTrans(int id, int above)
    {
        curTipParam = null;
        if (!Guide.CheckAllBtnDicParam(id, out curTipParam)) return;
        clickNext_go.Position = curTipParam!.target!.Position;
        clickNext_go.LocalPosition = clickNext_go.LocalPosition with { Y = clickNext_go.LocalPosition.Y + above, Z = 0 };
    }

    /// <summary>The bubble stands beside its target, and the one who speaks at its far end.</summary>
    private void SetNpcTexAndDesp(int type)
    {
        if (!IsOnLeft(type) && !IsOnRight(type)) return;
        var left = IsOnLeft(type);
        var top = (Corner)type is Corner.LeftTop or Corner.RightTop;
        tipContent_tf.LocalPosition = new Vector3(left ? 514 : -133, top ? 118 : 194, tipContent_tf.LocalPosition.Z);
        npc_spr.Node.QXSetX(left ? 171 : -118);
        npc_spr.Flip = left ? Flip.None : Flip.Horizontal;
        // Over the end of the ground that is away from the speaker.
        close_go.QXSetX(left ? -140 : 208);
        desp_lbl.Node.QXSetX(left ? -133 : -28);
        // Both ends of the ground reach a little beyond the words, and leave the arrow its way.
        bg_spr.Node.QXSetX(desp_lbl.Node.LocalPosition.X + desp_lbl.Width / 2f + (left ? -NarrowEnd : NarrowEnd));
        PlaceArrow(left ? 112 : -50, arrowSpr.Node.LocalPosition.Y, (left ? 112 : -50) + ArrowWay, left ? Flip.Horizontal : Flip.None);
    }

    private void PlaceArrow(float x, float y, float to, Flip flip)
    {
        Motion.Kill(arrowSpr.Node);
        arrowSpr.Flip = flip;
        arrowSpr.Node.LocalPosition = new Vector3(x, y, arrowSpr.Node.LocalPosition.Z);
        Motion.Move(arrowSpr.Node, arrowSpr.Node.LocalPosition with { X = to }, ArrowSeconds).Loops(-1, thereAndBack: true);
    }
}

/// <summary>A figure that points and claps; for animations and scripts.</summary>
public sealed class Guide3DAnimator : Component
{
    private Animator? animator;

    public void PaiShow() => animator.OrNull()?.SetTrigger("paishou");

    public void Guide() => animator.OrNull()?.SetTrigger("guide");

    protected override void OnCreate() => animator = Node.Get<Animator>();
}
