using DataLibrary;
using InterMsg;
using Lantern.Engine;

namespace Lantern.Tests.Items;

public sealed class ItemTipsTests : PanelStage
{
    private const int Sword = 20001;
    private const int Fang = 1201;

    private readonly ItemTipsPanelView panel;
    private readonly Dictionary<int, InterItem> things;

    public ItemTipsTests()
    {
        TableFiles.Load();
        things = (Global.mInterClient = new Node("session").Add<InterClient>()).mMainCharacter.mItems;
        panel = Place<ItemTipsPanelView>("itemtipspanel");
    }

    [Fact]
    public void Equipment_is_shown_beside_the_worn_piece_unless_it_is_that_piece()
    {
        Show(("typeid", Sword));
        Assert.Null(panel.dressEquipTips);
        var slot = InterItemDef.GetEquipPosition(Sword);
        var worn = things[slot] = new InterItem { mTypeID = Sword, mPosition = slot };
        Show(("typeid", Sword));
        Assert.Equal((200f, -256f), (panel.roleEquipTips!.Node.LocalPosition.X, panel.dressEquipTips!.Node.LocalPosition.X));
        MsgDispatch.SendMsg(LocalMsgType.ResetGameData, null, true);
        Assert.False(panel.tipsPanel_tf.ActiveSelf);
        Show(("interitem", worn));
        Assert.Equal((0f, false), (panel.roleEquipTips.Node.LocalPosition.X, panel.dressEquipTips.Node.Active));
        Show(("typeid", Sword), ("IsMain", true));
        Assert.False(panel.dressEquipTips.Node.Active);
    }

    [Fact]
    public void A_button_closes_the_tip_before_it_acts_and_destroying_stands_apart()
    {
        var open = true;
        var use = new UtilButtonParam { ButtonFont = "Use", CallBack = () => open = panel.tipsPanel_tf.ActiveSelf };
        Show(("typeid", Fang), ("buttons", new List<UtilButtonParam> { use, new() { ButtonFont = Global.GetTip("p_10187") } }));
        var tip = panel.normalItemTips!;
        Assert.Single(tip.destroyBtn_tf.GetChildList());
        Click(Assert.Single(tip.eventBtn_grid.Node.Children, child => child.ActiveSelf));
        Assert.False(open);
    }

    [Theory]
    [InlineData(null, "0")]
    [InlineData("abc", "0")]
    [InlineData(12, "12")]
    public void The_count_that_is_told_stands_in_place_of_the_bag(object? told, string held)
    {
        Show(("typeid", Fang), ("ItemHaveNum", told));
        Assert.EndsWith(" " + held, panel.normalItemTips!.hasNum_lbl.Text);
    }

    [Fact]
    public void What_runs_out_says_when_and_a_level_that_he_lacks_is_red()
    {
        Show(("interitem", new InterItem { mTypeID = Fang, mPosition = 3, mRemainTime = 90 }));
        var tip = panel.normalItemTips!;
        Assert.Contains("1 min", tip.countDown_lbl.Text);

        var draught = JsonDB.itemdefDBDict.Values.First(row => row is { _sf_type: not 1, _sub_type: not 70, _need_level: > 1 });
        foreach (var (level, colour) in new[] { (1, "[FF8A70]"), (draught._need_level, "[8FDC9A]") })
        {
            Global.mInterClient!.mMainCharacter.mLevel = level;
            Show(("typeid", draught._item_id));
            Assert.Equal("", tip.countDown_lbl.Text);
            Assert.Contains(colour + draught._need_level, tip.condition_lbl.Text);
        }
    }

