namespace Lantern;

/// <summary>A line of a map and how full it is.</summary>
public sealed record LineLoad(int line, int people);

/// <summary>One line of the map in the list beside the little map; without a light it only says which one it is.</summary>
public sealed partial class LineItemData : Component
{
    public Sprite? StateSprite;
    public DataCallLogic? LogicOnDestroy;
    public DataCallLogic? LogicInitData;
    public DataCallLogic? LogicOnClick;

    public void InitData(object? param) => LogicInitData?.Invoke(param);

    public void On_Click() => LogicOnClick?.Invoke(null);

    protected override void OnCreate()
    {
        HotInterface.InitObject("LogicLibrary.LineItemLogic");
        MsgDispatch.SendMsg("LineItemLogic_Awake", this, true);
    }

    protected override void OnDestroy() => LogicOnDestroy?.Invoke(null);
}
