using DataLibrary;
using Lantern.Engine;
using Lantern.Practice;
using LightWeaponSystem;

namespace Lantern.Tests;

public sealed class LightWeaponTests : AtTheBag
{
    private const int NightIron = 6205, Sunbeam = 6207, Silver = 19017;
    private const int Moonwater = 1, LanternHeart = 2;
    private const int Knot1 = 7011, Knot2 = 7012, Knot3 = 7013, Knot4 = 7014, Star1 = 7021;
    private const int NightSight = 218401;

    private static LightWeaponPanelView Window => Ui.Root.GetBelow<LightWeaponPanelView>(inactive: false)!;

    private static LightWeaponSystemViewData Requests => ModelManager.Instance.Get<LightWeaponSystemViewData>();

    private LightWeapons.Lightrack Own => Player.Keep<LightWeapons.Lightrack>();

    [Fact]
    public void AWeaponIsActivatedCarriedStrengthenedAndInscribed()
    {
        Begin();
        Tab(133402);
        Assert.Contains("Activate a light weapon first.", Words);
        Tab(133401);
        Assert.True(RedPointTipsData.HasRedPoint(133401));
        var (life, blade) = (Player.Traits[Trait.Life], Looks.Weapon(Player.Role));
        Press(Window.active_go);
        Assert.Equal((1, 1, life + 30), (Own.Steps[Moonwater], Player.Count(Sunbeam), Player.Traits[Trait.Life]));
        Assert.Contains("+30", Words); // of the next grade
        foreach (var seen in new[] { 55001, blade, 55001 })
        {
            Press(Window.fashion_go);
            Assert.Equal((seen, seen), (Looks.Weapon(Player.Role), My.Character.mWeapon));
        }
        JsonDB.Get_lightWeaponStepDB(1002)!._lightWeapon_model = 55002;
        Press(Window.show_go);
        Press(Ui.Root.GetBelow<lightWeaponUpPanelView>()!.up_go);
        Assert.Equal((2, 0, 55002), (Own.Steps[Moonwater], Player.Count(Sunbeam), My.Character.mWeapon));
        UIManager.GetInstance().Close("lightweaponuppanel");
        Assert.True(Hands.WaitFor(() => !RedPointTipsData.HasRedPoint(133401)));

        Tab(133402);
        var iron = Player.Count(NightIron);
        for (var i = 0; i < 2; i++) Press(Window.up_go);
        Assert.Equal((2, iron - 2), (Own.Level, Player.Count(NightIron)));
        var accuracy = Player.Traits[Trait.Accuracy];
        Press(Window.skillItem_tf.Node.Children[0].GetBelow<lightWeaponSkilItemView>()!.icon_go);
        Press(Ui.Root.GetBelow<lightWeaponSkillView>()!.up_go);
        Assert.Equal((1, accuracy + 2), (Own.Skills[NightSight], Player.Traits[Trait.Accuracy]));
        UIManager.GetInstance().Close("lightweaponskill");

        Player.Reward(new Pile(Knot1, 6), new Pile(Star1, 1));
        Tab(133403);
        Assert.True(Hands.WaitFor(() => RedPointTipsData.HasRedPoint(133403)));
        life = Player.Traits[Trait.Life];
        Press(Window.inscriptList[0].better_go);
        Assert.Equal((Knot1, 5, life + 15), (Own.Slots[1], Player.Count(Knot1), Player.Traits[Trait.Life]));
        Press(Window.inscriptList[0].icon_spr.Node);
        Assert.False(Ui.Root.GetBelow<lightWeaponInlayPanelView>(inactive: false)!.none_go.Active);
        Press("Raise");
        Assert.Equal((Knot2, 4), (Own.Slots[1], Player.Count(Knot1)));
        Press(Ui.Root.GetBelow<inlayInscriptItemView>()!.bg_spr.Node); // the lesser one, and back
        Assert.Equal((Knot1, 3, 1), (Own.Slots[1], Player.Count(Knot1), Player.Count(Knot2)));
        Press(Window.inscriptList[0].better_go);
        Assert.Equal((Knot2, 4, 0), (Own.Slots[1], Player.Count(Knot1), Player.Count(Knot2)));
        Press(Window.inscriptList[0].icon_spr.Node);
        Press("Merge");
        Assert.Equal((0, 0, 1), (Player.Count(Knot1), Player.Count(Knot2), Player.Count(Knot3)));
        Press(Window.inscriptList[0].icon_spr.Node);
        Press("Take out");
        Assert.Equal((0, 1), (Own.Slots.Count, Player.Count(Knot2)));

        LogInAgain();
        Assert.Equal((55002, 55002), (Looks.Weapon(Player.Role), My.Character.mWeapon));
    }

