using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>A player who opens the pages of his guild.</summary>
public abstract class InAGuild : MainScreen
{
    protected Guilds Guilds => World.Server.World.Get<Guilds>();

    protected Guild Guild => Guilds.Of(Player)!;

    /// <summary>The Lamplighters, of whom five are led by the server.</summary>
    protected void Join(int level, int title = Guilds.Member)
    {
        World.Server.World.Get<Growth>().Raise(Player, level);
        Guilds.Join(Player, Guilds.Find("Lamplighters")!, title);
        Hands.Wait(1);
    }

    /// <summary>Lets the answer come as well.</summary>
    protected void Press(string button)
    {
        Hands.Tap(button);
        Hands.Wait(0.7f);
    }

    protected T Show<T>(int function) where T : Component
    {
        SystemOpenUtil.OpenPanel(function);
        Hands.Wait(1);
        return Seen<T>();
    }

    protected T Show<T>(string panel, object? param = null) where T : Component
    {
        UIManager.OpenPanel(panel, param);
        Hands.Wait(1);
        return Seen<T>();
    }
}
