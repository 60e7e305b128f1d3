using InterMsg;
using Lantern.Engine;

namespace Lantern;

public static partial class EquipUtil
{
    /// <summary>The player may use it; equipment also asks how often he was reborn.</summary>
    public static bool IsEnoughLevelToAuction(itemdefDB? row)
    {
        if (row is null) return false;
        var me = Global.mInterClient.OrNull()?.mMainCharacter;
        return (me?.mLevel ?? 0) >= row._need_level && (!InterItemDef.IsEquip(row._item_id) || (me?.mRebornLevel ?? 0) >= row._need_param);
    }
}
