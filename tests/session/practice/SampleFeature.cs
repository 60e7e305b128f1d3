using System.Text;
using InterMsg;
using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests.Practice;

/// <summary>A feature that uses the hooks of the server and notes what it hears. Its ids are nobody's.</summary>
internal sealed class SampleFeature : Service
{
    public const int Id = 990001, OpensAt = 5, Life = 700, Perfect = 3004, Blade = 20011, Hay = 4601;

    public static readonly SideBag Pouch = new(90000, 2, row => row._item_id == Perfect);

    private int lastMark;

    public override int Function => Id;

    public List<string> Heard { get; } = [];

    public int Points { get; set; }

    public bool GivesHay { get; set; }

    protected internal override void Start()
    {
        World.Get<Openings>().Add(Id, OpensAt);
        World.Get<Bags>().Add(Pouch);
    }

    protected internal override void Opened(Player player, int function) => Note(player, "opened", function == Id);

    protected internal override void Greet(Player player) => Note(player, "greeted");

    protected internal override void NewDay(Player player, int days) => Note(player, $"day {days}");

    /// <summary>A blade brings hay along, when a test wants it.</summary>
    protected internal override void Got(Player player, Pile pile)
    {
        if (GivesHay && pile.Item == Blade) player.Reward(new Pile(Hay, 1));
    }

    protected internal override void Began(TimedEvent timed) => Heard.Add("began " + timed.Name);

    protected internal override void Ended(TimedEvent timed) => Heard.Add("ended " + timed.Name);

    protected internal override void AddTraits(Player player, Traits traits) => traits.Add($"1;{Life}");

    protected internal override void AddRedPoints(Player player, IDictionary<int, int> points)
    {
        if (Points > 0) points[Id] = Points;
    }

    protected internal override void Made(Item piece)
    {
        if (piece.Type == Blade) piece.Keep<SampleMark>().Number = ++lastMark;
    }

    protected internal override void Describe(Player owner, Item piece, item.SingleItemData entry)
    {
        if (piece.Peek<SampleMark>() is { } mark) entry.purifyData = new item.PurifyData { purifyLevel = mark.Number };
    }

    protected internal override bool Use(Player player, Usage thing)
    {
        if (thing.Row._item_id != Hay) return false;
        thing.Spend(thing.Count);
        return true;
    }

    [Answer("sample", 100)]
    private void Ask(Player player, RedPoint.RedPointInfo ask) => Note(player, "asked");

    [IconTalk("sample")]
    private void Talk(Player player, string words) => Note(player, words);

    [Command("sample")]
    private string Obey(Player player, int number, string words = "none") => $"{number}:{words}";

    [Web("sample/", Told = "sample_url")]
    private WebAnswer Count(WebCall call) => new(200, Encoding.UTF8.GetBytes($"{call.Path} {Environment.CurrentManagedThreadId}"));

    private void Note(Player player, string what, bool wanted = true)
    {
        if (wanted && !player.IsCompany) Heard.Add(what);
    }

    public sealed class SampleMark
    {
        public int Number { get; set; }
    }
}

/// <summary>A newcomer on a server that has the sample feature and keeps its characters.</summary>
public abstract class WithSampleFeature : TestsWithFolder
{
    protected WithSampleFeature() => Begin();

    private protected PracticeServer Server { get; private set; } = null!;

    private protected Visitor Visitor { get; private set; } = null!;

    private protected SampleFeature Feature => World.Get<SampleFeature>();

    protected World World => Server.World;

    protected Player Player => Visitor.Player;

    protected Bags Bags => World.Get<Bags>();

    protected string Alert => Visitor.Last<cNotifyAlert>().msg;

    protected void Restart()
    {
        Server.Stop("1#");
        Begin();
    }

    protected void Type(string line) => Visitor.Ask(new cReqWorldChat { msg = line });

    protected void FillBag() => Bags.Give(Player, new Pile(21011, Bags.Bag(Player).Room(Player)));

    protected List<T> Records<T>(int window, int talk) where T : ProtoRecord, new() => Visitor.Records<T>(window, talk);

    private void Begin()
    {
        Server = Practising.Server(new Characters(Path.Combine(Folder, "characters.json")), typeof(SampleFeature));
        Visitor = new Visitor(Server).Enter("Lin");
    }
}
