using DataLibrary;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using Slave;

namespace Lantern.Tests;

/// <summary>By taps, as the player does it; only what no page would send is said to the server directly.</summary>
public sealed class GeneralTests : AtTheForge
{
    private const int Ration = 6401, Roast = 6402, Tally = 6403, Manual = 6404, Seal = 11201, FirstEgg = 10007;
    private const int Meng = 1, Xi = 2, Bell = 3, Kong = 4, Pei = 5, Thunder = 6, Heron = 7, Marshal = 8;

    private Generals.Retinue Own => Player.Keep<Generals.Retinue>();

    private Follower? Companion => World.Server.World.Get<Followers>().Of(Player);

    private static Dictionary<int, ShenJiangData> Known => ModelManager.Instance.Get<ShenJiangSystemViewData>().ShenJiangDataDict;

    [Fact]
    public void HeIsWonRaisedAndAwakenedAndGoesAlong()
    {
        Give(EggOf(Xi), 1);
        Give(Ration, 6);
        Give(Tally, 2);
        Give(Seal, 3);
        Open(Generals.Roster);
        Hands.Wait(1);
        Press("Anvil Kong");
        // His thing is missing: its tip says where to get it, and what he can do.
        Assert.Contains("Not One Step", SkillsOfTip());
        Hands.Tap(new System.Numerics.Vector2(60, 660));
        Hands.Wait(0.5f);

        var life = Player.Traits[Trait.Life];
        Press("Two-Knife Xi", 1.5f);
        Assert.True(Own.Generals.ContainsKey(Xi) && Player.Traits[Trait.Life] > life);
        Assert.Equal(0, Player.Count(EggOf(Xi)));
        Hands.Tap(new System.Numerics.Vector2(640, 560));
        Hands.Wait(1);
        Press("Two-Knife Xi", 1.5f);
        // He is too low to awaken.
        Assert.False(Seen<ShenJiangPeiYangPanelView>().JueXingRed_go.ActiveSelf);
        Sight.Is("""
            General
            • | •
            Two-Knife Xi | (tab-top-on) | Level | Stars | Awakening
            (A) | Attack | What you gain
            Life | 46 | +6
            Armour | 1
            Base attack | 1
            <33002> | (tag-active) | (tag-passive) | (tag-passive)
            (31494) | (31486) | (31484) | (lock)
            Lv 1 | Lv 1
            Level 1
            0% | 0/10
            Power | 13 | •
            [Field Ration 6] | (cell-on) | [Victory Roast 0] | Raise level
            Fight
            """, Seen<ShenJiangPeiYangPanelView>());
        Tap(Seen<ShenJiangSkillItemView>().Node);
        Hands.Wait(0.5f);
        Sight.Is("""
            (31494) | Open the Gate
            Lv 1
            Runs at the foe and strikes for 160% of the general's attack.
            Next level
            Runs at the foe and strikes for 200% of the general's attack.
            Next level: awakening 1
            """, Seen<ShenJiangSkillTipsView>());
        Seen<ShenJiangSkillTipsView>().ClickClose();
        life = Player.Traits[Trait.Life];
        Press("Raise level");
        Assert.Equal(life + 6, Player.Traits[Trait.Life]);
        for (var i = 0; i < 4; i++) Press("Raise level");
        Assert.Equal((5, 0), (Own.Generals[Xi].Level, Player.Count(Ration)));
        Assert.Contains("All that food can teach is learned.", Words);
        Assert.Contains("""
            Power | 18 | •
            [Tiger Tally 2/1] | Break through
            """, Sight.Of(Seen<ShenJiangPeiYangPanelView>()));
        // Exactly enough is enough here, too.
        Player.Pay(new Pile(Tally, 1));
        Hands.Wait(0.3f);
        Assert.Contains("""
            Power | 18 | •
            [Tiger Tally 1/1] | Break through
            """, Sight.Of(Seen<ShenJiangPeiYangPanelView>()));
        Give(Tally, 1);
        Press("Break through");
        Assert.Equal((6, 1), (Own.Generals[Xi].Level, Player.Count(Tally)));
        // What does not fill a level counts for it later.
        Give(Ration, 2);
        for (var i = 0; i < 2; i++) ToServer.slave.RaiseLevelOfGeneral(new() { nSlaveID = Xi, nItemID = Ration, nUseNum = 1 });
        Hands.Wait(0.5f);
        Assert.Equal((7, 0), (Own.Generals[Xi].Level, Own.Generals[Xi].Experience));

        Press("Stars");
        Assert.Contains("""
            0★☆☆☆☆☆
            0% | 0/10
            Power | 20 | •
            [General's Seal 3] | Feed
            """, Sight.Of(Seen<ShenJiangPeiYangPanelView>()));
        Press("Feed");
        Press("Feed");
        Assert.Equal((2, 0), (Own.Generals[Xi].Stars, Player.Count(Seal)));
        // Exactly enough is enough.
        Press("Awakening");
        Assert.True(Seen<ShenJiangPeiYangPanelView>().JueXingRed_go.ActiveSelf);
        Sight.Is("""
            General
            •
            Two-Knife Xi | Level | Stars | (tab-top-on) | Awakening
            (A) | Attack | What you gain
            Life | 102 | +10
            Armour | 1
            Base attack | 1 | +1
            <33002> | (tag-active) | (tag-passive) | (tag-passive)
            (31494) | (31486) | (31484) | (lock)
            Lv 1 | Lv 1
            General level 5
            An awakening brings strength and teaches more skills.
            Power | 24 | •
            [Tiger Tally 1/1] | Awaken
            Fight
            """, Seen<ShenJiangPeiYangPanelView>());
        Press("Awaken");
        Assert.Equal((1, 0), (Known[Xi].State.nAwakeLevel, Player.Count(Tally)));
        Assert.Equal(Known[Xi].State.nCE.ToString(), Seen<PubShenJIangPanelView>().pownerValue_lbl.Text);

        Assert.Equal(2, Seen<ShenJiangSkillItemView>().GetSkillLevel());

        Press("Fight");
        Assert.Equal(Xi, Companion!.General);
        Assert.Contains("General level 12!", Sight.Of(Seen<ShenJiangPeiYangPanelView>()));
        Assert.Contains("""
            [Tiger Tally 0/3!] | Awaken
            Rest
            """, Sight.Of(Seen<ShenJiangPeiYangPanelView>()));
        Press("clip/round");
        Assert.Equal(Meng, Seen<ShenJiangPeiYangPanelView>().currentPetID);
        Assert.Equal(33001, Figure(Seen<PubShenJIangPanelView>().model_spr));
        LogInAgain();
        Assert.Equal((Xi, Player.Place), (Companion!.General, Companion.Place));
        Open(Generals.Roster);
        Press("Two-Knife Xi", 1.5f);
        Assert.True(IsOutOnRoster());
        Press("Rest");
        Assert.Null(Companion);
        Assert.False(IsOutOnRoster());
        LogInAgain();
        Assert.Null(Companion);

        static bool IsOutOnRoster() => Ui.Root.GetAllBelow<DeityShogunItemView>(inactive: false)
            .Single(card => card.shenJiangData!.pet_baseDB._id == Xi).chuZhan_go.ActiveSelf;
    }

