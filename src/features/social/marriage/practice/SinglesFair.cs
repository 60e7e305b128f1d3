/*
 * Runs a list of unmarried characters for as long as the timed event named "singles" lasts. Began
 * and Ended switch an icon on and off for players who are connected, and Greet shows it to one who
 * arrives in between. Clients then ask for the list through Show, or set a short text about
 * themselves through Introduce. That text is kept with the character in FairText, from where Entry
 * puts it into the lists of others.
 */
using GameActivity2;

namespace Lantern.Practice;

/// <summary>While the event runs, all who are single can find each other.</summary>
public sealed class SinglesFair : Service
{
    private const string Name = "singles";
    private const int Longest = 10, MostShown = 30;

    public override int Function => Functions.Marriage;

    private TimedEvents Timetable => World.Get<TimedEvents>();

    protected internal override void Greet(Player player)
    {
        if (Timetable[Name].Runs) player.Tell(new S_C_WantFindMatePlayerSmallIcon { nFlag = 1 });
    }

    protected internal override void Began(TimedEvent timed) => Announce(timed, 1);

    protected internal override void Ended(TimedEvent timed) => Announce(timed, 0);

    [Answer("GameActivity", 945)]
    private void Show(Player player, C_S_WantFindMatePanel ask)
    {
        if (!Timetable[Name].Runs)
        {
            player.Refuse("MARRY_FAIR_OVER");
            return;
        }
        // Company members are left out here because the next step adds the single ones; one found
        // in both would be listed twice.
        var players = World.Players.Where(one => !one.IsCompany && one.HasOpen(Function));
        // Own nation comes first, then intimacy, and the cut to MostShown follows the sorting. A
        // compatriot with intimacy 0 therefore stands before a foreigner with 500.
        var singles = from other in players.Concat(World.Get<Company>().With("single"))
                      where other != player && World.Get<Marriages>().SpouseOf(other) is null
                      where ask.bGetOppositeSex != 1 || other.Role.Gender != player.Role.Gender
                      orderby other.Role.Nation == player.Role.Nation descending, Relations.Intimacy(player, other.Role) descending
                      select Entry(player, other);
        player.Tell(2018, 57, new S_C_WantFindMatePanel
        {
            remainTime = Timetable.SecondsLeft(Name), sDesc = Starter.Say("MARRY_FAIR_DESC"), plyList = [.. singles.Take(MostShown)],
        });
    }

    [Answer("GameActivity", 946)]
    private void Introduce(Player player, C_S_WantFindMateSetManifesto ask)
    {
        var text = Speech.Plain(ask.sManifesto);
        // Tested after Speech.Plain, so input that it reduces to nothing is refused and the
        // earlier text stays.
        if (text.Length == 0)
        {
            player.Refuse("ALERT_CHAT_EMPTY");
            return;
        }
        // Of 12 characters the first 10 are kept; the alert below repeats the stored text, so the
        // player sees the cut.
        player.Keep<FairText>().Text = text.Length > Longest ? text[..Longest] : text;
        player.Alert(Starter.Say("MARRY_FAIR_SEEN", player.Keep<FairText>().Text));
    }

    private static WantFindMatePlayerInfo Entry(Player player, Player other) => new()
    {
        nRoleId = other.Role.Id.ToString(), sName = other.Name, sManifesto = TextOf(other), nCountry = other.Role.Nation,
        nCareer = other.Role.Job, nGender = other.Role.Gender, nLevel = other.Level, nCE = other.Power,
        nHeadBackground = Looks.Of(other).GetValueOrDefault(Looks.Frame), nIntimacyValue = Relations.Intimacy(player, other.Role),
        nIsFriend = Relations.Of(player, other.Role) == Relations.Friend ? Relations.Friend : 0,
    };

    /// <summary>What he says of himself. The company always has something to say.</summary>
    private static string TextOf(Player other)
    {
        if (other.Keep<FairText>().Text is { Length: > 0 } own) return own;
        if (!other.IsCompany) return "";
        var words = Starter.Say("MARRY_FAIR_WORDS").Split('|');
        // The role id picks the phrase, so a member keeps the same one on each request: with 4
        // phrases, id 10 gets index 2. Split gives at least one part, so the divisor is not 0.
        return words[(int)(other.Role.Id % words.Length)];
    }

    private void Announce(TimedEvent timed, int flag)
    {
        // Other timed events also arrive here and must not touch this icon.
        if (timed.Name != Name) return;
        foreach (var player in World.Players.Where(one => one.Client is not null && one.HasOpen(Function)))
        {
            player.Tell(new S_C_WantFindMatePlayerSmallIcon { nFlag = flag });
        }
    }

    public sealed class FairText
    {
        public string Text { get; set; } = "";
    }
}
