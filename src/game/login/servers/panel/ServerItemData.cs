/*
 * Passes the calls of one list cell by name to ServerItemLogic, which OnCreate loads and binds
 * before InitData can write to the cell.
 */
namespace Lantern;

/// <summary>One server in the list.</summary>
public sealed partial class ServerItemData : QXBaseData
{
    public void InitData(ServerItem server) => CallMethodOneParam("InitData", server);

    public void OnClickItem() => CallMethodNoParam("OnClickItem");

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        LoadLogic("ServerItemLogic");
        CallMethodOneParam("Bind", this);
        MsgDispatch.SendMsg("ServerItemLogic_Awake", this, true);
    }
}
