namespace Lantern.Practice;

/// <summary>Gives blessings and ailments, lets them work each second, and ends them.</summary>
public sealed class Blessings : Service
{
    /// <summary>
    /// Of each kind the strongest works. What lasts longer goes on when that has ended, so that a skill of seconds takes nothing from a
    /// drink of minutes.
    /// </summary>
    public void Give(Fighter to, int id, int strength, long milliseconds, Fighter? from = null)
    {
        if (to.Dead || JsonDB.Get_buff_msgDB(id) is not { } row) return;
        var does = Starter.Blessings.GetValueOrDefault(id);
        var buff = new Buff(row, does, strength > 0 ? strength : does?.Strength ?? 0, World.Now + milliseconds, from);
        World.After(milliseconds, () =>
        {
            if (!to.Buffs.Remove(buff)) return;
            var next = buff.All.FirstOrDefault(one => one.End > World.Now);
            if (next is not null) to.Buffs.Add(next);
            Changed(to, next ?? buff);
        });
        var former = to.Buffs.Find(old => old.Row._id == id);
        if (buff.Over(former) != buff) return;
        if (former is not null) to.Buffs.Remove(former);
        to.Buffs.Add(buff);
        Changed(to, buff);
    }

    /// <summary>Ends one before its time. What its bearer has eaten or drunk works on.</summary>
    public void End(Fighter who, int id)
    {
        if (who.Buffs.Find(buff => buff.Row._id == id) is not { } ended) return;
        who.Buffs.Remove(ended);
        var next = ended.All.FirstOrDefault(buff => buff.From == who && buff.End > World.Now);
        if (next is not null) who.Buffs.Add(next);
        Changed(who, next ?? new Buff(ended.Row, ended.Does, 0, 0, null));
    }

    /// <summary>How long what somebody has eaten or drunk still works, by blessing.</summary>
    public Dictionary<int, long> Eaten(Player player) => player.Buffs.SelectMany(buff => buff.All).Where(buff => buff.From == player)
        .GroupBy(buff => buff.Row._id).ToDictionary(kind => kind.Key, kind => kind.Max(buff => buff.End) - World.Now);

    /// <summary>Ends everything that somebody has, as death does.</summary>
    public void Clear(Fighter who)
    {
        var ended = who.Buffs.ToArray();
        who.Buffs.Clear();
        foreach (var buff in ended) who.Place?.Tell(new Buff(buff.Row, null, 0, 0, null).Tell(who, World.Now));
        if (ended.Length > 0) who.Renew();
    }

    /// <summary>What somebody has eaten or drunk waits until he is back, also after a lost line.</summary>
    protected internal override void Left(Player player)
    {
        if (Eaten(player) is { Count: > 0 } rests) player.Keep<Drunk>().Rests = rests;
    }

    protected internal override void Arrived(Player player)
    {
        if (!player.Role.Kept.Has<Drunk>()) return;
        var rests = player.Keep<Drunk>().Rests;
        foreach (var (id, rest) in rests) Give(player, id, 0, rest, player);
        rests.Clear();
    }

    protected internal override void EverySecond()
    {
        foreach (var place in World.Places.ToArray())
        {
            foreach (var who in place.Things.OfType<Fighter>().Where(who => who.Buffs.Count > 0).ToArray()) Work(who);
        }
    }

    [Answer]
    private void Ask(Player player, C_S_Info_Get_Status ask)
    {
        if (player.Place?.Find<Fighter>((uint)ask.srcID) is not { } who) return;
        var statuses = who.Buffs.Select(buff => buff.Tell(who, World.Now));
        player.Tell(new cNotifyStatusChangePacket
        {
            srcID = ask.srcID,
            statuses = [.. statuses.Select(one => one.status)],
        });
    }

    private void Work(Fighter who)
    {
        foreach (var buff in who.Buffs.ToArray())
        {
            if (buff.Does is not { Life: not 0 } does) continue;
            if (does.Life > 0) World.Get<Healing>().Give(who, buff.Strength);
            else World.Get<Wounds>().Strike(buff.From ?? who, who, buff.Strength);
        }
    }

    private void Changed(Fighter who, Buff buff)
    {
        who.Place?.Tell(buff.Tell(who, World.Now));
        if (buff.Does?.Trait is null) return;
        who.Renew();
        if (who is Player player) World.Get<Walking>().Show(player);
    }

    /// <summary>The milliseconds that are left of each.</summary>
    public sealed class Drunk
    {
        public Dictionary<int, long> Rests { get; set; } = [];
    }
}
