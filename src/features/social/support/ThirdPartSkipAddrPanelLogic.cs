using Lantern;

namespace LogicLibrary;

/// <summary>Asks where an outside page lies. Only the server knows, and may say something else each time.</summary>
public sealed class ThirdPartSkipAddrPanelLogic : ModelBase
{
    public const string ProtoName = "misc";
    public const string UpdateThird_Part_Skip_addr = "ThirdPartSkipAddrPanelLogic_UpdateThird_Part_Skip_addr";

    public void Request_ThirdPartSkipAddrInfo() => ToServer.misc.WebAddressesOfOuterPages();

    public void UpdateThirdPartSkipAddr(Misc.Msg_S_C_Third_Part_Skip_addr cmd) => MsgDispatch.SendMsg(UpdateThird_Part_Skip_addr, cmd);
}
