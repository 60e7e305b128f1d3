namespace Lantern;

public sealed partial class FriendsOlderSheetView : CustomBehavior
{
    public override void Init(object? param) => older.Requestor(new FullShieldWindowMsg("", menuUid: "1296"));
}
