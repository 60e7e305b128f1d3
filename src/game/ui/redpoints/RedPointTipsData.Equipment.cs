namespace Lantern;

/// <summary>Whether a piece of equipment can be made better now, with what the player has.</summary>
public static partial class RedPointTipsData
{
    /// <summary>It can become the next piece; what is worn also asks for the level of its wearer.</summary>
    public static bool ShengJiePoint(InterItem? item, int systemtype)
    {
        if (item is null || JsonDB.Get_itemdefDB(item.mTypeID) is not { _can_up_l: > 0 } row) return false;
        if (Global.mInterClient.OrNull()?.mMainCharacter is not { } me || (row._need_job != 0 && row._need_job != me.mJob)) return false;
        if (JsonDB.Get_EquipUpgradeDB(item.mTypeID) is not { _next_equip_id: > 0 } upgrade) return false;
        if (!Holds(upgrade._need_item, item) || !Holds(upgrade._need_equip, item)) return false;
        if (item.mPosition >= 0) return true;
        var amulet = InterItemDef.isAmulet(item.mTypeID);
        var level = amulet ? GradeOf(me, systemtype) : me.mLevel;
        if (level < upgrade._need_level) return false;
        return (amulet ? level : me.mRebornLevel) >= JsonDB.Get_itemdefDB(upgrade._next_equip_id)?._need_param;
    }

    /// <summary>It can be raised in quality.</summary>
    public static bool ShengPinPoint(InterItem? item)
    {
        if (item is null || JsonDB.Get_itemdefDB(item.mTypeID) is not { _can_up_q: > 0 }) return false;
        if (JsonDB.Get_EquipImproveDB(item.mTypeID) is not { } improvement || !improvement._need_item.Contains(';')) return false;
        if (!Holds(improvement._need_item, item)) return false;
        return item.mPosition >= 0
            || Global.mInterClient.OrNull()?.mMainCharacter.mRebornLevel >= JsonDB.Get_itemdefDB(improvement._next_equip_id)?._need_param;
    }

    /// <summary>How many the player has besides the given piece itself.</summary>
    public static int CountItemNum(int typeID, InterItem? item)
    {
        var held = InterItemDef.GetItemNumInBag(typeID);
        return item is not null && item.mTypeID == typeID && InterItemDef.IsBagPos(item.mPosition) ? held - item.mZipNum : held;
    }

    /// <summary>"type;count"; empty or "0" asks for nothing.</summary>
    private static bool Holds(string need, InterItem item)
    {
        if (need is "" or "0") return true;
        var parts = need.Split(';');
        return parts.Length > 1 && CountItemNum(parts[0].QXToInt(), item) >= parts[1].QXToInt();
    }

    private static int GradeOf(InterCharacter me, int systemtype)
    {
        if (!me.mPlayerSystem.TryGetValue(systemtype, out var look)) return 0;
        var worn = DisplayGround.playerSystemDefDic.Values.Where(system => system.avata == look);
        return worn.Select(system => system.grade).DefaultIfEmpty().Max();
    }
}
