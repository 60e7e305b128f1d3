using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

public sealed class RolePageTests : MainScreen
{
    private const int Ink = 3406, Pilgrim = 1, Panda = 14, GrowthPill = 10081, BetterSword = 20021, Ruby = 1401;

    [Fact]
    public void BetterGearChangesSlotAndPowerWhileThePageIsOpen()
    {
        Command("/level 20");
        var page = OpenPage();
        var (figure, before) = (page.playerShowData!, Player.Power);
        Command($"/give {BetterSword} 1");
        var slot = figure.AllEquip[UtilEquipPos.Weapon];
        Assert.True(slot.upIcon_btn.Active);
        Assert.Contains($"{Player.Name} | Swordsman\n", Sight.Of(page));
        Assert.Contains("Level | 20 | Guild | None", Sight.Of(page));
        Assert.Contains($"\nArmour | {Player.Traits[Trait.Armour]}\nWard | 1\nWalking speed | 500\n", Sight.Of(page));
        Assert.Contains("Nation | Frost | Flowers | 0", Sight.Of(page));

        slot.UpIconClick();
        Hands.Wait(0.5f);
        Assert.Equal(BetterSword, slot.mInterItem?.mTypeID);
        Assert.True(Player.Power > before);
        Assert.Equal(Player.Power, figure.powerData!.curPower);

        Global.uiMsgReceive!.ShowPubPlayerShowPrefab(figure.playerShowParam);
        Assert.Single(page.Node.GetAllBelow<PubPowerData>(inactive: false));
    }

    [Fact]
    public void EveryWayBelowTheAttributesLeadsToWhatItNames()
    {
        Command("/veteran");
        Hands.Wait(3);
        foreach (var (way, place) in new[]
        {
            ("Titles", "titlepanel"), ("Goals", "targetpanel"), ("Fashion", "103501"), ("Forge", "104800"),
            ("Guild", "1076"), ("Partner", "1207"), ("Realm", "1176"),
            ("VIP", "1222"), ("Stars", "hardensuitpanel"), ("Quality", "qualitysuitpanel"),
        })
        {
            var page = OpenPage();
            Hands.Tap(Hands.Buttons().First(button => button.Node.IsBelow(page.Node) && Hands.Words(button.Node).SequenceEqual([way])).Place);
            Hands.Wait(1);
            var window = QxWindowMgrView.Instance!.curWindow.OrNull()?.curMainMenuUid;
            Assert.Equal((way, place), (way, UIManager.GetInstance().IsPanelDisplay(place) ? place : window));
            UIManager.GetInstance().CloseAll();
            Hands.Wait(1);
        }
    }

    [Fact]
    public void ASlotIsMarkedAsSoonAsTheBagHoldsSomethingForIt()
    {
        JsonDB.system_openDBDict[EquipFunction.Gem] = JsonDB.Get_system_openDB(997)!;
        var page = OpenPage();
        var slot = page.playerShowData!.AllEquip[UtilEquipPos.Weapon];
        Assert.False(slot.redPoint_go.ActiveSelf);
        Command($"/give {Ruby} 1");
        Assert.Equal((true, true), (slot.redPoint_go.ActiveSelf, page.equipRp_go.ActiveSelf));
        Player.Pay(new Pile(Ruby, 1));
        Hands.Wait(0.3f);
        Assert.False(slot.redPoint_go.ActiveSelf);
    }

