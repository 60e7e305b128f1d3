namespace Lantern;

/// <summary>The banner of the loudspeaker, beside the last lines of the chat: one message at a time.</summary>
public sealed partial class ChatHornItemData : Component
{
    public const string ChangeAccountHide = "ChangeAccountHide_ChatHorn";

    private const int NameColour = 7;
    private const int LineHeight = 20, Margins = 16, Gap = 4;

    /// <summary>The small notices stand a little above its place, so they go up by less than its height.</summary>
    private const int Spare = 5;

    // Below the small notices, or beside the chat's panel while that covers them.
    private const int Home = -40, BesideThePanel = 116;

    private static readonly string[] ServerTips = ["", "UIM_R_10509", "UIM_R_10510", "UIM_R_10511"];

    public bool mIfShowPanel;
    public int chatItemHeight = 96;

    /// <summary>Seconds.</summary>
    public int showTime = 10;

    private double mStartCountTime;

    /// <summary>When it is over, the banner asks for the next with "ShowNextLabaContent".</summary>
    public void InitMsg(HornLine line)
    {
        ClearData();
        Node.SetActive(true);
        UpdateCheckComplete();
        vipIcon_spr.Node.SetActive(line.VipLv > 0);
        var gap = "";
        if (line.VipLv > 0)
        {
            vipIcon_spr.SpriteName = "img_hhslVIP" + line.VipLv;
            gap = mMsgLab.GetSpaceTextOutPic(vipIcon_spr.Width + Gap);
        }
        var server = ServerTips.ElementAtOrDefault(line.serverid % 100) is { Length: > 0 } tip
            ? Global.GetTip(line.isSelfServer == 1 ? "CHAT_OWN_SERVER" : "CHAT_OTHER_SERVER", Global.GetTip(tip)) : "";
        var name = ColorFormatHelper.NewChangeSingleColor(ChatNames.Short(line.playerName), NameColour);
        mMsgLab.ShowEmotionLabel();
        mMsgLab.Text = gap + server + ChatNames.Nation(line.countryId) + ChatNames.Office(line.office) + name
            + Global.GetTip("C_H_I_D_11295") + line.msg;
        var text = (int)MathF.Round(mMsgLab.Height / (float)LineHeight) * LineHeight;
        bg_spr.Height = text + Margins;
        chatItemHeight = bg_spr.Height + Gap;
        // Its upper edge is its place.
        Node.QXSetY(text - 2);
        Place();
        (mStartCountTime, mIfShowPanel) = (Clock.RealNow, true);
        MsgDispatch.SendMsg(LocalMsgType.LITTLECHATSIZECHANGE, chatItemHeight - Spare, true);
    }

    /// <summary>Room for the name of a server.</summary>
    public static string GetSpace(string serverName) => new(' ', serverName.Length + 2);

    public void StateChange()
    {
        ClearData();
        MsgDispatch.SendMsg("ShowNextLabaContent", null, true);
    }

    public void ClearData()
    {
        Node.SetActive(false);
        if (mIfShowPanel) MsgDispatch.SendMsg(LocalMsgType.LITTLECHATSIZECHANGE, Spare - chatItemHeight, true);
        mIfShowPanel = false;
    }

    public void UpdateCheckComplete()
    {
        if (JsonDB.Get_global_configDB("CROSSSERVICEHORN_SHOWTIME") is { } row) showTime = row._var.QXToInt();
    }

    protected override void OnCreate() => this.Listen(ChangeAccountHide, StateChange);

    protected override void OnUpdate()
    {
        if (!mIfShowPanel) Node.SetActive(false);
        else if (Clock.RealNow - mStartCountTime >= showTime) StateChange();
        else Place();
    }

    private void Place() => Node.QXSetX(LittleChatPanelData.IsChatOpen ? BesideThePanel : Home);
}
