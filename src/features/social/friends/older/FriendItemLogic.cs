using Lantern;

namespace LogicLibrary;

public sealed class FriendItemLogic
{
    private readonly HostMessages<FriendItemData> host = new(FriendItemData.Events);

    public FriendItemLogic()
    {
        host.Hear("GetData", param => View!.Fill(
            BusParam.Get<FriendPanelView>(param, "target")!,
            BusParam.Get<cResFriendChange>(param, "param")!,
            BusParam.Get<int>(param, "index")));
        host.Hear("ChangeInfo", param => View!.Refill(BusParam.Get<cResFriendChange>(param, "param")!));
        host.Hear("SeleteFriend", _ => View!.Choose());
        host.Hear("ShowAttributePanel", _ => View!.ShowPlayer());
    }

    private FriendItemData? View => host.Host;
}
