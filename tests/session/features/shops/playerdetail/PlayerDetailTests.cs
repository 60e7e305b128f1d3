using DataLibrary;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class PlayerDetailTests : MainScreen
{
    private readonly Role away;

    public PlayerDetailTests()
    {
        var world = World.Server.World;
        away = world.Characters.All().First(role => !world.Players.Exists(player => player.Role == role));
        Look(away);
    }

    private static Ranking3DDetailData Page => Ui.Root.GetBelow<Ranking3DDetailData>(inactive: false)!;

    private static GodPowerEquipPanelLogic GodPower => ModelManager.Instance.Get<GodPowerEquipPanelLogic>();

    [Fact]
    public void SomebodyWhoIsAwayIsShownAndBefriended()
    {
        Assert.Equal((away.Name, $"（ID:{away.Id}）"), (Page.nameLabel!.Text, Page.roleID_lbl!.Text));
        Assert.Equal(away.Items[UtilEquipPos.Weapon].Type, Page.playerShowData!.AllEquip[UtilEquipPos.Weapon].mInterItem?.mTypeID);
        Assert.Equal($"head_{away.Gender}_{away.Job}", Page.icon!.SpriteName);
        Assert.Contains($"| Level: {away.Level} | Nation: Dawn\n{away.Name} | Guild: Last Ferry\n", Sight.Of(Page));
        Hands.Tap("Copy");
        Assert.Equal((away.Id, $"{away.Id}"), (AttributeData.RoleID, Ui.Input.Clipboard));
        Command("/level 10");
        Hands.Tap("Add friend");
        Hands.Wait(6);
        Assert.True(My.Character.mFriends.ContainsKey(away.Id));
        Assert.Contains(away.Name + " is among your friends now.", Words);
    }

    [Fact]
    public void NothingOfWhoeverWasLookedAtBeforeStays()
    {
        Command("/level 31");
        Look(World.Server.World.Get<Company>().With("showcase")[0].Role);
        Assert.NotEmpty(Ranking3DDetailData.viewPlayerHousePetData!.list);
        Assert.NotNull(Ranking3DDetailData.viewPlayerWingData);
        Assert.NotEmpty(Ranking3DDetailData.allActiveFashionData.SelectMany(type => type.Value));
        Assert.NotNull(GodPower.otherPlayerData);
        Hands.Tap("Pets");
        Hands.Wait(1);
        Assert.Contains("[Fox's Basket] | [Pup's Basket]", Sight.Of(Ui.Root.GetBelow<ViewingHousePetPanelView>(inactive: false)!));
        var beginner = World.Server.World.Players.First(player => player.Level < 10 && player != Player).Role;
        Look(beginner);
        Assert.Null(Ranking3DDetailData.viewPlayerHousePetData);
        Assert.Null(Ranking3DDetailData.viewPlayerWingData);
        Assert.Empty(Ranking3DDetailData.allActiveFashionData.SelectMany(type => type.Value));
        Assert.Null(GodPower.otherPlayerData);
        Assert.Contains($"| {beginner.Name} | No guild\n", Sight.Of(Page));
        Assert.Contains("No outfits collected yet.", Sight.Of(Page));
    }

    [Fact]
    public void WithoutAParameterTheLastOneComesAgainWithOneFigure()
    {
        Page.nameLabel!.Text = "";
        Page.Init(null);
        Hands.Wait(1);
        Assert.Equal(away.Name, Page.nameLabel.Text);
        Assert.Single(Page.Node.Children, child => child.Get<PubPlayerShowData>());
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NothingStaysOfWhoeverWasAskedAboutInAWindowOrMenuAbove(bool inWindow)
    {
        Command("/level 50");
        Look(World.Server.World.Get<Company>().With("showcase")[0].Role);
        var (shown, figure) = (Sight.Of(Page), Page.playerShowData);
        if (inWindow) SystemOpenUtil.OpenPanel(Functions.Bag);
        Hands.Wait(1);
        Session.InfoPlayer(away.Id, "");
        Hands.Wait(0.5f);
        if (inWindow) UIManager.GetInstance().Close(UIManager.WindowName);
        Hands.Wait(1);
        Assert.Equal(shown, Sight.Of(Page));
        // A new figure would lie over the menu.
        if (!inWindow) Assert.Same(figure, Page.playerShowData);
        Hands.Tap("Mount");
        Hands.Wait(1);
        Assert.Contains("Sun Lion", Words);
    }

    [Fact]
    public void WhoeverIsAwayKeepsHisFigureWhileSomebodyElseIsAskedAbout()
    {
        var figure = Page.playerShowData;
        Session.InfoPlayer(Player.Role.Id, "");
        Hands.Wait(1);
        // A new figure would lie over the menu that asked.
        Assert.Same(figure, Page.playerShowData);
    }

    [Fact]
    public void LooksAreOrderedAndThoseOfAnEarlierAnswerGo()
    {
        Assert.Equal([2001, 2002, 2003], Shown(2003, 2001, 2002));
        Shown(1, 2, 3, 4, 5, 6);
        var start = Page.activeItem_grid.Node.Position.X;
        Tap(Page.right_go);
        Hands.Wait(1);
        Assert.True(Page.activeItem_grid.Node.Position.X < start);
        Assert.Equal([2005], Shown(2005));
        Assert.Empty(Shown());
        Assert.False(Page.left_go.ActiveSelf);

        static int[] Shown(params int[] ids)
        {
            Page.ShowActiveFashion(new() { [2] = [.. ids.Select(id => new fashion.FashionInfo { nFashionID = id })] });
            var cells = Page.activeItem_grid.Node.Children.Where(cell => cell.ActiveSelf);
            return [.. cells.Select(cell => cell.Get<RankActiveItemView>()!.selfFashionInfo!.nFashionID)];
        }
    }

    private void Look(Role role)
    {
        SystemOpenUtil.OpenPanel(1233, new Ranking3DDetailData.OpenParam { roleid = role.Id, playerName = role.Name, rank = -1 });
        Hands.Wait(2);
    }
}
