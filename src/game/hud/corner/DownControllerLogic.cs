using System.Numerics;
using InterMsg;
using Lantern;
using Lantern.Engine;

namespace LogicLibrary;

/// <summary>Lets skills and functions take turns in the corner. The functions go by themselves after a while.</summary>
public sealed partial class DownControllerLogic
{
    private const int FirstRow = 10;
    private const int LastRightRow = 11;
    private const float FadeSeconds = 0.5f;
    private const float LockSeconds = 0.6f;
    private const float TurnSeconds = 0.3f;
    private const float OpenSeconds = 30;
    private const float ButtonRoom = 54;
    private const float Margin = 16;

    public DownControllerView data = null!;

    /// <summary>The functions are the ones that are seen.</summary>
    public bool nowShowButton;
    public readonly List<int> redPointIdList = [];

    private bool isSwitching;
    private DelayedCall? closing;

    public void Awake(object view)
    {
        data = (DownControllerView)view;
        LoadWheel();
        data.Listen("DownController_SwitchButtons", SwitchButtons);
        data.Listen("DownController_HideSwitchButtons", HideSwitchButtons);
        data.Listen("DownController_KeepShowingButtons", KeepShowingButtons);
        data.Listen<object?>("DownController_RefreshRedPoint", RefreshRedPoint);
        data.Listen(InterProtocol.cNotifyCharacterLoad, HideSwitchButtons);
        data.Listen(LocalMsgType.BACKLOGIN, HideSwitchButtons);
        data.Listen(LocalMsgType.BACKSELECTCHAR, HideSwitchButtons);
        data.Listen(LocalMsgType.ChANGEMAP, HideSwitchButtons);
        data.Listen(LocalMsgType.ENTER_GAME_OVER, () => data.ChangeBlockbusterBtnShow(null));
        data.Listen(InterProtocol.cNotifyWindowIcon, () =>
        {
            data.ChangeBlockbusterBtnShow(null);
            MsgDispatch.SendMsg("JoinGuildBtnChange");
        });
        ListenForAdvice();
    }

    /// <summary>Functions of the right column have rows 10 and 11, those of the left one the rows above.</summary>
    public void InitButtonNew()
    {
        foreach (var row in JsonDB.main_btn_configDBDict.Values.Where(row => row._row >= FirstRow).OrderBy(row => row._row))
        {
            var node = data.DownCenterButtonPrefNew.Copy(BtnPosIsLeft(row._row) ? data.leftGo : data.rightGo);
            node.Name = $"{99 - row._pos}_{row._system_name}";
            node.LocalPosition = new Vector3(row._btn_pos._key, row._btn_pos._value, 0);
            node.SetActive(true);
            var button = node.Get<DownCenterButtonView>()!;
            data.buttonDic.TryAdd(row._system_id, button);
            button.Init(row);
        }
        Surround();
        MsgDispatch.SendMsg(LocalMsgType.DOWNCONTROLLERBTNLOADFINISH);
    }

    /// <summary>The ground is as large as the tables ask for, and stands in the corner.</summary>
    private void Surround()
    {
        var places = data.buttonDic.Values.Select(button => button.Node.LocalPosition).ToList();
        if (places.Count == 0) return;
        var (left, right) = (places.Min(place => place.X) - ButtonRoom, places.Max(place => place.X) + ButtonRoom);
        var (low, high) = (places.Min(place => place.Y) - ButtonRoom, places.Max(place => place.Y) + ButtonRoom);
        data.buttons_spr.Node.LocalPosition = new Vector3((left + right) / 2, (low + high) / 2, 0);
        (data.buttons_spr.Width, data.buttons_spr.Height) = ((int)(right - left), (int)(high - low));
        data.buttons.LocalPosition = new Vector3(-Margin - right, Margin * 2 - low, 0);
    }

    public bool BtnPosIsLeft(int rowIndex) => rowIndex > LastRightRow;

