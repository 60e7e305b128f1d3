using System.Numerics;
using Lantern;

namespace LogicLibrary;

/// <summary>Lets skills and functions take turns in the corner. The functions go by themselves after a while.</summary>
public sealed partial class DownControllerLogic
{
    private const float FadeSeconds = 0.5f;
    private const float LockSeconds = 0.6f;
    private const float TurnSeconds = 0.3f;
    private const float MoveSeconds = 0.6f;
    private const float OpenSeconds = 30;

    public DownControllerView data = null!;

    /// <summary>The functions are the ones that are seen.</summary>
    public bool nowShowButton;

    private DelayedCall? switching;
    private DelayedCall? closing;

    public bool isSwitching => switching is { Done: false };

    private static GuideManagerLogic Guide => ModelManager.Instance.Get<GuideManagerLogic>();

    /// <summary>The little map fades with the skills, but stays awake: it counts the time of dungeons.</summary>
    private static Panel? Map => MainPanel.instance.OrNull()?.topRightPanel.OrNull()?.Get<Panel>();

    public static void PlayMoveOutBack(Node node, Vector3 to) => Motion.Move(node, to, MoveSeconds).With(Ease.OutBack);

    public static void PlayMoveInBack(Node node, Vector3 to) => Motion.Move(node, to, MoveSeconds).With(Ease.InBack);

    public static void PlayFadeIn(Node group) => Fade(group, true, FadeSeconds);

    public static void PlayFadeOut(Node group) => Fade(group, false, FadeSeconds);

    public void Awake(object view)
    {
        data = (DownControllerView)view;
        LoadWheel();
        data.Listen("DownController_Start", InitButtonNew);
        data.Listen("DownController_OnDisable", () => switching?.Cancel());
        data.Listen("DownController_SwitchButtons", SwitchButtons);
        data.Listen("DownController_HideSwitchButtons", HideSwitchButtons);
        data.Listen("DownController_KeepShowingButtons", KeepShowingButtons);
        data.Listen<bool>("DownController_ShowButtons", isShowButton);
        data.Listen<object?>("DownController_RefreshRedPoint", RefreshRedPoint);
        data.Listen(InterProtocol.cNotifyCharacterLoad, HideSwitchButtons);
        data.Listen(LocalMsgType.BACKLOGIN, HideSwitchButtons);
        data.Listen(LocalMsgType.BACKSELECTCHAR, HideSwitchButtons);
        data.Listen(LocalMsgType.ChANGEMAP, HideSwitchButtons);
        data.Listen(LocalMsgType.ENTER_GAME_OVER, () => data.ChangeBlockbusterBtnShow(null));
        data.Listen(InterProtocol.cNotifyWindowIcon, RefreshUIOpen);
        ListenForAdvice();
    }

    public void RefreshUIOpen()
    {
        data.ChangeBlockbusterBtnShow(null);
        MsgDispatch.SendMsg("JoinGuildBtnChange");
    }

    public void SwitchButtons()
    {
        Global.OpenCloseSound();
        LogicShowButtons(!nowShowButton);
    }

    public void LogicShowButtons(bool show)
    {
        if (!data.Node.Active)
        {
            if (!show) QuickReset();
        }
        else if (!isSwitching && show != nowShowButton && (show || !Guide.NeedLockRightDownSwitch()))
        {
            switching = data.After(LockSeconds, () => { });
            Show(show, FadeSeconds);
            if (show) BeginDelayClose();
        }
    }

    public void BeginDelayClose()
    {
        closing?.Cancel();
        closing = data.After(OpenSeconds, () => LogicShowButtons(false));
    }

    /// <summary>Back to the skills, also in the middle of a change.</summary>
    public void HideSwitchButtons()
    {
        switching?.Cancel();
        LogicShowButtons(false);
    }

    /// <summary>A guide points at one of the functions: they are there at once, and stay.</summary>
    public void KeepShowingButtons()
    {
        switching?.Cancel();
        Show(true, 0);
    }

    /// <summary>Nobody is looking, so the skills are back without a fade.</summary>
    public void QuickReset()
    {
        if (nowShowButton) Show(false, 0);
    }

    /// <summary>Somebody else needs the place of the skills.</summary>
    public void isShowButton(bool taken) => Fade(data.rightDownPanel, !taken, taken ? 0 : FadeSeconds);

    private static void Fade(Node group, bool show, float seconds)
    {
        var widget = group.Need<Widget>();
        Motion.Kill(widget);
        if (!group.ActiveSelf) widget.Alpha = 0;
        if (show) group.SetActive(true);
        var fade = Motion.Fade(widget, show ? 1 : 0, seconds).Then(() => group.SetActive(show));
        if (seconds == 0) fade.Kill(complete: true);
    }

    private void Show(bool functions, float seconds)
    {
        nowShowButton = functions;
        closing?.Cancel();
        foreach (var effect in data.needHideEffect) effect.SetActive(!functions);
        Fade(data.buttons, functions, seconds);
        Fade(data.rightDownPanel, !functions, seconds);
        if (Map is { } map)
        {
            Motion.Kill(map);
            Motion.Value(map, map.Alpha, functions ? 0 : 1, seconds, alpha => map.Alpha = alpha);
        }
        Motion.Kill(data.buttonArrow);
        Motion.Turn(data.buttonArrow, new Vector3(0, 0, functions ? -135 : 0), TurnSeconds);
        if (functions) data.After(seconds, Blink);
        MsgDispatch.SendMsg("SettingShouChongEffectState", !functions);
        MsgDispatch.SendMsg("IconButtonData_ShowEffect", !functions, true);
        MsgDispatch.SendMsg(LocalMsgType.SWITCH_RIGHT_DOWN, functions, true);
        MsgDispatch.SendMsg("NOTIFY_NEARBY_NPC_STATUS_CLOSE", functions ? 0 : 1);
    }

    private void LoadWheel()
    {
        var portal = InterfacePCsdk.PCSdkType != PCSdkTypeEnum.Defult && data.rotaryControllerPC;
        var template = portal ? data.rotaryControllerPC! : data.rotaryController;
        var node = template.Copy(portal && MainPanel.instance ? MainPanel.instance.bottomPanel : data.rightDownPanel);
        // The other buttons lie over its field for swipes.
        node.SiblingIndex = 0;
        node.SetActive(true);
        if (Global.uiMsgReceive) Global.uiMsgReceive.Rotary = node.Get<RotaryContrillerView>();
    }
}
