using System.Numerics;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

public sealed class TipTests : AtTheBag
{
    private const int Sword = 20011, NightHeron = 20041, Feather = 4801, GemPouch = 3054;
    private const string Lacking = "[FF8A70]";

    [Fact]
    public void Gear_is_shown_beside_the_piece_that_is_worn_with_what_lies_between_them()
    {
        Open((0, Sword), (1, NightHeron), (2, Feather));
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
        Hands.Tap(new Vector2(5, 5));
        Hands.Wait(0.5f);
        TapCell(Bag, 2);
        Assert.StartsWith("Heron Feather", Sight.Of(Seen<ItemTipsPanelView>()));
        Hands.Tap(new Vector2(5, 5));

        Lay(UtilEquipPos.Weapon, NightHeron);
        Lay(1, Sword);
        TapCell(Bag, 1);
        var worse = Seen<ItemTipsPanelView>().Node.GetAllBelow<RoleEquipTipsAttrView>(inactive: false).Single(line => line.tag_spr.Node.Active);
        Assert.Equal((Lacking + "56", "img_jiantou4"), (worse.addAttr_lbl.Text, worse.tag_spr.SpriteName));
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
    public void The_cross_of_a_short_tip_can_be_tapped_in_its_middle()
    {
        Open((0, Sword));
        TapCell(Bag, 0);
        Tap(Seen<RoleEquipTipsView>().close_go);
        Hands.Wait(0.5f);
        Assert.Null(Seen<RoleEquipTipsView>());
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
            Level 13 | Held: 1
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

        // What somebody else has in a cell of the same number is not bound for that.
        var foreign = new InterMsg.InterItem { mTypeID = Feather, mPosition = 1 };
        MsgDispatch.SendMsg(DataLibrary.ItemTipsViewData.ShowTips, new Dictionary<string, object> { ["interitem"] = foreign }, true);
        Hands.Wait(0.5f);
        Assert.False(Seen<NormalItemTipsView>().bindTips_go.ActiveSelf);
        Hands.Tap(new Vector2(5, 5));
        Hands.Wait(0.5f);

        Lay(1, GemPouch);
        TapCell(Bag, 1);
        Assert.EndsWith("\nUse", Sight.Of(Seen<ItemTipsPanelView>()));
    }

    [Fact]
    public void What_nobody_holds_is_told_of_as_it_is_when_new()
    {
        const int RedCloak = 350002, ThunderHelm = 181201, Reins = 220301, InkCore = 320301, TigerCard = 3111, Manual = 4702,
            SteadyGait = 4711, NightFeathers = 4764;
        Command("/level 45");
        Hands.Wait(8);
        Show(RedCloak);
        Sight.Is("""
            Red Cloak
            [Red Cloak] | School: All
            Level 34 | Power 15
            No stars
            Attributes
            Attack | 1-1
            Life | 10
            Armour | 1
            Special
            Life | 5
            Accuracy | 1
            Dodge | 1
            Armour piercing | 1
            Hemmed with gold. It washes finer than any other, and never fades.
            """, Seen<ItemTipsPanelView>());
        Show(ThunderHelm);
        Sight.Is("""
            Thunder Helm
            [Thunder Helm Stage 2] | School: All
            Level 40 | Power 4
            God power: 25
            Attributes
            Life | 24
            Thunder (0/8)
            Life | 25
            Armour | 1
            Base attack | 1
            Helm    Collar    Mail    Bracers Belt    Greaves    Boots    Cape
            (money-silver) | Yields: 800
            """, Seen<ItemTipsPanelView>());
        Show(Reins);
        Sight.Is("""
            Silver-Studded Reins
            [Silver-Studded Reins] | Mount equipment
            Level 21 | Power 8
            No stars
            Attributes
            Attack | 2-2
            The mount knows that it looks good.
            (money-silver) | Yields: 200
            """, Seen<ItemTipsPanelView>());
        Show(InkCore);
        Sight.Is("""
            Ink Core
            [Ink Core] | School: All
            Level 32 | Power 3
            Needs tier 1
            Attributes
            Life | 9
            Base attack | 1
            It fits nowhere else. Somebody has tried.
            (money-silver) | Yields: 150
            """, Seen<ItemTipsPanelView>());
        Show(TigerCard);
        Sight.Is("""
            Tiger Weapon Card
            [Tiger Weapon Card] | Soul card
            Level 40 | Held: 0
            Attributes
            Attack | 2-2
            Life | 50
            Tiger (0/8)
            (2) Life | 90
            (4) Armour | 2
            (8) Attack | 4-4
            Success rate: 75% | 800 | (money-silver)
            Where to get it
            Hunt: gear | Dungeons
            Bosses
            (money-silver) | Yields: 200
            """, Seen<ItemTipsPanelView>());
        Show(Manual);
        Sight.Is("""
            Manual of the Bridle
            [Manual of the Bridle] | Skill book
            Mount level 6 | Held: 0
            Teaches a mount a skill of level 2. Read slowly; it likes the pictures.
            Where to get it
            Skills
            """, Seen<ItemTipsPanelView>());
        Show(NightFeathers);
        Sight.Is("""
            Night Feathers
            [Night Feathers] | Look
            Level 16 | Held: 0
            Cut from the hour when nobody looks up.
            <37003> | Where to get it
            Fine Silks | Wardrobe
            Fashion
            (money-silver) | Yields: 1000
            """, Seen<ItemTipsPanelView>());
        Show(SteadyGait);
        Sight.Is("""
            Steady Gait
            [Steady Gait] | Mount skill
            It carries you as if you were soup.
            """, Seen<ItemTipsPanelView>());
        Assert.True(Seen<NormalItemTipsView>().Node.LocalPosition.Y < 0); // below the skills that it speaks of

        void Show(int type)
        {
            MsgDispatch.SendMsg(DataLibrary.ItemTipsViewData.ShowTips, new Dictionary<string, object> { ["typeid"] = type }, true);
            Hands.Wait(0.6f);
        }
    }
}
