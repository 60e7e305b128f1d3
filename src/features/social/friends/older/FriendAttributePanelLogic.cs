using Lantern;

namespace LogicLibrary;

/// <summary>Hands the operations of the older popup on to the one that there is.</summary>
public sealed class FriendAttributePanelLogic
{
    private static readonly string[] Operations =
    [
        FriendAttributePanelView.ChaKan_Button_Str, FriendAttributePanelView.SiLiao_Button_Str, FriendAttributePanelView.ZuDui_Button_Str,
        FriendAttributePanelView.AddFriend_Button_Str, FriendAttributePanelView.DeleteEnemy_Button_Str,
        FriendAttributePanelView.AddBlackList_Button_Str, FriendAttributePanelView.QiuHun_Button_Str,
        FriendAttributePanelView.Songhua_Button_Str, FriendAttributePanelView.KickGuild_Button_Str,
    ];

    private readonly ListenerSet events = new();

    public FriendAttributePanelLogic()
    {
        Hear("Awake", host =>
        {
            if (!m_data) m_data = host as FriendAttributePanelData;
        });
        Hear("GetData", param => Global.uiMsgReceive.OrNull()?.ShowPlayerAttribute(param, null, null, true));
        Hear("OnDestroy", _ => events.End());
        foreach (var operation in Operations) Hear(operation, _ => MsgDispatch.SendMsg(operation, null, true));
    }

    public FriendAttributePanelData? m_data { get; private set; }

    private void Hear(string operation, Action<object?> perform) => events.Add(FriendAttributePanelData.Events + operation, perform);
}
