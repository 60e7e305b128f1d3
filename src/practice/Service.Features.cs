namespace Lantern.Practice;

// What features add to things that all of them share.
public abstract partial class Service
{
    /// <summary>A function has opened for a character, once in his life. Its gifts are paid from <c>gifts.csv</c>.</summary>
    protected internal virtual void Opened(Player player, int function)
    {
    }

    /// <summary>
    /// Begins this feature for a grown character: a few steps taken, more to take, nothing that pops up. He has money and ten
    /// opening gifts already. He may stand on no map yet and hears nothing; <see cref="Greet"/> follows.
    /// </summary>
    protected internal virtual void Furnish(Player player)
    {
    }

    /// <summary>
    /// Gives one of the company what he owns of this feature, if it is open at his level. Called at every start, so it sets
    /// and does not add. His values stay the usual ones.
    /// </summary>
    protected internal virtual void Outfit(Player member, Companion part)
    {
    }

    /// <summary>The whole company is there, at every start: seed what is still empty.</summary>
    protected internal virtual void CompanyArrived()
    {
    }

    /// <summary>The level above which experience does not lift him for now. It is kept, and counts once he may go on.</summary>
    protected internal virtual int MostLevel(Player player) => int.MaxValue;

    /// <summary>Adds counts by function id; 0 or nothing puts a point out. Asked every second, so it only looks.</summary>
    protected internal virtual void AddRedPoints(Player player, IDictionary<int, int> points)
    {
    }

    /// <summary>Adds, changes or removes icons beside the little map. After a change call <see cref="Icons.Tell"/>.</summary>
    protected internal virtual void AddIcons(Player player, IDictionary<int, GameActivity.IconPic> icons)
    {
    }

    /// <summary>Words or removes its row of <c>auto_push_function</c> among the ideas for a player who stands about.</summary>
    protected internal virtual void AddIdeas(Player player, IDictionary<int, string> ideas)
    {
    }

    /// <summary>Somebody looks at a character, who may be away: send the viewer what this feature shows of him.</summary>
    protected internal virtual void Viewed(Player player, Player viewer)
    {
    }

    /// <summary>He has deleted this character, which is away and still known: forget whatever would miss it.</summary>
    protected internal virtual void Deleted(Player player)
    {
    }

    /// <summary>A deed was reported. <see cref="Deeds"/> has counted it already.</summary>
    protected internal virtual void Did(Player player, Deed deed, int of, long count)
    {
    }

    /// <summary>Errand tokens did what a function had left of today: use up its entries or quests. The deed follows.</summary>
    protected internal virtual void RanErrands(Player player, int function, int times)
    {
    }

    /// <summary>A new piece comes into the world: roll its values into <see cref="Item.Keep{T}"/>.</summary>
    protected internal virtual void Made(Item piece)
    {
    }

    /// <summary>A piece is about to be sent to a client: add what this feature knows of it, or of the place where it is worn.</summary>
    protected internal virtual void Describe(Player owner, Item piece, item.SingleItemData entry)
    {
    }

    /// <summary>True when the thing is this service's, whether it worked or was refused. Take it with <see cref="Usage.Spend"/>.</summary>
    protected internal virtual bool Use(Player player, Usage thing) => false;

    /// <summary>A piece is dragged into or out of a feature's places. True when they are this service's.</summary>
    protected internal virtual bool Move(Player player, int from, int to) => false;

    /// <summary>He has put something on or off.</summary>
    protected internal virtual void Dressed(Player player)
    {
    }

    /// <summary>A letter has come for somebody who is in the world.</summary>
    protected internal virtual void Received(Player player, Letter letter)
    {
    }

    /// <summary>The day has turned for the world: several times when the server was off or its clock was moved.</summary>
    protected internal virtual void DayTurned(int days)
    {
    }

    /// <summary>The day has turned for a character: at once when he is here, else when he comes. Tell him his new counts.</summary>
    protected internal virtual void NewDay(Player player, int days)
    {
    }

    /// <summary>An event of the timetable begins; every service hears of all, and knows its own by the name.</summary>
    protected internal virtual void Began(TimedEvent timed)
    {
    }

    /// <summary>It has gone on to its next stage.</summary>
    protected internal virtual void Advanced(TimedEvent timed)
    {
    }

    /// <summary>It is over: pay, and send everybody home.</summary>
    protected internal virtual void Ended(TimedEvent timed)
    {
    }
}
