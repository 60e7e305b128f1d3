using System.Reflection;

namespace Lantern.Practice;

/// <summary>
/// One part of what the server does: walking, fighting, a shop, a feature. There is one object of each, made when the world
/// begins; nobody lists them. It answers requests with its methods marked <see cref="AnswerAttribute"/>, and hears what
/// happens by overriding the methods below.
/// </summary>
public abstract partial class Service
{
    public World World { get; private set; } = null!;

    /// <summary>
    /// The function that it serves; 0 for a service that is always there. While that is closed to a character, his requests
    /// do not reach it, and it is not asked to greet him, add to him, offer him anything or hear his deeds. When it opens,
    /// <see cref="Opened"/> and <see cref="Greet"/> follow.
    /// </summary>
    public virtual int Function => 0;

    /// <summary>The system whose requests a base class answers for this service.</summary>
    protected internal virtual string AskedAs => "";

    protected Starter Starter => World.Starter;

    protected Rules Rules => World.Rules;

    internal bool Serves(Player player) => Function == 0 || player.HasOpen(Function);

    internal static IEnumerable<Service> CreateAll(World world, IEnumerable<Type> more)
    {
        var kinds = Assembly.GetExecutingAssembly().GetTypes().Where(type => type.IsSubclassOf(typeof(Service)) && !type.IsAbstract);
        foreach (var kind in kinds.Concat(more).OrderBy(type => type.Name, StringComparer.Ordinal))
        {
            var service = (Service)Activator.CreateInstance(kind)!;
            service.World = world;
            yield return service;
        }
    }

    /// <summary>The world has all its services, but nothing stands in it yet.</summary>
    protected internal virtual void Start()
    {
    }

    /// <summary>Every time the world is stepped.</summary>
    protected internal virtual void Step()
    {
    }

    protected internal virtual void EverySecond()
    {
    }

    /// <summary>What is looked at for each player. Each has his own moment, so that a full server does not halt once a second.</summary>
    protected internal virtual void EverySecond(Player player)
    {
    }

    /// <summary>A client is about to load its character: add what belongs to who he is.</summary>
    protected internal virtual void Introduce(Player player, cNotifyCharacterLoad character)
    {
    }

    /// <summary>A client has loaded its character and must hear what it owns and knows before it sees the first map.</summary>
    /// <remarks>It may come again at any time, so it only tells and gives nothing.</remarks>
    protected internal virtual void Greet(Player player)
    {
    }

    /// <summary>A character stands in the world, or has come to another map.</summary>
    protected internal virtual void Arrived(Player player)
    {
    }

    protected internal virtual void Left(Player player)
    {
    }

    /// <summary>Adds what this service gives a character: its level, its gear, its mount.</summary>
    protected internal virtual void AddTraits(Player player, Traits traits)
    {
    }

    /// <summary>
    /// Adds how a feature makes a character look: the number of its system and the model. After a change call
    /// <see cref="Player.ShowLooks"/>.
    /// </summary>
    protected internal virtual void AddLooks(Player player, IDictionary<int, int> looks)
    {
    }

    /// <summary>What else belongs to a character that comes into view: a title, a guild, a team.</summary>
    protected internal virtual IEnumerable<BinaryMessage> Present(Player player) => [];

    protected internal virtual void Levelled(Player player)
    {
    }

    /// <summary>In his attack mode the player strikes nobody of the other's side. Asked for each of his targets.</summary>
    protected internal virtual bool Spares(Player player, Player other) => false;

    /// <summary>Somebody was hurt, perhaps to death.</summary>
    protected internal virtual void Wounded(Fighter who, Fighter by)
    {
    }

    protected internal virtual void Slew(Player player, Monster monster)
    {
    }

    /// <summary>A thing was put into its bag.</summary>
    protected internal virtual void Got(Player player, Pile pile)
    {
    }

    protected internal virtual void Gathered(Player player, Plant plant)
    {
    }

    /// <summary>He has come to a gate that leads to a ground of this service: true, and it takes him there or tells him why not.</summary>
    protected internal virtual bool Opens(Player player, string map) => false;

    /// <summary>Somebody is spoken to: what can a player choose there?</summary>
    protected internal virtual IEnumerable<Npc.Button> Offer(Player player, Person person) => [];

    /// <summary>One of these was chosen.</summary>
    protected internal virtual void Chose(Player player, Person person, int choice)
    {
    }

    /// <summary>A link in what somebody said was followed: "event:talk_WORD".</summary>
    protected internal virtual void Replied(Player player, Person person, string word)
    {
    }

    /// <summary>Somebody said something to one player alone.</summary>
    protected internal virtual void Whispered(Player from, Player to, string text)
    {
    }

    /// <summary>A player was asked into another's team.</summary>
    protected internal virtual void Invited(Player by, Player player)
    {
    }
}
