using Lantern.Engine;
using Lantern.Practice;

namespace Lantern.Tests;

/// <summary>A player of level 50 without money or things, who works on his weapon.</summary>
public abstract class AtTheForge : AtTheBag
{
    protected const int Weapon = UtilEquipPos.Weapon;
    protected const int Gold = Money.Gold, Silver = Money.Silver;

    protected AtTheForge()
    {
        Command("/level 50");
        // Until the opening gifts have come.
        Hands.Wait(1.5f);
        foreach (var position in Player.Role.Items.Keys.Where(position => position >= 0).ToArray()) Lose(position);
        Player.Pay(new Pile(Gold, Player.Count(Gold)), new Pile(Silver, Player.Count(Silver)));
    }

    protected int WornWeapon => Player.Role.Items[Weapon].Type;

    /// <summary>The one number on a price tag.</summary>
    protected static int Price(Node tag) => int.Parse(Assert.Single(Hands.Words(tag)));

    protected void Open(int function, int? position = null)
    {
        SystemOpenUtil.OpenPanel(function, position);
        Hands.Wait(1);
    }

    protected void Press(string what, float wait = 0.5f)
    {
        Hands.Tap(what);
        Hands.Wait(wait);
    }

    protected void Wear(int type)
    {
        Player.Role.Items[Bags.PlaceOf(type)] = new Item { Type = type };
        Bags.Tell(Player, Bags.PlaceOf(type));
        Player.Renew();
        Hands.Wait(0.3f);
    }

    protected void Give(int type, int count)
    {
        Player.Reward(new Pile(type, count));
        Hands.Wait(0.3f);
    }

    /// <summary>What the work has changed counts already: reckoning anew finds nothing else.</summary>
    protected void AssertCounted()
    {
        var power = Player.Power;
        Player.Renew();
        Assert.Equal(Player.Power, power);
    }

    private void Lose(int position) => Bags.TakeFrom(Player, position, Player.Role.Items[position].Count);
}
