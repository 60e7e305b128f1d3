using MarrySystem;

namespace Lantern.Practice;

/// <summary>
/// Who has asked whom. The ring is given away with the question, and comes back when the answer is no, when there is none, or
/// when the question is taken back.
/// </summary>
public sealed class Proposals : Service
{
    private const int Window = 102, Over = 16;
    private const int Accepted = 1;
    private const int Patience = 180, LongestText = 60;

    /// <summary>Milliseconds that one of the company thinks about it, and the intimacy with which the answer is yes.</summary>
    private const int Thinking = 15_000, CloseEnough = 50;

    public override int Function => Functions.Marriage;

    private List<Proposal> Open => World.Keep<OpenProposals>().All;

    /// <summary>Without any cost; the caller has seen to the ring.</summary>
    public void Ask(Player player, Player other, int ring, string text)
    {
        if (Open.Exists(asked => asked.Concerns(player) || asked.Concerns(other))) return;
        var proposal = new Proposal
        {
            From = player.Role.Id, To = other.Role.Id, Ring = ring, Text = text, Until = World.Seconds + Patience,
        };
        Open.Add(proposal);
        Greet(player);
        Greet(other);
        player.Alert(Starter.Say("MARRY_ASKED", other.Name));
        other.Alert(Starter.Say("MARRY_ASKS_YOU", player.Name));
        if (other.IsCompany) World.After(Thinking, () => Consider(proposal));
    }

    protected internal override void Greet(Player player)
    {
        if (Open.Find(asked => asked.Concerns(player)) is not { } proposal) return;
        var own = proposal.From == player.Role.Id;
        if (World.Reach(own ? proposal.To : proposal.From) is not { } other) return;
        var news = new ProposeInfo
        {
            PlayerInfo = Introductions.Face(other), nIntimacy = Relations.Intimacy(player, other.Role),
            strLable = proposal.Text, nRingID = proposal.Ring, nCountDown = Math.Max(1, proposal.Until - World.Seconds),
        };
        player.Tell(own ? new S_C_SendProposeInfo { RecInfo = news } : new S_C_RecPropose { RecInfo = news });
    }

    protected internal override void EverySecond()
    {
        // A second early: clients answer when their own time has run out, and that would be a no.
        foreach (var late in Open.Where(asked => World.Seconds >= asked.Until - 1).ToArray()) End(late, "MARRY_NO_ANSWER");
    }

    [Answer("marrySystem", 103)]
    private void Propose(Player player, C_S_SendPropose ask)
    {
        var sent = ask.SendInfo is { } wish && Send(player, wish);
        player.Tell(new S_C_SendPropose { bResult = sent });
    }

    /// <summary>Clients also answer when the time has run out, some twice and some for nobody; by then it is over here.</summary>
    [Answer("marrySystem", 104)]
    private void Reply(Player player, C_S_ProposeResult ask)
    {
        if (Open.Find(asked => asked.To == player.Role.Id && asked.From.ToString() == ask.strTargetRoleID) is { } proposal)
        {
            if (ask.nResult == Accepted) Accept(proposal, player);
            else End(proposal, "MARRY_REFUSED");
        }
        else if (ask.nResult == Accepted) player.Refuse("WORLD_ANSWER_LATE");
    }

    [Answer("marrySystem", 116)]
    private void TakeBack(Player player)
    {
        if (Open.Find(asked => asked.From == player.Role.Id) is not { } proposal) return;
        End(proposal, "MARRY_TAKEN_BACK");
        World.Reach(proposal.To)?.Alert(Starter.Say("MARRY_ASKS_NO_MORE", player.Name));
    }

    private bool Send(Player player, ProposeInfo wish)
    {
        _ = long.TryParse(wish.PlayerInfo?.strRoleID, out var id);
        if (World.Reach(id) is not { } other) return player.Refuse("WORLD_NOT_HERE");
        if (!World.Get<Marriages>().May(player, other)) return false;
        if (Relations.Blocks(other, player.Role)) return player.Refuse("FRIEND_NO_REQUESTS", other.Name);
        if (Open.Exists(asked => asked.Concerns(player))) return player.Refuse("MARRY_ASKED_ALREADY");
        if (Open.Exists(asked => asked.Concerns(other))) return player.Refuse("MARRY_IS_ASKED", other.Name);
        if (!RingRules.Items.Contains(wish.nRingID)) return player.Refuse("MARRY_NO_RING");
        if (!player.Pay(new Pile(wish.nRingID, 1))) return false;
        var text = Speech.Plain(wish.strLable);
        Ask(player, other, wish.nRingID, text.Length > LongestText ? text[..LongestText] : text);
        return true;
    }

    private void Accept(Proposal proposal, Player player)
    {
        if (World.Reach(proposal.From) is not { } suitor || !World.Get<Marriages>().May(player, suitor)) return;
        Close(proposal);
        World.Get<Marriages>().Marry(suitor, player, proposal.Ring);
        var news = Starter.Say("MARRY_WED", suitor.Name, player.Name);
        World.Get<Herald>().Announce(news);
        if (suitor.Client is null) World.Get<Letters>().Inform(suitor, Starter.Say("MARRY_LETTER_TITLE"), news);
    }

    /// <summary>Whoever is hardly known gets a friendly no.</summary>
    private void Consider(Proposal proposal)
    {
        if (!Open.Contains(proposal) || World.Reach(proposal.From) is not { } suitor || World.Reach(proposal.To) is not { } member) return;
        if (Relations.Intimacy(member, suitor.Role) >= CloseEnough) Accept(proposal, member);
        else End(proposal, "MARRY_TOO_SOON");
    }

    /// <param name="word">What the one who asked is told; the first value is the other's name.</param>
    private void End(Proposal proposal, string word)
    {
        Close(proposal);
        if (World.Reach(proposal.From) is not { IsCompany: false } suitor) return;
        suitor.Reward(new Pile(proposal.Ring, 1));
        var news = Starter.Say(word, World.Characters.Find(proposal.To)?.Name ?? "");
        World.Get<Letters>().Inform(suitor, Starter.Say("MARRY_LETTER_TITLE"), news);
    }

    private void Close(Proposal proposal)
    {
        Open.Remove(proposal);
        foreach (var player in World.Players.Where(proposal.Concerns)) player.Tell(Window, Over);
    }

    public sealed class OpenProposals
    {
        public List<Proposal> All { get; set; } = [];
    }

    public sealed class Proposal
    {
        public long From { get; set; }

        public long To { get; set; }

        public int Ring { get; set; }

        public string Text { get; set; } = "";

        public int Until { get; set; }

        public bool Concerns(Player player) => player.Role.Id == From || player.Role.Id == To;
    }
}
