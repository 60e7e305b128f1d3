using RaisePigs;

namespace Lantern.Practice;

// What is asked of a pig, and for it.
public sealed partial class GuildPigs
{
    private readonly Dictionary<long, Hollow> runs = [];

    [Answer("GuildRaisePigs", 100)]
    private void Speak(Player player, C_S_TalkWithPig ask)
    {
        if (Near(player, ask.sGuildName) is not { } pig) return;
        var (own, day, quest) = (!pig.IsFoeOf(player), pig.Guild.Keep<PigDay>(), player.Role.Quests.GetValueOrDefault(PigQuest));
        var isGrown = day.Level >= Levels[^1][0];
        player.Tell(Window, Talk, new S_C_TalkWithPigPanle
        {
            nUIID = (int)pig.Id, nPigLevel = day.Level, nPigExp = day.Growth, nPigQua = day.Quality,
            // Whoever is a stranger may neither feed it nor look into its mouth.
            nPigDead = own ? 0 : 1,
            nAwardState = own && day.Level > Math.Max(1, day.Claimed.GetValueOrDefault(player.Role.Id)) ? 1 : 0,
            nCopyState = !own || !isGrown ? 0 : day.PenIsOpen ? 2 : Guilds.RightsOf(player) is { _GuildRaisePig: > 0 } ? 1 : 0,
            nAttackedFlag = own && pig.Harm.Count > 0 ? 1 : 0,
            nTaskId = own && quest is not null ? PigQuest : 0, nState = own ? quest?.State ?? 0 : 0,
        });
    }

    [Answer("GuildRaisePigs", 101)]
    private void FetchCall(Player player)
    {
        if (Guilds.With(player, rights => rights._GuildRaisePig > 0) is not { } guild) return;
        if (StateOf(guild) != NotBegun) player.Refuse("PIG_IS_THERE");
        else if (player.Count(CallOfPig) > 0 || World.Get<Bags>().Give(player, new Pile(CallOfPig, 1) { Bound = true }))
        {
            // Clients that stand on the guild's land could only say that no way leads from there.
            var atHome = player.Place?.Id == Maps.GuildLand;
            player.Tell(Window, CallResult, new S_C_UseCallPigItemResult { nResult = atHome ? 1 : 0 });
            if (atHome) player.Alert(Starter.Say("PIG_CALL_GIVEN"));
        }
    }

    [Answer("GuildRaisePigs", 102)]
    private void Fly(Player player)
    {
        if (Guilds.With(player) is not { } guild) return;
        if (pigs.GetValueOrDefault(guild.Id) is not { Place: { } place } pig) player.Refuse("PIG_IS_AWAY");
        else if (player.MayBeCarriedOff() && player.Pay(Parse.Piles(Terms._fastFlyConsume)))
        {
            World.Get<Travel>().Go(player, place, pig.X + 2, pig.Y, anew: true);
        }
    }

    [Answer("GuildRaisePigs", 103)]
    private void ShowGrowth(Player player, C_S_GetPigGrowthProgress ask)
    {
        if (Near(player, ask.sGuildName) is not { } pig) return;
        var day = pig.Guild.Keep<PigDay>();
        var goal = Levels[Math.Min(day.Level, Levels.Length) - 1][1];
        player.Tell(Window, Growth, new S_C_PigGrowthProgress
        {
            sGuildName = pig.Guild.FullName, nPigLevel = day.Level, nPigExp = day.Growth, nPigQua = day.Quality,
            nUpLevelCountdown = day.Level >= Levels[^1][0] ? 0 : (goal - day.Growth) * Grazing,
        });
    }

    [Answer("GuildRaisePigs", 104)]
    private void Feed(Player player, C_S_FeedPig ask)
    {
        if (Guilds.With(player) is not { } guild || Near(player, guild.FullName) is null) return;
        var day = guild.Keep<PigDay>();
        var fodder = Parse.Groups(Terms._fodder);
        var kind = Array.FindIndex(fodder, food => food[0] == ask.nItemId);
        if (kind < 0) return;
        if (day.Level >= Levels[^1][0]) player.Refuse("PIG_IS_FULL");
        else if (day.FeedsAt.GetValueOrDefault(player.Role.Id) > World.Seconds) player.Refuse("PIG_DIGESTS");
        else if (player.Pay(new Pile(ask.nItemId, Parse.Groups(Terms._fodderCost)[kind][1])))
        {
            day.FeedsAt[player.Role.Id] = World.Seconds + Digestion;
            // What it likes best makes it better, not only larger.
            if (kind > 0 && day.Quality < BestQuality && World.Happens(50)) day.Quality++;
            Grow(guild, fodder[kind][1]);
            player.Reward([new Pile(Guilds.Contribution, ThanksForFeeding)]);
            player.Did(Deed.Played, Function);
        }
        ShowFeeding(player);
    }

