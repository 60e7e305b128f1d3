using Sauna;

namespace Lantern.Practice;

// Two in one boat: who has asked rows, the other one goes with him.
public sealed partial class HotSpring
{
    private const int Rows = 1, Sits = 2, InTheSpring = 2;

    /// <summary>Milliseconds until one of the company answers, and until he dares to ask.</summary>
    private const int Thinking = 1500, Courage = 25_000;

    private static readonly (float X, float Y)[] Pool = [(60, 34), (54, 40), (66, 42), (60, 46)];

    private readonly Dictionary<Player, Pair> pairs = [];

    /// <summary>Who has asked whom.</summary>
    private readonly HashSet<(Player By, Player To)> asked = [];

    [Answer("sauna", 103)]
    private void Invite(Player player, Msg_C2S_Sauna_Notify_Love ask)
    {
        var other = Ground.Players.FirstOrDefault(one => one != player && one.Role.Id.ToString() == ask.strTargetRoleID);
        if (other is not null && IsFree(player) && IsFree(other)) Ask(player, other);
        else player.Refuse("SPRING_NOT_FREE");
    }

    [Answer("sauna", 104)]
    private void Agree(Player player, Msg_C2S_Sauna_Agree_Love answer)
    {
        var by = asked.FirstOrDefault(one => one.To == player && one.By.Role.Id.ToString() == answer.strInviteRoleID).By;
        if (by is null)
        {
            player.Refuse("WORLD_ANSWER_LATE");
            return;
        }
        asked.RemoveWhere(one => one.To == player);
        if (IsFree(by) && IsFree(player)) Join(by, player);
        else player.Refuse("SPRING_NOT_FREE");
    }

    [Answer("sauna", 105)]
    private void Part(Player player)
    {
        asked.RemoveWhere(one => one.By == player || one.To == player);
        if (!pairs.Remove(player, out var pair)) return;
        pairs.Remove(pair.Other(player));
        foreach (var one in (Player[])[pair.Rower, pair.Guest])
        {
            if (one.Place is not { } place) continue;
            var alone = new DoubleMountFollowInfo { nSrcID = (int)one.Id, nType = InTheSpring, szTName = "" };
            place.Tell(new S_C_DoubleMount_State_Ntfy { info = alone });
            place.Tell(Ship(one));
            if (place != Ground) continue;
            World.Get<Walking>().Put(one, one.X, one.Y);
            if (one.IsCompany) continue;
            Tell(one);
            if (Bathers.TryGetValue(one.Role.Id, out var bather)) AwaitInvitation(one, bather);
        }
        if (pair.Guest.IsCompany) World.Get<Company>().Send(pair.Guest, pair.Guest.X, pair.Guest.Y);
    }

    [Answer("sauna", 106)]
    private void TellCandidates(Player player)
    {
        if (player.Place != Ground) return;
        var free = Ground.Players.Where(one => one != player && IsFree(one)).OrderBy(player.Distance);
        player.Tell(new Msg_S2C_Sauna_Send_Can_Love_List { facadeList = [.. free.Select(Introductions.Face)] });
    }

    private bool IsFree(Player player) => player.Place == Ground && !player.Dead && !pairs.ContainsKey(player);

    private void Ask(Player by, Player to)
    {
        asked.Add((by, to));
        if (to.IsCompany) World.After(Thinking, () => Agree(to, new() { strInviteRoleID = by.Role.Id.ToString() }));
        else to.Tell(new Msg_S2C_Sauna_Be_Notify_Love { strSrcRoleID = by.Role.Id.ToString(), strSrcRoleName = by.Name });
    }

    /// <summary>Once in each event, as soon as he has been alone for a while.</summary>
    private void AwaitInvitation(Player player, Bather bather)
    {
        if (!bather.IsAsked) World.After(Courage, () => AskOut(player, bather));
    }

    private void AskOut(Player player, Bather bather)
    {
        if (bather.IsAsked || !IsFree(player) || Ground.Players.FirstOrDefault(one => one.IsCompany && IsFree(one)) is not { } shy) return;
        // Whoever says nothing is taken along, but not from the boar.
        if (player.Fights)
        {
            AwaitInvitation(player, bather);
            return;
        }
        bather.IsAsked = true;
        Ask(shy, player);
    }

    private void Join(Player rower, Player guest)
    {
        var pair = new Pair(rower, guest);
        (pairs[rower], pairs[guest]) = (pair, pair);
        var (x, y) = Pool.OrderBy(point => Ground.Players.Count(one => one.Distance(point.X, point.Y) < 3)).First();
        foreach (var one in (Player[])[rower, guest]) World.Get<Walking>().Put(one, x, y);
        Show(pair);
        foreach (var one in (Player[])[rower, guest]) Tell(one);
        if (rower.IsCompany) RowOn(rower);
    }

    private void Show(Pair pair)
    {
        Ground.Tell(Ship(pair.Rower));
        Ground.Tell(Seat(pair.Guest));
        Ground.Tell(Seat(pair.Rower));
    }

    private S_C_DoubleMount_State_Ntfy Seat(Player player)
    {
        var other = pairs[player].Other(player);
        var rows = pairs[player].Rower == player;
        return new()
        {
            info = new()
            {
                nSrcID = (int)player.Id, nState = rows ? Rows : Sits, nTargetID = (int)other.Id, nType = InTheSpring, szTName = other.Name,
                nSrcMountID = Ship(pairs[player].Rower).mShipID, nTJob = other.Role.Job, nTGender = other.Role.Gender,
                nTCloth = JsonDB.Get_sauna_miscDB(1)!._fashion_id_df,
            },
        };
    }

    /// <summary>The guest is where his rower is, and a boat that has landed is left.</summary>
    private void KeepTogether()
    {
        foreach (var pair in pairs.Values.Distinct().ToArray())
        {
            if (pair.Rower.Dead || pair.Guest.Dead || Ground.Footing.IsDry(pair.Rower.X, pair.Rower.Y)) Part(pair.Rower);
            else if (pair.Rower.IsCompany && World.Seconds % Breath == 0) RowOn(pair.Rower);
            (pair.Guest.X, pair.Guest.Y) = (pair.Rower.X, pair.Rower.Y);
        }
    }

    private void RowOn(Player rower)
    {
        var (x, y) = Pool[World.Chance.Next(Pool.Length)];
        World.Get<Company>().Send(rower, x, y);
    }

    /// <summary>Those who like it warm come as soon as somebody is there.</summary>
    private void CallCompany()
    {
        var company = World.Get<Company>();
        foreach (var (i, member) in company.With("bather").Index())
        {
            if (member.Place != Ground && company.IsFree(member)) company.Call(member, Ground, 54 + 6 * i, 19);
        }
    }

    private void DismissCompany()
    {
        foreach (var member in Ground.Players.Where(one => one.IsCompany).ToArray()) World.Get<Company>().Dismiss(member);
    }

    private sealed record Pair(Player Rower, Player Guest)
    {
        public Player Other(Player one) => one == Rower ? Guest : Rower;
    }
}
