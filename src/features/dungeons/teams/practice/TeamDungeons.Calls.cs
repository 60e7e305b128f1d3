namespace Lantern.Practice;

// The leader's call: everybody sees who has agreed, and the last one opens the gate.
public sealed partial class TeamDungeons
{
    private const int AnswerSeconds = 20, MostPlayers = 5;
    private const int Refused = 1, Buys = 3;

    /// <summary>The mine has a prompt of its own, with entries and a button to buy one.</summary>
    private const int MineWindow = 28, RaidWindow = 1018, Closed = 201;

    private readonly List<OpenCall> calls = [];

    [Answer("GroupCopy", 100)]
    private void ShowRaids(Player player) => player.Tell(new GroupCopy.Msg_S2C_OpenPanel
    {
        copyInfoList =
        [
            .. Trips().Where(trip => trip.Type is Den or Barrow)
                .Select(trip => new GroupCopy.CopyInfo { copyId = trip.Id, enterNum = EntriesLeft(player, trip) }),
        ],
    });

    [Answer("GroupCopy", 101)]
    private void CallRaid(Player player, GroupCopy.Msg_C2S_EnterCopy ask)
    {
        if (Trips().FirstOrDefault(trip => trip.Id == ask.copyId && trip.Type is Den or Barrow) is { } trip) Call(player, trip);
    }

    /// <summary>A client refuses each call that closes. Read as bytes, that tells nobody that he is too young for these dungeons.</summary>
    [Answer("GroupCopy", 102)]
    private void AnswerRaid(Player player, ArraySegment<byte> ask) =>
        Hear(player, ModelSerializer.FromBytes<GroupCopy.C2SMemberAnswer>(ask).nAnswer);

    /// <summary>The leader thinks better of it.</summary>
    [Answer("GroupCopy", 103)]
    private void CallOff(Player player)
    {
        if (calls.Find(call => call.Party[0] == player) is { } call) End(call);
    }

    protected internal override void Left(Player player)
    {
        if (calls.Find(call => call.Party.Contains(player)) is { } call) End(call, player);
    }

    /// <summary>A client knows a dungeon's name from its page or the call: whoever is taken back gets one that ends at once.</summary>
    internal static void Name(Player player, string dungeon)
    {
        player.Tell(Prompt(player, dungeon, seconds: 1));
        player.Tell(RaidWindow, Closed);
    }

    private void Call(Player leader, Trip trip)
    {
        var teams = World.Get<Teams>();
        List<Player> party = [.. teams.Of(leader)];
        if (calls.Exists(call => call.Party.Exists(party.Contains))) return;
        if (party.Count < 2 && trip.Type == Extreme)
        {
            if (MayAllGo(leader, party, trip)) SetOut(trip, party);
        }
        else if (party.Count < 2)
        {
            if (trip.Type == Mine) leader.Tell(new Zdfb.NoGroupFlag { mNoGroupFlag = 1 });
            leader.Refuse("TEAM_DUNGEON_ALONE");
        }
        else if (party[0] != leader) leader.Refuse("J_X_B_D_11588");
        else if (trip.Type == Garden && party.Count != 2) leader.Refuse("TEAM_DUNGEON_PAIR");
        else if (party.Count > MostPlayers) leader.Refuse("TEAM_DUNGEON_CROWD", MostPlayers);
        else if (MayAllGo(leader, party, trip)) Ask(new OpenCall(trip, party));
    }

    private bool MayAllGo(Player leader, List<Player> party, Trip trip)
    {
        // The question would stand before somebody's fight, and his yes would lead nowhere.
        if (!World.Get<Instances>().AreFree(party)) return false;
        foreach (var player in party.Where(player => !player.IsCompany))
        {
            if (player.Level < trip.Level) return leader.Refuse("TEAM_DUNGEON_LEVEL", player.Name, trip.Level);
            // Somebody else may still buy one when he is asked.
            if (EntriesLeft(player, trip) > 0 || HelpsLeft(player, trip) > 0 || (player != leader && MayBuy(player, trip))) continue;
            return player == leader ? leader.Refuse("DUNGEON_NO_ENTRIES") : leader.Refuse("TEAM_DUNGEON_SPENT", player.Name);
        }
        return true;
    }

