using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

public sealed class GiftCodeTests : MainScreen
{
    [Fact]
    public void ACodeWorksOnceForWhoMayUseIt()
    {
        var tips = new List<string>();
        MsgDispatch.AddListener(LocalMsgType.ADDTASKTIPS, tip => tips.Add(BusParam.Get<string>(tip, "msg")!));
        Redeem("LANTERN");
        Command("/level 3");
        tips.Clear();
        foreach (var code in (string[])["lantern ", "LANTERN", "OLDFERRY", "MASTER40", "NONE"]) Redeem(code);
        var key = config.giftFetchKey;
        config.giftFetchKey = "guessed";
        Redeem("LANTERN");
        config.giftFetchKey = key;
        Assert.Equal(((string[])["p_10201", "Duihuanma_Tip_1", "p_10203", "p_10205", "p_10202", "p_10200"]).Select(tip => Global.GetTip(tip)), tips);

        var letter = Letters.Of(Player.Role).Single(letter => letter.Title == Starter.Say("GIFT_CODE_TITLE"));
        Assert.True(World.Server.World.Get<Letters>().Collect(Player, letter));
        Assert.Equal((1, 1, 3, 6), (Player.Count(2059), Player.Count(2060), Player.Count(4402), Player.Count(19046)));
    }

    private void Redeem(string code)
    {
        GameSdkManager.instance.GetGiftBag(code);
        Hands.Wait(0.4f);
    }
}
