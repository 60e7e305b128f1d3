namespace Lantern.Practice;

/// <summary>Characters leap where the table <c>jumpmap</c> lets them, and others see it.</summary>
public sealed class Leaps : Service
{
    [Answer]
    private void Leap(Player player, C_S_TriggerJump ask)
    {
        if (!player.CanMove || JsonDB.Get_jumpmapDB(ask.type) is not { } leap || leap._srcmapid != player.Place!.Row._vdm) return;
        if (player.Distance(leap._turnplot.X, leap._turnplot.Y) > Rules.PickUpReach) return;
        (player.X, player.Y) = (leap._donwplot.X, leap._donwplot.Y);
        player.Place.Tell(new S_C_TriggerJump
        {
            srcid = (int)player.Id, startX = ask.startX, startY = ask.startY, endX = player.X, endY = player.Y, type = ask.type,
        }, player);
    }
}
