using CommonSpace;
using GuildWar;

namespace Lantern.Practice;

/// <summary>
/// Every hour guilds fight for three flags, beyond the War Gate. Whoever wins holds the title, and defends it in the next war.
/// </summary>
public sealed class GuildWars : Service
{
    public const string Event = "guildwar", Field = Maps.GuildWar;

    private const int Mates = 3, Faces = 3;
    private const int GuideWindow = 36, GuideTalk = 11, HelpText = 134;

    private FlagWar? war;

    public override int Function => Functions.GuildWar;

    private Guilds Guilds => World.Get<Guilds>();

    private TimedEvents Timetable => World.Get<TimedEvents>();

    public Guild? Holder => Guilds.Find(World.Keep<WarTitle>().Guild);

    /// <summary>Somebody has won the war before the first one.</summary>
    protected internal override void CompanyArrived() => World.After(0, () =>
    {
        var title = World.Keep<WarTitle>();
        if (title.Guild == 0 && Guilds.All.MaxBy(Guilds.PowerOf) is { } strongest) title.Guild = strongest.Id;
    });

    protected internal override bool Opens(Player player, string map)
    {
        if (map != Field) return false;
        if (Guilds.With(player) is not { } guild) return true;
        if (!Timetable[Event].Runs) return !player.Refuse("WAR_GATE_SHUT", $"{Timetable.NextStart(Event):HH:mm}");
        if (war is { IsOver: true }) return !player.Refuse("WAR_IS_OVER");
        if (war is { } running)
        {
            World.Get<Instances>().Join(player, running);
            return true;
        }
        var begun = new FlagWar(this, Holder);
        if (!World.Get<Instances>().Enter(player, begun)) return true;
        war = begun;
        var activities = World.Get<GuildActivities>();
        begun.Call(activities.Gather(guild, Mates), player.Level);
        begun.Call(activities.Gather(RivalOf(guild), Mates + 1), player.Level);
        return true;
    }

    protected internal override void Began(TimedEvent timed)
    {
        if (timed.Name == Event) war = null;
    }

    protected internal override void Ended(TimedEvent timed)
    {
        if (timed.Name == Event && war is { IsOver: false }) war.Decide();
    }

    internal void Crown(Guild guild)
    {
        World.Keep<WarTitle>().Guild = guild.Id;
        World.Tell(Herald.Note(Starter.Say("WAR_WON", guild.Name)));
    }

    /// <summary>Somebody has come to the field.</summary>
    internal void Welcome(Player player)
    {
        player.Tell(new Msg_S2C_GuildWar_send_help_info { nHelpInfo = HelpText });
        player.Tell(GuideWindow, GuideTalk, new FuBenDisplayInfo.Msg_S2C_Guide_Line_Display { bDisplay = true });
    }

    protected internal override void Wounded(Fighter who, Fighter by)
    {
        if (who is FlagWar.Flag flag && by.Master is { } player) war?.Struck(flag, player);
    }

    [Answer("guild_war", 100)]
    private void Show(Player player)
    {
        var page = new Msg_S2C_GuildWar_Answer_Main_Info
        {
            strOwnerGuild = Holder?.FullName ?? "", strBeginTime = $"{Timetable.NextStart(Event):HH:mm}", bIsOpen = Timetable[Event].Runs,
            bCanEnter = Timetable[Event].Runs && Guilds.Of(player) is not null,
        };
        if (Holder is { } holder)
        {
            (page.strOwnerRoleID, page.strOwner) = ($"{holder.Leader}", World.Characters.Find(holder.Leader)?.Name ?? "");
            var byRank = Guilds.MembersOf(holder)
                .OrderByDescending(member => holder.Members[member.Role.Id].Title).ThenByDescending(member => member.Power);
            page.facadeList.AddRange(byRank.Take(Faces).Select(Figure));
        }
        player.Tell(page);
    }

    [Answer("guild_war", 103)]
    private void Rank(Player player)
    {
        if (World.Get<Instances>().Of(player) is FlagWar running) player.Tell(running.Scores());
    }

    [Answer("guild_war", 104)]
    private void TellFlags(Player player)
    {
        if (World.Get<Instances>().Of(player) is FlagWar running) running.Tell(player);
    }

    /// <summary>Only the holder of the title stands against all others; against him the strongest guild of the company comes.</summary>
    private Guild RivalOf(Guild guild)
    {
        if (Holder is { } holder && holder != guild) return holder;
        return Guilds.All.Where(other => other != guild && World.Reach(other.Leader) is { IsCompany: true }).MaxBy(Guilds.PowerOf)!;
    }

    private static PlayerFacadeInfo Figure(Player member) => new()
    {
        strRoleID = $"{member.Role.Id}", strRoleName = member.Name, nLevel = member.Level, nCE = member.Power,
        nGender = member.Role.Gender, nJob = member.Role.Job, nCountry = member.Role.Nation,
        nCloth = Looks.Cloth(member.Role), nWeapon = Looks.Weapon(member.Role), nWing = Looks.Of(member).GetValueOrDefault(Looks.Wings),
    };

    public sealed class WarTitle
    {
        public long Guild { get; set; }
    }
}
