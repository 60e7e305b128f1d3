using System.Numerics;

namespace Lantern;

// The buttons beside a name. Only a script opens them, by the flag of the link interpreter.
public partial class ChatMessage
{
    private const int Released = 11;

    private static readonly Vector3 BesideTheLine = new(200, 200, 0);

    public string NameStr = "";
    public Node? ButtonPanel;

    /// <summary>Releases since they appeared: the first is that of the tap which brought them.</summary>
    private int count;

    public bool isShowItemPanel => ButtonPanel;

    public void ClickName()
    {
        ButtonPanel.OrNull()?.Destroy();
        ButtonPanel = ButtonPanelPref.Copy(Node);
        ButtonPanel.SetActive(true);
        ButtonPanel.Position = ShowItemPos;
        ButtonPanel.LocalPosition = (ButtonPanel.LocalPosition + BesideTheLine) with { Z = 0 };
        count = 0;
    }

    /// <summary>To view his gear.</summary>
    public void ckzb_Click() => CloseButtonPanel();

    /// <summary>To whisper.</summary>
    public void siliao_Click() => CloseButtonPanel();

    /// <summary>A friend is asked for by his role id, which his last line tells.</summary>
    public void jwhy_Click()
    {
        if (Global.ZongHeChatList.FindLast(line => line.name == NameStr) is { } said)
        {
            MsgDispatch.SendMsg(LocalMsgType.ADDFRIEND, said.roleid);
        }
        CloseButtonPanel();
    }

    public void yqzd_Click()
    {
        if (NameStr == My.Character.mName)
        {
            Global.Alert("C_M_11294", true);
            return;
        }
        MsgDispatch.SendMsg(LocalMsgType.INVITEJOINTEAM, NameStr);
        CloseButtonPanel();
    }

    public void CloseButtonPanel()
    {
        ButtonPanel.OrNull()?.Destroy();
        (ButtonPanel, NameStr) = (null, "");
    }

    public void OnMouseEvent(int code)
    {
        if (isShowItemPanel && code == Released && ++count == 2) CloseButtonPanel();
    }

    private void WatchForName()
    {
        if (XmlDataParse.mInstance is not { Destroyed: false, isShowName: true } links) return;
        (links.isShowName, NameStr) = (false, links.NameStr);
        ClickName();
    }
}
