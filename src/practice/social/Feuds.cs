namespace Lantern.Practice;

/// <summary>Who fought whom: attackers to strike back at, and the record of kills.</summary>
public sealed class Feuds : Service
{
    private const int FeudWindow = 1005, Agreed = 1, Attackers = 2;
    private const int RecordWindow = 2009, Records = 2, NewRecord = 3;
    private const int Kills = 1, Enemies = 2, MostRecords = 50;

    /// <summary>More would cover the skills.</summary>
    private const int Shown = 3;

    /// <summary>When and where each struck last.</summary>
    private readonly Dictionary<Player, Dictionary<Player, (long At, Place? Where)>> attackers = [];

    protected internal override void Wounded(Fighter who, Fighter by)
    {
        if (who is not Player player || by.Master is not { } enemy || player == enemy) return;
        var known = attackers.TryGetValue(player, out var list) ? list : attackers[player] = [];
        var isNew = !known.ContainsKey(enemy);
        known[enemy] = (World.Now, player.Place);
        if (isNew) Tell(player);
        if (player.Dead) Write(player, enemy);
    }

    protected internal override void EverySecond()
    {
        foreach (var (player, list) in attackers)
        {
            // After a duel both may be back in the same town: there it is over, too.
            var old = list.Where(entry => World.Now - entry.Value.At > Rules.FeudTime
                || entry.Value.Where != player.Place || entry.Key.Place != player.Place).ToArray();
            foreach (var (enemy, _) in old) list.Remove(enemy);
            if (old.Length > 0) Tell(player);
        }
    }

    protected internal override void Left(Player player) => attackers.Remove(player);

    /// <summary>He has lost to some rivals and won against others.</summary>
    protected internal override void Furnish(Player player)
    {
        foreach (var (i, rival) in World.Get<Company>().With("rival").Index())
        {
            player.Keep<Record>().Entries.Add(new Entry(
                i % 2 == 0 ? Enemies : Kills, World.Seconds, rival.Name, rival.Place?.Row._mapname ?? "", rival.Level));
        }
    }

    [Answer("Counterattack", 100)]
    private void StrikeBack(Player player, Counterattack.C_S_ChooseAttacker ask)
    {
        var agreed = attackers.GetValueOrDefault(player)?.Keys.Any(enemy => enemy.Id == ask.iId && !enemy.Dead) == true;
        player.Tell(FeudWindow, Agreed, new Counterattack.S_C_CounterattackResult { iResult = agreed ? 1 : 0 });
    }

    [Answer("misc", 100)]
    private void Show(Player player, Misc.Msg_C_S_Player_Kill_Record ask)
    {
        var server = player.Client?.ServerId ?? 0;
        var entries = player.Keep<Record>().Entries.Where(entry => entry.Type == ask.nType);
        player.Tell(RecordWindow, Records, new Misc.Msg_S_C_Player_Kill_Record
        {
            nType = ask.nType, nLocalServerID = server, dataList = [.. entries.Select(entry => new Misc.KillRecord
            {
                nServerID = server, nTimestamp = entry.Time, strName = entry.Name, strMapName = entry.Map, nLevel = entry.Level,
            })],
        });
    }

    private void Write(Player fallen, Player enemy)
    {
        Add(fallen, enemy, Enemies);
        Add(enemy, fallen, Kills);
    }

    private void Add(Player to, Player about, int type)
    {
        var entries = to.Keep<Record>().Entries;
        entries.Insert(0, new Entry(type, World.Seconds, about.ShownName, to.Place?.Row._mapname ?? "", about.Level));
        // Many victories leave him the list of his defeats.
        if (entries.Count(entry => entry.Type == type) > MostRecords) entries.RemoveAt(entries.FindLastIndex(entry => entry.Type == type));
        to.Client?.Tell(new cResCommonLuaMsg { windowid = RecordWindow, talkid = NewRecord });
    }

    private void Tell(Player player)
    {
        // Who still stands comes first, and of those whoever struck last.
        var latest = attackers[player].OrderBy(entry => entry.Key.Dead).ThenByDescending(entry => entry.Value.At).Take(Shown).ToArray();
        player.Tell(FeudWindow, Attackers, new Counterattack.S_C_AttackerData
        {
            iNum = latest.Length, list = [.. latest.Select(entry => Card(entry.Key))],
        });
    }

    private static Counterattack.AttackerDataStu Card(Player enemy)
    {
        var looks = Looks.Seen(enemy);
        return new()
        {
            iId = (int)enemy.Id, sRoleId = enemy.Role.Id.ToString(), sAttackerName = enemy.ShownName,
            iGender = enemy.Role.Gender, iJob = enemy.Role.Job,
            iHeadIcon = looks.GetValueOrDefault(Looks.Face), iHeadBackground = looks.GetValueOrDefault(Looks.Frame),
        };
    }

    /// <summary>The latest fights between players, newest first.</summary>
    public sealed class Record
    {
        public List<Entry> Entries { get; set; } = [];
    }

    public sealed record Entry(int Type, int Time, string Name, string Map, int Level);
}
