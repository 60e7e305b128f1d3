using InterMsg;
using Lantern.Practice;
using Lantern.Tests.Practice;

namespace Lantern.Tests;

public sealed class HeadIconsTests : TestsWithFolder
{
    private const int Ink = 3406, Pilgrim = 1, Fox = 11, Dragon = 22;

    [Fact]
    public void OnlyWhatIsPaidOrEarnedIsWornAndItLastsOverARestart()
    {
        var file = Path.Combine(Folder, "characters.json");
        var lin = new Visitor(Practising.Server(new Characters(file))).Enter("Lin");
        var player = lin.Player;
        player.World.Get<Growth>().Raise(player, 16);
        player.Reward(new Pile(Ink, 3 - player.Count(Ink)));

        foreach (var icon in new[] { Dragon, Pilgrim, 999, Fox, Fox }) Say(101, new headIcon.C_S_ActHeadIcon { headIconID = icon });
        Assert.Equal(2, player.Count(Ink));
        Assert.Equal([0, 0, Fox], new[] { Dragon, Pilgrim, Fox }.Select(Wear));
        player.World.Get<Growth>().Raise(player, 30);
        Assert.Equal(Pilgrim, Wear(Pilgrim));

        player.World.Characters.Save();
        var again = new Visitor(Practising.Server(new Characters(file))).Enter("Lin");
        var looks = again.Heard.OfType<cNotifyPlayerSystemData>().Last(data => data.id == again.Player.Id);
        Assert.Contains(looks.systems, look => look is { mtype: 2200, avatarid: Pilgrim });

        int Wear(int icon)
        {
            Say(102, new headIcon.C_S_DressHeadIcon { headIconID = icon });
            return HeadIcons.Worn(player.Role);
        }

        void Say(int id, ProtoRecord record)
        {
            lin.Say("headIcon", id, record);
            lin.Wait();
        }
    }
}