    [Fact]
    public void HeKeepsBesideHisMasterAndFightsForHim()
    {
        ToServer.slave.SendGeneralToBattle(new() { nSlaveID = Meng });
        Command("/go mistfall 50 40");
        Hands.Wait(1);
        var place = Player.Place!;
        var wolf = place.Things.OfType<Monster>().Where(monster => !monster.Dead).MinBy(monster => monster.Distance(Player))!;
        Assert.Equal(place, Companion!.Place);
        World.Server.World.Get<Walking>().Put(Player, wolf.X + 4, wolf.Y);
        World.Server.World.Get<Wounds>().Strike(Player, wolf, 1);
        // What he slays is his master's.
        Assert.True(Hands.WaitFor(() => wolf.Slayer == Player, 30));
        Assert.False(World.Server.World.Get<AttackModes>().Allows(Player, Companion));
        Assert.True(Hands.WaitFor(() => Companion.Distance(Player) < 4, 10));
        Hands.Press((Key)'w', 4);
        var seen = DisplayMap.mLayerMid!.find_object(Companion.Id)!;
        Assert.InRange(Companion.Distance(seen.GetTransformX(), seen.GetTransformZ()), 0, 3);

        // Another takes his place; whoever is out travels along, and is gone once he is called back.
        Own.Generals[Xi] = new();
        ToServer.slave.SendGeneralToBattle(new() { nSlaveID = Xi });
        Hands.Wait(0.5f);
        Assert.Equal([Xi], Out(place));
        Assert.Equal(PubShenJIangPanelView.Resting, Known[Meng].State.nState);
        Give(Ration, 1);
        var strength = Companion.Strength;
        ToServer.slave.RaiseLevelOfGeneral(new() { nSlaveID = Xi, nItemID = Ration, nUseNum = 1 });
        Hands.Wait(0.3f);
        Assert.True(Companion.Strength > strength);
        Command("/go lanternford 60 78");
        Hands.Wait(1);
        Assert.Empty(Out(place));
        Assert.Equal([Xi], Out(Player.Place!));
        ToServer.slave.CallGeneralBack(new() { nSlaveID = Xi });
        Hands.Wait(0.5f);
        Assert.Empty(Out(Player.Place!));

        static int[] Out(Place place) => [.. place.Things.OfType<Follower>().Select(general => general.General)];
    }