    private void Ask(OpenCall call)
    {
        var (trip, leader) = (call.Trip, call.Party[0]);
        calls.Add(call);
        foreach (var player in call.Party)
        {
            ProtoRecord prompt = trip.Type == Mine ? MinePrompt(player, leader, trip) : Prompt(leader, trip.Name, AnswerSeconds);
            player.Tell(prompt);
        }
        foreach (var friend in call.Party.Where(player => player.IsCompany && player != leader))
        {
            World.After(World.Chance.Next(1000, 4000), () => Agree(call, friend));
        }
        World.After(AnswerSeconds * 1000, () =>
        {
            if (calls.Contains(call)) End(call, call.Party.Find(player => !call.Agreed.Contains(player)));
        });
        Agree(call, leader);
    }

    private static GroupCopy.S2CLeaderWantEnter Prompt(Player leader, string dungeon, int seconds) =>
        new() { strLeaderName = leader.Name, strCopyName = dungeon, nLeftTime = seconds };

    private static Zdfb.S2CLeaderWantEnter MinePrompt(Player player, Player leader, Trip trip)
    {
        var entries = EntriesLeft(player, trip);
        return new()
        {
            strLeaderName = leader.Name, strCopyName = trip.Name, nLeftTime = AnswerSeconds, nPrice = EntryPrice,
            strFreeNum = $"{entries}", strHelpNum = $"{HelpsLeft(player, trip)}", bCanBuy = entries < 1 && MayBuy(player, trip),
        };
    }

    /// <summary>Clients also refuse whenever their prompt closes; without an open call that means nothing.</summary>
    private void Hear(Player player, int answer)
    {
        if (calls.Find(call => call.Party.Contains(player)) is not { } call || call.Agreed.Contains(player)) return;
        if (answer == Refused) End(call, player);
        // Whoever still has an entry is sold none.
        else if (answer != Buys || EntriesLeft(player, call.Trip) > 0 || Buy(player, call.Trip))
        {
            if (EntriesLeft(player, call.Trip) > 0 || HelpsLeft(player, call.Trip) > 0) Agree(call, player);
            else player.Refuse("DUNGEON_NO_ENTRIES");
        }
    }

    private void Agree(OpenCall call, Player player)
    {
        if (!calls.Contains(call) || !call.Agreed.Add(player)) return;
        foreach (var friend in call.Party) friend.Tell(new GroupCopy.S2CMemberAnswer { strMemberRoleID = $"{player.Role.Id}" });
        if (call.Agreed.Count < call.Party.Count) return;
        // The last tick is seen for a moment.
        World.After(700, () =>
        {
            EndBroken();
            if (!calls.Contains(call)) return;
            End(call);
            SetOut(call.Trip, call.Party);
        });
    }

    /// <summary>Nobody is taken along who has left the team since he was asked.</summary>
    private void EndBroken()
    {
        var teams = World.Get<Teams>();
        foreach (var call in calls.FindAll(call => !call.Party.TrueForAll(player => teams.Together(player, call.Party[0])))) End(call);
    }

    private void End(OpenCall call, Player? refused = null)
    {
        calls.Remove(call);
        foreach (var player in call.Party)
        {
            player.Tell(call.Trip.Type == Mine ? MineWindow : RaidWindow, Closed);
            if (refused is not null && refused != player) player.Refuse("TEAM_DUNGEON_REFUSED", refused.Name);
        }
    }

    private sealed record OpenCall(Trip Trip, List<Player> Party)
    {
        public HashSet<Player> Agreed { get; } = [];
    }
}
