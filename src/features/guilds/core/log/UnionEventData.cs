namespace Lantern;

/// <summary>From where the log of the guild was opened.</summary>
public enum UnionEventOpener
{
    Default,
    UnionInfoLogClick,
    UnionDepotPanel,
}

/// <summary>What has happened in the guild.</summary>
public sealed partial class UnionEventData : CustomBehavior
{
    public UnionEventOpener mOpener;

    public override void Init(object? param) => mOpener = param is UnionEventOpener opener ? opener : UnionEventOpener.Default;

    public void Gou_Click() => CallMethodNoParam("Gou_Click");

    public void Label_Click(Node label) => CallMethodOneParam("Label_Click", label);

    protected override void OnCreate()
    {
        LoadLogic("UnionEventLogic");
        CallMethodOneParam("Awake", this);
    }

    protected override void OnFirstFrame() => CallMethodNoParam("Start");
}
