using GuildActivity;

namespace Lantern.Practice;

/// <summary>
/// A vault below the guild's hall. An officer has the steward open it, once a day; all members may go in until its warden has fallen.
/// </summary>
public sealed class GuildTrial : Service
{
    private const int Closed = 0, Open = 1, Over = 2;
    private const int OpensAt = 21, Unlock = 38001, Enter = 38002;

    private readonly Dictionary<long, Vault> runs = [];

    public override int Function => 38;

    protected internal override void Start() => World.Get<Openings>().Add(Function, OpensAt);

    protected internal override void DescribeActivities(Player player, Guild guild, S_C_PanelInfo list) =>
        list.nSecretPlaceState = StateOf(guild);

    protected internal override IEnumerable<Npc.Button> Offer(Player player, Person person)
    {
        if (person.Spawn.Kind != GuildActivities.Steward || World.Get<Guilds>().Of(player) is not { } guild) yield break;
        if (StateOf(guild) == Closed) yield return Choices.Task(Unlock, Starter.Say("TRIAL_OPEN"), Choices.Doing);
        else if (StateOf(guild) == Open) yield return Choices.Task(Enter, Starter.Say("TRIAL_ENTER"), Choices.Doing);
    }

    protected internal override void Chose(Player player, Person person, int choice)
    {
        if (person.Spawn.Kind != GuildActivities.Steward) return;
        if (choice == Unlock) Begin(player);
        else if (choice == Enter) Go(player);
    }

    /// <summary>The warden has fallen.</summary>
    internal void Finish(Guild guild)
    {
        guild.Keep<TrialDay>().IsOver = true;
        World.Get<GuildActivities>().TellAll(guild);
    }

    [Answer("GuildActivity", 200)]
    private void Begin(Player player)
    {
        if (World.Get<Guilds>().With(player, rights => rights._GuildSecretPlace > 0) is not { } guild) return;
        if (StateOf(guild) != Closed)
        {
            player.Refuse(StateOf(guild) == Open ? "TRIAL_IS_OPEN" : "GangAct_Tip_20");
            return;
        }
        (guild.Keep<TrialDay>().Day, guild.Keep<TrialDay>().IsOver) = (World.Get<Days>().Today, false);
        foreach (var member in World.Get<Guilds>().Here(guild)) member.Tell(Herald.Note(Starter.Say("TRIAL_OPENED", player.Name)));
        World.Get<GuildActivities>().TellAll(guild);
    }

    /// <summary>Into the run of his guild, or the first of a new one, with mates.</summary>
    [Answer("GuildActivity", 201)]
    private void Go(Player player)
    {
        if (World.Get<Guilds>().With(player) is not { } guild) return;
        if (StateOf(guild) != Open)
        {
            player.Refuse(StateOf(guild) == Closed ? "GangAct_Tip_19" : "GangAct_Tip_20");
            return;
        }
        var instances = World.Get<Instances>();
        if (runs.GetValueOrDefault(guild.Id) is { IsOver: false, Players.Count: > 0 } run)
        {
            instances.Join(player, run);
            return;
        }
        run = new Vault(this, guild, JsonDB.Get_GuildSecretPlaceCfgDB(1)!) { Waves = instances.Waves("guildtrial", player.Level) };
        if (!instances.Enter(player, run)) return;
        runs[guild.Id] = run;
        run.Call(World.Get<GuildActivities>().Gather(guild), player);
    }

    private int StateOf(Guild guild)
    {
        var trial = guild.Keep<TrialDay>();
        if (trial.Day != World.Get<Days>().Today) return Closed;
        return trial.IsOver ? Over : Open;
    }

    public sealed class TrialDay
    {
        /// <summary>The day on which it was opened last.</summary>
        public int Day { get; set; }

        public bool IsOver { get; set; }
    }
}