    [Fact]
    public void AHeadIconNeedsItsLevelAndItsInkAndIsThenWorn()
    {
        var page = OpenPage();
        Hands.Tap("HeadIcon");
        Assert.Empty(page.iconDic);
        Hands.Tap("Partner");
        Hands.Wait(0.3f);
        Assert.Contains("is the level that opens this", Words);

        Command("/level 16");
        Command($"/give {Ink} {2 - Player.Count(Ink)}");
        Hands.Wait(1);
        Assert.True(page.headRp_go.ActiveSelf);
        Hands.Tap("HeadIcon");
        Hands.Wait(0.5f);
        Assert.Equal([5, 8, 4], page.attributeHeadIconGrids.Select(grid => grid.Node.ChildCount));
        Assert.Equal([true, false], new[] { Panda, 22 }.Select(id => page.iconDic[id].redPoint.ActiveSelf));
        Sight.Is("""
            Head Icons
            (lock) | (lock) | (lock) | (lock)
            (head_201_100) | Reach level 30 | Slay 10 bosses | Climb the realm | Earn 5 titles
            (tick)
            • | • | • | • | • | •
            (portrait-fox)(grey) | (portrait-rabbit)(grey) | (portrait-cat)(grey) | (portrait-panda)(grey) | (portrait-owl)(grey) | (portrait-monkey)(grey) | (portrait-deer)(grey) | (portrait-crane)(grey)
            (3406) | 1 | (3406) | 1 | (3406) | 1 | (3406) | 2 | (3406) | 2 | (3406) | 2 | (3406) | 3 | (3406) | 3
            (portrait-wolf)(grey) | (portrait-tiger)(grey) | (portrait-lion)(grey) | (portrait-dragon)(grey)
            (3406) | 5 | (3406) | 5 | (3406) | 8 | (3406) | 12
            Deeds earn the first line. Portrait Ink paints the others. | Wear
            """, page.picker_go);
        Assert.Equal("2", page.iconDic[Panda].propNum.Text);
        Hands.Tap($"2_{Panda}");
        Hands.Wait(0.5f);
        Sight.Is("""
            Paint a Head Icon
            Bamboo Bear
            (portrait-panda) | [Portrait Ink 2/2] | Portrait Ink
            Activate
            """, Seen<AttributeBuyTipPanelView>());
        Hands.Tap("Activate");
        Hands.Wait(0.5f);
        Assert.Equal((0, Panda), (Player.Count(Ink), page.selectIconId));
        Assert.DoesNotContain(page.iconDic.Values, icon => icon.redPoint.ActiveSelf);
        Assert.False(page.headRp_go.ActiveSelf);

        Hands.Tap("Wear");
        Hands.Wait(0.5f);
        Assert.Equal("portrait-panda", page.head_spr.SpriteName);

        // The plain one is the face of his own school. One that is still to be earned leads to where that is done.
        My.Character.mJob = UtilJobType.job102;
        Hands.Tap("HeadIcon");
        Hands.Wait(0.5f);
        Assert.Contains("(head_201_102)", Sight.Of(page.picker_go));
        Hands.Tap($"2_{Pilgrim}");
        Hands.Wait(1);
        Assert.True(Ui.Root.GetBelow<ChangeStrongerPanelData>(inactive: false));
    }

    [Fact]
    public void TheListsShowTheAttackOnceAndEachValueUnderItsOwnName()
    {
        // Of boots that he wears no more.
        My.Character.mDodge = 14;
        var figure = OpenPage().playerShowData!;
        Hands.Tap("Details");
        Hands.Wait(0.5f);
        Command("/level 12");
        var sheet = Ui.Root.GetBelow<AttributePupUpPanelData>()!;
        Assert.Equal("12", sheet.lv_lbl.Text);
        var lines = sheet.attri_tf.Node.GetAllBelow<attributeItemData>(inactive: false);
        var range = $"{Player.Traits[Trait.AttackLow]}-{Player.Traits[Trait.AttackHigh]}";
        Sight.Is($"""
            Details
            School | Swordsman | Change | Attributes
            Gender | Female | Change | Life | {Player.MostLife}
            Nation | Frost | Change | Attack | {range}
            Armour | {Player.Traits[Trait.Armour]}
            Title | None | Titles | Ward | 1
            PK value | 0 | Accuracy | 0
            Power | {Player.Power} | Dodge | 0
            Level | 12 | Critical chance | 0.00%
            Realm | None | Critical resistance | 0.00%
            Critical damage | 0.00%
            Veins |  Lv 0 | Critical protection | 0.00%
            Guild | None | Damage reduction | 0.00%
            Partner | None | Armour piercing | 0
            ID | 1 | Walking speed | 500
            """, sheet);
        Assert.Single(lines, line => line.num_lbl.Text == range);
        Assert.Equal(JsonDB.character_attributeDBDict.Values.Count(row => row._view != 0) - 1, lines.Count);

        Hands.Tap("SexButton");
        Hands.Wait(0.5f);
        Sight.Is("""
            Change sex
            Change the sex of your character? Name, school, skills and gear stay as they are.
            Cost | 100
            (button-grey) | Cancel | OK
            """, Seen<CommTipData>());
        Hands.Tap("Cancel");

        // Closed from outside, it still gives the figure back.
        UIManager.GetInstance().Close(AttributePupUpPanelData.PanelName);
        Hands.Wait(0.3f);
        Assert.Equal(-226, figure.mModelPanel!.Node.LocalPosition.Y);

        Hands.Tap("Attributes");
        Hands.Wait(0.5f);
        var list = Ui.Root.GetBelow<AttributeData>()!;
        Assert.Contains("Level | 12 | Guild | None", Sight.Of(list));
        Assert.EndsWith(range, list.atkLabel!.Text);
        Assert.EndsWith("0", list.dodgeLabel!.Text);
        (My.Character.anti_crit_rate, My.Character.anti_crit_dmg_rate) = (100, 1234);
        list.UpdateAttribute();
        Assert.EndsWith("Critical protection", list.critCutType!.Text);
        Assert.EndsWith("12.34%", list.critCutLabel!.Text);
    }

