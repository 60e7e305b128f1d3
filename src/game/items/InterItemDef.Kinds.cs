using Lantern;

namespace InterMsg;

/// <summary>Kinds of things that cells and tips treat in a way of their own.</summary>
public partial class InterItemDef
{
    [Flags]
    public enum ItemFlag
    {
        Bind = 1,
        Use_Bind = 2,
        JiPin = 4,
        JianDing = 8,
        TimeLimit = 16,
    }

    public static bool CheckItemFlag(int flags, ItemFlag flag) => (flags & (int)flag) != 0;

    public static bool IsPetEgg(int typeID) => typeID is >= 10001 and <= 10028;

    public static bool IsDragonBeadID(int typeID) => typeID is >= 120000 and <= 129999;

    public static bool IsSpiritEquip(int typeID) => typeID is >= 130000 and <= 139999;

    /// <summary>Worn by array, trace, jade and cape.</summary>
    public static bool IsFourSystemEquip(int typeID) => typeID is >= 320000 and <= 359999;

    public static bool IsCapeEquip(int typeID) => typeID is >= 350000 and <= 359999;

    public static bool IsCardItemTypeId(int typeID) => typeID is >= 5010000 and <= 5011000;

    public static bool IsSignatureSoulItem(int typeID) => SubTypeOf(typeID) == 65;

    public static bool IsGodHood(int typeID) => SubTypeOf(typeID) is >= 2501 and <= 2511;

    public static int GetCapeUpLevelDBId(int type_id, int level) => JsonDB.Get_itemdefDB(type_id) is { } row ? row._sub_type % 100 * 1000 + level : 0;

    public static int GetCapeCulturelDBId(int pos_id, int level) => pos_id * 10000 + level;

    /// <summary>The model is there once for each job and sex.</summary>
    public static bool ItemTipsIsGender(int id) => Global.GetGlobalConfig("Fashion_Gender").Split('|').Select(range => range.Split(';'))
        .Any(ends => ends.Length > 1 && id >= ends[0].QXToInt() && id <= ends[1].QXToInt());

    /// <summary>One large star for six levels, a middle one for three, a small one for each that is left.</summary>
    public static void SetHardenLevel(List<Lantern.Engine.Sprite> starList, int level)
    {
        foreach (var star in starList)
        {
            star.Node.SetActive(level > 0);
            var (picture, worth) = level switch { >= 6 => ("img_xingji3", 6), >= 3 => ("img_xingji2", 3), _ => ("img_xingji1", 1) };
            star.SpriteName = picture;
            level -= worth;
        }
    }

    private static int SubTypeOf(int typeID) => JsonDB.Get_itemdefDB(typeID)?._sub_type ?? 0;
}
