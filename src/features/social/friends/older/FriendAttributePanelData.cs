using LogicLibrary;

namespace Lantern;

/// <summary>An older name for the popup with another player: what is asked of it, the one popup does.</summary>
public class FriendAttributePanelData : Component
{
    public const string Events = "FriendAttributePanelData_";

    public object? typeObj;

    public void GetData(object? param) => MsgDispatch.SendMsg(Events + nameof(GetData), param, true);

    public void ChaKan_Button() => Post(nameof(ChaKan_Button));

    public void SiLiao_Button() => Post(nameof(SiLiao_Button));

    public void ZuDui_Button() => Post(nameof(ZuDui_Button));

    public void AddFriend_Button() => Post(nameof(AddFriend_Button));

    public void DeleteEnemy_Button() => Post(nameof(DeleteEnemy_Button));

    public void AddBlackList_Button() => Post(nameof(AddBlackList_Button));

    public void QiuHun_Button() => Post(nameof(QiuHun_Button));

    public void SongHua_Button() => Post(FriendAttributePanelView.Songhua_Button_Str);

    public void KickGuild_Button() => Post(nameof(KickGuild_Button));

    public void ReqDoubleMount_Button() => MsgDispatch.SendMsg(FriendAttributePanelView.ReqDoubleMount_Button_Str, null, true);

    public void ClosePanel() => MsgDispatch.SendMsg(FriendAttributePanelView.ClosePanel_Str, null, true);

    protected override void OnCreate()
    {
        typeObj = HotInterface.InitObject("LogicLibrary." + nameof(FriendAttributePanelLogic));
        MsgDispatch.SendMsg(Events + "Awake", this, true);
    }

    protected override void OnDestroy() => Post("OnDestroy");

    private static void Post(string operation) => MsgDispatch.SendMsg(Events + operation, null, true);
}
