namespace Lantern;

/// <summary>The name, and what the server says to all of it.</summary>
public sealed partial class CharacterPanelView
{
    private const int Made = 100;
    private const int LongestName = 20;

    public string randomName = "";

    public void SetRandomName()
    {
        if (Global.RandomName(mSex) is { } name) inputName.Value = randomName = name;
    }

    public void Name_Input()
    {
        var name = inputName.Value;
        name = Global.IsVietnam() ? StringHelper.SubCNstring(name, 2 * LongestName) : name[..TextCut.At(name, LongestName)];
        if (name != inputName.Value) inputName.Value = name;
    }

    public void CreatRole_Click()
    {
        var name = inputName.Value;
        if (name.Length == 0 || Global.GetTip("mC_L_10824") is { Length: > 0 } forbidden && name.Contains(forbidden))
        {
            LoggerHelper.Error("emptyCharName");
            return;
        }
        GameHttpReportedManager.instance.ReportedCreateRoleLogBegin();
        Global.mInterClient.OrNull()?.CreateCharacter(name, mPreJob, mSex, DisplayMap.mGameArea.QXToInt(), "", MNation);
    }

    public void Process_CREATE_CHARACTER(cResCreateCharacter made)
    {
        if (made.result != Made)
        {
            LoggerHelper.Error("创建角色失败!错误码：" + made.result);
            Global.Alert(GetErrorDesp(made.result));
            return;
        }
        MsgDispatch.SendMsg(LocalMsgType.UPDATE_PROGRESS, 50);
        MsgDispatch.SendMsg(LocalMsgType.SHOWBG, true, true);
        MsgDispatch.SendMsg(LocalMsgType.DESTROY_MODE_UI, null, true);
        UIManager.GetInstance().Close("characterpanel");
        MarloEngine.Loader.Instance.ClearAllManaged(false);
        var request = new EnterGameRequest(made.resname, made.ullRoleID);
        LoginController.ForgetTalkBefore(request);
        MsgDispatch.SendMsg(LocalMsgType.USERENTERGAME, request, true);
        GameHttpReportedManager.instance.ReportedCreateRoleLogEnd(made);
        GameSdkManager.instance.ReportCreateRole(made.resname, made.ullRoleID);
        DisplayMap.mIsFirstInGame = true;
    }

    public static string GetErrorDesp(int code) => Global.GetTip(code switch
    {
        102 => "mC_L_10825",
        103 => "mC_L_10826",
        104 => "mC_L_10827",
        105 => "S&C_P_V&1",
        _ => "mC_L_10828",
    });

    /// <summary>To the other characters, or to the login where there are none.</summary>
    public void Back_Click()
    {
        // First, or it would take away what the next panel has begun to load.
        MarloEngine.Loader.Instance.ClearAllManaged(false);
        MsgDispatch.SendMsg(LocalMsgType.SHOWBG, true, true);
        if (LoginController.NeedOpenSelectRolePanel() && Global.mInterClient is { Destroyed: false, mCharList.Count: > 0 })
        {
            UIManager.GetInstance().Open("selectrolepanel", tfParent: UIMsgReceive.instance!.Login);
        }
        else MsgDispatch.SendMsg(LocalMsgType.LOGINPANEL, 1);
        UIManager.GetInstance().Close("characterpanel");
    }

    private void InputClick() => Press(Name_Input);

    private void RandomClick() => Press(SetRandomName);

    private void CreateClick() => Press(CreatRole_Click);

    private void ReturnClick() => Press(Back_Click);
}
