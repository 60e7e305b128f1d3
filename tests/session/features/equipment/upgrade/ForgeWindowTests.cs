namespace Lantern.Tests;

public sealed class ForgeWindowTests : AtTheForge
{
    private const int AttributePage = 1299;

    [Fact]
    public void A_position_reaches_the_first_page_only_and_the_window_leaves_no_panel_behind()
    {
        foreach (var type in new[] { 40304, 50020, 60020, 70010, 80020, 90020, 110010 }) Wear(type);
        var last = EquipRules.HardenPositions.Last(Player.Role.Items.ContainsKey);
        Open(EquipFunction.Harden, last);
        Assert.Equal(last, Seen<EquipHardenPanelView>().selectEquipItem!.ItemIt!.mPosition);
        Assert.True(CanTap(Seen<EquipListView>().At(last)!.itemClick_go)); // the list was moved there

        Press("Level up");
        Assert.False(UIManager.GetInstance().IsPanelDisplay("equiphardenpanel"));
        Press("1047/btn_spr");
        Press("104800/btn_spr");
        Assert.Equal(Weapon, Seen<EquipLevelUpPanelView>().selectEquipItem!.ItemIt!.mPosition);

        Press("close_go", 1);
        Assert.False(UIManager.HasUIPanel);
    }

    [Fact]
    public void The_tip_of_a_piece_leads_to_the_page_that_its_button_names()
    {
        Open(AttributePage);
        Press("Pos-4/quaBg_spr");
        Press("Strengthen", 1);
        Assert.True(UIManager.GetInstance().IsPanelDisplay("equiphardenpanel"));
    }

    [Fact]
    public void Without_gear_a_page_says_so()
    {
        foreach (var place in Player.Role.Items.Keys.Where(place => place < 0).ToArray()) Bags.TakeFrom(Player, place, 1);
        Hands.Wait(0.3f);
        Open(Functions.Forge);
        Assert.Contains(Global.GetTip("E_dress_equip"), Words);
        Assert.False(Seen<EquipLevelUpPanelView>().contentPanel_go.Active);
    }
}
