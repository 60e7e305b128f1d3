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
        Assert.Equal(1, tip.destroyBtn_tf.ChildCount);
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

    private static void Show(params (string Key, object? Value)[] request) =>
        MsgDispatch.SendMsg(ItemTipsViewData.ShowTips, request.ToDictionary(part => part.Key, part => part.Value), true);
}
