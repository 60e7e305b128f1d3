using System.Numerics;

namespace Lantern;

/// <summary>What a point of the map shows.</summary>
public sealed class MapPoint
{
    public int type;
    public string? name;
    public int defId;
    public string? monsterType;
    public Vector2 pos;

    /// <summary>The side of the point where its name stands: "left", "right", or in its middle.</summary>
    public string? rot;
}

/// <summary>A light on the big map with a name beside it.</summary>
public sealed partial class MiniMapNpcPointData : Component
{
    public Vector2 m_PosV2;
    public Colour npcNameColor = new(1, 1, 0.94f, 1);
    public Colour monsterNameColor = new(1, 0.72f, 0.62f, 1);
    public Colour flyPointColor = new(0.56f, 0.78f, 0.94f, 1);
    public DataCallLogic? LogicDestroy;
    public DataCallLogic? LogicInitData;

    /// <summary>With the dark plate behind it.</summary>
    public Vector2 NameSize => new(m_NameLab.Width + 8, plate_spr.Height);

    public void InitData(object? dict) => LogicInitData?.Invoke(dict);

    /// <summary>Puts the middle of the name there; a thread leads to its nearer end.</summary>
    public void PutName(Vector2 away)
    {
        var named = m_NameLab.Text.Length > 0;
        plate_spr.Node.SetActive(named);
        thread_spr.Node.SetActive(named);
        (m_NameLab.Pivot, plate_spr.Width) = (Pivot.Centre, (int)NameSize.X);
        m_NameLab.Node.LocalPosition = plate_spr.Node.LocalPosition = new Vector3(away, 0);
        var end = away with { X = away.X - MathF.CopySign(NameSize.X / 2, away.X) };
        thread_spr.Width = (int)end.Length();
        thread_spr.Node.LocalAngles = new Vector3(0, 0, float.RadiansToDegrees(MathF.Atan2(end.Y, end.X)));
    }

    protected override void OnCreate()
    {
        HotInterface.InitObject("DataLibrary.MiniMapNpcPointViewData");
        MsgDispatch.SendMsg("MiniMapNpcPointLogic_Awake", this, true);
    }

    protected override void OnDestroy() => LogicDestroy?.Invoke(null);
}