    [Fact]
    public void A_card_says_what_a_piece_has_over_the_worn_one_and_what_strengthening_adds()
    {
        const int Steel = 20031;
        Define(Sword, Steel);
        var worn = things[UtilEquipPos.Weapon] = new InterItem { mTypeID = Sword, mPosition = UtilEquipPos.Weapon };
        Show(("typeid", Steel));
        var card = panel.roleEquipTips!;
        Assert.Equal("Attack|36-50|36|Critical chance|1.00%", Words(card.basicAttr_grid.Node));
        Assert.Equal("img_jiantou3", card.basicAttr_grid.Node.GetBelow<RoleEquipTipsAttrView>()!.tag_spr.SpriteName);
        Assert.Equal("Attack|10-14", Words(panel.dressEquipTips!.basicAttr_grid.Node));
        var plain = card.bg_spr.Height;

        ModelManager.Instance.Get<EquipUpgradeViewData>().hardenNodeDic[worn.mPosition] = new() { nLevel = 4 };
        JsonDB.EquipHardenDBDict[4000] = new() { _hardenLevel = 4, _upEqpBaseAttrRate = 5000 };
        Global.mInterClient!.mMainCharacter.mEquipGemInfoDic[worn.mPosition] = new() { mGemItemIdList = [0, 1402] };
        Define(1402);
        Show(("interitem", worn));
        Assert.Equal("Attack|10-14 +7", Words(card.basicAttr_grid.Node));
        Assert.Equal("Gems|Clear Ruby|Attack +3", Words(card.gemAttr_go));
        Assert.True(card.bg_spr.Height > plain);

        // A weaker one says that as well.
        things[UtilEquipPos.Weapon] = new InterItem { mTypeID = Steel, mPosition = UtilEquipPos.Weapon };
        Show(("typeid", Sword));
        var line = card.basicAttr_grid.Node.GetBelow<RoleEquipTipsAttrView>()!;
        Assert.Equal(("img_jiantou4", "[FF8A70]36"), (line.tag_spr.SpriteName, line.addAttr_lbl.Text));
        things[UtilEquipPos.Weapon] = worn;

        // The same place of somebody else has none of it.
        Show(("interitem", worn), ("InterGhost", new InterGhost()));
        Assert.Equal("Attack|10-14", Words(card.basicAttr_grid.Node));
        Assert.False(card.gemAttr_go.ActiveSelf);
    }

    [Theory]
    [InlineData(1, "[FF8A70]2")]
    [InlineData(2, "[8FDC9A]2")]
    public void Gear_of_an_aura_names_the_tier_that_it_needs(int tier, string needed)
    {
        const int Rune = 320_302;
        Define(new itemdefDB { _item_id = Rune, _sf_type = 1, _sub_type = 3804, _need_param = 2 });
        Global.mInterClient!.mMainCharacter.mPlayerSystemLevelDic[InterItemDef.GrowthSystemOf(Rune)] = tier;
        Show(("typeid", Rune));
        Assert.Equal("Needs tier " + needed, panel.roleEquipTips!.godPowerValue_lbl.Text);
    }

    [Fact]
    public void Gear_of_the_shield_is_no_cape_though_it_has_the_id_of_one()
    {
        const int Rim = 355_001;
        Define(new itemdefDB { _item_id = Rim, _sf_type = 1, _sub_type = 4702, _attributes = [new(1, 70)] });
        Show(("interitem", new InterItem { mTypeID = Rim }));
        Assert.Equal("Life|70", Words(panel.roleEquipTips!.basicAttr_grid.Node));
    }

    [Theory]
    [InlineData(0, "", "")]
    [InlineData(3, "Life|300", "Armour|9")]
    [InlineData(null, "Life|100", "Armour|5")]
    public void A_cape_has_what_its_level_and_its_training_give(int? level, string basic, string special)
    {
        const int Cape = 350_001;
        Define(new itemdefDB { _item_id = Cape, _sf_type = 1, _sub_type = 42 });
        JsonDB.EquipCapeUpLevelDBDict[42001] = new() { _attr = [new(1, 100)] };
        JsonDB.EquipCapeUpLevelDBDict[42003] = new() { _attr = [new(1, 300)] };
        JsonDB.EquipCapeCultureDBDict.Clear();
        JsonDB.EquipCapeCultureDBDict[10001] = new() { _attr_1 = "4;5" };
        JsonDB.EquipCapeCultureDBDict[10003] = new() { _attr_1 = "4;9" };
        var held = level is { } reached ? new InterItem { mTypeID = Cape, mCapeDataParam = { level = reached, capeAttrPosLevel = [reached] } } : null;
        Show(("typeid", Cape), ("interitem", held));
        Assert.Equal((basic, special), (Words(panel.roleEquipTips!.basicAttr_grid.Node), Words(panel.roleEquipTips.specialAttr_grid.Node)));
        // One that somebody shows in the chat.
        Show(("interitem", new InterItem { mTypeID = Cape }));
        Assert.Equal("Life|100", Words(panel.roleEquipTips.basicAttr_grid.Node));
    }

    [Fact]
    public void A_suit_of_god_power_counts_the_members_that_are_worn_in_its_stage()
    {
        foreach (var (part, phase) in new[] { (1, 2), (2, 3), (3, 1) })
        {
            Define(new itemdefDB { _item_id = 500_000 + part, _sf_type = 1, _sub_type = 7600 + part, _phase = phase });
            things[18000 + part] = new InterItem { mTypeID = 500_000 + part, mPosition = 18000 + part };
        }
        JsonDB.GodPowerEquipSuitDBDict[1] = new() { _systemId = 1, _grade = 2, _suitName = "Dawn", _suitMemberName = "Cap;Coat;Belt", _fixedAttr = [new(1, 50)] };
        Show(("interitem", things[18001]));
        Assert.Equal("Dawn (2/8)|Life|50|Cap    Coat    Belt", Words(panel.roleEquipTips!.godPowerSuit_go));
        Assert.Null(panel.dressEquipTips);
        Show(("typeid", 500_001));
        Assert.Equal("Dawn (0/8)", panel.roleEquipTips.godPowerTitle_lbl.Text);
    }

