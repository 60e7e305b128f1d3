using Lantern;

namespace InterMsg;

/// <summary>How much bag and depot hold. Every cell asks, so nothing here allocates.</summary>
public partial class InterItemDef
{
    private static InterClient? Session => Global.mInterClient;

    /// <summary>The largest bag that can ever be reached: by rank, by level and by buying.</summary>
    public static int BagSize()
    {
        var size = GetBagBasicSize() + JsonDB.buy_bag_slotDBDict.Count;
        foreach (var (_, row) in JsonDB.bag_slotDBDict) size += row._slotcount;
        foreach (var (_, row) in JsonDB.level_bag_slotDBDict) size += row._slotcount;
        return size;
    }

    /// <summary>The largest depot: by rank and by buying.</summary>
    public static int DepotSize()
    {
        var size = GetDepotBasicSize() + JsonDB.buy_depot_slotDBDict.Count;
        foreach (var (_, row) in JsonDB.depot_slotDBDict) size += row._slotcount;
        return size;
    }

    public static int GetBagBasicSize() => Session.OrNull()?.mMainCharacter.mBagBasicSize ?? 0;

    public static int GetDepotBasicSize() => Session.OrNull()?.mMainCharacter.mDepotBasicSize ?? 0;

    /// <summary>The slots that are open now.</summary>
    public static int GetBagSlotNum() => GetBagBasicSize() + (Session.OrNull()?.mMainCharacter.mBagSlotAdd ?? 0);

    public static int GetDepotSlotNum() => GetDepotBasicSize() + (Session.OrNull()?.mMainCharacter.mDepotSlotAdd ?? 0);

    public static int GetBagRemainCount() => Session.OrNull() is { } session ? GetBagSlotNum() - session.BagItemDic.Count : 0;

    public static int PetBagSize() => 100;

    public static int UnionDepotSize() => 150;
}
