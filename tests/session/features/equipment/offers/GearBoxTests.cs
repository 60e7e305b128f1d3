using Lantern.Practice;

namespace Lantern.Tests;

public sealed class GearBoxTests : AtTheBag
{
    [Theory]
    [InlineData(6251, 7110, 7170)] // beads of treasures
    [InlineData(6252, 7010, 7080)] // inscriptions
    [InlineData(6253, 181101, 182110)] // the first gear of god power
    public void A_box_holds_one_piece_of_its_kind(int box, int first, int last)
    {
        Command("/level 45");
        Hands.Wait(1.5f);
        Open((0, box));
        var before = Held();
        Session.BagUseItem(0, box, 1, 0, 0);
        Hands.Wait(0.5f);
        Assert.Equal((0, before + 1), (Player.Count(box), Held()));

        int Held() => Player.Role.Items.Values.Where(piece => piece.Type >= first && piece.Type <= last).Sum(piece => piece.Count);
    }
}
