namespace Lantern;

// What a kind of thing is, and whether the player may use it.
public partial class EquipUtil
{
    public delegate void GetDespCallBack(InterItemDef itemDef, object? param);

    public static bool IsHeroEquip(int typeID) => InterItemDef.IsEquip(typeID)
        && !InterItemDef.IsMagicEquipment(typeID) && !InterItemDef.IsGemStone(typeID) && !InterItemDef.IsYuanShenEquip(typeID);

    public static bool IsCanGemEquip(int typeID) =>
        IsHeroEquip(typeID) && !InterItemDef.IsMedalItems(typeID) && !InterItemDef.isWindAmulet(typeID);

    /// <summary>Gems sit in the worn place, never in a piece.</summary>
    public static bool CheckHasStone(InterItem? item) => false;

    public static bool IsEnoughLevelToEquip(InterItemDef? itemDef) => IsEnoughLevelToAuction(itemDef?.DB);

    /// <summary>The player may use it; equipment also asks how often he was reborn.</summary>
    public static bool IsEnoughLevelToAuction(itemdefDB? row)
    {
        if (row is null) return false;
        var me = Global.mInterClient.OrNull()?.mMainCharacter;
        return (me?.mLevel ?? 0) >= row._need_level && (!InterItemDef.IsEquip(row._item_id) || (me?.mRebornLevel ?? 0) >= row._need_param);
    }

    /// <summary>Calls back at once, or never when there is no such thing.</summary>
    public static void GetDesp(int typeID, GetDespCallBack? callback, object? param)
    {
        if (typeID != 0) HelpGetDesp(typeID, callback, param);
    }

    public static void GetDesp(string name, GetDespCallBack? callback, object? param) => HelpGetDesp(name, callback, param);

    public static void HelpGetDesp(int typeID, GetDespCallBack? callback, object? param)
    {
        if (InterClient.mItemDesp2.TryGetValue(typeID, out var itemDef)) SafeCallBack(callback, itemDef, param);
    }

    public static void HelpGetDesp(string name, GetDespCallBack? callback, object? param)
    {
        if (TryGetItemDef(name) is { } itemDef) SafeCallBack(callback, itemDef, param);
    }

    /// <summary>Reads the whole table.</summary>
    public static InterItemDef? TryGetItemDef(string name) => InterClient.mItemDesp2.Values.FirstOrDefault(def => def.DB?._name == name);

    public static void SafeCallBack(GetDespCallBack? callback, InterItemDef itemDef, object? param)
    {
        if (callback is not null && ShouldCallbackBeCalled(callback) && ShouldParamNotBeDestroyed(param)) callback(itemDef, param);
    }

    public static bool ShouldCallbackBeCalled(GetDespCallBack callback) => ShouldParamNotBeDestroyed(callback.Target);

    public static bool ShouldParamNotBeDestroyed(object? param) => param is not EngineObject { Destroyed: true };

    public static string GetEquipType(InterItemDef? def) => def?.DB?._left_tips ?? "";

    /// <summary>Shows the word for its kind, or hides the place of that word.</summary>
    public static void SetEquipType(Node? obj, Label? label, int typeid)
    {
        var kind = GetEquipType(InterClient.mItemDesp2.GetValueOrDefault(typeid));
        if (obj) obj.SetActive(kind.Length > 0 && label);
        if (label && kind.Length > 0) label.Text = kind;
    }
}