    [Fact]
    public void AllPagesAreOpenTheNextTimeAndOneWeaponIsCarriedAtATime()
    {
        (Own.Steps[Moonwater], Own.Steps[LanternHeart], Own.Carried, Own.Slots[1]) = (1, 1, Moonwater, Knot4);
        Begin();
        Tab(133403);
        Assert.Contains("+20", Hands.Words(Window.inscriptionSuitAttri_tf.Node)); // from the first set to the second
        Tab(133402);
        Assert.DoesNotContain("Activate a light weapon first.", Words);
        Tab(133401);
        Ask(() => Requests.Send_SetLightWeapon(3, LanternHeart));
        var carried = Window.Node.GetAllBelow<treasureItemView>(inactive: false).Where(weapon => weapon.state_go.Active);
        Assert.Equal([LanternHeart], carried.Select(weapon => weapon.GetInfo()!.nId));
    }

    [Fact]
    public void EachPageShowsTheWeaponAsItStands()
    {
        (Own.Steps[Moonwater], Own.Carried, Own.Level, Own.Slots[1], Own.Skills[NightSight]) = (1, Moonwater, 2, Knot2, 1);
        Begin();
        foreach (var (thing, count) in new[] { (Sunbeam, 1), (NightIron, 0), (Silver, 5000), (Knot1, 1), (Star1, 1) }) Have(thing, count);
        Sight.Is("""
            Light Weapons
            • | Carried | • | What it gives
            (tab-side-on) | Weapons | Moonwater
            Tier
            (31700) | 1 | Life   30 | +30
            (row-on) | Base attack   1 | +1
            Strengthen | Total
            Moonwater | Armour   2 | +1
            Inscriptions | Tier 1
            The next tier takes
            (grey) | (31704)(grey) | <55001 37001>
            [Caught Sunbeam 1/1] | [Silver 5000/400]
            Lantern Heart
            Tier 0
            Every light weapon that you activate gives its values. The one you carry is seen in your hand, whatever blade you wear.
            Power | 12 | •
            Put away | Next tier | Raise
            """, Window);
        // The other lacks what it takes.
        foreach (var (weapon, isDue) in new[] { (1, false), (0, true) })
        {
            Press(Window.item_tf.Node.GetAllBelow<treasureItemView>(inactive: false)[weapon].bg_spr.Node);
            Assert.Equal(isDue, Window.activeRp_go.Active);
        }
        Press("Total");
        Sight.Is("""
            Weapon, Level and Inscriptions
            Life   100
            Base attack   1
            Armour   3
            """, Ui.Root.GetBelow<lightWeaponAllTypePanelView>(inactive: false)!);
        UIManager.GetInstance().Close("lightweaponalltypepanel");
        Hands.Wait(0.5f);
        Press("Next tier");
        Sight.Is("""
            Next tier
            Moonwater
            <55001>
            Life | 30 | +30
            Base attack | 1 | +1
            Armour | 2 | +1
            Caught Sunbeam (1/1) | Raise
            """, Ui.Root.GetBelow<lightWeaponUpPanelView>(inactive: false)!);
        UIManager.GetInstance().Close("lightweaponuppanel");
        Hands.Wait(0.5f);
        Tab(133402);
        Sight.Is("""
            Lv 2 | 3
            Life   40 | +20
            Base attack   0 | +1
            Armour   1
            [Night Iron 0/1!] | [Silver 5000/150] | At level 3 Warm Hilt can be learned.
            Strengthen
            """, Window.intensifyPanel_go);
        Sight.Is("""
            (31485) | (31486)
            Lv 1 | From Lv 3
            """, Window.skillItem_tf);
        Tab(133403);
        Sight.Is("""
            Life   30
            (7012)
            Knot Sign II
            Life +30
            (skill-off)
            Lv 8 | Set: tiers 2/4
            (skill-off) | Life   0 | +20
            Lv 10 | Base attack   0 | +1
            (skill-off)
            Lv 6
            (skill-off)
            Lv 4 | Each slot takes one kind of inscription, and all light weapons share them. Two alike make the next tier. Sets count the tiers of all.
            """, Window.inscriptionPanel_go);
        Press(Window.inscriptList[0].icon_spr.Node);
        Sight.Is("""
            Choose an Inscription
            Knot Sign I
            [Knot Sign I] | Life +15
            (button-grey) | Take out | (grey) | Merge
            """, Ui.Root.GetBelow<lightWeaponInlayPanelView>(inactive: false)!);
        UIManager.GetInstance().CloseAll("");
        // From a link straight to its page.
        SystemOpenUtil.OpenPanel(133402);
        Hands.Wait(1.5f);
        Press(Window.skillItem_tf.Node.Children[0].GetBelow<lightWeaponSkilItemView>()!.icon_go);
        Sight.Is("""
            Night Sight
            (31485) | Learned
            Accuracy +2. By its light you see where the blow will land.
            Next level
            Accuracy +4. By its light you see where the blow will land.
            Needs light weapons of level 5
            """, Ui.Root.GetBelow<lightWeaponSkillView>(inactive: false)!);
    }

