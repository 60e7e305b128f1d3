namespace InterMsg;

/// <summary>A quest that the server keeps for the player.</summary>
public partial class InterTask
{
    public int mTaskID;

    /// <summary>The step of the main quest; the state of every other one.</summary>
    public int mState;
    public int mFlags;
    public int mParam_1;
    public int mParam_2;
    public int mParam_3;
    public int mParam_4;
    public int mDespState;
    public string? mDesp;
    public int taskTime;
}
