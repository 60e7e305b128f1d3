using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;
using static Lantern.Practice.WingSpirits;

namespace Lantern.Tests;

public sealed class WingSpiritTests : AtTheBag
{
    private const int Crystal = 6601, Dust = 4807, Dusk = 4808, Dawn = 4809, Spirits = 123403;

    private static WingWashSpiritPanelView Page => Ui.Root.GetBelow<WingWashSpiritPanelView>(inactive: false)!;

    private List<SpiritValue> Values => Player.Keep<Souls>().Values[1];

    [Fact]
    public void LockedValuesOutlastAWashAndMakeItDearer()
    {
        Open([new(1, 12), new(6, 3), new(7, 1)]);
        Sight.Is("""
            •
            Dew | Life | 48% | 12 / 25 | (lock-open)
            (31081)
            (row-on)
            Accuracy | 60% | 3 / 5 | (lock-open)
            Dew
            <39101> | Dodge | 20% | 1 / 5 | (lock-open)
            (30955)(grey)
            Sealed | Unseal | •
            Level 50
            Sealed | Unseal | •
            Power | 7
            A wash takes
            Suits
            2 purple values (2/2): Life +5, wings +0.1% | Add crystals for better values
            [Washing Crystal 24/1]
            4 purple values (2/4): Life +5, wings +0.15% | (tick-off) | Buy if missing
            3 orange values (0/3): Life +10, wings +0.2%
            3 red values (0/3): Life +15, wings +0.3% | Values | Wash
            """, Page);
        Press("Values");
        Sight.Is("""
            Values
            Life | up to 15, with crystals 25
            Accuracy | up to 3, with crystals 5
            Dodge | up to 3, with crystals 5
            …
            """, Seen<WingWashSpiritAttributePreviewPanelView>());
        UIManager.GetInstance().Close(WingWashSpiritAttributePreviewPanelView.panelName);
        // The one that joins next stands there too.
        Assert.Equal([1, 2], Page.Node.GetAllBelow<WingWashSpiritLeftItemView>(inactive: false).Select(spirit => spirit.selfData!.nId));
        ToServer.WingWashSpirit.LockOrUnlockAttribute(new() { nType = 2, nId = 1, nPos = 2 });
        Hands.Wait(0.3f);
        var crystals = Player.Count(Crystal);
        // The second click of two pays for no other wash.
        var wash = Hands.PlaceOf("Wash");
        Hands.Tap(wash);
        Hands.Tap(wash);
        Hands.Wait(0.6f);
        Assert.Equal(new SpiritValue(6, 3, Locked: true), Values[1]);
        Assert.Equal(3, Values.Select(value => value.Trait).Distinct().Count());
        Assert.Equal(crystals - 2, Player.Count(Crystal));

        Assert.All(Places, place => Assert.Equal(place.selfData is null, place.unLockBtnRp_go.ActiveSelf));
        Press("Unseal");
        Assert.Contains(Global.GetTip("WingWashSpiritPanel_Tip_25", 1, ItemName.Of(Dust)), Words);
        Press("OK");
        Assert.Equal((4, 4, 0), (Values.Count, Page.curSelectWashSpirit!.attributeList.Count, Player.Count(Dust)));

        Tap(Places[1].lock_go);
        Hands.Wait(0.3f);
        Assert.DoesNotContain(Values, value => value.Locked);

        // With the last place nothing is left to unseal.
        Player.Reward(new Pile(Dust, 1));
        Press("Unseal");
        Press("OK");
        Assert.DoesNotContain("•", Sight.Of(Page));
    }

    [Fact]
    public void GoodValuesAreWashedAwayOnlyByWhoeverAgrees()
    {
        Open([new(1, 18), new(6, 3)]);
        var (question, crystals) = (Global.GetTip("WingWashSpiritPanel_Tip_19"), Player.Count(Crystal));
        Press("Wash");
        Assert.Contains(question, Words);
        Press("Cancel");
        Assert.Equal((new(1, 18), crystals), (Values[0], Player.Count(Crystal)));

        Press("Wash");
        Press("Do not ask again today");
        Press("OK");
        Assert.Equal(crystals - 1, Player.Count(Crystal));
        Player.Keep<Souls>().Values[1] = [new(1, 18), new(6, 3)];
        SystemOpenUtil.OpenPanel(Spirits);
        Hands.Wait(1);
        Press("Wash");
        Assert.DoesNotContain(question, Words);
        Assert.Equal(crystals - 2, Player.Count(Crystal));
    }

