using System.Collections;

namespace Lantern.Practice;

/// <summary>The guild's flag stands in the snow. Whoever has sworn to hold it is told when somebody goes for it.</summary>
public sealed class GuildSiege : QuestFamily
{
    private const string Field = "snowmere";
    private const int FlagType = 23011, AlertWindow = 2009, AlertTalk = 17;
    private const int Attacked = 1, Taken = 2, Raised = 3;

    /// <summary>Seconds from the oath to the first raid, from one to the next, and until a lost flag stands again.</summary>
    private const int First = 10, Next = 45, Repair = 60;

    /// <summary>Whoever flies to it lands before it.</summary>
    private const float Ahead = 3;

    /// <summary>Whoever stands so near sees what happens, and has his hands full.</summary>
    private const float Sight = 12;

    /// <summary>So many blows of somebody of its level it can take.</summary>
    private const int Endurance = 150;

    private readonly Dictionary<long, Flag> flags = [];
    private readonly Dictionary<long, int> due = [];

    public override int Function => 27;

    protected internal override int Kind => 14;

    protected internal override int PerDay => 1;

    protected override IDictionary Rows => JsonDB.task_gcldDBDict;

    protected internal override void JoinedGuild(Player player, Guild guild) => Refill(player);

    protected internal override void LeftGuild(Player player, Guild guild) => Withdraw(player);

    protected internal override void EverySecond()
    {
        var guilds = World.Get<Guilds>();
        var held = World.Players.Where(player => !player.IsCompany && Sworn(player).Any()).Select(guilds.Of).OfType<Guild>().ToHashSet();
        foreach (var (id, flag) in flags.Where(entry => held.All(guild => guild.Id != entry.Key)).ToArray())
        {
            World.Get<Raiders>().CallOff(flag);
            flag.Place?.Remove(flag);
            flags.Remove(id);
            due.Remove(id);
        }
        foreach (var guild in held) Hold(guild);
    }

    protected override bool Suits(Player player, int id) => World.Get<Guilds>().Of(player) is not null;

    private IEnumerable<KeyValuePair<int, Quest>> Sworn(Player player) => Mine(player).Where(quest => quest.Value.State == Running);

    private void Hold(Guild guild)
    {
        if (due.TryAdd(guild.Id, World.Seconds + First) || World.Seconds < due[guild.Id]) return;
        var last = flags.GetValueOrDefault(guild.Id);
        // Whoever has let one fall is busy: he would be called to the next ones all day.
        if (last is { Dead: true } && !IsAwaited(guild)) return;
        due[guild.Id] = World.Seconds + Next;
        if (last is not { Dead: false } flag)
        {
            Raise(guild);
            Alert(guild, Raised);
        }
        else World.Get<Raiders>().Send(flag);
    }

    /// <summary>Somebody who has sworn to hold it stands on the field.</summary>
    private bool IsAwaited(Guild guild) =>
        World.Get<Guilds>().Here(guild).Any(player => player.Place?.Id == Field && !player.IsCompany && Sworn(player).Any());

    private void Raise(Guild guild)
    {
        var (level, place) = (LevelOf(Ids[0]) ?? 1, JsonDB.Get_task_gcld_monDB(Field)!._flagPos);
        var life = (long)Starter.ScaleAt(level).Usual.Attack * Endurance;
        flags[guild.Id] = new Flag(this, guild, level, life) { X = place.X, Y = place.Y + Ahead };
        flags[guild.Id].Stand(World.Find(Field)!);
    }

    private void Alert(Guild guild, int type, Flag? flag = null)
    {
        foreach (var player in World.Get<Guilds>().Here(guild).Where(player => !player.IsCompany && Sworn(player).Any()))
        {
            if (type == Attacked && player.Place == flag!.Place && player.Distance(flag) < Sight) continue;
            // The alert asks in the middle of the screen: whoever fights elsewhere reads it in passing.
            if (player.Place?.Id != Field && player is not { Fights: false, Place.IsPrivate: false })
            {
                player.Alert(InWords(type, flag));
                continue;
            }
            var alert = new Misc.S_C_GCLDFlagAttacked { nType = type, sMapId = Field };
            if (flag is not null) alert.sParam.Add($"{flag.PercentLeft}");
            player.Tell(AlertWindow, AlertTalk, alert);
        }
    }

    private static string InWords(int type, Flag? flag)
    {
        var field = JsonDB.Get_mapinfoDB(Field)!._mapname;
        return type switch
        {
            Attacked => Starter.Say("GCLD_Tip_5", field, $"{flag!.PercentLeft}%"),
            Taken => Starter.Say("GCLD_Tip_6", field),
            _ => Starter.Say("GCLD_Tip_1", field),
        };
    }

    private void Reward(Guild guild, Place place)
    {
        foreach (var player in World.Get<Guilds>().Here(guild).Where(player => player.Place == place).ToArray())
        {
            foreach (var (id, quest) in Sworn(player).ToArray()) Advance(player, id, quest);
        }
    }

    private sealed class Flag(GuildSiege siege, Guild guild, int level, long life) : Ward(guild, FlagType, 0, level, life)
    {
        protected internal override void Threatened(Player by) => siege.Alert(Guild, Attacked, this);

        protected internal override void Rescued(Player by) => siege.Reward(Guild, Place!);

        protected internal override void Fell(Player by)
        {
            siege.Alert(Guild, Taken);
            siege.due[Guild.Id] = siege.World.Seconds + Repair;
            siege.World.After(1000, () => Place?.Remove(this));
        }
    }
}
