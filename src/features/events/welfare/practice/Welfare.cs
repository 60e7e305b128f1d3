namespace Lantern.Practice;

/// <summary>What all gifts of the welfare window have in common.</summary>
public abstract class Welfare : Service
{
    /// <summary>True when it waits for him; else he hears why it does not.</summary>
    protected static bool Allows(Player player, bool isReady, bool isClaimed) =>
        isReady || player.Refuse(isClaimed ? "WELFARE_CLAIMED" : "WELFARE_NOT_YET");

    protected static void Give(Player player, string gifts, int times = 1) =>
        player.Reward(Gifts.For(gifts, player.Role.Job).Select(gift => new Pile(gift.Item, gift.Count) * times));
}
