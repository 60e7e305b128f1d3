using System.Numerics;

namespace Lantern;

/// <summary>The banner of the loudspeaker, above the last lines of the chat: one message at a time.</summary>
public sealed partial class ChatHornItemData : Component
{
    public const string ChangeAccountHide = "ChangeAccountHide_ChatHorn";

    private const int NameColour = 7;
    private const int Margin = 12, Gap = 4;

    /// <summary>Above the lines, or beside the chat's panel while that covers them.</summary>
    private static readonly Vector3 BesideThePanel = new(620, 60, 0);

    private static readonly string[] ServerTips = ["", "UIM_R_10509", "UIM_R_10510", "UIM_R_10511"];

    public bool mIfShowPanel;
    public int chatItemHeight;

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
        bg_spr.Height = mMsgLab.Height + Margin;
        head_tf.QXSetY(bg_spr.Height);
        chatItemHeight = bg_spr.Height + Gap;
        (mStartCountTime, mIfShowPanel) = (Clock.RealNow, true);
        MakeRoom(chatItemHeight);
        Place();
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
        mIfShowPanel = false;
        MakeRoom(0);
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

    /// <summary>The lines give it, so nothing around the chat has to move.</summary>
    private static void MakeRoom(int height)
    {
        if (Global.uiMsgReceive.OrNull()?._ChatMessage is { Destroyed: false } lines) lines.LoudTalk = height;
    }

    private void Place() => Node.LocalPosition = LittleChatPanelData.Instance.OrNull()?.IsShown == false
        ? BesideThePanel : new(0, (Global.uiMsgReceive.OrNull()?._ChatMessage.OrNull()?.Height ?? 0) + Gap, 0);
}
