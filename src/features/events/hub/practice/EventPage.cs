using GameActivity;

namespace Lantern.Practice;

/// <summary>
/// An activity with a page: what it shows and what its buttons do. Derive, and hand it to <see cref="EventHub.Add"/> in
/// <see cref="Service.Start"/>.
/// </summary>
/// <param name="id">Its number among the activities. Its goods are numbered from <c>id * 100 + 1</c>.</param>
public abstract class EventPage(int id)
{
    public int Id => id;

    /// <summary>The function of its tab or panel. While that is closed to a player, nothing here is asked.</summary>
    public required int Function { get; init; }

    /// <summary>The icon under which its tab lies; 0 for a panel of its own.</summary>
    public int Group { get; init; }

    /// <summary>Free once a day, for the button below the tabs.</summary>
    public Pile[] Gift { get; init; } = [];

    public abstract NotifyPanelInfo Show(Player player);

    /// <summary>A button was pressed: that of a row, or the one of the page with the number of the first row.</summary>
    public virtual void Press(Player player, int row)
    {
    }

    public virtual void Buy(Player player, int goods, int count)
    {
    }

    /// <summary>How much can be claimed; lights the tab.</summary>
    public virtual int Waiting(Player player) => 0;
}