    [Fact]
    public void FourInTheirSeatsWakeTheSkillOfAFormation()
    {
        foreach (var general in new[] { Xi, Bell, Kong, Pei }) Own.Generals[general] = new();
        Tell(38, 1, Told());
        Give(Manual, 4);
        Open(Generals.FormationPage);
        Assert.Equal("Crane Formation", Seen<DouZhenItemView>().itemName_lbl.Text);
        Sight.Is("""
            Crane Formation | • | Crane Formation
            (grey) | (30551)(grey) | (row-on) | Not active
            Life | 30
            Tiger Formation | •
            (31008) | Base attack | 1
            Lv 1
            It takes
            [Drill Manual 4/4]
            Generals in their seats add to it. A tap on a seat chooses who takes it.
            (31487)(grey)
            •
            Skill | Activate
            """, Seen<ShenJiangDouZhenPanelView>());
        var page = Seen<PubDouZhenPanelView>();
        Tap(page.DouZhenZhong_list[0].itemBg_spr.Node);
        Hands.Wait(0.5f);
        Assert.Null(Ui.Root.GetBelow<ShenJiangEmbattleSelectPanelView>(inactive: false));
        Press("Activate");
        Assert.Equal((1, 0), (Own.Formations[1].Level, Player.Count(Manual)));

        Give(Manual, 5);
        Press("Raise");
        Assert.Equal((2, 1), (Own.Formations[1].Level, Player.Count(Manual)));

        var attack = Player.Traits[Trait.Attack];
        foreach (var (seat, general) in new[] { "Old Spear Meng", "Two-Knife Xi", "Brother Bell", "Anvil Kong" }.Index()) Sit(seat, general);
        Assert.Equal([Meng, Xi, Bell, Kong, 0], Own.Formations[1].Seats);
        // One from the first seat, two from the skill.
        Assert.Equal((attack + 3, 4), (Player.Traits[Trait.Attack], page.UpSalveNum));
        Sight.Is("""
            (30551) | (row-on) | Crane Formation | Crane Formation
            Lv 2
            Life | 60 | +78
            (31008) | Tiger Formation | (31650) | Base attack | 2 | +1
            Lv 1
            Old Spear Meng
            Next level
            (31651) | (31652)
            Two-Knife Xi | Brother Bell | It takes
            (31653) | [Drill Manual 1/8!]
            Anvil Kong
            Generals in their seats add to it. A tap on a seat chooses who takes it.
            (31487)
            •
            Skill | Raise
            """, Seen<ShenJiangDouZhenPanelView>());
        page.skillIcon_spr.Node.GetAbove<ShenJiangDouZhenPanelView>()!.ClickNextBtn();
        Hands.Wait(0.5f);
        Sight.Is("""
            Crane Formation
            Formation level 2
            Life | +60
            Base attack | +2
            Next level
            Life | +90
            Base attack | +2
            """, Seen<PetEmbattlePreviewPanelView>());
        Seen<PetEmbattlePreviewPanelView>().ClosePanel();
        Hands.Wait(0.5f);

        Seen<PubDouZhenPanelView>().ClickSkillIcon();
        Hands.Wait(0.3f);
        Sight.Is("""
            (31487) | Spread Wings
            Lv 2
            Attack +2 while four generals hold their seats.
            Next level
            Attack +3 while four generals hold their seats.
            Next level: Crane Formation at level 3
            """, Seen<ShenJiangSkillTipsView>());
        Seen<ShenJiangSkillTipsView>().ClickClose();
        Assert.Equal([false, false, false, false, true], page.DouZhenZhong_list.Select(seat => seat.jia_spr.Node.Active));
        // Whoever takes a second seat leaves his first, and whoever had that gets up.
        Sit(1, "Old Spear Meng");
        Assert.Equal([0, Meng, Bell, Kong, 0], Own.Formations[1].Seats);
        Assert.Equal(attack, Player.Traits[Trait.Attack]);
        var life = Player.Traits[Trait.Life];
        (Known[Meng].State.nCE, Known[Kong].State.nCE) = (1000, 1001);
        Tap(page.DouZhenZhong_list[1].itemBg_spr.Node);
        Hands.Wait(0.8f);
        var better = Seen<ShenJiangEmbattleSelectPanelView>().cacheItem_list.Where(cell => cell.state_spr.Node.ActiveSelf);
        Assert.Equal([Kong], better.Select(cell => cell.slaveId));
        Sight.Is("""
            Who takes this seat?
            This seat gives:  70% | At the next level:  100%
            (31650) | Life 32 | +22 | Life 32 | +32
            Old Spear Meng
            (A) | Two-Knife Xi | (S) | Inkstone Pei | (A) | Brother Bell
            (31651) | Lv 1 | Power 13 | (31654) | Lv 1 | Power 14 | (31652) | Lv 1 | Power 13
            Crane Formation
            (S) | Anvil Kong
            (31653) | Lv 1 | Power 1001
            Crane Formation
            (button-grey) | Close | Leave the seat
            """, Seen<ShenJiangEmbattleSelectPanelView>());
        Press("Leave the seat");
        Assert.Equal(0, Seen<ShenJiangEmbattleSelectPanelView>().joinSlave);
        Assert.Equal([0, 0, Bell, Kong, 0], Own.Formations[1].Seats);
        Assert.True(Player.Traits[Trait.Life] < life);

        // Also when he goes over to another formation.
        Own.Formations[2] = new() { Level = 1 };
        ToServer.slave.SeatGeneralInFormation(new() { nFormationId = 2, nPos = 1, nSlave = Bell });
        Hands.Wait(0.5f);
        Assert.Equal([0, 0, 0, Kong, 0], page.formationDatasDict[1].nSlaveId);
        Press("cancel_go");
        Give(Manual, 8);
        Press("Tiger Formation");
        Assert.Equal([false, true], page.DouZhenItem_list.Select(cell => Sight.Of(cell).Contains("(row-on)")));
        Assert.Equal("scene-war", page.bg_tex.Node.Get<CommonTexture>()!.name);
        Press("Raise");
        Assert.Equal((2, 2), (Own.Formations[1].Level, Own.Formations[2].Level));

        void Sit(int seat, string general)
        {
            Tap(page.DouZhenZhong_list[seat].itemBg_spr.Node);
            Hands.Wait(0.8f);
            Press(general);
            Assert.Contains("(row-on)", Sight.Of(Seen<ShenJiangEmbattleSelectPanelView>()));
            Press("Take the seat");
            Assert.Null(Seen<ShenJiangEmbattleSelectPanelView>().CurSelectData);
            Press("cancel_go");
        }
    }