    /// <summary>Thanks for each level that it has reached since he claimed last.</summary>
    [Answer("GuildRaisePigs", 105)]
    private void Claim(Player player)
    {
        if (Guilds.With(player) is { } guild && Near(player, guild.FullName) is not null) Thank(player, guild.Keep<PigDay>());
    }

    private static void Thank(Player player, PigDay day)
    {
        var from = Math.Max(1, day.Claimed.GetValueOrDefault(player.Role.Id));
        if (from >= day.Level) return;
        day.Claimed[player.Role.Id] = day.Level;
        player.Reward(Pile.Sum(Enumerable.Range(from + 1, day.Level - from)
            .SelectMany(level => Parse.Piles(JsonDB.Get_GuildRaisePigsLevelAwardDB(level + 100 * day.Quality)!._awards))));
    }

    [Answer("GuildRaisePigs", 106)]
    private void ShowAttackers(Player player, C_S_AttackInfo ask)
    {
        if (player.Place?.Find<Pig>((uint)ask.nUIID) is not { } pig)
        {
            player.Refuse("PIG_IS_AWAY");
            return;
        }
        if (pig.IsFoeOf(player)) return;
        player.Tell(Window, Attackers, new S_C_AttackInfo
        {
            list = [.. pig.Harm.OrderByDescending(one => one.Value).Select((one, place) => new AttackInfoNode
            {
                nRank = place + 1, sName = one.Key.Name, nCountry = one.Key.Nation, sGuildName = Guilds.Of(one.Key)?.FullName ?? "",
                nLevel = one.Key.Level, nDmg = one.Value,
            })],
        });
    }

    [Answer("GuildRaisePigs", 107)]
    private void ShowFeeding(Player player)
    {
        if (Guilds.Of(player) is not { } guild) return;
        var wait = guild.Keep<PigDay>().FeedsAt.GetValueOrDefault(player.Role.Id) - World.Seconds;
        player.Tell(Window, Feeding, new S_C_FeedPanel { nFeedCD = Math.Max(0, wait) });
    }

    [Answer("GuildRaisePigs", 108)]
    private void TakeOrHandIn(Player player, C_S_FinishTask ask)
    {
        if (ask.nTaskID != PigQuest || Guilds.With(player) is not { } guild || Near(player, guild.FullName) is null) return;
        var quests = World.Get<PigQuests>();
        if (!quests.HandIn(player, PigQuest)) quests.Take(player, PigQuest);
    }

    [Answer("GuildRaisePigs", 109)]
    private void OpenPen(Player player)
    {
        if (Guilds.With(player, rights => rights._GuildRaisePig > 0) is not { } guild) return;
        var day = guild.Keep<PigDay>();
        if (StateOf(guild) != Grazes || day.Level < Levels[^1][0])
        {
            player.Refuse(StateOf(guild) switch
            {
                PenIsOpen => "GUILD_STORE_GONE",
                Over => "GangAct_Tip_20",
                _ => "TIP_DAILYPANEL_UNOPENED",
            });
            return;
        }
        day.PenIsOpen = true;
        Tell(guild, Pen, Starter.Say("PIG_LEADS", player.Name));
        World.Get<GuildActivities>().TellAll(guild);
    }

    /// <summary>After the pig, to where the truffles are: into the run of his guild, or the first of a new one.</summary>
    [Answer("GuildRaisePigs", 110)]
    private void EnterPen(Player player)
    {
        if (Guilds.With(player) is not { } guild) return;
        var instances = World.Get<Instances>();
        if (StateOf(guild) != PenIsOpen) player.Refuse("GangAct_Tip_20");
        else if (runs.GetValueOrDefault(guild.Id) is { IsOver: false, Players.Count: > 0 } run) instances.Join(player, run);
        else
        {
            run = new Hollow(JsonDB.Get_GuildRaisePigCopyDB(1)!, Function, guild.Keep<PigDay>().Quality)
            {
                Waves = instances.Waves("pigpen", player.Level), OnWin = winner => Finish(guild, winner),
            };
            if (!instances.Enter(player, run)) return;
            runs[guild.Id] = run;
            run.Call(World.Get<GuildActivities>().Gather(guild), player);
        }
    }

    /// <summary>It goes home now, where nobody can claim its thanks any more. A winner may have lost his line.</summary>
    private void Finish(Guild guild, Player winner)
    {
        var day = guild.Keep<PigDay>();
        var members = Guilds.Here(guild).Append(winner).Where(one => !one.IsCompany && one.HasOpen(Function));
        foreach (var member in members.ToArray()) Thank(member, day);
        day.IsOver = true;
        World.Get<GuildActivities>().TellAll(guild);
    }

    /// <summary>Pigs walk on while one talks to them.</summary>
    private Pig? Near(Player player, string? guild)
    {
        var pig = player.Place?.Around<Pig>(player.X, player.Y, Reach).FirstOrDefault(pig => pig.Guild.FullName == guild);
        if (pig is null) player.Refuse("D_C_L_10601");
        return pig;
    }
}
