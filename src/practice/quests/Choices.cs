namespace Lantern.Practice;

/// <summary>The options of a talk, and the message that tells how far a quest is.</summary>
public static class Choices
{
    public const string Accept = "local_task_accept", Done = "local_task_done";

    /// <summary>Comes back to the server like those, but puts no sign over the head.</summary>
    public const string Doing = "local_task_doing";
    private const int OpensSomething = 1, IsTask = 2;
    private const int EffectWindow = 1002, EffectTalk = 10;

    /// <summary>An option that comes back to the server under the quest's number.</summary>
    public static Npc.Button Task(int quest, string name, string word) =>
        new() { iType = IsTask, iFunTaskId = quest, strName = name, strEvent = word };

    /// <summary>An option that the client follows by itself.</summary>
    public static Npc.Button Link(int function, string name, string link) =>
        new() { iType = OpensSomething, iFunTaskId = function, strName = name, strEvent = link };

    /// <summary>The effect on the screen when a quest was taken or finished.</summary>
    public static void Celebrate(Player player, int quest, bool finished) =>
        player.Tell(EffectWindow, EffectTalk, new TaskInfo.TaskStateEffect { nTaskID = quest, nTaskEffect = finished ? 2 : 1 });

    /// <param name="waits">The character does not set out for it by itself.</param>
    public static cNotifyTaskChange State(int id, Quest quest, bool waits = false) => new()
    {
        mTaskID = id, mState = quest.State,
        mParam_1 = quest.Count, mParam_2 = quest.Mark, mParam_3 = waits ? 1 : 0, mParam_4 = quest.Ring,
    };
}
