namespace Lantern.Practice;

/// <summary>Makes a grown character, with whom every panel has something to show: see <see cref="Service.Furnish"/>.</summary>
public sealed class Veterans : Service
{
    public const int Level = 50;

    /// <summary>Whoever enters is grown before he sees the world: for pictures and tests.</summary>
    public bool FromTheStart { get; set; }

    /// <summary>False when he is one already.</summary>
    public bool Make(Player player)
    {
        var places = player.Role.Items.Keys.ToArray();
        if (!Grow(player)) return false;
        World.Get<Bags>().Tell(player, places.Where(place => !player.Role.Items.ContainsKey(place)));
        // First what he has behind him, so that the new level starts no guide.
        World.Each(player, service => service.Greet(player));
        player.Tell(new cNotifyLevelChange { mLevel = player.Level, mLevelUpTime = (uint)World.Seconds });
        player.Renew();
        player.Place?.Tell(player.Health());
        player.Place?.Tell(Growth.Shine(player));
        player.ShowLooks();
        return true;
    }

    /// <summary>His client hears nothing of it: a hundred gifts and openings would keep it busy for minutes.</summary>
    internal bool Grow(Player player)
    {
        var mark = player.Keep<Veteran>();
        if (mark.Is) return false;
        (mark.Is, player.IsDeaf) = (true, true);
        try
        {
            World.Get<MoreRoom>().OpenAll(player);
            World.Get<Growth>().Raise(player, Level);
            World.Get<Openings>().CatchUp(player);
            World.Each(player, service => service.Furnish(player));
            player.Renew();
            World.Get<Healing>().Give(player, player.MostLife, player.MostMana);
        }
        finally
        {
            player.IsDeaf = false;
        }
        return true;
    }

    [Command("veteran")]
    private string Obey(Player player) => Starter.Say(Make(player) ? "WORLD_VETERAN" : "WORLD_VETERAN_ALREADY");

    public sealed class Veteran
    {
        public bool Is { get; set; }
    }
}
