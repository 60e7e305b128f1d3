using WorldBoss;

namespace Lantern.Practice;

/// <summary>Bosses in the fields and marches of the nations, open to everybody.</summary>
public sealed class WorldBosses : BossKind
{
    private const int Strongest = 10;

    public override int Function => 1236;

    protected internal override string Kind => "world";

    protected internal override int FollowType => 1;

    protected internal override bool DrawsHunters => true;

    protected override bool HasRanking => true;

    protected override int Cure => Weariness.StrongTea;

    protected override bool LeadsOn => false;

    private Dictionary<int, string[]> LastWinners => World.Keep<FieldVictors>().Of;

    /// <summary>What the ten highest have reached on average.</summary>
    private int WorldLevel =>
        (int)World.Characters.All().Select(role => role.Level).OrderDescending().Take(Strongest).DefaultIfEmpty(1).Average();

    protected override bool Admits(Player player, Boss boss) =>
        JsonDB.Get_WorldBossDB(boss.Key)?._needWorldLevel is not { } needed || WorldLevel >= needed
            || player.Refuse("BOSS_WORLD_LEVEL", needed);

    protected override void Fell(Boss boss)
    {
        if (boss.Slayer is { } slayer) LastWinners[boss.Key] = [.. World.Get<Teams>().Around(slayer).Select(friend => friend.Name)];
    }

    [Answer("WorldBoss", 100)]
    private void Show(Player player)
    {
        player.Tell(new Msg_S2C_WorldBoss_Notify_WorldBossInfo { nWorldLevel = WorldLevel, WorldBossInfo = [.. Bosses.Select(State)] });
        World.Get<Weariness>().Show(player);
    }

    private sWorldBossInfo State(Boss boss) => new()
    {
        nWorldBossID = boss.Key, nReliveTime = boss.SecondsAway, nRemainHp = boss.LifeLeft,
        sLastHighestDmgTeam = [.. LastWinners.GetValueOrDefault(boss.Key) ?? []],
    };

    /// <summary>Named by its monster.</summary>
    [Answer("WorldBoss", 101)]
    private void Go(Player player, Msg_C2S_WorldBoss_Notify_EnterScene ask) => Enter(player, FindMonster(ask.nWorldBossID));

    [Answer("WorldBoss", 200)]
    private void ShowWeariness(Player player) => World.Get<Weariness>().Show(player);

    /// <summary>The names of those who felled each boss last.</summary>
    public sealed class FieldVictors
    {
        public Dictionary<int, string[]> Of { get; set; } = [];
    }
}
