namespace Lantern;

/// <summary>
/// Draws pay at once, before their show has ended. While a wheel turns, a light runs or cards appear, the lines that name what the
/// player got wait, and while a popup shows the prizes. They go on at the latest when none of this is to be seen any more.
/// </summary>
public sealed class HeldNews : Component
{
    private static int shows;

    private bool held;

    /// <param name="show">Any node of the show. One that cannot be seen would never end.</param>
    public static void Hold(Node show)
    {
        if (show.Active) show.Need<HeldNews>().Set(true);
    }

    public static void Release(Node show) => show.Get<HeldNews>().OrNull()?.Set(false);

    protected override void OnDisable() => Set(false);

    private void Set(bool hold)
    {
        if (held == hold) return;
        held = hold;
        shows += hold ? 1 : -1;
        MsgDispatch.SendMsg(ChatMessage.HoldTips, shows > 0, true);
    }
}
