using InterMsg;
using Lantern.Engine;
using Lantern.Practice;
using MarloEngine;

namespace Lantern.Tests;

public sealed class PickingUpTests : InTheWorld
{
    private const uint Drop = 70001;
    private const int Stranger = 5, GreenBelt = 21011, Gold = 19011;

    [Theory]
    [InlineData("his own", GreenBelt, true)]
    [InlineData("a stranger's", GreenBelt, false)]
    [InlineData("a friend's", GreenBelt, true)]
    [InlineData("a stranger's, where a friend's was", GreenBelt, false)]
    [InlineData("too far away", GreenBelt, false)]
    [InlineData("unwanted", GreenBelt, false)]
    [InlineData("unwanted, after a dungeon", GreenBelt, true)]
    [InlineData("with a full bag", GreenBelt, false)]
    [InlineData("with a full bag", Gold, true)]
    public void He_fetches_what_is_his_and_wanted_and_finds_room(string which, int kind, bool fetched)
    {
        if (which == "with a full bag") FillBag();
        if (which.Contains("a friend's"))
        {
            Me.mGroupID = 8;
            Hear(new S_C_MapItemOwner_Ntfy { id = (int)Drop, groupId = 8 });
        }
        if (which.EndsWith("was", StringComparison.Ordinal)) Hear(new cNotifyMapBye { id = Drop });
        DisplayMap.mPickUpGreen = !which.StartsWith("unwanted", StringComparison.Ordinal);
        var owner = which.Contains("a stranger's") || which == "a friend's" ? Stranger : (int)Me.mID;
        Hear(Meet(Drop, InterGhost.GHOST_TYPE_MAP_ITEM, which == "too far away" ? 13 : 5, 0),
            new cNotifyMapItemOwner { id = (int)Drop, mMapItemOwner = owner, mMapItemType = kind });
        Assert.Equal(fetched, XmlDataParse.CanPickUpItem(which.EndsWith("dungeon", StringComparison.Ordinal)));
        Assert.Equal(fetched, DisplayMap.mLastFindTargetID == Drop);
    }

    [Fact]
    public void Each_colour_is_left_by_its_own_tick()
    {
        foreach (var (quality, colour) in new[] { "white", "green", "blue", "purple", "orange", "red" }.Index())
        {
            Preferences.SetInt(HookController.KEY_PRE + colour, 0);
            HookController.instance!.GetSettingData();
            var left = InterClient.mItemDesp2.Where(item => XmlDataParse.pickcheckSet(item.Key)).Select(item => item.Value._DB!._quality);
            Assert.Equal(Enumerable.Range(0, quality + 1), left.Distinct().Order());
        }
    }

    private void FillBag()
    {
        while (World.Server.World.Get<Bags>().Give(Player, new Pile(GreenBelt, 1))) { }
        Hands.Wait(1);
    }
}
