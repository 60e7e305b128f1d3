using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>What stands on the pages of the lairs after another floor, a victory, a refusal or a new look.</summary>
public sealed class LairWalkTests : InADungeon
{
    public LairWalkTests() => Command("/veteran");

    [Fact]
    public void EachFloorHasItsOwnWorldBossesAndTheShorterListLeavesNoneBehind()
    {
        OpenLairs("1103");
        Press("Floor 3");
        Sight.Is("""
            Floor 1 | Floor 2 | (tab-sub-on) | Floor 3 | Hunt | •
            • | The Blue Toll
            (row-on) | The Blue Toll | The High Pass
            1★2! | Present | From level 50
            • | (tag-pvp)
            The Green Toll
            1★2! | Present | “Pay in steps.”
            The Red Toll | • | <31102>
            1★2! | Present | (tick-off) | Tell me of its return
            May drop | Strength for bosses: 20 / 20
            [Fine Gear Chest] | [Wing Bone] | [Keen Stone 4] | [Gem Pouch 3] | [Boss points 20] | To battle
            """, Seen<WorldBossPanelData>());
        Press("Floor 1", "Orchard Thief");
        Sight.Is("""
            (tab-sub-on) | Floor 1 | Floor 2 | Floor 3 | Hunt | •
            • | Orchard Thief
            Old Furrow | Frost Fields
            Lv 15 | Present | From level 10
            • | (tag-pvp)
            Plough Breaker
            Lv 15 | Present | “Apples? What apples?”
            Red Furrow | • | <31106>
            Lv 15 | Present | (tick-off) | Tell me of its return
            The Scarecrow's Boss | •
            Lv 20 | Present
            Orchard Thief | •
            Lv 20 | (row-on) | Present
            May drop | Strength for bosses: 20 / 20
            The Uninvited | •
            [Fine Gear Chest] | [Wing Bone] | [Keen Stone 4] | [Gem Pouch 3] | [Boss points 20] | To battle
            Lv 20 | Present
            """, Seen<WorldBossPanelData>());
        My.Character.mLevel = 24;
        OpenLairs("1103;2");
        Assert.Contains("Lv 28! | Present | From level 26!", Sight.Of(Seen<WorldBossPanelData>()));
        Press("To battle");
        Assert.Contains("You need level 26.", Words);
    }

    [Fact]
    public void ACalledBossIsThereAtOnceAndNobodyCallsOneAboveHisLevel()
    {
        OpenLairs("1107");
        Press("Master Ledger", "Call it");
        Hands.Wait(3);
        Assert.Equal("vipboss", Player.Place!.Id);
        Slay("Master Ledger");
        Return();
        OpenLairs("1107");
        Press("Master Ledger");
        Sight.Is("""
            The Gilded Boar | • | •
            Hunt
            Lv 23 | Left: 6/6 | Master Ledger
            Gilded Lair
            (row-on) | Master Ledger | From level 35
            Lv 35 | Left: 5/6
            The Patron | •
            Calls a day: 4 for VIP 1, 5 for VIP 2, 6 for VIP 3
            Lv 48 | Left: 6/6 | <31112>
            (money-jade) | 20
            May drop | Calls left today: 5
            [Perfect Stone] | [Rare Pill] | [Wishing Star] | [Pedlar's Basket] | Call it
            """, Seen<VIPBossPanelData>());
        My.Character.mLevel = 30;
        OpenLairs("1107");
        Press("Master Ledger");
        Assert.Contains("Master Ledger | From level 35!\nLv 35! | Left: 5/6", Sight.Of(Seen<VIPBossPanelData>()));
        Press("Call it");
        Assert.Contains("You need Lv 35.", Words);
        My.Character.mLevel = 50;
        Player.Today<VipBosses.BossCalls>()[5003] = 5;
        OpenLairs("1107");
        Press("Master Ledger", "Call it");
        Assert.Contains("No calls are left today.", Words);
        Player.Today<VipBosses.BossCalls>().Clear();
        // From the town, and in the lair itself.
        for (var i = 0; i < 2; i++)
        {
            OpenLairs("1107");
            Press("The Patron", "Call it");
            Hands.Wait(3);
            Assert.Null(Seen<VIPBossPanelData>());
        }
    }

