using LogicLibrary;

namespace Lantern;

/// <summary>The cell of one position of the bag or a depot, for lists on pages. Its template is the resource "ItemPrefab/EQItem".</summary>
public sealed partial class EQItemData : Component
{
    public string sucessEffName = "";
    public object? Logic;
    public int position = UtilItemParam.NoPosition;

    public DataCallLogic? LogicOnDestroy;
    public DataCallLogic? LogicInitPos;
    public DataCallLogic? LogicOn_Click;
    public DataCallLogic? LogicDouble_Click;
    public DataCallLogic? LogicOn_DragStart;
    public DataCallLogic? LogicOn_DragEnd;
    public DataCallLogic? LogicOn_FreshTag;

    private readonly EffectSet effects = new();

    public int ItemPosition
    {
        get => position;
        set => position = value;
    }

    public void InitPos(int pos, bool inDecompose) =>
        LogicInitPos?.Invoke(new Dictionary<string, object> { ["Data"] = this, ["mPostion"] = pos, ["inDecompose"] = inDecompose });

    public void On_Click()
    {
        MsgDispatch.SendMsg("EQItem_On_Click", null, true);
        LogicOn_Click?.Invoke(this);
    }

    public void Double_Click() => LogicDouble_Click?.Invoke(this);

    public void On_DragStart() => LogicOn_DragStart?.Invoke(this);

    public void On_DragEnd() => LogicOn_DragEnd?.Invoke(this);

    public void FreshTag() => LogicOn_FreshTag?.Invoke(null);

    protected override void OnCreate()
    {
        Logic = HotInterface.InitObject("LogicLibrary.EQItemLogic");
        MsgDispatch.SendMsg(EQItemLogic.Awoke, this, true);
        if (sucessEffName.Length > 0 && !effect_spr.Node.Children.Any()) effects.Play(sucessEffName, effect_spr.Node);
    }

    protected override void OnDestroy() => LogicOnDestroy?.Invoke(this);
}