    [Fact]
    public void AWeaponThatSleepsSaysWhatWakesItAndAtTheTopNothingMoreIsOffered()
    {
        Begin();
        foreach (var (thing, count) in new[] { (Sunbeam, 2), (Silver, 399) }) Have(thing, count);
        Choose(LanternHeart);
        Sight.Is("""
            Light Weapons
            • | • | What it gives
            (tab-side-on) | Weapons | Lantern Heart
            Tier
            (grey) | (31700)(grey) | 0 | Life   0 | +40
            Strengthen | Base attack   0 | +1
            Total | Armour   0 | +2
            Moonwater
            Inscriptions | Tier 0
            •
            Activating it takes
            (grey) | (31704)(grey) | <55002 37001>
            (row-on)
            [Caught Sunbeam 2/2] | [Silver 399/400!]
            Lantern Heart
            Tier 0
            Every light weapon that you activate gives its values. The one you carry is seen in your hand, whatever blade you wear.
            Power | 0 | •
            Next tier | Activate
            """, Window);
        UIManager.GetInstance().CloseAll("");

        (Own.Steps[Moonwater], Own.Steps[LanternHeart], Own.Carried, Own.Level, Own.Skills[NightSight]) = (3, 1, LanternHeart, 10, 3);
        foreach (var (i, finest) in new[] { 7014, 7024, 7034, 7014, 7024, 7034, 7044 }.Index()) Own.Slots[i + 1] = finest;
        Begin();
        Choose(Moonwater);
        Sight.Is("""
            Light Weapons
            Carried | • | What it gives
            (tab-side-on) | Weapons | Moonwater
            Tier
            (31704) | 3 | Life   100
            •
            Strengthen | Base attack   3
            Total | Armour   4
            Lantern Heart
            Inscriptions | Tier 1
            Highest tier
            (31700) | <55001 37001>
            (row-on)
            (stamp-max)
            Moonwater
            Tier 3
            Every light weapon that you activate gives its values. The one you carry is seen in your hand, whatever blade you wear.
            Power | 34 | Carry | Next tier
            """, Window);
        // Its earlier looks can be seen again.
        foreach (var (arrow, tier) in new[] { ("l_go", "2"), ("l_go", "1"), ("r_go", "2") })
        {
            Press(arrow);
            Assert.Equal(tier, Window.lv_lbl.Text);
        }
        Tab(133402);
        Assert.Equal("3", Window.lv_lbl.Text);
        Sight.Is("""
            Lv 10
            Life   200
            Base attack   3
            Armour   3
            (stamp-max)
            """, Window.intensifyPanel_go);
        Press(Window.skillItem_tf.Node.Children[0].GetBelow<lightWeaponSkilItemView>()!.icon_go);
        Sight.Is("""
            Night Sight
            (31485) | Learned
            Accuracy +6. By its light you see where the blow will land.
            """, Seen<lightWeaponSkillView>());
        UIManager.GetInstance().Close("lightweaponskill");
        Hands.Wait(0.5f);
        Press(Window.skillItem_tf.Node.Children[1].GetBelow<lightWeaponSkilItemView>()!.icon_go);
        Press(Seen<lightWeaponSkillView>().up_go);
        Sight.Is("""
            Warm Hilt
            (31486) | Learned
            Life +40. Your hands never get cold, and that is half of it.
            Next level
            Life +80. Your hands never get cold, and that is half of it.
            Raise
            """, Seen<lightWeaponSkillView>());
        UIManager.GetInstance().Close("lightweaponskill");
        Hands.Wait(0.5f);
        Sight.Is("""
            •
            (31485) | (31486)
            Lv 3 | Lv 1
            """, Window.skillItem_tf);
        Tab(133403);
        Press(Window.inscriptList[6].icon_spr.Node);
        Sight.Is("""
            Choose an Inscription
            Gold Sign I
            [Gold Sign I] | Base attack +1 Life +20
            You have no inscription for this slot.
            Inscription cases hold some.
            (button-grey) | Take out
            """, Seen<lightWeaponInlayPanelView>());
        Press("Take out");
        Sight.Is("""
            Life   160
            (7014) | Base attack   4
            Knot Sign IV | Armour   4
            Life +60 | Ward   4
            (7034) | (7024)
            Stone Sign IV | Star Sign IV | Set: tiers 24/28
            Armour +2 Ward +2 | Base attack +2 Life +20 | Life   90 | +30
            Base attack   2 | +1
            (7024) | (7034)
            Star Sign IV | Stone Sign IV
            Base attack +2 Life +20 | (7014) | Armour +2 Ward +2
            Knot Sign IV | Each slot takes one kind of inscription, and all light weapons share them. Two alike make the next tier. Sets count the tiers of all.
            Life +60
            """, Window.inscriptionPanel_go);
    }

