using InterMsg;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class LevelUpTests : AtTheForge
{
    private const int Whetstone = 3005, StarIron = 3006;

    [Fact]
    public void A_weapon_is_raised_through_its_stage_to_the_level_of_its_wearer()
    {
        Wear(20041);
        Give(Whetstone, 40);
        var effects = new List<string>();
        UIEffectManager.Fetch = (name, _) => effects.Add(name);
        Open(Functions.Forge);
        Sight.Is("""
            [Night Heron] | (row-on) | Night Heron | With the next step
            Lv 15 | Night Heron (Purple gear)
            Attack  54-76 | +26
            Critical chance  1.50% | +0.30%
            [Night Heron] | It takes
            [Whetstone 40/2]
            (row-off)
            Raise the level | (money-gold) | 400!
            Lv 15 | Lv 20
            All levels | Level up
            """, Seen<EquipLevelUpPanelView>());
        Press("lvUp_go");
        Assert.Equal((20041, 40), (WornWeapon, Player.Count(Whetstone)));
        // Beside the tip that tells where gold is found.
        Hands.Tap(new System.Numerics.Vector2(100, 600));
        Assert.False(RedPointTipsData.HasRedPoint(EquipFunction.LevelUp));

        Give(Gold, 20_000);
        Assert.True(RedPointTipsData.HasRedPoint(Functions.Forge));
        var (power, left) = (Player.Power, Player.Count(Gold) - Price(Seen<EquipLevelUpPanelView>().phaseUpNeedMoney_go));
        Press("lvUp_go");
        Assert.Equal((20304, left), (WornWeapon, Player.Count(Gold)));
        Assert.True(Player.Power > power);
        Assert.True(Player.Count(Whetstone) < 40);
        Sight.Is("""
            Rune Sword | • | With the next step
            [Rune Sword] | (row-on) | Lv 20 | Rune Sword (Purple gear)
            Attack  73-102 | +11
            Critical chance  1.80%
            [Rune Sword] | It takes
            [Whetstone 38/2]
            (row-off)
            Raise the level | (money-gold) | 500
            Lv 20 | Lv 25
            All levels | Level up
            """, Seen<EquipLevelUpPanelView>());
        // A stage is never raised in passing, nor by the second press of two on a slow line.
        Give(StarIron, 5);
        World.HoldsBack = true;
        Press("oneKeyLvUp_go");
        Press("oneKeyLvUp_go");
        World.HoldsBack = false;
        Hands.Wait(0.5f);
        Assert.Equal((20308, 5), (WornWeapon, Player.Count(StarIron)));

        Player.Pay(new Pile(StarIron, 5));
        Hands.Wait(0.5f);
        Press("Merge missing");
        Press(Global.GetTip("Sure"));
        Assert.Equal(1, Player.Count(StarIron));
        Assert.DoesNotContain("Merge missing", Words);
        Press("phaseUp_go");
        // A stage is celebrated in its own way.
        Assert.Equal(["zhuangbei_shengji_effect", "zhuangbei_shengjie_gaoji_effect"],
            effects.Where(name => name.StartsWith("zhuangbei_", StringComparison.Ordinal)));
        Press("oneKeyLvUp_go");
        Assert.Equal(20311, WornWeapon);

        // Four levels on, the next form could not be put on again. The level is written as beside his portrait.
        Command("/level 54");
        Press("lvUp_go");
        Assert.Equal(20311, WornWeapon);
        Assert.Contains("Come back at level 1★5", Words);
        Assert.Equal(WidgetEffect.Grey, ButtonEffect());

        Give(Whetstone, 40);
        Give(Gold, 20_000);
        Assert.False(RedPointTipsData.HasRedPoint(EquipFunction.LevelUp));
        Player.Tell(new cNotifyLevelChange { mLevel = 55 });
        Hands.Wait(0.5f);
        Assert.True(RedPointTipsData.HasRedPoint(EquipFunction.LevelUp));
        Assert.Equal(WidgetEffect.None, ButtonEffect());

        WidgetEffect ButtonEffect() => Seen<EquipLevelUpPanelView>().lvUp_go.Get<Sprite>()!.Effect;
    }

    [Fact]
    public void All_levels_at_once_end_in_silence_when_the_material_does()
    {
        Wear(20041);
        Give(Whetstone, JsonDB.Get_EquipUpLevelDB(WornWeapon)!._upLevelConsume.Single(part => part._key == Whetstone)._value);
        Give(Gold, 20_000);
        Open(Functions.Forge);
        Press("oneKeyLvUp_go");
        Assert.Equal((20304, 0), (WornWeapon, Player.Count(Whetstone)));
        // Nothing lies over the page that would tell where more is found.
        Assert.True(CanTap(Seen<EquipLevelUpPanelView>().lvUp_go));
    }

    [Fact]
    public void Every_step_and_every_fusion_gives_a_better_piece_for_the_same_place_and_school()
    {
        var steps = JsonDB.EquipUpLevelDBDict.Where(step => step.Value._replaceEqpId != 0)
            .Select(step => (step.Key, step.Value._replaceEqpId));
        var fusions = World.Server.World.Starter.Rows("fusing.csv").Select(row => (row.Whole("piece"), row.Whole("result"))).ToList();
        Assert.Equal(JsonDB.EquipFusionDBDict.Keys.Order(), fusions.Select(fusion => fusion.Item1).Order());
        foreach (var (from, to) in steps.Concat(fusions))
        {
            var (before, after) = (JsonDB.Get_itemdefDB(from)!, JsonDB.Get_itemdefDB(to)!);
            Assert.Equal((Bags.PlaceOf(from), before._need_job), (Bags.PlaceOf(to), after._need_job));
            Assert.True(after._combat_effectiveness > before._combat_effectiveness, $"{from} is no worse than {to}");
        }
        Assert.All(JsonDB.itemdefDBDict.Keys.Where(Gear.IsPlainGear), type => Assert.NotNull(JsonDB.Get_EquipUpLevelDB(type)));
    }

    [Fact]
    public void Every_piece_promises_the_power_that_its_values_are_worth()
    {
        var gear = JsonDB.itemdefDBDict.Values.Where(row => row is { _combat_effectiveness: > 0, _attributes.Length: > 0 }).ToList();
        Assert.NotEmpty(gear);
        Assert.All(gear, row => Assert.Equal(Global.ComputeFightByAttri(Global.GetBasicAttribute(row._item_id)), row._combat_effectiveness));
    }
}