    [Fact]
    public void ABondNeedsAllItsMembersAndTheirStars()
    {
        Give(Manual, 6);
        var asked = 0;
        World.Server.Heard += request => asked += request is cReqCommonLuaMsg { sysname: "slave", msgid: 109 } ? 1 : 0;
        Open(Generals.BondPage);
        // The page asks anew once a window above it has closed.
        Open(Functions.Bag);
        UIManager.GetInstance().Close(UIManager.WindowName);
        Hands.Wait(0.5f);
        Assert.Equal(2, asked);
        Assert.Contains("strikes 10% harder", Words);
        Sight.Is("""
            The Gate Watch 1/2
            (row-on)
            (31650) | (31651)(grey)
            Bell, Book and Anvil 0/3 | (companion-33001) | (companion-33002)(grey) | (hero-frame-off)
            (31652)(grey) | (31654)(grey) | (31653)(grey)
            Old Spear Meng | Two-Knife Xi
            ☆☆☆☆☆ | (label-grey) | To be won
            Bad Weather 0/3
            (31655)(grey) | (31656)(grey) | (31657)(grey) | What the bond gives | It takes
            Life | +35
            Base attack | +1
            Drill Manual  6/2
            (grey) | (31484)(grey) | (grey) | Whoever of them fights beside you strikes 10% harder.
            (grey) | Activate
            (grey) | Bond skill
            """, Seen<ShenJIangSystemPanelView>());
        Press("Activate");
        Assert.Equal((0, 6), (Own.Bonds.Count, Player.Count(Manual)));
        Own.Generals[Xi] = new();
        Tell(38, 6, new S_C_SendSingleSlaveInfo { slaveList = { new sSlaveInfo { nSlaveID = Xi, slaveExtraDataList = new() { nState = 1, nLevel = 1 } } } });
        Hands.Tap(new System.Numerics.Vector2(640, 560));
        Hands.Wait(1);
        ToServer.slave.SendGeneralToBattle(new() { nSlaveID = Meng });
        Hands.Wait(0.5f);
        var (life, strength) = (Player.Traits[Trait.Life], Companion!.Strength);
        Press("Activate");
        Assert.Equal((1, 4), (Own.Bonds[1], Player.Count(Manual)));
        Assert.True(Player.Traits[Trait.Life] > life && Companion.Strength > strength);
        Assert.Contains("The Gate Watch 1", Sight.Of(Seen<ShenJIangSystemPanelView>()));
        Assert.Contains("""
            Life | +35 | Stars that each member needs: 1
            Base attack | +1
            Drill Manual  4/4
            """, Sight.Of(Seen<ShenJIangSystemPanelView>()));
        Press("Bond skill");
        Sight.Is("""
            (31484) | The Gate Watch
            Lv 1
            Whoever of them fights beside you strikes 10% harder.
            Next level
            Whoever of them fights beside you strikes 20% harder.
            Next level: 1★
            """, Seen<ShenJiangSkillTipsView>());
        Seen<ShenJiangSkillTipsView>().ClickClose();
        Press("Raise");
        Assert.Equal((1, 4), (Own.Bonds[1], Player.Count(Manual)));
        (Own.Generals[Meng].Stars, Own.Generals[Xi].Stars) = (1, 1);
        Press("Raise");
        Assert.Equal((2, 0), (Own.Bonds[1], Player.Count(Manual)));
        Press("Two-Knife Xi", 1);
        Assert.Equal(Xi, Seen<ShenJiangPeiYangPanelView>().currentPetID);
        // Her next star is also seen on the page below.
        Give(Seal, 2);
        Press("Feed");
        Assert.Contains("★★☆☆☆", Sight.Of(Seen<ShenJIangSystemPanelView>()));
    }

