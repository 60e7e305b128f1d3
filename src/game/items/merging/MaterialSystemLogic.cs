using Lantern;

namespace LogicLibrary;

/// <summary>The recipes by which things are merged into better ones, and what the bag allows of them.</summary>
public sealed class MaterialSystemLogic : ModelBase
{
    public const string MEDICAL_RESULT = "MaterialSystemLogic_MEDICAL_RESULT";
    public const string EQUIP_RESULT = "MaterialSystemLogic_EQUIP_RESULT";
    public const string CLICK_MAT_ITEM = "MaterialSystemLogic_CLICK_MAT_ITEM";
    public const string CLICK_MAT_TYPE_ITEM = "MaterialSystemLogic_CLICK_MAT_TYPE_ITEM";

    private const int FirstEquipType = 200, LastEquipType = 300;
    private const int PiecesToAMerge = 3;

    /// <summary>Material to the count that one merge takes.</summary>
    public Dictionary<int, int> materialTypeId_NeedNum = [];

    /// <summary>Way to merge equipment to the grades that it takes: phase x 100 + quality x 10 + stars.</summary>
    public Dictionary<int, List<int>> mergeType_Condition = [];

    /// <summary>The first map again, for each type of recipe.</summary>
    public Dictionary<int, Dictionary<int, int>> mergeType_materialTypeIDNum = [];

    public static MaterialSystemLogic Instance => ModelManager.Instance.Get<MaterialSystemLogic>();

    public static bool IsEquipType(int typeID) => typeID is >= FirstEquipType and <= LastEquipType;

    /// <summary>Nobody has worked on the piece, so nothing is lost with it.</summary>
    public static bool MaterialSystemLogic_IsCanSelect(InterItem? interItem) =>
        interItem is null or { mUpgradeCount: < 1, mSpiritLevel: < 1, IsWashed: false };

    /// <summary>The pieces in the bag that may be spent for this grade.</summary>
    /// <param name="alreadyAddList">Positions to leave out.</param>
    public static List<InterItem> GetEquipBagItemList(int phase, int quality, int star, bool isJobLimit, List<int> alreadyAddList) =>
    [
        .. My.Session.BagItemDic.Values.Where(item => MaterialSystemLogic_IsCanSelect(item)
            && item._DB is { } row && (row._phase, row._quality, item.mExcellentStar) == (phase, quality, star)
            && (!isJobLimit || row._need_job == 0 || row._need_job == My.Character.mJob)
            && !alreadyAddList.Contains(item.mPosition)),
    ];

    public static int CheckBagItemNum(int phase, int quality, int star, bool isJobLimit, List<int> alreadyAddList) =>
        GetEquipBagItemList(phase, quality, star, isJobLimit, alreadyAddList).Count;

    /// <summary>Bound things first.</summary>
    public static int SortedBagFunc(InterItem left, InterItem right) => IsBound(right).CompareTo(IsBound(left));

    /// <summary>The first thing that a recipe takes which is no money.</summary>
    public static DBVector2? MaterialOf(FusionSystemDB recipe) =>
        recipe._consume.Where(part => !InterItemDef.IsResourcesItem(part._key)).Cast<DBVector2?>().FirstOrDefault();

    /// <summary>The money that the panels show: the last before the material.</summary>
    public static DBVector2? FeeOf(FusionSystemDB recipe) =>
        recipe._consume.TakeWhile(part => InterItemDef.IsResourcesItem(part._key)).Cast<DBVector2?>().LastOrDefault();

    public static bool Takes(FusionSystemDB recipe, int item) => recipe._consume.Any(part => part._key == item);

    /// <summary>The greatest count that the panels offer.</summary>
    public static int MostMerges(FusionSystemDB recipe) =>
        MaterialOf(recipe) is { _value: not 0 } material ? InterItemDef.GetItemNumInBag(material._key) / material._value : 0;

    /// <summary>The count and the red point of a recipe in the list.</summary>
    public static int MergeCount(FusionSystemDB recipe)
    {
        if (!IsEquipType(recipe._type))
        {
            return MaterialOf(recipe) is { } material ? InterItemDef.GetItemNumInBag(material._key) / Math.Max(1, material._value) : 0;
        }
        return recipe._mergePhase.Select(way => JsonDB.Get_FusionSystemDB(way._value)).OfType<FusionSystemDB>()
            .Select(way => CheckBagItemNum((int)way._condition.X, (int)way._condition.Y, (int)way._condition.Z, way._jobLimit == 1, []))
            .FirstOrDefault(pieces => pieces >= PiecesToAMerge) / PiecesToAMerge;
    }

    public override void Init()
    {
        if (materialTypeId_NeedNum.Count > 0 && mergeType_Condition.Count > 0 && mergeType_materialTypeIDNum.Count > 0) return;
        foreach (var recipe in JsonDB.FusionSystemDBDict.Values)
        {
            if (recipe._type < FirstEquipType && MaterialOf(recipe) is { } material)
            {
                materialTypeId_NeedNum.TryAdd(material._key, material._value);
                mergeType_materialTypeIDNum.TryAdd(recipe._type, []);
                mergeType_materialTypeIDNum[recipe._type].TryAdd(material._key, material._value);
            }
            else if (recipe._type is >= FirstEquipType and < LastEquipType)
            {
                var grade = (int)recipe._condition.X * 100 + (int)recipe._condition.Y * 10 + (int)recipe._condition.Z;
                mergeType_Condition.TryAdd(recipe._type, []);
                if (!mergeType_Condition[recipe._type].Contains(grade)) mergeType_Condition[recipe._type].Add(grade);
            }
        }
    }

    /// <summary>The bag holds enough for some recipe of this type.</summary>
    public bool HasMaterialsFor(int type) => mergeType_materialTypeIDNum.TryGetValue(type, out var materials) && materials.Any(
        need => !InterItemDef.IsEquip(need.Key) && My.Session.BagItemNumDic.GetValueOrDefault(need.Key) >= Math.Max(1, need.Value));

    public void OnMaterialResult(Fusionsystem.Fusionsystem result) => MsgDispatch.SendMsg(MEDICAL_RESULT, result);

    public void OnEquipResult(EquipFusion.S_C_EquipFusionResult result) => MsgDispatch.SendMsg(EQUIP_RESULT, result);

    private static bool IsBound(InterItem item) => InterItemDef.CheckItemFlag(item.mItemFlags, InterItemDef.ItemFlag.Bind);
}
