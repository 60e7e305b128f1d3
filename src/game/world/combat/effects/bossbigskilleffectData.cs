namespace Lantern;

/// <summary>Where a boss is about to strike.</summary>
public partial class bossbigskilleffectData : QXBaseData    // A layout may be absent: the forge builds the effect.
{
    public Node? mEffect;
    public DataCallLogic? LogicOnDestroy, LogicInitSize;

    /// <param name="param">In hundredths of what the effect measures; without it the effect stays as it is.</param>
    public void InitSize(object? param) => LogicInitSize?.Invoke(param);

    protected override void OnCreate()
    {
        LoadLogic("bossbigskilleffectLogic");
        MsgDispatch.SendMsg("bossbigskilleffectLogic_Awake", this, true);
    }

    protected override void OnDestroy() => LogicOnDestroy?.Invoke(null);
}
