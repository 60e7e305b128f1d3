using System.Numerics;

namespace Lantern;

/// <summary>The frame that a popup wants around itself; sent with the event <c>SHOW_PUBBGPREFAB</c>.</summary>
public sealed class PubBgPrefabParam
{
    public PubBgPrefabType BgType;
    public int Width = PubBgPrefabView.defaultWidth;
    public int Height = PubBgPrefabView.defaultHeight;

    /// <summary>Where it hangs. The second frame of a parent is the first one, laid out anew.</summary>
    public Node? Parent;

    /// <summary>Above 0 the frame is drawn as a panel of its own, at this depth.</summary>
    public int PanelDepth;
    public Vector3 LocalPostion;
    public Vector3 LocalRotation;
    public Vector3 LocalScale = Vector3.One;
    public bool ShowTitleName = true;
    public string? TitleName = "";
    public bool ShowCloseBtn = true;
    public Action? CloseFunction;
    public bool ShowBgShield = true;

    /// <summary>A touch beside the frame closes it too.</summary>
    public bool isBgShieldClosed = true;
    public string BgShieldName = "zhezhaohei";
}

/// <summary>All of them look alike.</summary>
public enum PubBgPrefabType
{
    BgType0,
    BgType1,
    BgType2,
    BgType3,
}