    [Fact]
    public void PillsTakenTogetherAreCountedUpAndASecondGainStopsTheFade()
    {
        Command($"/give {GrowthPill} 6");
        var pills = Session.BagItemDic.Values.Single(item => item.mTypeID == GrowthPill);
        Session.BagUseItem(pills.mPosition, GrowthPill, 6, 0, 0);
        Assert.True(Hands.WaitFor(() => Ui.Root.GetBelow<BigExpAddTipPanelView>().OrNull()?.expNum_lbl.Text == "6000", 3));
        Assert.Equal(0, Player.Count(GrowthPill));

        var notice = Ui.Root.GetBelow<BigExpAddTipPanelView>()!;
        Hands.Wait(notice.continueTime + 0.5f);
        MsgDispatch.SendMsg(BigExpAddTipPanelView.RefreshShow, 9000L);
        Hands.Wait(1.5f);
        Assert.Equal(("9000", 1f), (notice.expNum_lbl.Text, notice.Node.Need<Panel>().Alpha));

        // A third one gives it its whole time again.
        MsgDispatch.SendMsg(BigExpAddTipPanelView.RefreshShow, 9500L);
        Hands.Wait(notice.continueTime - 0.5f);
        Assert.Equal(1, notice.Node.Need<Panel>().Alpha);
        Assert.True(Hands.WaitFor(() => notice.Destroyed, 4));
    }

    [Fact]
    public void RisenAttributesStackAndLeaveNothingBehind()
    {
        var floats = Ui.Root.GetAllBelow<AttributeChangePanelData>(inactive: false).Single();
        MsgDispatch.SendMsg(LocalMsgType.SHOW_ATTRIBUTE_CHANGE, new Dictionary<string, int> { ["wufan"] = 3, ["shanbi"] = 1 });
        Hands.Wait(0.5f);
        MsgDispatch.SendMsg(LocalMsgType.SHOW_ATTRIBUTE_CHANGE, new Dictionary<string, int> { ["baoju"] = 2 });
        Hands.Wait(0.5f);
        Assert.Equal([new(500, 0, 0), new(500, -30, 0), new(500, -60, 0)], floats.itemList.Select(item => item.Node.LocalPosition));
        Hands.Wait(3);
        Assert.Equal(0, floats.tran.ChildCount);

        // Under a window they wait, and come as one.
        OpenPage();
        foreach (var gain in (int[])[3, 4]) MsgDispatch.SendMsg(LocalMsgType.SHOW_ATTRIBUTE_CHANGE, new Dictionary<string, int> { ["wufan"] = gain });
        Hands.Wait(0.5f);
        Assert.Empty(floats.itemList);
        QxWindowMgrView.Instance!.Close();
        Hands.Wait(0.7f);
        Assert.Equal("7", floats.itemList.Single().labelValue.Text);

        // Those that a hidden screen cut short keep no place.
        floats.Node.SetActive(false);
        floats.Node.SetActive(true);
        MsgDispatch.SendMsg(LocalMsgType.SHOW_ATTRIBUTE_CHANGE, new Dictionary<string, int> { ["wufan"] = 5 });
        Hands.Wait(0.5f);
        Assert.Equal(new(500, 0, 0), floats.itemList.Single().Node.LocalPosition);
    }

    private RoleMsgData OpenPage()
    {
        Hands.Tap("leftTopController/values");
        Hands.Wait(1);
        return Ui.Root.GetBelow<RoleMsgData>()!;
    }
}
