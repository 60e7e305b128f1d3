using System.Numerics;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class TipTests : AtTheBag
{
    private const int Sword = 20011, NightHeron = 20041, Feather = 4801, GemPouch = 3054;
    private const string Lacking = "[FF8A70]";

    [Fact]
    public void Gear_is_shown_beside_the_piece_that_is_worn_with_what_lies_between_them()
    {
        Open((0, Sword), (1, NightHeron));
        TapCell(Bag, 0, twice: true);
        TapCell(Bag, 1);
        Sight.Is("""
            Worn
            Traveller's Sword | Night Heron
            [Traveller's Sword] | School: Swordsman | [Night Heron] | School: Swordsman
            Level 1 | Power 68 | Level 15 | Power 335
            No stars | No stars
            Attributes | Attributes
            Attack | 14-20 | Attack | 54-76 | 56
            Critical chance | 1.50%
            Light enough to forget, sharp enough to remember.
            Makes no sound until it is too late.
            (money-gold) | Yields: 36 | (money-gold) | Yields: 500
            Wear | Market | (button-grey) | Sell
            """, Seen<ItemTipsPanelView>());
        Assert.Contains(Lacking + "15", Words);
    }

    [Fact]
    public void A_worn_piece_tells_what_was_done_to_its_place()
    {
        const int Weapon = UtilEquipPos.Weapon, Ruby = 1401, ClearRuby = 1402, TigerCard = 3111, StrengtheningStone = 1217;
        Command("/level 32");
        var fitting = Fittings.At(Player, Weapon);
        (fitting.Level, fitting.Soul, fitting.Gems[1], fitting.Gems[2]) = (4, TigerCard, ClearRuby, Ruby);
        Lay(Weapon, 20304);
        Player.Role.Items[Weapon].Bound = true;
        Bags.Tell(Player, Weapon);
        World.Server.World.Get<Fittings>().Greet(Player);
        Open();
        Lay(0, StrengtheningStone, 50);
        Hands.Wait(1);
        Press("Pos-4/quaBg_spr");
        Sight.Is("""
            Rune Sword
            [Rune Sword] | School: Swordsman | Bound
            Level 20 | Power 440
            ☾★
            Attributes
            Attack | 73-102 +9
            Critical chance | 1.80% +0.17%
            Tiger Weapon Card
            Attack | 2-2
            Life | 50
            Tiger (1/8)
            (2) Life | 90
            (4) Armour | 2
            (8) Attack | 4-4
            Gems
            (30740) | Clear Ruby | Attack +3
            (30740) | Chipped Ruby | Attack +1
            (money-gold) | Yields: 644
            (button-grey) | Take off | Level up | Fuse
            •
            Strengthen | Gems | Signature
            """, Seen<ItemTipsPanelView>());
        foreach (var (button, page) in new[]
        {
            ("Strengthen", typeof(EquipHardenPanelView)), ("Gems", typeof(EquipGemPanelView)), ("Signature", typeof(EquipSignaturePanelView)),
            ("Level up", typeof(EquipLevelUpPanelView)), ("Fuse", typeof(EquipComposePanelView)),
        })
        {
            Press(button);
            Assert.Equal(page, Seen<EquipPageView>().GetType());
            UIManager.GetInstance().CloseAll();
            Hands.Wait(0.5f);
            Press("Bag");
            Press("Pos-4/quaBg_spr");
        }
        Press("Take off");
        Assert.Equal((false, 1), (Session.mMainCharacter.mItems.ContainsKey(Weapon), Player.Count(20304)));
    }

    [Fact]
    public void An_egg_shows_its_general_with_his_power_and_his_skills()
    {
        const int MengsEgg = 10007;
        Open((0, MengsEgg));
        TapCell(Bag, 0);
        Sight.Is("""
            Power | 12
            Meng's Spear Tip
            [Meng's Spear Tip] | General
            Level 24 | Held: 1
            Calls Old Spear Meng. The rest of the spear is still with him.
            <33001>
            Where to get it
            Hunt: jade | Chapters
            (money-silver) | Yields: 200
            Use | Market | (button-grey) | Sell
            (tag-active) | (tag-passive) | (tag-passive)
            (31492) | (31482) | (31481)
            """, Seen<ItemTipsPanelView>());
    }

    [Fact]
    public void A_thing_says_what_it_is_for_where_more_of_it_is_and_what_can_be_done_with_it()
    {
        Open((0, Feather));
        Lay(1, GemPouch, 7);
        Player.Role.Items[1].Bound = true;
        Bags.Tell(Player, 1);
        TapCell(Bag, 0);
        Sight.Is("""
            Heron Feather
            [Heron Feather] | Material
            Level 1 | Held: 1
            Makes wings grow. The heron was asked.
            Where to get it
            Bound jade shop | Materials
            Bosses
            (money-silver) | Yields: 50
            Use | Market | (button-grey) | Sell
            """, Seen<ItemTipsPanelView>());
        Assert.False(Seen<NormalItemTipsView>().bindTips_go.ActiveSelf);
        Hands.Tap(new Vector2(5, 5));
        Hands.Wait(0.5f);

        // Nobody buys a box, but several can be opened.
        TapCell(Bag, 1);
        Sight.Is("""
            Gem Pouch
            [Gem Pouch] | Box
            Level 1 | Held: 7
            One chipped gem. No peeking.
            Where to get it
            Exchange | Materials
            Bosses
            Use | Use several | All
            """, Seen<ItemTipsPanelView>());
        Assert.True(Seen<NormalItemTipsView>().bindTips_go.ActiveSelf);
        Hands.Tap(new Vector2(5, 5));
        Hands.Wait(0.5f);

        Lay(1, GemPouch);
        TapCell(Bag, 1);
        Assert.EndsWith("\nUse", Sight.Of(Seen<ItemTipsPanelView>()));
    }
}
