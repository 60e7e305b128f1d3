using Lantern.Practice;

namespace Lantern.Tests.Practice;

public class PaceTests
{
    /// <summary>From here on the calendar gives what it has.</summary>
    private const int FirstLevel = 20;

    /// <summary>Who works beside the story must not leap over what it still has to show him.</summary>
    [Fact]
    public void NothingBesideTheStoryPaysMuchMoreThanHalfALevelAtOnce()
    {
        var player = new Visitor(Practising.Server()).Enter("Lin").Player;
        var levels = player.World.Starter.Levels;
        foreach (var level in levels.Keys.Where(level => level >= FirstLevel))
        {
            player.Level = level;
            var lessons = JsonDB.common_front_award_showDBDict.Keys
                .Select(awards => (What: $"award {awards}", Pays: Previews.For(player, awards)))
                .Append(("a city", [new(Money.Experience, JsonDB.Get_GuildDomainDailyExpDB(level)!._exp)]))
                .Concat(JsonDB.resource_recoverDBDict.Values.Where(row => LevelBands.FindWithin(row._perc_100_reward, level) is not null)
                    .Select(row => ($"what was missed of {row._t_id}", Retrieval.RewardOf(player, row._t_id).ToList())));
            foreach (var (what, pays) in lessons)
            {
                var share = pays.Where(pile => pile.Item == Money.Experience).Sum(pile => pile.Count) / (double)levels[level].Experience;
                Assert.True(share < 0.6, $"At level {level}, {what} pays {share:0.00} levels.");
            }
        }
    }
}
