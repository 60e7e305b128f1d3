namespace Lantern.Practice;

/// <summary>Gives life and mana back: from potions, blessings and rest.</summary>
public sealed class Healing : Service
{
    public void Give(Fighter who, long life, long mana = 0)
    {
        if (who.Dead) return;
        var (oldLife, oldMana) = (who.Life, who.Mana);
        who.Life = Math.Min(who.MostLife, who.Life + life);
        who.Mana = Math.Min(who.MostMana, who.Mana + mana);
        if (who.Life != oldLife || who.Mana != oldMana) who.Place?.Tell(who.Health());
    }

    /// <summary>Clients ask for the true numbers after every blow that they have shown.</summary>
    [Answer]
    private void Refresh(Player player, cReqFreshHPMP ask) => player.Tell(player.Health());

    protected internal override void EverySecond()
    {
        foreach (var player in World.Players)
        {
            var rests = World.Now - player.HurtAt >= Rules.RestAfter;
            Give(player, rests ? Share(player.MostLife, Rules.RestLife) : 0, Share(player.MostMana, Rules.RestMana));
        }
    }

    private static long Share(long most, float percent) => (long)Math.Ceiling(most * percent / 100);
}