    [Fact]
    public void An_egg_lists_each_skill_of_its_general_once_and_a_tap_tells_of_it()
    {
        const int Egg = 10001, Fox = 900, Hare = 901;
        JsonDB.pet_baseDBDict[Fox] = new() { _id = Fox, _egg_id = Egg };
        JsonDB.pet_baseDBDict[Hare] = new() { _id = Hare, _egg_id = Egg + 1 };
        foreach (var (id, pet, skill, level) in new[] { (9001, Fox, 5, 1), (9002, Fox, 5, 2), (9003, Fox, 6, 1), (9004, Hare, 7, 1) })
        {
            JsonDB.pet_skillDBDict[id] = new() { _id = id, _belong_pet_id = pet, _real_skill_id = skill, _level = level, _need_awake_level = 3 };
        }
        Define(new itemdefDB { _item_id = Egg });
        Show(("typeid", Egg));
        var tip = panel.normalItemTips!;
        IEnumerable<ShenJiangSkillItemView> Cells() => tip.petSkill_grid.Node.GetAllBelow<ShenJiangSkillItemView>().Where(cell => cell.Node.ActiveSelf);

        tip.ShowPetSkill(new itemdefDB { _item_id = Egg });
        Assert.Equal([9001, 9003], Cells().Select(cell => cell.skillID));
        tip.ShowPetSkill(new itemdefDB { _item_id = Egg + 1 });
        Assert.Single(Cells()).ClickItem();
        Pass(0.1f);
        Assert.EndsWith("awakening 3", tip.ShenJiangSkillTipsView!.upCondition_lbl.Text);

        // The next tip does not begin under it.
        Show(("typeid", Fang));
        Assert.False(tip.ShenJiangSkillTipsView.Node.Active);
    }

    [Fact]
    public void A_skill_book_has_the_short_tip_and_only_ways_that_exist_are_offered()
    {
        const int Book = 300_001;
        Define(new itemdefDB { _item_id = Book, _sub_type = 59, _desp = string.Concat(Enumerable.Repeat("Long\n", 30)), _button_name = "999999|-1" });
        Show(("typeid", Book));
        var tip = panel.normalItemTips!;
        Assert.Equal((-150f, false), (tip.Node.LocalPosition.Y, tip.hasNum_lbl.Node.Active));
        Assert.InRange(tip.bg_spr.Height, 300, 355);
        Assert.Equal("Monsters", Words(tip.gotoBtn_grid.Node));
        Show(("typeid", Fang));
        Assert.Equal((0f, true), (tip.Node.LocalPosition.Y, tip.hasNum_lbl.Node.Active));
    }

    [Theory]
    [InlineData(2, "Mount level [FF8A70]3")]
    [InlineData(3, "Mount level [8FDC9A]3")]
    public void A_skill_book_of_the_mount_asks_for_the_level_of_the_mount(int level, string condition)
    {
        const int Book = 300_001;
        Define(new itemdefDB { _item_id = Book, _sub_type = 58, _need_level = 3 });
        Global.mInterClient!.mMainCharacter.mLevel = 5 - level;
        ModelManager.Instance.Get<MountBasePanelViewData>().mountInfo = new() { nLevel = level };
        Show(("typeid", Book));
        Assert.Equal(condition, panel.normalItemTips!.condition_lbl.Text);
    }

    public override void Dispose()
    {
        foreach (var type in InterClient.mItemDesp2.Keys.Where(type => type > 300_000)) JsonDB.itemdefDBDict.Remove(type);
        InterClient.mItemDesp2.Clear();
        ModelManager.Instance.Dispose();
        base.Dispose();
    }

    private static void Define(params int[] types) => Array.ForEach(types, type => Define(JsonDB.Get_itemdefDB(type)!));

    private static void Define(itemdefDB row) =>
        InterClient.mItemDesp2[row._item_id] = new InterItemDef(row._item_id, JsonDB.itemdefDBDict[row._item_id] = row);

    private static string Words(Node part) =>
        string.Join('|', part.GetAllBelow<Label>(inactive: false).Select(label => StringHelper.RemoveColorStr(label.Text)));

    private static void Show(params (string Key, object? Value)[] request) =>
        MsgDispatch.SendMsg(ItemTipsViewData.ShowTips, request.ToDictionary(part => part.Key, part => part.Value), true);
}
