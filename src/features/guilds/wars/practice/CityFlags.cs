namespace Lantern.Practice;

/// <summary>
/// In each city that a guild holds stands its flag. People of other nations may strike it down: that is a raid, and lowers what the
/// city yields on the next day.
/// </summary>
public sealed class CityFlags : Service
{
    private const int FlagType = 23015, Strength = 40;

    /// <summary>So many blows of somebody of its level it can take.</summary>
    private const int Endurance = 120;

    /// <summary>Seconds until it stands again.</summary>
    private const int Repair = 300;

    /// <summary>For the one who brings it down, once a day.</summary>
    private const int Honour = 60;

    private readonly Dictionary<string, CityFlag> flags = [];
    private readonly Dictionary<string, int> due = [];

    public int SecondsAway(string city) => Math.Max(0, due.GetValueOrDefault(city) - World.Seconds);

    protected internal override void EverySecond()
    {
        foreach (var (city, row) in JsonDB.GuildDomainWarCfgDBDict)
        {
            var holder = World.Get<Guilds>().HolderOf(city);
            var flag = flags.GetValueOrDefault(city);
            // A fallen one lies there, and says when the next stands.
            if (flag is not null && (flag.Guild != holder || flag.Dead && SecondsAway(city) == 0))
            {
                flag.Place?.Remove(flag);
                flags.Remove(city);
            }
            if (holder is not null && !flags.ContainsKey(city) && SecondsAway(city) == 0) Raise(city, holder, row._country);
        }
    }

    private void Raise(string city, Guild holder, int nation)
    {
        if (World.Find(city) is not { } place || JsonDB.Get_task_gcld_monDB(city)?._flagPos is not { } spot) return;
        var life = (long)Starter.ScaleAt(Strength).Usual.Attack * Endurance;
        flags[city] = new CityFlag(this, holder, city, nation, life) { X = spot.X, Y = spot.Y };
        flags[city].Stand(place);
    }

    private void Raided(CityFlag flag, Player by)
    {
        due[flag.City] = World.Seconds + Repair;
        var record = World.Get<Domains>().Book.Of(flag.City);
        record.RaidsToday++;
        flag.Place?.Tell(flag.Notice());
        if (by.IsCompany || by.Today<CityRaids>().ContainsKey(0)) return;
        by.Today<CityRaids>()[0] = 1;
        by.Reward(new Pile(Guilds.Contribution, Honour));
    }

    public sealed class CityRaids : Daily;

    private sealed class CityFlag(CityFlags owner, Guild guild, string city, int nation, long life)
        : Ward(guild, FlagType, nation, Strength, life)
    {
        public string City => city;

        public override bool IsFoeOf(Player player) => player.Role.Nation != Nation && base.IsFoeOf(player);

        public S_C_DomainWarFlag Notice() => new()
        {
            flag = new()
            {
                mSrcId = (int)Id, mGuildName = Guild.FullName, mCanCapture = 1,
                mCapture = owner.World.Get<Domains>().Book.Of(city).RaidsToday, mRefreshTime = owner.SecondsAway(city),
            },
        };

        public override IEnumerable<BinaryMessage> Introduce() => base.Introduce().Append(Notice());

        protected internal override void Fell(Player by) => owner.Raided(this, by);
    }
}
