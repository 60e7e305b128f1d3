namespace Lantern;

/// <summary>The arena, the flag war, and the guild's boss and war behind one row of tabs.</summary>
public sealed partial class MatchPanelData : BattleHubView
{
    private const int Arena = 1010, ThreeBoundaryDuel = 1019, GuildBoss = 1006, GuildWar = 1017;

    protected override IReadOnlyList<Entry> Entries { get; } =
    [
        new(Arena, "arenanewpanel", 24),
        new(ThreeBoundaryDuel, "duoqipanel", 9),
        new(GuildBoss, "guildbosspanel", 7),
        new(GuildWar, "guildwarpanel", 12),
    ];

    /// <param name="param">A function, or the guild's boss and war as 1 and 2.</param>
    public override void Init(object? param) => base.Init(param?.ToString().QXToInt() switch { 1 => GuildBoss, 2 => GuildWar, _ => param });

    // For scripts

    public void ArenaClick() => Choose(Arena);

    public void ThreeBoundaryDuelClick() => Choose(ThreeBoundaryDuel);

    public void GuildBossClick() => Choose(GuildBoss);

    public void GuildWarClick() => Choose(GuildWar);
}