    [Fact]
    public void WhatMayNotBeTriedTakesNothing()
    {
        Give(EggOf(Marshal), 5);
        Give(Ration, 5);
        Give(Tally, 5);
        Give(Manual, 50);
        Give(Seal, 5);
        Give(EggOf(Meng), 1);
        Own.Generals[Kong] = new() { Level = JsonDB.pet_levelDBDict.Count, Stars = 5, Awakening = 2 };
        (Own.Bonds[1], Own.Formations[2]) = (3, new() { Level = 3 });
        var held = Held();
        ToServer.slave.RaiseLevelOfGeneral(new() { nSlaveID = Xi, nItemID = Ration, nUseNum = 5 });
        ToServer.slave.RaiseLevelOfGeneral(new() { nSlaveID = Meng, nItemID = Manual, nUseNum = 5 });
        ToServer.slave.RaiseLevelOfGeneral(new() { nSlaveID = Meng, nItemID = Ration, nUseNum = -5 });
        ToServer.slave.RaiseStarsOfGeneral(new() { nSlaveID = 99 });
        ToServer.slave.SendGeneralToBattle(new() { nSlaveID = Xi });
        ToServer.slave.SeatGeneralInFormation(new() { nFormationId = 2, nPos = 6, nSlave = Meng });
        ToServer.slave.SeatGeneralInFormation(new() { nFormationId = 1, nPos = 1, nSlave = Meng });
        ToServer.slave.RaiseOrActivateFormation(new() { nFormationId = 7 });
        ToServer.slave.RaiseBond(new() { nFetterId = 7 });
        // He is too low to awaken and has come already; and the marshal comes by his seal alone.
        ToServer.slave.AwakeningOfGeneral(new c_s_slave_awake_action { slaveId = Meng });
        ToServer.slave.ActivateGeneral(new C_S_Slave_Active { slaveId = Meng });
        ToServer.slave.ActivateGeneral(new C_S_Slave_Active { slaveId = Marshal });
        // Whoever has reached the top stays there.
        ToServer.slave.RaiseLevelOfGeneral(new() { nSlaveID = Kong, nItemID = Ration, nUseNum = 5 });
        ToServer.slave.RaiseStarsOfGeneral(new() { nSlaveID = Kong });
        ToServer.slave.AwakeningOfGeneral(new c_s_slave_awake_action { slaveId = Kong });
        ToServer.slave.RaiseBond(new() { nFetterId = 1 });
        ToServer.slave.RaiseOrActivateFormation(new() { nFormationId = 2 });
        Hands.Wait(0.5f);
        Assert.Equal(held, Held());
        Assert.Equal([Meng, Kong], Own.Generals.Keys);
        Assert.Equal(0, Own.Out);
        Assert.All(Own.Formations.Values, formation => Assert.DoesNotContain(Meng, formation.Seats));

        var seal = Player.Role.Items.Single(place => place.Value.Type == EggOf(Marshal)).Key;
        ToServer.slave.ActivateGeneral(seal.ToString());
        Hands.Wait(0.5f);
        Assert.True(Own.Generals.ContainsKey(Marshal) && Player.Count(EggOf(Marshal)) == 0);

        int[] Held() => [.. new[] { EggOf(Meng), EggOf(Marshal), Ration, Tally, Manual, Seal }.Select(Player.Count)];
    }

