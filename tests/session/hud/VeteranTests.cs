using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

public sealed class VeteranTests : MainScreen
{
    [Fact]
    public void A_newcomer_who_asks_for_it_sees_himself_grown()
    {
        var place = (Player.X, Player.Y);
        Assert.Null(PlayAlone.Play(World.Step, Stages.To("veteran").TakeLast(1)));
        Hands.Wait(3);

        Assert.Equal(place, (Player.X, Player.Y));
        var hero = Session.mMainCharacter;
        Assert.Equal((Veterans.Level, Player.MostLife), (hero.mLevel, hero.mMaxHp));
        Assert.Equal(Player.Role.Items.Keys, hero.mItems.Keys.Order());
        Assert.Equal(Player.Keep<Friends>().Titles.Keys, hero.mFriends.Keys.Order());
        Assert.All(DownControllerView.Instance!.buttonDic.Values, button => Assert.Equal(WidgetEffect.None, button.bg_spr.Effect));
    }
}
