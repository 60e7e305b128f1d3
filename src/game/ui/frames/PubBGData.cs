using System.Numerics;

namespace Lantern;

/// <summary>A frame that a script lays out.</summary>
public sealed partial class PubBGData : Component
{
    public Node? mObj;
    public Sprite? BG;
    public Sprite? TitleBG;

    public DataCallLogic? LogicOnDestroy;
    public DataCallLogic? LogicQXUIInit;

    public void Init(object? param) => LogicQXUIInit?.Invoke(param);

    protected override void OnCreate()
    {
        HotInterface.InitObject("LogicLibrary.PubBGLogic");
        MsgDispatch.SendMsg("PubBG_Awake", this, true);
    }

    protected override void OnDestroy() => LogicOnDestroy?.Invoke(null);
}

/// <summary>For that script.</summary>
public sealed class PubBGParam
{
    public int Width = 500;
    public int Height = 720;
    public Node? Parent;
    public int BGDepth;
    public int PanelDepth;
    public Vector3 LocalPostion;
    public Vector3 LocalScale = Vector3.One;
}
