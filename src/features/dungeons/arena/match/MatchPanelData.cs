namespace Lantern;

/// <summary>The arena, the flag war, and the guild's boss and war behind one row of tabs.</summary>
public sealed partial class MatchPanelData : BattleHubView
{
    private const int ThreeBoundaryDuel = 1019;

    protected override IReadOnlyList<Entry> Entries { get; } =
    [
        new(Functions.Arena, "arenanewpanel", 24),
        new(ThreeBoundaryDuel, "duoqipanel", 9),
        new(Functions.GuildBoss, "guildbosspanel", 7),
        new(Functions.GuildWar, "guildwarpanel", 12),
    ];

    /// <param name="param">A function, or the guild's boss and war as 1 and 2.</param>
    public override void Init(object? param) => base.Init(param?.ToString().QXToInt() switch
    {
        1 => Functions.GuildBoss,
        2 => Functions.GuildWar,
        _ => param,
    });

    // For scripts

    public void ArenaClick() => Choose(Functions.Arena);

    public void ThreeBoundaryDuelClick() => Choose(ThreeBoundaryDuel);

    public void GuildBossClick() => Choose(Functions.GuildBoss);

    public void GuildWarClick() => Choose(Functions.GuildWar);
}
