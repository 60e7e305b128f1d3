using TipsPanelSpace;

namespace Lantern.Practice;

/// <summary>
/// Who warms himself at the fire on the guild's land learns, and his guild thanks him. The wood of a day is limited; what water saves
/// burns later.
/// </summary>
public sealed class Hearth : Service
{
    private const int WarmUp = 37002, Window = 3, BurntDown = 37;

    /// <summary>Seconds: what burns already, and what lies beside it.</summary>
    private const int First = 300, Pile = 600;

    /// <summary>Seconds between two thanks, and for how many seconds of play one stands.</summary>
    private const int Round = 30, Worth = 10;

    /// <summary>The flag of a fire that burns.</summary>
    private const int Burns = 1 << 10;

    private const string Look = "101", Light = "kaishi", PutOut = "guanbi";

    /// <summary>Seconds that fuel adds and water takes.</summary>
    private static readonly Dictionary<string, int> Changes = new()
    {
        ["jiaxt"] = 60, ["jiazt"] = 120, ["jiadt"] = 300, ["jiaoxs"] = -60, ["jiaozs"] = -120, ["jiaods"] = -300,
    };

    private readonly HashSet<Player> warm = [];

    private enum Ember
    {
        Burnt,
        Laid,
        Experience,
        Thanks,
    }

    protected internal override void Left(Player player) => warm.Remove(player);

    protected internal override IEnumerable<Npc.Button> Offer(Player player, Person person) =>
        person.Spawn.Kind == Bonfire.Fire ? [Choices.Task(WarmUp, Starter.Say("HEARTH_WARM"), Choices.Doing)] : [];

    protected internal override void Chose(Player player, Person person, int choice)
    {
        if (person.Spawn.Kind == Bonfire.Fire && choice == WarmUp) Show(player, person);
    }

    protected internal override void Replied(Player player, Person person, string word)
    {
        if (person.Spawn.Kind != Bonfire.Fire) return;
        if (Changes.TryGetValue(word, out var seconds)) Lay(player, seconds);
        else if (word == PutOut) warm.Remove(player);
        else if (word == Light && SecondsLeft(player) > 0) warm.Add(player);
        else if (word == Light) player.Refuse("HEARTH_ASHES");
        else if (word != Look) return;
        Show(player, person);
    }

    protected internal override void EverySecond(Player player)
    {
        if (!warm.Contains(player)) return;
        if (!Bonfire.IsNear(player))
        {
            warm.Remove(player);
            return;
        }
        if (Add(player, Ember.Burnt, 1) % Round == 0) Thank(player);
        if (SecondsLeft(player) > 0) return;
        warm.Remove(player);
        if (WoodLeft(player) == 0) return;
        player.Tell(new TipsPanelInfo
        {
            nPanelID = BurntDown, strContent = Starter.Say("HEARTH_BURNT_DOWN"), buttonList = [new() { nButtonID = 1, nTime = 20 }],
        });
    }

    private static int Of(Player player, Ember ember) => player.Today<Embers>().GetValueOrDefault((int)ember);

    private static int Add(Player player, Ember ember, int more) => player.Today<Embers>()[(int)ember] = Of(player, ember) + more;

    private static int SecondsLeft(Player player) => First + Of(player, Ember.Laid) - Of(player, Ember.Burnt);

    private static int WoodLeft(Player player) => Pile - Of(player, Ember.Laid);

    private void Thank(Player player)
    {
        var learnt = Starter.ScaleAt(player.Level).Lesson(Worth);
        Add(player, Ember.Experience, learnt.Count);
        Add(player, Ember.Thanks, 1);
        player.Reward(learnt, new Pile(Guilds.Contribution, 1));
    }

    /// <summary>Who lays wood on a fire that has burnt down lights it with that.</summary>
    private void Lay(Player player, int seconds)
    {
        if (seconds > 0 && WoodLeft(player) == 0)
        {
            player.Refuse("HEARTH_NO_WOOD");
            return;
        }
        if (SecondsLeft(player) == 0 && seconds > 0) warm.Add(player);
        Add(player, Ember.Laid, Math.Clamp(seconds, -SecondsLeft(player), WoodLeft(player)));
        if (SecondsLeft(player) == 0) warm.Remove(player);
    }

    private void Show(Player player, Person person)
    {
        var flags = warm.Contains(player) ? Burns : 0;
        player.Tell(new cResNPCTalkWindow
        {
            srcid = person.Id, windowid = Window,
            msg = $"{Of(player, Ember.Thanks)}_{SecondsLeft(player)}_{Of(player, Ember.Experience)}?{flags:x3}_0",
        });
    }

    /// <summary>By <see cref="Ember"/>.</summary>
    public sealed class Embers : Daily;
}
