using System.Collections;

namespace Lantern;

/// <summary>A talk with a game master. Put aside it stays open, unseen, until his icon is tapped.</summary>
public sealed partial class DialogBoxData : CustomBehavior
{
    public const string panelName = "dialogbox";

    private const int PutAside = 0, Closed = 1;

    public string mMsg = "";
    public int itemCount;

    private float foot;

    /// <param name="param">What he has said so far.</param>
    public override void Init(object? param)
    {
        if (param is not IList lines) return;
        LoggerHelper.Debug($"{lines.Count}");
        foreach (var line in lines) CreatChatItem(line);
    }

    /// <summary>No lines: the player comes back to the talk.</summary>
    public void OnUpdateChat(IList lines)
    {
        Node.LocalScale = System.Numerics.Vector3.One;
        foreach (var line in lines) CreatChatItem(line);
    }

    public void SendMsgClick()
    {
        (mMsg, mInput.Value) = (mInput.Value, "");
        if (string.IsNullOrWhiteSpace(mMsg))
        {
            Global.Alert("F_D_11609", true);
            return;
        }
        My.Session.C_S_GM_Chat(mMsg);
        CreatChatItem(new ChatLine { time = TimeFormatHelper.ConvertDateTimeInt(Clock.Wall.GetLocalNow().DateTime), msg = mMsg });
    }

    public void ScaleClick()
    {
        Node.LocalScale = System.Numerics.Vector3.Zero;
        MsgDispatch.SendMsg("Msg_S_C_GM_HIDE", PutAside);
    }

    public void CloseClick()
    {
        MsgDispatch.SendMsg("Msg_S_C_GM_HIDE", Closed);
        UIManager.GetInstance().Close(panelName);
    }

    protected override void OnCreate() => this.Listen<IList>("S_C_GM_CHAT", OnUpdateChat);

    /// <summary>Below the last row, however high that is.</summary>
    private void CreatChatItem(object? line)
    {
        var row = Global.AddWidget<GMChatItemData>(chatItemParent_tf, mMsgItem)!;
        row.Node.SetActive(true);
        row.SetData(line, itemCount++);
        row.Node.QXSetY(foot);
        foot -= row.Height;
        // The last line stays in sight.
        chatItem_sv.ContentPivot = -foot > chatItem_sv.Panel.Area.Height ? Pivot.Bottom : Pivot.Top;
        chatItem_sv.ResetPosition();
    }
}
