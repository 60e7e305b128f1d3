using DataLibrary;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>The places where gear is worn: their cells, their red points, and what the server keeps of them.</summary>
public sealed class EquipSlotTests : MainScreen
{
    private const int Weapon = UtilEquipPos.Weapon, AttributePage = 1299;
    private const int Ruby = 1401, ClearRuby = 1402, Sapphire = 1411;

    private static EquipUpgradeViewData Model => EquipUpgradeViewData.Instance;

    [Fact]
    public void One_tap_tells_two_take_off_and_the_arrow_puts_back()
    {
        var type = Player.Role.Items[Weapon].Type;
        SystemOpenUtil.OpenPanel(AttributePage);
        Hands.Wait(1);
        var page = Ui.Root.GetBelow<AttributeData>(inactive: false)!;
        var (slot, attack, place) = (page.playerShowData!.AllEquip[Weapon], page.atkLabel!.Text, Hands.PlaceOf("Pos-4/quaBg_spr"));
        Hands.Tap(place);
        Hands.Tap(place);
        Hands.Wait(0.6f);
        Assert.Null(slot.mInterItem);
        Assert.Equal("img_tubiao2", slot.defaultIcon_spr.SpriteName); // a sword in outline
        Assert.NotEqual(attack, page.atkLabel.Text);
        Assert.DoesNotContain("Take off", Words);
        // The arrow passes over what another school wears.
        var foreign = JsonDB.itemdefDBDict.Values.First(row => InterItemDef.WornPlaceOf(row._item_id) == Weapon
            && row._need_job > 0 && row._need_job != Player.Role.Job && row._need_level <= Player.Level);
        Command($"/give {foreign._item_id} 1");
        Tap(slot.upIcon_btn);
        Hands.Wait(0.6f);
        Assert.Equal((type, false, attack), (slot.mInterItem!.mTypeID, slot.upIcon_btn.ActiveSelf, page.atkLabel.Text));
        Hands.Tap(place);
        Hands.Wait(0.6f);
        Assert.Contains("Take off", Words);
    }

    [Fact]
    public void What_was_done_to_a_place_is_told_at_the_login_and_that_of_others_is_kept_apart()
    {
        var fitting = Fittings.At(Player, Weapon);
        (fitting.Level, fitting.Progress, fitting.Soul, fitting.Gems[2]) = (4, 1, 3100, Ruby);
        var before = Player;
        Command("/drop");
        foreach (var button in (string[])["OK", "start_go", "Enter"])
        {
            Assert.True(Hands.WaitFor(() => Hands.Buttons().Exists(one => one.Words.StartsWith(button) || one.Node.Name == button), 30));
            Hands.Wait(0.5f);
            Hands.Tap(button);
        }
        Assert.True(Hands.WaitFor(() => Model.hardenNodeDic.ContainsKey(Weapon), 30));
        Hands.Wait(1);
        Assert.NotSame(before, Player);
        Assert.Equal([0, Ruby], EquipUtil.GetEquipGemInfo(Weapon, -1).mGemItemIdList);

        var other = World.Server.World.Players.First(player => player.Client is null);
        Fittings.At(other, Weapon).Level = 9;
        World.Server.World.Get<Fittings>().Viewed(other, Player);
        Hands.Wait(0.3f);
        Assert.Equal([9, 0], EquipUtil.GetOtherPlayerEquipHardenLvAndProgress(Weapon));
        Assert.Equal([4, 1], EquipUtil.GetEquipHardenLvAndProgress(Weapon));
        Assert.Equal(3100, Model.signatureNodeDic[Weapon].nSoulId);
        SystemOpenUtil.OpenPanel(AttributePage);
        Hands.Wait(1);
        var slot = Ui.Root.GetBelow<AttributeData>(inactive: false)!.playerShowData!.AllEquip[Weapon];
        Assert.Contains(slot.starList, star => star.Node.Active);
        Sight.Is("""
            Lv 1
            (30101)
            ☾★ | VIP | Titles | Awaken | Realm
            <0>
            Stars | Quality
            Power | 152
            """, Ui.Root.GetBelow<AttributeData>(inactive: false)!.playerShowData!);
    }

    [Fact]
    public void A_red_point_follows_the_bag_and_goes_with_the_piece()
    {
        JsonDB.system_openDBDict[EquipFunction.Gem] = JsonDB.Get_system_openDB(997)!;
        SystemOpenUtil.OpenPanel(AttributePage);
        Hands.Wait(1);
        var slot = Ui.Root.GetBelow<AttributeData>(inactive: false)!.playerShowData!.AllEquip[Weapon];
        Command($"/give {Sapphire} 1");
        Assert.False(Model.IsLit(Weapon, EquipFunction.Gem));
        Command($"/give {Ruby} 1");
        Assert.Equal((true, true), (Model.IsLit(Weapon, EquipFunction.Gem), slot.redPoint_go.Active));

        Session.mMainCharacter.mEquipGemInfoDic[Weapon] = new EquipGemInfo { mGemItemIdList = [Ruby] };
        Command($"/give {Sapphire} 1");
        Assert.Equal((false, false), (Model.IsLit(Weapon, EquipFunction.Gem), slot.redPoint_go.Active));
        Command($"/give {ClearRuby} 1");
        Assert.True(Model.IsLit(Weapon, EquipFunction.Gem));

        Session.UndressItem(Weapon);
        Session.UndressItem(UtilEquipPos.Cloth);
        Hands.Wait(0.5f);
        Assert.False(Model.IsLit(Weapon, EquipFunction.Gem));
        Assert.Equal(0, Session.mRedPointDic[EquipFunction.Gem]);
    }

    [Fact]
    public void Stones_count_only_at_the_levels_where_they_work()
    {
        Command("/give 1217 19");
        Assert.False(Model.CheckHardenLv(0, Weapon));
        Command("/give 3001 1");
        Assert.Equal((true, false), (Model.CheckHardenLv(6, Weapon), Model.CheckHardenLv(7, Weapon)));
        Command("/give 3004 1");
        Assert.Equal((true, false), (Model.CheckHardenLv(14, Weapon), Model.CheckHardenLv(15, Weapon)));
    }
}
