using Lantern.Engine;

namespace Lantern;

/// <summary>Shoes that carry the player to the place of a quest.</summary>
public static partial class TaskFlyShoesLogic
{
    /// <param name="place">"map_x_y"</param>
    public static void RequestqUseFlyingShoes(string place, int taskId, object? param)
    {
        var parts = place.Split('_');
        if (parts.Length >= 3) XmlDataParse.mInstance.OrNull()?.ParseLinkText($"event:fly_{place}", "", true, taskId, false);
    }
}
