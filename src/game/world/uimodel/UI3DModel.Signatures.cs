/*
 * Answers what a panel's figure was last asked to show, and gives panels their figures. The ids
 * are read from GetCacheUIModelData, which both load methods set to the wish they get, and Pool
 * finds the figure that belongs to a node.
 */
using System.Numerics;
using Lantern.Engine;

namespace Lantern;

/// <summary>A figure that stands in a panel.</summary>
public partial class UI3DModel : Component, IPanelModel
{
    public int SystemId => GetCacheUIModelData?.systemUId ?? 0;
    int IPanelModel.InstanceId => GetCacheUIModelData?.instanceID ?? 0;
    /// <summary>
    /// 0 means that nothing has been asked for; a wish that names no clothes answers -2, its
    /// default.
    /// </summary>
    public int ClothId => GetCacheUIModelData?.clothID ?? 0;
    public int MountId => GetCacheUIModelData?.mountID ?? 0;
    public int HaloId => GetCacheUIModelData?.haloID ?? 0;
    public string ModelName => "";
    public Node? BaseNode => null;
    public Node? ScaleNode => null;

    /// <summary>
    /// Holds the caller's own object, not a copy, so later changes to it show in the ids above.
    /// </summary>
    public PlayerSculptParam? GetCacheUIModelData { get; private set; }
    public void LoadClothModel(PlayerSculptParam param) => GetCacheUIModelData = param;
    public void LoadOtherModel(PlayerSculptParam param) => GetCacheUIModelData = param;
    public void SetRotateStatus(bool isAllowRotate) { }
    public void PlayDefaultAni() { }
}

/// <summary>Gives panels their figures.</summary>
public partial class UI3DModelMgr
{
    /// <summary>
    /// No node gives no figure, so callers have to reckon with null.
    /// </summary>
    public static UI3DModel? Pool(Node? go) => go ? go.Need<UI3DModel>() : null;
    public static void UnPool(UI3DModel? model) { }
}

/// <summary>Shows the player's character, or another one's, as he looks now.</summary>
public partial class RoleModeChangeData : Component
{
    public int systemPanelUID;
    public int defaultPlayAni;
    public bool showWing = true, showWeapon = true, isMain = true, showDefault;
    public uint GetScrid { get; set; }
    public void ShowModel(uint id) { }
    public void ShowOtherPlayerModel(InterMsg.InterGhost ig) { }
}
