using InterMsg;
using Lantern.Engine;

namespace Lantern.Tests;

public sealed class ViewingTests : MainScreen
{
    [Fact]
    public void AnothersSheetHasOneLineForHisAttackAndSaysWhatHeLacks()
    {
        UIManager.OpenPanel(ViewingPlayerAttributePanelView.panelName, new InterGhost
        {
            roleID = 7, mGhostJob = UtilJobType.job103, mGhostGender = UtilSexType.man, mAttackMin = 310, mAttackMax = 402,
        });
        Hands.Wait(0.5f);
        var sheet = Ui.Root.GetBelow<ViewingPlayerAttributePanelView>()!;
        Assert.All([sheet.boundry_lbl, sheet.title_lbl, sheet.guild_lbl, sheet.marry_lbl], label => Assert.Equal("None", label.Text));
        var lines = sheet.attri_tf.Node.Children.Where(line => line.ActiveSelf).Select(line => line.Get<attributeItemData>()!);
        Assert.StartsWith("Attack", Assert.Single(lines, line => line.num_lbl.Text.Contains("310")).type_lbl.Text);
    }
    [Fact]
    public void AnothersGearHasItsLevelsAndEmptyPlacesTheirNames()
    {
        using var preview = new PanelPreview("world", World);
        preview.Open("sheet-viewing");
        Hands.Wait(1);
        Sight.Is("""
            Lv 1
            (30101) | Leg guard
            Helmet | Shoes
            Clothes | Ring
            <0>
            Necklace | Amulet
            Lv 39
            Bracelet | (30660)
            Belt | Shirt
            """, Seen<OtherEquipsPrefabData>());
    }
}
