using fashion;
using Lantern;

namespace LogicLibrary;

// What a look is, where it stands in its list, and where it is found.
public sealed partial class FashionSystemPanelLogic
{
    private const int Worn = 2;

    /// <summary>How a type of look is previewed.</summary>
    private enum Preview
    {
        None = 0,
        OwnModel = 1,
        OnThePlayer = 2,
    }

    /// <summary>Classes of a list: the higher, the earlier.</summary>
    private enum Place
    {
        Missing = 1,
        Owned = 3,
        CanRise = 4,
        CanBegin = 5,
        Worn = 6,
    }

    public static int GetItemType(int id) => id / Types;

    /// <summary>Opens a tab of the fashion window at one look; id 0 for its first.</summary>
    public static int GetPartOpenParam(int itemType, int id) => id + itemType * IdsOfAType;

    public static int GetPartPanelType(int typeId) => (int)(typeId switch
    {
        fashionWeaponIndex or fashionClothIndex or fashionWingIndex or headIconBgIndex or chatBubbleIndex => Preview.OnThePlayer,
        fashionMountIndex or fashionFaZhenIndex or fashionTraceIndex => Preview.OwnModel,
        _ => Preview.None,
    });

    /// <summary>How a suit with this look is previewed.</summary>
    public static int GetSuitShowType(int id) => (int)(GetItemType(id) switch
    {
        fashionWeaponIndex or fashionClothIndex or fashionWingIndex or fashionFaZhenIndex or fashionTraceIndex => Preview.OnThePlayer,
        fashionMountIndex => Preview.OwnModel,
        _ => Preview.None,
    });

    public static string GetSuitShowTypeName(int id) => JsonDB.Get_fashionpartDB(id)?._name ?? GetItemType(id) switch
    {
        fashionWeaponIndex => Global.GetTip("G_10445"),
        fashionClothIndex => Global.GetTip("G_10447"),
        fashionWingIndex => Global.GetTip("D_C_L_10724"),
        fashionMountIndex => Global.GetTip("S_O_U_11154"),
        fashionFaZhenIndex => Global.GetTip("S_O_U_11156"),
        fashionTraceIndex => Global.GetTip("F_S_P_L_11375"),
        headIconBgIndex => Global.GetTip("F_S_P_L_11373"),
        chatBubbleIndex => Global.GetTip("F_S_P_L_11374"),
        _ => "",
    };

    public static bool CheckLeftIsOpen(int id, fashionpartDB db) => My.Character.mLevel >= db._openLevel;

    /// <summary>Whether the look has a next star and the player its material.</summary>
    public static bool CheckUpGradeMaterialEnough(int typeId, int starLvl)
    {
        var id = FashionGetAttrConfigId(typeId, starLvl);
        LoggerHelper.Debug($"时装系统==升星==ID=={id}");
        if (JsonDB.Get_fashionsystem_attri_csv_jsonDB(id) is not { } row) return false;
        LoggerHelper.Debug($"时装系统==升星=={row._next_id}");
        return row._next_id >= 1 && FashionLooks.Holds(row._add_star_consume);
    }

    /// <summary>Leads to the tab that has the look, and chooses it there.</summary>
    public static void OpenPartPanel(int id) => SystemOpenUtil.OpenPanel(GetItemType(id) switch
    {
        fashionMountIndex or fashionFaZhenIndex or fashionTraceIndex => 103502,
        fashionWingIndex => 103503,
        chatBubbleIndex => 103504,
        headIconBgIndex => 103505,
        _ => 103501,
    }, id);

    public static void SetScroll(ScrollView? sv, UtilScrollDic dic, float delta) => Global.SetScroll(sv, dic, delta);

    /// <summary>Shows how many of an item he has against what is needed.</summary>
    public static void InitPubItem(int typeId, int needNum, Node parent) => ItemCell.ShowCost(parent, typeId, needNum);

    /// <summary>
    /// The looks of a tab in their order: the worn one, those that can be activated, those that can get a star, the others
    /// that he owns from many stars to few, and the rest.
    /// </summary>
    /// <param name="Id">The tab, whose row names its looks.</param>
    public static List<FashionData> FashionSortShow(List<FashionData> fashionData, int Id) =>
    [
        .. Shown(fashionData, Id).Select(Weigh)
            .OrderByDescending(look => look.nSort)
            .ThenByDescending(look => look.nSort == (int)Place.Owned ? look.nStar : 0)
            .ThenBy(look => look.defaultSort)
            .Select(look => look.data),
    ];

    private static IEnumerable<FashionData> Shown(List<FashionData> looks, int tab)
    {
        if (JsonDB.Get_fashionpartDB(tab) is not { } row) return looks;
        return StringHelper.SplitString(row._param, '|').Where(id => int.TryParse(id, out _))
            .Select(id => looks.Find(look => look.nID == id.QXToInt())).OfType<FashionData>();
    }

    private static FashionDataClass Weigh(FashionData look, int index)
    {
        var row = JsonDB.Get_fashionsystemDB(look.nID);
        var takesMaterial = row is not null && row._fashionType != fashionType_1;
        var entry = new FashionDataClass
        {
            fashionId = look.nID, nState = look.nState, nStar = look.nStar, data = look, defaultSort = index,
            activeIs = look.nState <= 0 && takesMaterial && FashionLooks.Holds(row!._material_id) ? 1 : 0,
            upStarIs = takesMaterial && row!._time <= 0 && CheckUpGradeMaterialEnough(look.nID, look.nStar) ? 1 : 0,
        };
        entry.nSort = (int)(look.nState switch
        {
            <= 0 => entry.activeIs == 1 ? Place.CanBegin : Place.Missing,
            Worn => Place.Worn,
            _ => entry.upStarIs == 1 ? Place.CanRise : Place.Owned,
        });
        return entry;
    }
}
