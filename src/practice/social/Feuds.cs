namespace Lantern.Practice;

/// <summary>Who fought whom: attackers to strike back at, and the record of kills.</summary>
public sealed class Feuds : Service
{
    private const int FeudWindow = 1005, Agreed = 1, Attackers = 2;
    private const int RecordWindow = 2009, Records = 2, NewRecord = 3;
    private const int Kills = 1, Enemies = 2, MostRecords = 50;

    /// <summary>More would cover the skills.</summary>
    private const int Shown = 3;

    private readonly Dictionary<Player, Dictionary<Player, long>> attackers = [];

    protected internal override void Wounded(Fighter who, Fighter by)
    {
        if (who is not Player player || by.Master is not { } enemy || player == enemy) return;
        var known = attackers.TryGetValue(player, out var list) ? list : attackers[player] = [];
        var isNew = !known.ContainsKey(enemy);
        known[enemy] = World.Now;
        if (isNew) Tell(player);
        if (player.Dead) Write(player, enemy);
    }

    protected internal override void EverySecond()
    {
        foreach (var (player, list) in attackers)
        {
            var old = list.Where(entry => World.Now - entry.Value > Rules.FeudTime || entry.Key.Place != player.Place).Select(entry => entry.Key).ToArray();
            foreach (var enemy in old) list.Remove(enemy);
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
        var list = new Misc.Msg_S_C_Player_Kill_Record { nType = ask.nType, nLocalServerID = player.Client?.ServerId ?? 0 };
        list.dataList.AddRange(player.Keep<Record>().Entries.Where(entry => entry.Type == ask.nType).Select(entry => new Misc.KillRecord
        {
            nServerID = list.nLocalServerID, nTimestamp = entry.Time, strName = entry.Name, strMapName = entry.Map, nLevel = entry.Level,
        }));
        player.Tell(RecordWindow, Records, list);
    }

    private void Write(Player fallen, Player enemy)
    {
        Add(fallen, enemy, Enemies);
        Add(enemy, fallen, Kills);
    }

    private void Add(Player to, Player about, int type)
    {
        var entries = to.Keep<Record>().Entries;
        entries.Insert(0, new Entry(type, (int)World.Time.ToUnixTimeSeconds(), about.ShownName, to.Place?.Row._mapname ?? "", about.Level));
        if (entries.Count > MostRecords) entries.RemoveAt(MostRecords);
        to.Client?.Tell(new cResCommonLuaMsg { windowid = RecordWindow, talkid = NewRecord });
    }

    private void Tell(Player player)
    {
        var list = new Counterattack.S_C_AttackerData();
        list.list.AddRange(attackers[player].OrderBy(entry => entry.Key.Dead).ThenByDescending(entry => entry.Value).Take(Shown).Select(entry => entry.Key).Select(enemy => new Counterattack.AttackerDataStu
        {
            iId = (int)enemy.Id, sRoleId = enemy.Role.Id.ToString(), sAttackerName = enemy.ShownName, iGender = enemy.Role.Gender, iJob = enemy.Role.Job,
        }));
        list.iNum = list.list.Count;
        player.Tell(FeudWindow, Attackers, list);
    }

    /// <summary>The latest fights between players, newest first.</summary>
    public sealed class Record
    {
        public List<Entry> Entries { get; set; } = [];
    }

    public sealed record Entry(int Type, int Time, string Name, string Map, int Level);
}
