using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>The two suits: what their popups say is what the server gives.</summary>
public sealed class SuitTests : MainScreen
{
    private static readonly int[] Blue = [40020, 50020, 60020, 80020, 90020, 110010];

    [Fact]
    public void The_sixth_blue_piece_begins_the_suit_of_quality()
    {
        Wear(Player, Blue[..5]);
        var card = Open("qualitysuitpanel", 1);
        Assert.EndsWith("River Suit (5/6)", card.suitName_lbl.Text);
        Assert.Contains("Needs 6 pieces", card.attrDesp_lbl.Text);
        Assert.Equal((false, 0), (card.nextSuit_go.ActiveSelf, Granted(Trait.Life)));

        Wear(Player, Blue);
        card = Open("qualitysuitpanel", 1);
        Assert.Equal(20, Granted(Trait.Life));
        Sight.Is("""
            Suit of Quality
            (star-rainbow)
            Worn by Lin Qingshan
            River Suit (6/6)
            Life +20 Base attack +1
            Next step
            Dusk Suit (0/10)
            Needs 10 pieces, purple or finer Life +110 Base attack +2
            """, card);
        Assert.EndsWith("River Harness (0/3)", Open("qualitysuitpanel", 2).suitName_lbl.Text);

        // Of two steps that are reached the higher counts alone.
        JsonDB.Get_EquipQualitySuitDB(1)!._num = 5;
        (JsonDB.Get_EquipQualitySuitDB(2)!._quality, JsonDB.Get_EquipQualitySuitDB(2)!._num) = (2, 6);
        Assert.Equal(110, Granted(Trait.Life));
    }

    [Fact]
    public void The_suit_of_strength_counts_worn_places_and_grows_with_the_level()
    {
        Command("/level 52");
        Wear(Player, [.. Blue, 70010]);
        var (quality, attack) = (Granted(Trait.Life), Granted(Trait.Attack));
        foreach (var place in EquipUtil.roleEquipPos) Fittings.At(Player, place).Level = 15;
        World.Server.World.Get<Fittings>().Greet(Player);
        var card = Open("hardensuitpanel", 1);
        Assert.EndsWith("Moonforged Suit (8/8)", card.suitName_lbl.Text);
        Assert.Equal(("Sunforged Suit (8/12)", 90), (card.nextSuitName_lbl.Text, Granted(Trait.Life) - quality));
        Assert.Contains("+90", card.attrDesp_lbl.Text);
        Assert.Contains("+180", card.nextAttrDesp_lbl.Text);
        // Of the attack that steps give, the last counts.
        Assert.Equal(2, Granted(Trait.Attack) - attack);
    }

    [Fact]
    public void The_harness_of_a_mount_makes_suits_of_its_own()
    {
        Wear(Player, [.. Blue, 220301, 230301, 240201]);
        foreach (var place in new[] { 220301, 230301, 240201 }.Select(Bags.PlaceOf)) Fittings.At(Player, place).Level = 4;
        World.Server.World.Get<Fittings>().Greet(Player);
        Sight.Is("""
            Suit of Quality
            (star-rainbow)
            Worn by the mount of Lin Qingshan
            River Harness (3/3)
            Life +20
            Next step
            Dusk Harness (2/5)
            Needs all 5 pieces of harness, purple or finer Life +60 Base attack +1
            """, Open("qualitysuitpanel", 2));
        UIManager.GetInstance().Close("qualitysuitpanel");
        Sight.Is("""
            Suit of Strength
            ★
            Worn by the mount of Lin Qingshan
            Tempered Harness (3/3)
            Life +20
            Next step
            Moonforged Harness (0/5)
            Needs all 5 pieces of harness at +9 Life +60 Base attack +1
            """, Open("hardensuitpanel", 2));
        Assert.InRange(Ui.Root.GetBelow<SuitCard>(inactive: false)!.ground_spr.Height, 300, 500); // no empty foot
        // Both, beside the suit of his own six blue pieces.
        Assert.Equal(20 + 20 + 20, Granted(Trait.Life));
    }

    [Fact]
    public void Another_players_suits_and_tips_tell_of_his_places()
    {
        const int TigerWeapon = 3111, Ruby = 1401;
        var other = World.Server.World.Players.First(player => player.Client is null);
        other.Keep<WornPlaces>().Places.Clear();
        Wear(other, Blue);
        foreach (var place in EquipUtil.roleEquipPos) Fittings.At(other, place).Level = 3;
        var weapon = Fittings.At(other, UtilEquipPos.Weapon);
        (weapon.Soul, weapon.Gems[1]) = (TigerWeapon, Ruby);
        My.Character.mLevel = 52;
        SystemOpenUtil.OpenPanel(1233, new Ranking3DDetailData.OpenParam { roleid = other.Role.Id, rank = -1 });
        Hands.Wait(1);

        Press("starLv_go");
        Assert.Contains("Tempered Suit (6/6)", Words);
        Assert.Contains("+20", Ui.Root.GetBelow<SuitCard>(inactive: false)!.attrDesp_lbl.Text); // at his level, not at the viewer's
        Press("card_tf/close_go");
        Press("quality_go");
        Assert.Contains(Global.GetTip("EQUIP_SUIT_OF", other.Name), Words);
        Press("card_tf/close_go");
        Press("Pos-4/quaBg_spr");
        Assert.All(["Tiger Weapon Card", "Tiger (1/8)", "Chipped Ruby"], text => Assert.Contains(text, Words));
        Assert.Contains("\n☾\n", Sight.Of(Seen<ItemTipsPanelView>())); // his stars, not the viewer's

        void Press(string what)
        {
            Hands.Tap(what);
            Hands.Wait(0.6f);
        }
    }

    private long Granted(Trait trait)
    {
        var traits = new Traits();
        World.Server.World.Get<Suits>().AddTraits(Player, traits);
        return traits[trait];
    }

    private void Wear(Player player, int[] types)
    {
        foreach (var type in types) player.Role.Items[Bags.PlaceOf(type)] = new Item { Type = type };
        World.Server.World.Get<Bags>().Tell(player, types.Select(Bags.PlaceOf));
    }

    private SuitCard Open(string panel, object param)
    {
        UIManager.GetInstance().Close(panel);
        Hands.Wait(0.3f);
        UIManager.OpenPanel(panel, param);
        Hands.Wait(0.5f);
        return Ui.Root.GetBelow<SuitCard>(inactive: false)!;
    }
}
