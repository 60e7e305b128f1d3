/*
 * Keeps the ids of the scenes a character has begun and sends them when he is greeted, so that the
 * client does not play them again.
 */
using Misc;

namespace Lantern.Practice;

/// <summary>Remembers which scenes of the story a character has seen.</summary>
public sealed class Scenes : Service
{
    private const int Window = 2009, Seen = 6;

    protected internal override void Greet(Player player)
    {
        var over = Beginnings.AreOver(player);
        var all = JsonDB.storyConfigDBDict.Values.Select(scene => scene._id);
        // Whoever has his beginnings behind him gets all scenes as seen, whatever his own set
        // holds.
        var seen = all.Where(scene => over || player.Keep<SeenScenes>().Ids.Contains(scene));
        player.Tell(Window, Seen, new Msg_S_C_Send_Finish_Story_ID { idList = [.. seen] });
    }

    /// <summary>One that has begun counts as seen.</summary>
    [Answer("misc", 101)]
    private void Report(Player player, Msg_C_S_Notify_Story_Process ask)
    {
        // The kind of report is not looked at: beginning and end both add the id, and the set
        // keeps it once.
        if (JsonDB.Get_storyConfigDB(ask.nID) is not null) player.Keep<SeenScenes>().Ids.Add(ask.nID);
    }

    public sealed class SeenScenes
    {
        public HashSet<int> Ids { get; set; } = [];
    }
}
