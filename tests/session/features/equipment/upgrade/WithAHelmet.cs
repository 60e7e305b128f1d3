using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>At the forge with a purple helmet and some money.</summary>
public abstract class WithAHelmet : AtTheForge
{
    protected const int Helmet = UtilEquipPos.Helmet;

    private const int CrestedHelm = 40030;

    protected WithAHelmet()
    {
        Lay(Helmet, CrestedHelm);
        Give((Money.Gold, 10_000), (Money.Silver, 10_000));
    }

    protected static List<T> AllShown<T>() where T : Component => Ui.Root.GetAllBelow<T>(inactive: false);

    protected void Give(params (int Item, int Count)[] things)
    {
        Player.Reward(things.Select(thing => new Pile(thing.Item, thing.Count)));
        Hands.Wait(0.5f);
    }

    protected void Press(Node node)
    {
        Tap(node);
        Hands.Wait(0.6f);
    }

    /// <summary>What one service adds to the player.</summary>
    protected long Granted<T>(Trait trait) where T : Service
    {
        var traits = new Traits();
        World.Server.World.Get<T>().AddTraits(Player, traits);
        return traits[trait];
    }

    /// <summary>A request that the client's pages would not send: it is answered with that text and changes nothing.</summary>
    protected void AssertRefused(string word, Action request)
    {
        var before = Owned();
        request();
        Hands.Wait(0.5f);
        Assert.Contains(Global.GetTip(word), Words);
        Assert.Equal(before, Owned());
        Hands.Wait(4);

        string Owned() => string.Join(' ', Player.Role.Items.Select(place => $"{place.Key}:{place.Value.Type}x{place.Value.Count}"))
            + string.Join(' ', Player.Role.Money);
    }
}
