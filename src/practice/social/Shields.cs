namespace Lantern.Practice;

/// <summary>Switches by which a player keeps invitations and whispers away.</summary>
public sealed class Shields : Service
{
    public const int Teams = 1, Friends = 2, Guilds = 3, Whispers = 4;
    private const int Window = 2009, Talk = 18;

    public static bool Blocks(Player player, int kind) => player.Keep<Raised>().Kinds.Contains(kind);

    [Answer("misc", 118)]
    private void Show(Player player)
    {
        var kinds = Enumerable.Range(Teams, Whispers);
        player.Tell(Window, Talk, new Misc.S_C_SystemShieldSetting
        {
            list = [.. kinds.Select(kind => new Misc.SystemShieldSettingStu { nType = kind, nStatus = Blocks(player, kind) ? 1 : 0 })],
        });
    }

    [Answer("misc", 119)]
    private void Switch(Player player, Misc.C_S_SetSystemShield ask)
    {
        var kinds = player.Keep<Raised>().Kinds;
        if (ask.nType is >= Teams and <= Whispers && !kinds.Remove(ask.nType)) kinds.Add(ask.nType);
        Show(player);
    }

    public sealed class Raised
    {
        public HashSet<int> Kinds { get; set; } = [];
    }
}
