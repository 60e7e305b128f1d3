namespace Lantern;

/// <summary>A quest as the main screen lists it.</summary>
public sealed class TaskData
{
    public string mName = "";

    /// <summary>A line of its own with the name, then what to do, with its links.</summary>
    public string mDesp = "";
    public int mTaskID;
    public int mState;
    public int mParam_1;
    public int mParam_2;
    public int mParam_3;
    public int mParam_4;
    public int mTargetNum;

    /// <summary>Place of its kind in the order of the tables.</summary>
    public int mSort;
    public DailyTaskType taskType;

    /// <summary>When the server told all this. Seconds that it names run from then.</summary>
    public double toldAt;

    public void SetTaskData(
        string desp, string name, int id, int state, int param_1, int param_2, int param_3, int param_4, int t_targetNum)
    {
        (mDesp, mName, mTaskID, mState, mTargetNum) = (desp, name, id, state, t_targetNum);
        (mParam_1, mParam_2, mParam_3, mParam_4) = (param_1, param_2, param_3, param_4);
        taskType = InterTask.GetTaskType(id);
        toldAt = Clock.RealNow;
        var order = (JsonDB.Get_taskpublicdefDB(1)?._taskSort ?? "").Split(';');
        mSort = Math.Max(0, Array.FindIndex(order, kind => kind.QXToInt() == (int)taskType));
    }

    public string GetDespFromSecondLine() => mDesp[(mDesp.LastIndexOf('\n') + 1)..];
}

/// <summary>What an errand of the merchants asks for.</summary>
public enum TaskTypeEnum
{
    MonsterKilling = 1,
    TalkWithNPC = 2,
    Collecting = 3,

    /// <summary>A thing to hand over.</summary>
    Box = 4,
}

/// <summary>Kinds of quests; two of them share a number.</summary>
public enum DailyTaskType
{
    None = 0,
    Main = 1,
    Branch = 2,
    Reward = 3,
    Guild = 4,
    Border = 5,
    Business = 6,
    Guard = 7,
    NormalCy = 8,
    EnemyCy = 9,
    Fhly = 10,
    Qdtf = 11,
    Ctjq = 12,
    Qyzz = 13,
    Gcld = 14,
    Yabiao = 15,
    RaisePig = 16,
    Daily = 16,
}
