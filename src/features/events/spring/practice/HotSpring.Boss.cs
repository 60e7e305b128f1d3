using Sauna;

namespace Lantern.Practice;

// A boar likes the warm shore. Whoever helps to drive it off has a prize in each event.
public sealed partial class HotSpring
{
    private const string Wave = "spring";
    private const int FirstBoss = 60, NextBoss = 180;

    private static readonly Pile[] Prize = [new(3605, 3), new(6411, 3), new(6412, 1)];

    private Monster? boss;
    private DateTimeOffset bossComes;

    private int SecondsToBoss => boss is { Dead: false } ? 0 : (int)Math.Max(0, Math.Ceiling((bossComes - World.Time).TotalSeconds));

    protected internal override void Wounded(Fighter who, Fighter by)
    {
        if (boss is null || who != boss || !who.Dead) return;
        foreach (var helper in boss.Hunters.Where(player => !player.IsCompany && player.Place == Ground).ToArray())
        {
            if (!Bathers.TryGetValue(helper.Role.Id, out var bather) || bather.HasPrize || !TakeVisit(helper, bather)) continue;
            bather.HasPrize = true;
            helper.Reward(Prize);
        }
        AwaitBoss(NextBoss);
    }

    [Answer("sauna", 108)]
    private void TellBoss(Player player) => player.Tell(new Msg_S2C_Send_BossRefreshTime { bossRefreshTime = SecondsToBoss });

    private void AwaitBoss(int seconds)
    {
        (boss, bossComes) = (null, World.Time.AddSeconds(seconds));
        Ground.Tell(Routes.Message(new Msg_S2C_Send_BossRefreshTime { bossRefreshTime = seconds }));
    }

    private void WatchBoss()
    {
        if (boss is not null || World.Time < bossComes) return;
        var level = Ground.Players.Where(player => !player.IsCompany).Max(player => player.Level);
        var spawn = World.Get<Instances>().Waves(Wave, level)[0].Foes[0];
        Ground.Add(boss = new Monster(World, spawn, JsonDB.Get_mondefDB(spawn.Kind)!));
        Ground.Tell(Routes.Message(new Msg_S2C_Send_BossRefreshTime()));
    }

    private void RemoveBoss()
    {
        boss?.Place?.Remove(boss);
        boss = null;
    }
}
