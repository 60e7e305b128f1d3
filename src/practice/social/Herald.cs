namespace Lantern.Practice;

/// <summary>Tells the world what everybody should know.</summary>
public sealed class Herald : Service
{
    private const int Minute = 60_000;
    private const int RareQuality = 3;

    /// <summary>Levels of an alert: a line in the system chat, one that floats in the middle, one that runs over every screen.</summary>
    private const int Line = 0, Tip = 1, Notice = 10000;

    /// <summary>A line on the first tab of the chat, in place of the system's own.</summary>
    private const int AmongAll = 10;
    private const int WithChat = 13;

    /// <summary>A tip can be read again in the chat.</summary>
    private const int KeptInChat = 2;

    private static readonly TimeSpan LanternHour = new(20, 30, 0);

    public static cNotifyAlert Note(string text) => new() { lv = Line, msg = text };

    public static cNotifyAlert Float(string text) => new() { lv = Tip, flags = KeptInChat, msg = text };

    /// <param name="concerns">Whom it is for; everybody without it.</param>
    public void Announce(string text, Func<Player, bool>? concerns = null)
    {
        var news = new cNotifyAlert { lv = Notice, flags = WithChat, msg = text };
        foreach (var player in World.Players.Where(concerns ?? (_ => true))) player.Tell(news);
    }

    protected internal override void Arrived(Player player)
    {
        if (player.IsNew) player.Tell(new cNotifyAlert { lv = AmongAll, msg = Starter.Say(Welcome(player.Role), player.Name) });
        player.IsNew = false;
        if (player.Place!.Id == "mistnight") player.Tell(Note(Starter.Say("WORLD_NIGHT_FALLS")));
    }

    protected internal override void Levelled(Player player) =>
        World.Tell(Note(Starter.Say("WORLD_LEVEL_UP", player.Name, Awakening.NameOf(player.Level))), player);

    protected internal override void Got(Player player, Pile pile)
    {
        if (pile.Item >= Bags.FirstGear && JsonDB.Get_itemdefDB(pile.Item) is { _quality: >= RareQuality } row)
        {
            World.Tell(Note(Starter.Say("WORLD_RARE_FIND", player.Name, row._name)), player);
        }
    }

    protected internal override void Slew(Player player, Monster monster)
    {
        if (player != monster.Slayer || monster.Row._boss_type == 0 || monster.Spawn.Once) return;
        Announce(Starter.Say("WORLD_BOSS_DOWN", monster.Name, player.Name));
        var back = monster.Spawn.Respawn * 1000L + Rules.CorpseTime;
        if (back > Minute) World.After(back - Minute, () => Announce(Starter.Say("WORLD_BOSS_SOON", monster.Name)));
        var place = JsonDB.Get_mapinfoDB(monster.Spawn.Map)?._mapname ?? "";
        World.After(back, () => Announce(Starter.Say("WORLD_BOSS_HERE", monster.Name, place)));
    }

    protected internal override void EverySecond()
    {
        var time = World.Time.TimeOfDay;
        if (time >= LanternHour && time < LanternHour + TimeSpan.FromSeconds(1)) Announce(Starter.Say("WORLD_LANTERN_HOUR"));
    }

    /// <summary>A lantern is lit once.</summary>
    private static string Welcome(Role role) => role is { Level: 1, Experience: 0 } ? "WORLD_WELCOME" : "WORLD_WELCOME_BACK";
}
