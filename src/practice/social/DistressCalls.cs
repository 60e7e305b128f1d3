namespace Lantern.Practice;

/// <summary>A fallen player calls for help, and whoever hears it can come.</summary>
public sealed class DistressCalls : Service
{
    private const int Window = 81, Sent = 1, Heard = 2, Answered = 3;
    private const int Pause = 15000;

    private readonly Dictionary<int, Player> calls = [];

    /// <summary>They have called a moment ago. The button waits as long.</summary>
    private readonly HashSet<Player> resting = [];

    /// <summary>On the map where they still are; each fall is worth the help of one.</summary>
    private readonly HashSet<Player> fallen = [];
    private int lastCall;

    private static DeadHelpSysDB? Settings => JsonDB.Get_DeadHelpSysDB(1);

    protected internal override void Wounded(Fighter who, Fighter by)
    {
        if (who is Player { Dead: true } player) fallen.Add(player);
    }

    protected internal override void Arrived(Player player) => fallen.Remove(player);

    protected internal override void Left(Player player) => fallen.Remove(player);

    [Answer("DeadHelpSys", 100)]
    public void Call(Player player)
    {
        var may = !resting.Contains(player) && CanBeHelped(player);
        player.Tell(Window, Sent, new DeadHelpSysSpace.DeadHelpResult { nSucess = may ? 1 : 0 });
        if (!may)
        {
            if (!fallen.Contains(player)) player.Refuse("WORLD_HELP_NOT_FALLEN");
            return;
        }
        resting.Add(player);
        World.After(Pause, () => resting.Remove(player));
        player.Alert(Starter.Say("WORLD_HELP_CALLED"));
        var call = ++lastCall;
        calls[call] = player;
        World.After(Settings!._counttimes * 1000L, () => calls.Remove(call));
        var message = new DeadHelpSysSpace.DeadHelpData { nIndex = call, playerInfo = About(player) };
        foreach (var other in World.Players.Where(other => other != player)) other.Tell(Window, Heard, message);
    }

    /// <summary>Takes a helper to the one who called and thanks him with the gift of the table.</summary>
    [Answer("DeadHelpSys", 101)]
    private void Come(Player player, string text)
    {
        var call = Parse.Number(text);
        var waits = calls.TryGetValue(call, out var caller) && caller != player && CanBeHelped(caller);
        var comes = waits ? player.MayBeCarriedOff() && player.NeedsLevel(caller!.Place!.Row._need_level) : player.Refuse("SUMMON_OVER");
        player.Tell(Window, Answered, new DeadHelpSysSpace.ToHelpResult { nIndex = call, nSucess = comes ? 1 : 0 });
        if (!comes) return;
        calls.Remove(call);
        fallen.Remove(caller!);
        World.Get<Travel>().Go(player, caller!.Place!, caller.X, caller.Y, anew: true);
        caller.Alert(Starter.Say("WORLD_HELP_COMES", player.Name));
        player.Reward(Parse.Numbers(Settings!._tohelpgift, '|').Select(gift => new Pile(gift, 1)));
    }

    /// <summary>Asked again when a helper sets out: the caller may have gone where nobody may follow.</summary>
    private bool CanBeHelped(Player player) =>
        fallen.Contains(player) && player.Place is { } place && Settings?._can_help_map.Split('|').Contains(place.Id) == true;

    private static DeadHelpSysSpace.HelpPlayerData About(Player player)
    {
        var (place, name) = (player.Place!, player.Place!.Row._mapname);
        return new()
        {
            strMapID = place.Id, strMapName = name, nPosX = (int)player.X, nPosY = (int)player.Y,
            strPlayerName = player.Name, nJob = player.Role.Job, nGender = player.Role.Gender, nLevel = player.Level,
            nHeadIcon = HeadIcons.Worn(player.Role), nHeadBackgroundID = Looks.Of(player).GetValueOrDefault(Looks.Frame),
            strContent = Starter.Say("WORLD_HELP", player.Name, name),
        };
    }
}
