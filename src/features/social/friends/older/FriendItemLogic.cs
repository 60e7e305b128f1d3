using InterMsg;
using Lantern;

namespace LogicLibrary;

public sealed class FriendItemLogic : HostedLogic<FriendItemData>
{
    public FriendItemLogic() : base(FriendItemData.Events)
    {
        Begin();
        Hear("GetData", param => View!.Fill(
            BusParam.Get<FriendPanelView>(param, "target")!, BusParam.Get<cResFriendChange>(param, "param")!, BusParam.Get<int>(param, "index")));
        Hear("ChangeInfo", param => View!.Refill(BusParam.Get<cResFriendChange>(param, "param")!));
        Hear("SeleteFriend", _ => View!.Choose());
        Hear("ShowAttributePanel", _ => View!.ShowPlayer());
    }
}
