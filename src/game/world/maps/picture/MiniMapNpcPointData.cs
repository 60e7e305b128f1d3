using Lantern.Engine;

namespace Lantern;

/// <summary>What a point of the map shows.</summary>
public sealed class MapPoint
{
    public int type;
    public string? name;
    public int defId;
    public string? monsterType;
    public System.Numerics.Vector2 pos;

    /// <summary>The side of the point where its name stands: "left", "right", or in its middle.</summary>
    public string? rot;
}

/// <summary>A light on the big map with a name beside it.</summary>
public sealed partial class MiniMapNpcPointData : Component
{
    public System.Numerics.Vector2 m_PosV2;
    public Colour npcNameColor = new(1, 1, 0.94f, 1);
    public Colour monsterNameColor = new(1, 0.54f, 0.44f, 1);
    public Colour flyPointColor = new(0.56f, 0.78f, 0.94f, 1);
    public DataCallLogic? LogicDestroy;
    public DataCallLogic? LogicInitData;

    public void InitData(object? dict) => LogicInitData?.Invoke(dict);

    protected override void OnCreate()
    {
        HotInterface.InitObject("DataLibrary.MiniMapNpcPointViewData");
        MsgDispatch.SendMsg("MiniMapNpcPointLogic_Awake", this, true);
    }

    protected override void OnDestroy() => LogicDestroy?.Invoke(null);
}