    [Fact]
    public void WhatMayNotBeTakesNothing()
    {
        Begin();
        Player.Reward(new Pile(Star1, 1), new Pile(Knot1, 1), new Pile(NightIron, 20));
        Ask(() => Requests.Send_UpWeapon()); // no weapon yet
        Ask(() => Requests.Send_SetInscription(1, 0, 1, Knot1));
        Ask(() => Requests.Send_SetLightWeapon(1, LanternHeart));
        var before = (Player.Count(Sunbeam), Player.Count(Silver), Player.Count(NightIron), Player.Count(Star1), Player.Count(Knot1));
        Ask(() => Requests.Send_SetLightWeapon(1, LanternHeart)); // active already
        Ask(() => Requests.Send_SetLightWeapon(2, LanternHeart)); // too dear
        Ask(() => Requests.Send_SetLightWeapon(2, Moonwater));
        Ask(() => Requests.Send_SetLightWeapon(3, Moonwater));
        Ask(() => Requests.Send_SetLightWeapon(1, 77));
        Ask(() => Requests.Send_SetInscription(1, 0, 1, Star1)); // another kind of slot
        Ask(() => Requests.Send_SetInscription(1, 0, 2, Star1)); // locked
        Ask(() => Requests.Send_SetInscription(1, 0, 9, Knot1));
        Ask(() => Requests.Send_SetInscription(2, 0, 1, Knot1));
        Ask(() => Requests.Send_SetInscription(3, 0, 1, Knot1));
        Ask(() => Requests.Send_Compose(1));
        Ask(() => Requests.Send_UpSkill(NightSight));
        Ask(() => Requests.Send_UpSkill(5));
        Assert.Equal(
            before, (Player.Count(Sunbeam), Player.Count(Silver), Player.Count(NightIron), Player.Count(Star1), Player.Count(Knot1)));
        Assert.Equal((1, 0, 0, 0, 0), (Own.Steps.Count, Own.Carried, Own.Level, Own.Slots.Count, Own.Skills.Count));
    }

    [Fact]
    public void AnswersThatNameNothingBreakNoPage()
    {
        Begin();
        Tell(2050, 1, new S_C_LightWeapon_Panel
        {
            nStrengthenLv = 99,
            inspriptionList = { new inspriptionInfo { nPos = 1, nItemId = 5 }, new inspriptionInfo { nPos = 12, nItemId = Knot1 } },
            skillList = { new lightWeaponSkill { nSkillId = 5, nLevel = 9 } },
        });
        foreach (var told in new[] { null, new lightWeaponInfo { nId = 77 }, new lightWeaponInfo { nId = Moonwater, nStep = 9, nCe = 5 } })
        {
            Tell(2050, 2, new S_C_LightWeaponHandleSuccess { newInfo = told });
            foreach (var page in new[] { 133402, 133403, 133401 }) Tab(page);
        }
        Tell(2050, 3, new S_C_InscriptionHandleSuccess());
        Tell(2050, 5, new S_C_UpSkillSucc());
        Tell(2050, 2, new S_C_LightWeaponHandleSuccess { newInfo = new() { nId = Moonwater } });
        Press(Window.active_go);
        Assert.Equal(1, Own.Steps[Moonwater]);
        Assert.Empty(Thrown);
    }

    private void Tab(int page)
    {
        Tap(Window.btnItem_tf.Node.Find(page.ToString())!);
        Hands.Wait(0.6f);
    }

    private void Choose(int weapon) =>
        Press(Window.item_tf.Node.GetAllBelow<treasureItemView>(inactive: false).Single(cell => cell.GetInfo()!.nId == weapon).bg_spr.Node);

    private void Ask(Action request)
    {
        request();
        Hands.Wait(0.2f);
    }

    private void Begin()
    {
        Command("/level 44");
        SystemOpenUtil.OpenPanel(1334);
        Hands.Wait(1.5f);
    }

    private void Press(Node what)
    {
        Tap(what);
        Hands.Wait(0.8f);
    }
}