    [Fact]
    public void HisBestComeFirstAndThenWhomHeCouldWin()
    {
        foreach (var general in new[] { Xi, Kong }) Own.Generals[general] = new();
        Tell(38, 1, Told());
        Give(EggOf(Bell), 1);
        // One of her things is too little.
        Give(EggOf(Heron), 1);
        Open(Generals.Roster);
        var order = Seen<ShenJiangMainPanelView>().petItemList.Select(general => general.pet_baseDB._id);
        Assert.Equal([Kong, Xi, Meng, Bell, Heron, Pei, Thunder, Marshal], order);
        Assert.Equal(33004, Figure(Seen<ShenJiangMainPanelView>().best_spr));
        // Defence, support and attack have the names of the nations' seals.
        Sight.Is("""
            (tab-sub-on) | All | Attack | Defence | Support | Won 3 / 8
            Anvil Kong
            With you
            (S)
            (S) | (nation-1) | (A) | (nation-3) | (B) | (nation-1)
            (companion-33004) | (companion-33002) | (companion-33001)
            <33004> | Lv 1 | ★ | 0 | Lv 1 | ★ | 0 | Lv 1 | ★ | 0
            Anvil Kong | Two-Knife Xi | Old Spear Meng
            Power 14 | Power 13 | Power 12
            Still to be won
            (A) | (nation-2) | • | (SS) | (nation-1) | (S) | (nation-2) | (SS) | (nation-3)
            (companion-33003) | (companion-33007) | (companion-33005) | (companion-33006)
            Power | 14 | Lv 0 | Lv 0 | Lv 0 | Lv 0
            Brother Bell | Lady Heron | Inkstone Pei | Aunt Thunder
            Train | 100% | 1/1 | 33% | 1/3! | 0% | 0/2! | 0% | 0/3!
            (UR)
            """, Seen<ShenJiangMainPanelView>());
        // The better he is, the rarer the colour below his power.
        var cards = Seen<ShenJiangMainPanelView>().petInfoItemDict;
        Assert.Equal(
            ["img_sj_kpxxd_huang", "img_sj_kpxxd_zi", "img_sj_kpxxd_lan"],
            new[] { Kong, Xi, Meng }.Select(general => cards[general].powerBg_spr.SpriteName));

        Press("Support");
        Sight.Is("""
            Still to be won
            (A) | (nation-2) | • | (S) | (nation-2)
            (companion-33003) | (companion-33005)
            Lv 0 | Lv 0
            Brother Bell | Inkstone Pei
            100% | 1/1 | 0% | 0/2!
            """, Seen<ShenJiangMainPanelView>().itemInfo_sv);
        Press("All");
        // The food that he has is chosen, until he wants another.
        Give(Roast, 1);
        Press("Two-Knife Xi", 1.5f);
        var page = Seen<ShenJiangPeiYangPanelView>();
        Assert.Equal(Roast, page.CurUpLevelItem!.itemId);
        page.upItem_list[0].ClickUpLevelItem();
        Hands.Wait(0.3f);
        Assert.Equal(Ration, page.CurUpLevelItem.itemId);
        // He has none: its tip says where to get some.
        Assert.Contains("Bound jade shop", Words);
        Hands.Tap(new System.Numerics.Vector2(60, 660));

        // Whoever is asked for by name opens with his stars.
        UIManager.GetInstance().CloseAll();
        Open(Generals.Roster, Kong);
        Hands.Wait(1);
        Assert.Contains("Anvil Kong | Level | (tab-top-on) | Stars", Sight.Of(Seen<ShenJiangPeiYangPanelView>()));
        Give(Seal, 1);
        Press("Feed");
        Assert.Equal("1", Seen<ShenJiangMainPanelView>().petInfoItemDict[Kong].StarLv_lbl.Text);
    }

