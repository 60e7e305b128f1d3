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
        var drops = session.mMap.mGhosts.Values.Where(ghost => ghost.mType == InterGhost.GHOST_TYPE_MAP_ITEM);
        var own = drops.Where(drop => IsOwn(session, drop)).ToList();
        if (own.Count == 0) return false;
        var full = CheckFuncHelper.checkBagFull();
        var wanted = own.Where(drop => Away(drop) <= pickUpItemRange && IsWanted(drop.mMapItemType)).ToList();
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
        var ground = GameRecastManager._instance.Snap(new Vector3(next.mX, 0, next.mY), ref swims, true);
        if (ground is { } place) DisplayMap.mTarget.AutoGoToNavPos(place, Arrival);
        else LoggerHelper.Error("无效位置（CanPickUpItem）");
        return true;

        float Away(InterGhost drop) => DisplayMap.CalPointDistance(x, z, drop.mX, drop.mY);

        // Money needs no room.
        bool IsWanted(int kind)
        {
            if (full && !InterItemDef.IsResourcesItem(kind)) return false;
            return UnCheckSet || !InterItemDef.IsEquip(kind) || !pickcheckSet(kind);
        }
    }

    /// <summary>The player does not want things of that colour.</summary>
    public static bool pickcheckSet(int ItemType)
    {
        if (InterClient.mItemDesp2.GetValueOrDefault(ItemType)?._DB is not { _quality: var colour }) return false;
        if (colour is < UtilGoodQuality.NONE or > UtilGoodQuality.PINK) return false;
        return !(colour switch
        {
            0 => DisplayMap.mPickUpWhite,
            1 => DisplayMap.mPickUpGreen,
            2 => DisplayMap.mPickUpBlue,
            3 => DisplayMap.mPickUpPurple,
            4 => DisplayMap.mPickUpOrange,
            5 => DisplayMap.mPickUpRed,
            _ => DisplayMap.mPickUpPink,
        });
    }

    /// <summary>Asks for everything that lies within reach of a place.</summary>
    public static void TryPickupItem(float x, float y)
    {
        if (Global.mInterClient.OrNull() is not { } session) return;
        foreach (var ghost in session.mMap.mGhosts.Values)
        {
            if (ghost.mType != InterGhost.GHOST_TYPE_MAP_ITEM) continue;
            if (DisplayMap.CalPointDistance(x, y, ghost.mX, ghost.mY) <= WithinReach) session.PickUp(ghost.mID, ghost.mX, ghost.mY);
        }
    }

    /// <summary>Nobody's, his own or his party's.</summary>
    private static bool IsOwn(InterClient session, InterGhost drop)
    {
        var own = session.mMainCharacter;
        if (drop.mMapItemOwner == 0 || drop.mMapItemOwner == (int)own.mID) return true;
        return session.mMapItemOwnerIdDic.TryGetValue(drop.mID, out var owner) && owner._groupId >= 1 && owner._groupId == own.mGroupID;
    }
}
