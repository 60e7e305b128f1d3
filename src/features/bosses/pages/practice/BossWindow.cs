namespace Lantern.Practice;

/// <summary>A service whose page clients ask for by a code.</summary>
public interface IBossPage
{
    string Page { get; }

    void Show(Player player);
}

/// <summary>Deals the request for the data of a boss page to whoever has that page.</summary>
public sealed class BossWindow : Service
{
    [Answer("bosswindow", 100)]
    private void Open(Player player, string page)
    {
        var owner = World.Services.FirstOrDefault(service => service is IBossPage one && one.Page == page);
        if (owner?.Serves(player) == true) ((IBossPage)owner).Show(player);
    }
}
