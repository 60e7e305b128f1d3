using System.Numerics;

namespace Lantern;

/// <summary>Fetches what lies on the ground.</summary>
public partial class XmlDataParse
{
    private const float WithinReach = 1;
    private const float Arrival = 0.02f;

    public static float pickUpItemRange = 12;

    /// <summary>Everything around is fetched, whatever its colour, as after a dungeon.</summary>
    public static bool BeginPickUp;

    /// <summary>
    /// Walks to the nearest thing that is the player's to take; true while one is being fetched. Colours that he does not want stay where
    /// they are, unless <paramref name="UnCheckSet"/>.
    /// </summary>
    public static bool CanPickUpItem(bool UnCheckSet)
    {
        if (DisplayMap.mIsPickUpItem) return true;
        if (Global.mInterClient.OrNull() is not { } session || !DisplayMap.mTarget || !HookController.instance) return false;
        var (x, z) = (DisplayMap.mTarget.GetTransformX(), DisplayMap.mTarget.GetTransformZ());
        var own = session.mMap.mGhosts.Values.Where(ghost => ghost.mType == InterGhost.GHOST_TYPE_MAP_ITEM && IsOwn(session, ghost)).ToList();
        if (own.Count == 0) return false;
        var full = CheckFuncHelper.checkBagFull();
        var wanted = own.Where(drop => Away(drop) <= pickUpItemRange && (!full || InterItemDef.IsResourcesItem(drop.mMapItemType))
            && (UnCheckSet || !InterItemDef.IsEquip(drop.mMapItemType) || !pickcheckSet(drop.mMapItemType))).ToList();
        // The one that was just asked for is still on its way into the bag.
        if (wanted.Find(drop => drop.mID == DisplayMap.mPickUpItemID) is { } asked)
        {
            DisplayMap.mPickUpItemID = 0;
            if (own.Count == 1)
            {
                HookController.instance.WaitForItem(asked.mID);
                return true;
            }
            wanted.Remove(asked);
        }
        if (wanted.MinBy(Away) is not { } next) return false;
        (DisplayMap.mLastFindTargetName, DisplayMap.mLastFindTargetID) = (next.mName, next.mID);
        HookController.instance.FetchItem();
        var swims = false;
        if (GameRecastManager._instance.Snap(new Vector3(next.mX, 0, next.mY), ref swims, true) is { } place) DisplayMap.mTarget.AutoGoToNavPos(place, Arrival);
        else LoggerHelper.Error("无效位置（CanPickUpItem）");
        return true;

        float Away(InterGhost drop) => DisplayMap.CalPointDistance(x, z, drop.mX, drop.mY);
    }

    /// <summary>The player does not want things of that colour.</summary>
    public static bool pickcheckSet(int ItemType) => InterClient.mItemDesp2.GetValueOrDefault(ItemType)?._DB is { _quality: >= UtilGoodQuality.NONE and <= UtilGoodQuality.PINK } row && !(row._quality switch
    {
        0 => DisplayMap.mPickUpWhite,
        1 => DisplayMap.mPickUpGreen,
        2 => DisplayMap.mPickUpBlue,
        3 => DisplayMap.mPickUpPurple,
        4 => DisplayMap.mPickUpOrange,
        5 => DisplayMap.mPickUpRed,
        _ => DisplayMap.mPickUpPink,
    });

    /// <summary>Asks for everything that lies within reach of a place.</summary>
    public static void TryPickupItem(float x, float y)
    {
        if (Global.mInterClient.OrNull() is not { } session) return;
        foreach (var ghost in session.mMap.mGhosts.Values)
        {
            if (ghost.mType != InterGhost.GHOST_TYPE_MAP_ITEM || DisplayMap.CalPointDistance(x, y, ghost.mX, ghost.mY) > WithinReach) continue;
            session.PickUp(ghost.mID, ghost.mX, ghost.mY);
        }
    }

    /// <summary>Nobody's, his own or his party's.</summary>
    private static bool IsOwn(InterClient session, InterGhost drop) =>
        drop.mMapItemOwner == 0 || drop.mMapItemOwner == (int)session.mMainCharacter.mID
        || session.mMapItemOwnerIdDic.TryGetValue(drop.mID, out var owner) && owner._groupId >= 1 && owner._groupId == session.mMainCharacter.mGroupID;
}