    [Fact]
    public void AFallenBossOfTheThronesCountsDownBesideTheMapAndOnItsPage()
    {
        OpenLairs("123602;3");
        Press("To battle", "Cancel", "Floor 1", "To battle");
        Hands.Wait(3);
        Slay("The Under-King");
        Sight.Is("""
            The Under-King | (row-on) | __:__:__
            Lv 31
            His Treasurer | Present
            Lv 35
            Seal Guard | Monsters
            Lv 30
            Strength: 19 / 20
            """, MainPanel.instance!.Node.GetBelow<SecretBossLeftPanelData>(inactive: false)!);
        Return();
        OpenLairs("123602;1");
        Sight.Is("""
            Floor 1 | (tab-sub-on) | Floor 2 | Floor 3 | •
            Lv 30 | Lv 45 | 1★15 | Hunt
            The Under-King
            (row-on) | The Under-King | Throne Below I
            Lv 31 | Back __:__ | From level 30
            • | (tag-pvp)
            His Treasurer
            Lv 35 | Present | You need the Bronze Card.
            <31110>
            (tick-off) | Tell me of its return
            May drop
            [Grand Gear Chest] | [Dawn Crystal] | [Sky Stone 4] | [Elixir of Light 3] | To battle
            """, Seen<SupremeBossPanelData>());
    }

    [Fact]
    public void AFurnaceKeepsItsClockAndItsMarkBehindAnotherFloor()
    {
        OpenLairs("1302;2");
        Slay("Crucible");
        OpenLairs("1302;2");
        Press("Tell me of its return", "OK", "Floor 1");
        // The clock of the floor above runs on.
        Hands.Wait(1);
        Sight.Is("""
            (tab-sub-on) | Floor 1 | Floor 2 | Floor 3 | Hunt | •
            • | Bellows
            (row-on) | Bellows | Furnace I
            Lv 28 | Present | Power 2900
            • | (tag-pvp)
            Anvil
            Lv 31 | Present | “Harder!”
            <31103>
            (tick-off) | Tell me of its return
            May drop
            [Sleeve Pattern] | [Caught Sunbeam] | [Beast Shell] | [Treasure Shard 5] | [Great Healing Draught 3] | To battle
            """, Seen<PowerBossPanelData>());
        Press("Floor 2");
        Sight.Is("""
            Floor 1 | (tab-sub-on) | Floor 2 | Floor 3 | Hunt | •
            Crucible
            (row-on) | Crucible | Furnace II
            Lv 43 | ★ | Back __:__ | Power 6700
            • | (tag-pvp)
            Hammer
            Lv 47 | Present | “Everything melts.”
            <31103>
            (tick-on) | Tell me of its return
            May drop
            [Sleeve Pattern] | [Caught Sunbeam] | [Beast Shell] | [Treasure Shard 5] | [Great Healing Draught 3] | To battle
            """, Seen<PowerBossPanelData>());
        Press("Hammer");
        Assert.Contains("(tick-off) | Tell me of its return", Sight.Of(Seen<PowerBossPanelData>()));
    }

    [Fact]
    public void AnOwnBossShowsWhatItLeftAndThatOneFightLess()
    {
        OpenLairs("1179");
        Press("Cold Feet", "To battle");
        AwaitFight();
        Sight.Is("""
            Goals | Team
            Cold Feet
            To defeat
            Cold Feet  0 / 1
            Rewards
            [Experience 7893] | [Silver 2466] | [Gear Chest 2] | [Rider's Satchel] | [Hoof Pill 4] | [Heron Feather 4]
            """, Host);
        Win();
        Sight.Is("""
            (word-victory)
            Cold Feet
            Rewards
            [Experience 7893] | [Silver 2466] | [Gear Chest 2] | [Rider's Satchel] | [Hoof Pill 4] | [Heron Feather 4] | [Boss points 10] | [Trail marks 10]
            Become stronger | (button-grey) | Leave (…)
            """, Result!);
        Press("leave_go");
        AwaitMap("lanternford");
        OpenLairs("1179");
        Sight.Is("""
            Your First Doubt | • | •
            (row-on) | Hunt
            Lv 15 | Left: 2/2 | Your First Doubt
            • | Lone Lair
            The Late Riser | From level 15
            Lv 19 | Left: 2/2
            Borrowed Time | •
            “Are you sure?”
            Lv 23 | Left: 2/2 | <31109>
            Second Thoughts | •
            Lv 27 | Left: 2/2
            The Unpaid Bill | •
            Lv 32 | Left: 2/2
            Cold Feet | •
            May drop | Sweep all
            Lv 37 | Left: 1/2
            • | [Gear Chest 2] | [Rider's Satchel] | [Hoof Pill 4] | [Heron Feather 4] | [Boss points 10] | To battle
            The Old Grudge
            Lv 43 | Left: 2/2
            """, Seen<PersonalBossPanelData>());
    }

