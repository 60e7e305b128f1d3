namespace Lantern;

/// <summary>Shows the older page as the tab of guild quests.</summary>
public sealed partial class GuildRingsSheetView : CustomBehavior
{
    public override void Init(object? param) => rings.Requestor(new FullShieldWindowMsg("qxmenu", "", "1110"));
}