    [Fact]
    public void ChosenCrystalsKeepTheirColourWhenALockChangesTheirNumber()
    {
        Open([new(1, 12), new(6, 3)]);
        MsgDispatch.SendMsg(LogicLibrary.WingWashSpiritPanelLogic.WingWashSpiritPanel_UpdateCostItemShowR, $"{Dusk};1", true);
        ToServer.WingWashSpirit.LockOrUnlockAttribute(new() { nType = 2, nId = 1, nPos = 1 });
        Hands.Wait(0.3f);
        Assert.Equal(($"{Dusk};2", "Brings values up to orange"), (Page.curCostItemInfoR, Page.rightItemDown_lbl.Text));
        Sight.Is("""
            •
            Dew | Life | 48% | 12 / 25 | (lock)
            (31081)
            (row-on)
            Accuracy | 60% | 3 / 5 | (lock-open)
            Dew
            Sealed | Unseal | •
            <39101>
            (30955)(grey)
            Sealed | Unseal | •
            Level 50
            Sealed | Unseal | •
            Power | 6
            A wash takes
            Suits
            2 purple values (2/2): Life +5, wings +0.1% | Brings values up to orange
            [Washing Crystal 24/2] | [Dusk Crystal 1/2!]
            4 purple values (2/4): Life +5, wings +0.15% | (tick-off) | Buy if missing
            3 orange values (0/3): Life +10, wings +0.2%
            3 red values (0/3): Life +15, wings +0.3% | Values | Wash
            """, Page);

        var crystals = Player.Count(Crystal);
        // The last open value cannot be locked too, and two crystals are more than he has.
        ToServer.WingWashSpirit.LockOrUnlockAttribute(new() { nType = 2, nId = 1, nPos = 2 });
        Press("Wash");
        Assert.Equal([new(1, 12, Locked: true), new(6, 3)], Values);
        Assert.Equal((crystals, 1), (Player.Count(Crystal), Player.Count(Dusk)));

        UIManager.OpenPanel(WingWashSpiritSelectItemPanelView.panelName, $"1|{Page.curCostItemInfoR}");
        Hands.Wait(0.6f);
        Sight.Is("""
            Crystals for the Wash
            [Dusk Crystal 1/2!] | Dusk Crystal | Take back
            Brings values up to orange
            [Dawn Crystal 1/2!] | Dawn Crystal | Choose
            Brings values up to red
            """, Seen<WingWashSpiritSelectItemPanelView>());
        Press("Choose");
        Assert.Contains("[Washing Crystal 24/2] | [Dawn Crystal 1/2!]", Sight.Of(Page));
        UIManager.OpenPanel(WingWashSpiritSelectItemPanelView.panelName, $"1|{Page.curCostItemInfoR}");
        Hands.Wait(0.6f);
        Press("Take back");
        Assert.Empty(Page.curCostItemInfoR);

        // The second spirit has values of its own.
        Player.Keep<Souls>().Values[2] = [new(7, 2)];
        Command("/level 50");
        UIManager.GetInstance().CloseAll();
        Hands.Wait(0.5f);
        SystemOpenUtil.OpenPanel(Spirits);
        Hands.Wait(1);
        Tap(Page.Node.GetAllBelow<WingWashSpiritLeftItemView>(inactive: false)[1].spiritBg_spr.Node);
        Hands.Wait(0.6f);
        Sight.Is("""
            •
            Spark | Dodge | 25% | 2 / 8 | (lock-open)
            (31081)
            Sealed | Unseal | •
            Dew
            • | Sealed | Unseal | •
            <39102>
            (30955)
            (row-on) | •
            Sealed | Unseal
            Spark
            Sealed | Unseal | •
            Power | 2
            (31187)(grey)
            A wash takes
            Suits
            Level 1★12 | 2 purple values (0/2): Life +10, wings +0.1% | Add crystals for better values
            [Washing Crystal 29/1]
            4 purple values (0/4): Life +10, wings +0.15% | (tick-off) | Buy if missing
            3 orange values (0/3): Life +20, wings +0.2%
            3 red values (0/3): Life +30, wings +0.3% | Values | Wash
            """, Page);
    }

    [Fact]
    public void RedCrystalsComeOnTopAndLeaveNoGreenValue()
    {
        // A lock makes both kinds dearer.
        Open([new(1, 25, Locked: true), new(6, 1), new(7, 1), new(13, 1), new(18, 1)]);
        Player.Reward(new Pile(Dawn, 1));
        var (crystals, dawns) = (Player.Count(Crystal), Player.Count(Dawn));
        ToServer.WingWashSpirit.WashAttribute(new() { nId = 1, nUseItemId = Dawn });
        Hands.Wait(0.3f);
        Assert.Equal((crystals - 2, dawns - 2), (Player.Count(Crystal), Player.Count(Dawn)));
        var logic = ModelManager.Instance.Get<LogicLibrary.WingWashSpiritPanelLogic>();
        Assert.DoesNotContain(Values, value => logic.GetRandQualityType(1, value.Trait, value.Amount) == 1);
    }

    [Fact]
    public void OnlyPurpleValuesAndBetterOnesMakeASuitThatRaisesTheWings()
    {
        Open([new(1, 10), new(6, 3)]);
        var spirits = Player.World.Get<WingSpirits>();
        Assert.Equal(0, spirits.WingBonus(Player));
        Player.Keep<Souls>().Values[1] = [new(1, 11), new(6, 3)];
        Assert.Equal(10, spirits.WingBonus(Player));
        // Six trigrams add 30 each.
        Assert.Equal(10_000 + 10 + 6 * 30, LifeWith(10_000) - LifeWith(0));

        long LifeWith(int fromWings)
        {
            JsonDB.Get_WingDB(Player.Keep<Wings.Plumage>().Row)!._attributecolumn = $"{UtilAttriType.Life};{fromWings}";
            Player.Renew();
            return Player.Traits[Trait.Life];
        }
    }

    private static List<WingWashSpiritRightItemView> Places => [.. Page.Node.GetAllBelow<WingWashSpiritRightItemView>(inactive: false)];

    private void Open(List<SpiritValue> values)
    {
        Command("/level 44");
        Player.Keep<Souls>().Values[1] = values;
        SystemOpenUtil.OpenPanel(Spirits);
        Hands.Wait(1);
    }
}
