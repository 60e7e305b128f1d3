namespace Lantern;

/// <summary>The layer on which the player's new blessings are named; see <see cref="LogicLibrary.BuffWordManagerLogic"/>.</summary>
public sealed partial class BuffWordManagerData : QXBaseData
{
    public void Remove(BuffWord word) => GetLogic<LogicLibrary.BuffWordManagerLogic>()!.Remove(word);

    protected override void OnCreate()
    {
        LoadLogic("BuffWordManagerLogic");
        CallMethodOneParam("Bind", this);
        MsgDispatch.SendMsg("BuffWordManagerData_Awake", this, true);
    }

    /// <summary>What event 100164 carries.</summary>
    public sealed class PlayParam
    {
        public int buffID;

        /// <summary>Seconds.</summary>
        public int time_;
    }
}