    [Fact]
    public void HeBeginsWithThePowerThatTheTipOfHisThingPromised()
    {
        foreach (var general in JsonDB.pet_baseDBDict.Keys) Own.Generals[general] = new();
        Tell(38, 1, Told());
        Open(Generals.Roster);
        Assert.All(JsonDB.pet_baseDBDict.Values, general =>
            Assert.Equal(JsonDB.Get_itemdefDB(general._egg_id)!._combat_effectiveness, Known[general._id].State.nCE));
    }

    [Fact]
    public void ACallToArmsOffersAnyOfThem()
    {
        Open((0, 6451));
        TapCell(Bag, 0);
        Press("Use");
        var choice = Ui.Root.GetAllBelow<PubItemView>(inactive: false).Select(cell => cell.itemParam?.mTypeID ?? 0);
        Assert.Empty(JsonDB.pet_baseDBDict.Values.Select(row => row._egg_id).Except(choice));
    }

    [Fact]
    public void StrangeAnswersBreakNoPage()
    {
        Open(Generals.Roster);
        Tell(38, 6, new S_C_SendSingleSlaveInfo());
        Tell(38, 2, new S_C_ResSlaveUpLevelResult { nSlaveID = 99, nCurLevel = 5 });
        Open(Generals.FormationPage);
        Tell(38, 15, new S_C_Slave_Embattle_Panel { list = { new FormationData { nId = 99, nLevel = 1 } } });
        Tell(38, 16, new S_C_Slave_Join_Formation_Succ());
        Open(Generals.BondPage);
        Tell(38, 13, new S_C_Fetter_Race_Data_Res { starList = { new FetterStarNode { nFetterId = 99, nLevel = 2 } } });
        Tell(38, 14, new S_C_Fetter_Upgrade_Res { nErrCode = 1 });
        Tell(38, 1, new S_C_SendActSlaveInfo());
        Assert.Null(Known[Meng].sSlaveInfo);
        Assert.Contains("The Gate Watch", Words);
    }

    [Fact]
    public void AFormationOnItsLastLevelIsNotOfferedAnother()
    {
        Own.Formations[1] = new() { Level = 3 };
        Tell(38, 1, Told());
        Open(Generals.FormationPage);
        var page = Seen<ShenJiangDouZhenPanelView>();
        Assert.Equal((true, false), (page.douzhenMax_go.ActiveSelf, page.douzhenRight3_go.ActiveSelf));
    }

    private static int EggOf(int general) => FirstEgg + general - 1;

    private static int Figure(Sprite stage) => stage.Node.Get<UI3DModel>()!.GetCacheUIModelData!.instanceID;

    private static string SkillsOfTip() =>
        string.Join(' ', Ui.Root.GetAllBelow<ShenJiangSkillItemView>(inactive: false).Select(skill => skill.GetSkillName()));

    private S_C_SendActSlaveInfo Told()
    {
        var told = new S_C_SendActSlaveInfo();
        told.slaveList.AddRange(Own.Generals.Keys.Select(id => new sSlaveInfo { nSlaveID = id, slaveExtraDataList = new() { nState = 1, nLevel = 1 } }));
        return told;
    }
}
