using HousePet;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class HousePetTests : AtTheBag
{
    private const int FoxBasket = 4791, PupBasket = 4792, Fish = 4621, Shrimp = 4622, Bell = 4623, Crystal = 6601;
    private const int Fox = 1, Pup = 2;

    private static PetSystemPanelView Window => Ui.Root.GetBelow<PetSystemPanelView>(inactive: false)!;

    private HousePets.PetFamily Family => Player.Keep<HousePets.PetFamily>();

    private int Seen => Looks.Of(Player)[Looks.Pet];

    [Fact]
    public void TwoOfAFateGrowAndOneOfThemWalksAlong()
    {
        Begin(new Pile(FoxBasket, 1), new Pile(PupBasket, 1));
        Assert.Contains("Base attack aptitude | 0% | 33% | 10/30", Sight.Of(Window.petBasePanel_go));
        var life = Player.Traits[Trait.Life];
        Wake(Fox);
        var alone = Window.GetPower();
        Assert.Equal((life + 35, 0), (Player.Traits[Trait.Life], Player.Count(FoxBasket)));
        // Tasks that ask for a level begin with its first one.
        Assert.Equal(1, Deeds.Total(Player, new Goal(Deed.Reached, HousePets.BasePage)));
        Press("Fight");
        // On a slow line he looks at the fox again before the answer is there.
        ToServer.HousePet.ActivateHousePet(new() { id = Pup });
        Hands.Wait(1);
        Assert.Equal("Pup", Ui.Root.GetBelow<UnLockPanelView>(inactive: false)!.modelName_lbl.Text);
        Hands.Tap(new System.Numerics.Vector2(640, 560));
        Hands.Wait(1);
        Assert.Equal(35001, Window.stage.model_tf.Get<UI3DModel>()!.GetCacheUIModelData!.instanceID);
        Assert.True(Window.GetPower() > alone);
        Assert.Contains("Bonus +30%", Words);
        Sight.Is("""
            Pets
            (tab-side-on) | Base | • | (A) | • | What it gives
            (31640) | (row-on) | Fox | Fox
            1 |  1★ | Out | ★☆☆☆☆ | Base attack | 1
            Stars | •
            (B) | • | Life | 44
            (31641) | Pup | Armour | 1
             1★★
            Washing | 1 | Ward | 1
            All pets | Talent
            (S)(grey) | Walking Lantern
            (grey) | (31642)(grey) | Not active
            (grey) | 0 | <35001> | Aptitudes
            (SS)(grey) | Cloud Cub | Base attack aptitude | 0% | 33% | 10/30
            (grey) | (31643)(grey) | Not active
            (grey) | 0 | Life aptitude | 0% | 33% | 10/30
            Fate | Armour aptitude | 0% | 33% | 10/30
            (31641) | Pup 1★ | Ward aptitude | 0% | 33% | 10/30
            Bonus +30% | Lv 1 | •
            Next star +40% | Power | 14 | Feed
            To its partner | Rest | 0% | 0/10
            """, Window);

        // However often he looks.
        for (var taps = 0; taps < 3; taps++) Press("All pets");
        Sight.Is("""
            Pets 2/4 | Power 29
            Base attack +2 Life +88 Armour +2 Ward +2
            Talent Accuracy +6
            """, Window.totals);
        Press("Talent");
        Sight.Is("""
            Talent of Fox
            Accuracy   +6
            """, Window.talentTips_go);
        Press("Feed");
        Window.useTipData!.itemList[0].BgClick();
        Hands.Wait(0.5f);
        Assert.Equal((7, 0), (Family.Pets[Fox].Level, Player.Count(Fish)));
        Press("Feed everything");
        Assert.Equal(9, Family.Pets[Fox].Level);
        Assert.False(Window.addRp_go.ActiveSelf);
        Hands.Tap(new System.Numerics.Vector2(60, 660));
        Press("Feed");
        Assert.Contains("Feed everything", Sight.Of(Window));
        Hands.Tap(new System.Numerics.Vector2(60, 660));
        Press("Stars");
        Press("Add a star");
        Assert.Equal((2, 2), (Family.Pets[Fox].Stars, Player.Count(Bell)));
        Sight.Is("""
            What its stars give
            ★★☆☆☆
            Base attack | 0
            Life | 13 | 26
            Collar Bell
            [Collar Bell] | 100% | 2/1
            All conditions are met.
            •
            Add a star
            """, Window.petStarPanel_go);
        // The next star is for level 2.
        foreach (var level in new[] { 1, 2 })
        {
            Tell(125, 3, new s_c_housePet_levelup { newInfo = new() { id = Fox, star = 2, level = level } });
            Assert.Equal(level == 2, Words.Contains("All conditions are met."));
        }
        // Each five stars are a colour.
        Tell(125, 3, new s_c_housePet_levelup { newInfo = new() { id = Fox, star = 6, level = 2 } });
        Assert.Contains("(star-purple) | ☆☆☆☆", Sight.Of(Window.petStarPanel_go));
        var bells = Window.starBar_lbl.Text;
        Player.Reward(new Pile(Bell, 1));
        Hands.Wait(0.5f);
        Assert.NotEqual(bells, Window.starBar_lbl.Text);
        Player.Pay(new Pile(Bell, 1));

        Choose(Pup);
        Press("Fight");
        Assert.Equal((35002, Pup), (Seen, Window.paramList.Single(pet => pet.IsInBattle).id));
        Assert.Equal(35002, My.Character.mPlayerSystem[Looks.Pet]);
        life = Player.Traits[Trait.Life];
        Press("Rest");
        // His talent goes with him.
        Assert.Equal((0, life - 60), (Seen, Player.Traits[Trait.Life]));
        Press("Fight");

        LogInAgain();
        Assert.Equal((35002, 9), (Seen, Family.Pets[Fox].Level));

        // All kinds of food count together.
        Player.Reward(new Pile(Fish, 1), new Pile(Shrimp, 1));
        ToServer.HousePet.RaiseLevelOfHousePet(new() { id = Pup, useAll = 1 });
        Hands.Wait(0.5f);
        Assert.Equal((5, 10), (Family.Pets[Pup].Level, Family.Pets[Pup].Experience));
    }

    [Fact]
    public void AWashWaitsUntilItIsKeptAndIsPaidOnce()
    {
        Begin(new Pile(FoxBasket, 1), new Pile(Crystal, 2));
        var crystals = Player.Count(Crystal);
        Wake(Fox);
        foreach (var open in new[] { 0, 1 })
        {
            Session.serverSystemOpenDic[HousePets.WashPage] = open;
            Window.CheckRp(null);
            Assert.Equal(open == 1, Window.baseItemDic[Fox].isCanWash);
        }
        Press("Washing");
        Press("Wash");
        ToServer.HousePet.WashHousePet(new() { id = Fox, optType = 2, itemId = Crystal, autoBuy = 0 });
        Hands.Wait(0.5f);
        var roll = Family.Pets[Fox].Roll;
        Assert.Equal((4, crystals - 1), (roll.Count, Player.Count(Crystal)));
        (Family.Pets[Fox].Level, roll[0], roll[1], roll[2], roll[3]) = (9, -3, 20, 0, 12);

        LogInAgain();
        SystemOpenUtil.OpenPanel(HousePets.WashPage);
        Hands.Wait(1.5f);
        Sight.Is("""
            Aptitudes
            Base attack aptitude | 33% | 23% | 10/30(-3)
            Life aptitude | 100% | 33% | 10/30(+20)
            Armour aptitude | 0% | 33% | 10/30
            Ward aptitude | 73% | 33% | 10/30(+12)
            Power 23 | 25
            Wash with
            [Washing Crystal 4/1] | (cell-on) | [Spring Water 1/1]
            (tick-off) | Buy if missing
            Keep | (button-grey) | Discard
            """, Window.petWashPanel_go);
        Press("Keep");
        Assert.Equal(roll.Select(change => 10 + change), Family.Pets[Fox].Aptitudes);
        Assert.Empty(Family.Pets[Fox].Roll);

        Press("Wash");
        Hands.Wait(0.1f);
        Press("Discard");
        Assert.Equal(roll.Select(change => 10 + change), Window.GetSelectItem()!.Info!.tab.Select(aptitude => (int)aptitude.value));
        Assert.Contains("Wash with", Words);
        // What changes nothing is no better.
        Tell(125, 5, new s_c_housePet_refine { id = Fox, tab = { new Qqualification { attrId = 1 } } });
        Assert.False(Window.addPower_go.ActiveSelf);

        // Each star raises what a wash can reach.
        (Family.Pets[Fox].Stars, Family.Pets[Fox].Aptitudes) = (3, [40, 40, 40, 40]);
        Player.Pay(new Pile(Crystal, Player.Count(Crystal)));
        Player.Reward(new Pile(Money.BoundJade, 100));
        ToServer.HousePet.WashHousePet(new() { id = Fox, optType = 2, itemId = Crystal, autoBuy = 1 });
        Hands.Wait(0.5f);
        Assert.Contains(Family.Pets[Fox].Roll, change => change > 0);
        // Without crystals the water is chosen from the start.
        UIManager.GetInstance().Close("petsystempanel");
        SystemOpenUtil.OpenPanel(HousePets.WashPage);
        Hands.Wait(1.5f);
        Assert.Equal(1, Window.upItemIndex);
    }

    [Fact]
    public void WhatMayNotBeTriedTakesNothing()
    {
        Begin(new Pile(FoxBasket, 2), new Pile(Bell, 50));
        Choose(Pup);
        foreach (var (count, effect) in new[] { (1, WidgetEffect.None), (0, WidgetEffect.Grey) })
        {
            Have(PupBasket, count);
            Assert.Equal(effect, Window.stage.mBtn_go.Get<Sprite>()!.Effect);
        }
        Wake(Fox);
        var (baskets, fish, bells) = (Player.Count(FoxBasket), Player.Count(Fish), Player.Count(Bell));
        ToServer.HousePet.ActivateHousePet(new() { id = Fox });
        ToServer.HousePet.ActivateHousePet(new() { id = Pup });
        ToServer.HousePet.ActivateHousePet(new() { id = 99 });
        ToServer.HousePet.RaiseLevelOfHousePet(new() { id = Pup, useAll = 1 });
        ToServer.HousePet.RaiseLevelOfHousePet(new() { id = Fox, useAll = 0, itemId = Bell });
        ToServer.HousePet.WashHousePet(new() { id = Fox, optType = 2, itemId = Fish });
        ToServer.HousePet.SendHousePetToBattleOrToRest(new() { id = Pup, tp = 1 });
        Hands.Wait(0.5f);
        Assert.Equal((baskets, fish, bells), (Player.Count(FoxBasket), Player.Count(Fish), Player.Count(Bell)));
        Assert.Equal((Fox, 0), (Family.Pets.Keys.Single(), Family.InBattle));

        // The third star is for pets of level 2.
        ToServer.HousePet.RaiseStarsOfHousePet(new() { id = Fox });
        ToServer.HousePet.RaiseStarsOfHousePet(new() { id = Fox });
        Hands.Wait(0.5f);
        Assert.Equal((2, bells - 1), (Family.Pets[Fox].Stars, Player.Count(Bell)));
        Family.Pets[Fox].Level = 2;
        ToServer.HousePet.RaiseStarsOfHousePet(new() { id = Fox });
        Hands.Wait(0.5f);
        Assert.Equal(3, Family.Pets[Fox].Stars);

        Family.Pets[Fox].Level = JsonDB.housePet_levelDBDict.Count;
        ToServer.HousePet.RaiseLevelOfHousePet(new() { id = Fox, useAll = 1 });
        Hands.Wait(0.5f);
        Assert.Equal(fish, Player.Count(Fish));
        Tell(125, 3, new s_c_housePet_levelup { newInfo = new() { id = Fox, star = 2, level = Family.Pets[Fox].Level } });
        Assert.False(Window.add_go.ActiveSelf);
        Assert.True(Window.MaxLevel_go.ActiveSelf);
        Assert.False(Window.baseItemDic[Fox].isCanLvUp);
    }

    [Fact]
    public void AnswersThatNameNothingBreakNoPanel()
    {
        Begin(new Pile(FoxBasket, 1));
        Wake(Fox);
        Tell(125, 1, new s_c_housePet_base_data { list = { new HousePetInfo { id = 77, star = 3 } } });
        Tell(125, 3, new s_c_housePet_levelup());
        Tell(125, 4, new s_c_housePet_upgrade_star { newInfo = new() { id = 78 } });
        Tell(125, 5, new s_c_housePet_refine { id = 79, tab = { new Qqualification { attrId = 1, value = 4 } } });
        Tell(125, 6, new s_c_housePet_refine_save());
        Tell(125, 7, new s_c_housePet_battle { id = 80, tp = 1 });
        Hands.Wait(0.5f);
        Assert.Equal("Fox", Window.GetSelectItem()!.DB!._name);
        // What another pet would gain is not offered for this one.
        Assert.False(Window.addPower_go.ActiveSelf);
    }

    /// <summary>Scripts follow the choice by these events.</summary>
    [Fact]
    public void OnlyTheFirstPetIsChosenAsIfItWereTapped()
    {
        Begin(new Pile(FoxBasket, 1));
        Wake(Fox);
        UIManager.GetInstance().Close("petsystempanel");
        var (chosen, tapped) = (0, 0);
        Global.uiMsgReceive!.Listen<object?>(DataLibrary.PetSystemViewData.Pet_SelectItem, _ => chosen++);
        Global.uiMsgReceive!.Listen<object?>(DataLibrary.PetSystemViewData.Pet_RefreshPanel, _ => tapped++);
        UIManager.OpenPanel(DataLibrary.PetSystemViewData.PubPetName);
        Hands.Wait(1);
        Sight.Is("""
            Pets
            (A) | Fox | Fox
            (31640) | (row-on) |  1★
            1 | ★☆☆☆☆
            (B)(grey) | Pup
            (grey) | (31641)(grey) | Not active
            (grey) | 0 | All pets
            (S)(grey) | Walking Lantern
            (grey) | (31642)(grey) | Not active
            (grey) | 0 | <35001>
            (SS)(grey) | Cloud Cub
            (grey) | (31643)(grey) | Not active
            (grey) | 0
            Power | 13
            •
            Fight
            """, Ui.Root.GetBelow<PubPetPanelView>(inactive: false)!);
        Assert.Equal((1, 1), (chosen, tapped));
        Press("Fight");
        Assert.Equal((2, 1), (chosen, tapped));
    }

    /// <summary>Both ends of the attack share a line; one alone has a line to itself.</summary>
    [Theory]
    [InlineData("60 3-5 7", 1, 2, 3, 4)]
    [InlineData("60 3 7", 1, 2, 4)]
    [InlineData("60 5 7", 1, 3, 4)]
    public void WhatAnotherPlayersPetsGiveStandsInLines(string lines, params int[] attributes)
    {
        Command("/level 31");
        var values = new Dictionary<int, int> { [1] = 60, [2] = 3, [3] = 5, [4] = 7 };
        var seen = new ResHousePetData { nBattlePetId = Pup, nAllCe = 44 };
        seen.attr.AddRange(attributes.Reverse().Select(type => new sAttribute { key = type, value = values[type] }));
        var somebody = World.Server.World.Get<Company>().With("showcase")[0].Role;
        SystemOpenUtil.OpenPanel(1233, new Ranking3DDetailData.OpenParam { roleid = somebody.Id, playerName = somebody.Name, rank = -1 });
        Hands.Wait(2);
        Assert.Equal(4, Ranking3DDetailData.viewPlayerHousePetData!.list.Count);
        Tell(125, 100, seen);
        Press("Pets");
        Hands.Wait(1);
        var page = Ui.Root.GetBelow<ViewingHousePetPanelView>(inactive: false)!;
        Assert.Equal(lines, string.Join(' ', page.Node.GetAllBelow<ViewingAttrItemView>(inactive: false).Select(line => line.attrValue_lbl.Text)));
        Assert.Contains("Power 44", Words);
        Sight.Is($"""
            Pup | What they give
            Life | 60
            Attack | {lines.Split(' ')[1]}
            Armour | 7
            <35002>
            Pets
            Power 44
            """, page);
    }

    private void Begin(params Pile[] things)
    {
        Command("/level 31");
        Player.Reward(things);
        Hands.Wait(3);
        SystemOpenUtil.OpenPanel(HousePets.BasePage);
        Hands.Wait(1.5f);
    }

    private void Wake(int pet)
    {
        Choose(pet);
        Press("Activate");
        Hands.Wait(1);
        Hands.Tap(new System.Numerics.Vector2(640, 560));
        Hands.Wait(1);
    }

    private void Choose(int pet)
    {
        var cell = Window.baseItemDic[pet];
        Hands.Tap(Hands.Buttons().First(button => button.Node.GetAbove<PetBaseItemView>() == cell).Place);
        Hands.Wait(0.6f);
    }
}