    /// <summary>One page serves all types; only the last asks for god power and takes energy.</summary>
    [Fact]
    public void TheIslesTakeStrengthOrEnergyByTheTypeThatIsChosen()
    {
        World.Server.World.Get<GodPowerEnergy>().Spend(Player, 3);
        UIManager.OpenPanel("crossserverpagebosspanel", new Dictionary<string, object> { ["panelUID"] = 123807 });
        Press("Salt Giant", "Buy");
        Assert.Contains("Pay 10 jade for 6 energy?", Words);
        Press("OK", "Spark Bearer", "Tell me of its return", "OK");
        Sight.Is("""
            (tab-sub-on) | Floor 1 | Floor 2 | Hunt | •
            • | Spark Bearer
            Spark Bearer | x2 | Wild Isles I
            Lv 50 | (row-on) | ★ | Present
            Needs god power 60
            Salt Giant | x2
            1★2! | Present | “Do not touch that.”
            <31111>
            (tick-on) | Tell me of its return
            Energy: 27 / 24 | Buy
            Rewards left: 6 | Shop
            May drop
            [Old Blood] | [Rider's Satchel] | [Saddler's Chest 2] | [Sweet Oats 3] | To battle
            """, Seen<MountBossPanelData>());
        Press("Far lairs II");
        Sight.Is("""
            (tab-sub-on) | Floor 1 | Floor 2 | Hunt | •
            • | Dune Tiger
            Dune Tiger | x2 | Wild Isles I
            Lv 50 | (row-on) | Present
            From level 49
            Shell Fox | x2
            1★2! | Present | “The tide is mine.”
            <31104>
            (tick-off) | Tell me of its return
            May drop | Strength for bosses: 20 / 20
            [Old Blood] | [Rider's Satchel] | [Saddler's Chest 2] | [Sweet Oats 3] | To battle
            """, Seen<MountBossPanelData>());
        Press("Far lairs III", "Floor 2");
        Sight.Is("""
            Floor 1 | (tab-sub-on) | Floor 2 | Hunt | •
            Bolt Bearer
            Bolt Bearer | x2 | Wild Isles II
            1★11! | (row-on) | Present
            Needs god power 200
            Coral Giant | x2
            1★13! | Present | “Do not touch that.”
            <31111>
            (tick-off) | Tell me of its return
            Energy: 27 / 24 | Buy
            Rewards left: 6 | Shop
            May drop
            [Old Blood] | [Rider's Satchel] | [Saddler's Chest 2] | [Sweet Oats 3] | To battle
            """, Seen<MountBossPanelData>());
        Press("Far boss", "Shrine Breaker");
        Sight.Is("""
            Nobody's General | • | •
            Hunt
            Lv 50 | Present | Shrine Breaker
            Far Snows
            (row-on) | Shrine Breaker | From level 1★5!
            1★5! | Present | (tag-pvp-cross)
            The Mine That Walks | “I like your accent.”
            1★10! | Present | <31102>
            (tick-off) | Tell me of its return
            May drop
            [Grand Gear Chest] | [Dragon Egg] | [Royal Treasure Map] | [Dragon Fruit 10] | To battle
            """, Seen<CrossServerBossPanelData>());
        Assert.False(Seen<MountBossPanelData>());
        var tabs = Ui.Root.GetAllBelow<CrossServerPageBossItemData>(inactive: false);
        Assert.Equal("Far boss", tabs.Single(tab => tab.btn_spr.Node.ActiveSelf).name_lbl.Text);
    }

    private void OpenLairs(string page)
    {
        UIManager.GetInstance().CloseAll();
        Hands.Wait(0.5f);
        UIManager.OpenPanel("thisserverbosspanel", page);
        Hands.Wait(1);
    }

    private void Slay(string name)
    {
        var boss = World.Server.World.Services.OfType<BossKind>().SelectMany(kind => kind.Bosses).Single(boss => boss.Row._name == name);
        World.Server.World.Get<Wounds>().Strike(Player, boss, int.MaxValue);
        Hands.Wait(1);
    }

    private void Return()
    {
        Command("/go lanternford 60 40");
        Hands.Wait(2);
    }
}