    public void SwitchButtons()
    {
        Global.OpenCloseSound();
        LogicShowButtons(!nowShowButton);
    }

    public void LogicShowButtons(bool show)
    {
        if (isSwitching || show == nowShowButton) return;
        isSwitching = true;
        // On the shell: the corner may be hidden before its time is over.
        Global.uiMsgReceive!.After(LockSeconds, () => isSwitching = false);
        nowShowButton = show;
        foreach (var effect in data.needHideEffect) effect.SetActive(!show);
        Fade(show ? data.buttons : data.rightDownPanel, true);
        Fade(show ? data.rightDownPanel : data.buttons, false);
        Motion.Turn(data.buttonArrow, new Vector3(0, 0, show ? -135 : 0), TurnSeconds);
        Tell(show);
        closing?.Cancel();
        if (show) BeginDelayClose();
    }

    public void BeginDelayClose()
    {
        closing?.Cancel();
        closing = data.After(OpenSeconds, () => LogicShowButtons(false));
    }

    /// <summary>Back to the skills at once, whatever was going on.</summary>
    public void HideSwitchButtons()
    {
        closing?.Cancel();
        isSwitching = false;
        if (nowShowButton) LogicShowButtons(false);
    }

    /// <summary>A guide points at one of them.</summary>
    public void KeepShowingButtons()
    {
        isSwitching = false;
        LogicShowButtons(true);
        closing?.Cancel();
    }

    public void LogicOnRightDownBtn(object? msg)
    {
        if (msg?.ToString() is not { Length: > 0 } id) return;
        if (closing is { Done: false }) BeginDelayClose();
        if (SystemOpenUtil.CheckUIDOpen(id)) SystemOpenUtil.OpenPanel(id.QXToInt(), null, id == "1058");
        else ShowOpenTip(id);
    }

    public void ShowOpenTip(string uid)
    {
        var row = JsonDB.Get_system_openDB(uid.QXToInt());
        var byLevel = row is { _t_type: 1, _t_active_way: 1 };
        Global.Alert((row?._t_level_active.ToString() ?? "") + Global.GetTip(byLevel ? "D_C_L_10734" : "D_C_L_10735"));
    }

    /// <summary>The arrow shines while anything behind it does.</summary>
    public void RefreshRedPoint(object? param)
    {
        var id = BusParam.Get<int>(param, "id");
        redPointIdList.Remove(id);
        if (BusParam.Get<bool>(param, "state")) redPointIdList.Add(id);
        data.arrowRedPoint.SetActive(redPointIdList.Count > 0);
    }

    private void LoadWheel()
    {
        var portal = InterfacePCsdk.PCSdkType != PCSdkTypeEnum.Defult && data.rotaryControllerPC;
        var node = (portal ? data.rotaryControllerPC! : data.rotaryController).Copy(portal && MainPanel.instance ? MainPanel.instance.bottomPanel : data.rightDownPanel);
        node.SetActive(true);
        if (Global.uiMsgReceive) Global.uiMsgReceive.Rotary = node.Get<RotaryContrillerView>();
    }

    private static void Fade(Node group, bool show)
    {
        var widget = group.Need<Widget>();
        Motion.Kill(widget);
        if (show)
        {
            if (!group.ActiveSelf) widget.Alpha = 0;
            group.SetActive(true);
        }
        var fade = Motion.Fade(widget, show ? 1 : 0, FadeSeconds);
        if (!show) fade.Then(() => group.SetActive(false));
    }

    private static void Tell(bool functions)
    {
        MsgDispatch.SendMsg("SettingShouChongEffectState", !functions);
        MsgDispatch.SendMsg("IconButtonData_ShowEffect", !functions, true);
        MsgDispatch.SendMsg(LocalMsgType.SWITCH_RIGHT_DOWN, functions, true);
        MsgDispatch.SendMsg("NOTIFY_NEARBY_NPC_STATUS_CLOSE", functions ? 0 : 1);
    }
}
