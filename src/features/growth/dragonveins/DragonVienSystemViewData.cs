using DragonPulse;
using Lantern;

namespace DataLibrary;

/// <summary>What the panels of the dragon veins share. The beads themselves are items, in a bag and in slots of their own.</summary>
public sealed class DragonVienSystemViewData : ModelBase
{
    public const string ProtoName = "DragonPulse", ProtoName_Shop = "shop";
    public const string Dragon_Power = "Dragon_Power", Dragon_Find = "Dragon_Find", Dragon_ResolveSucc = "Dragon_ResolveSucc";
    public const string Dragon_ShopInfo = "Dragon_ShopInfo", Dragon_BuyInfo = "Dragon_BuyInfo";
    public const string Dragon_DragEnd = "Dragon_DragEnd", Dragon_EquipBead = "Dragon_EquipBead";
    public const string Dragon_CloseGetAward = "Dragon_CloseGetAward", Dragon_OneKeyResolve = "Dragon_OneKeyResolve";

    /// <summary>The page that the panel shows.</summary>
    public static int btnType;

    /// <summary>False from the request of a find until its result is closed.</summary>
    public static bool isCanFind;

    /// <summary>The bead bag in the order in which it is shown.</summary>
    public readonly List<InterItem> bagList = [];

    /// <summary>How many beads of each kind the slots take.</summary>
    public readonly Dictionary<int, int> maxTypeNumDic = [];

    public Node? mDragPanel;
    public DragonHoleCfgDB? holeDB;
    public DragonPulseCfgDB? miscDB;

    private Dictionary<int, int>? maxLvDic;

    public static DragonVienSystemViewData Instance => ModelManager.Instance.Get<DragonVienSystemViewData>();

    public void ReadRules()
    {
        if (holeDB is not null) return;
        (holeDB, miscDB) = (JsonDB.Get_DragonHoleCfgDB(1), JsonDB.Get_DragonPulseCfgDB(1));
        foreach (var (type, limit) in CellPair.AllOf(miscDB?._canWearTypeNum ?? "")) maxTypeNumDic[type] = limit;
    }

    public int GetMaxLv(int mkey)
    {
        maxLvDic ??= JsonDB.DragonBallCfgDBDict.Where(row => row.Value._nextid == 0).Select(row => row.Key)
            .DistinctBy(BeadRows.ItemIn).ToDictionary(BeadRows.ItemIn, BeadRows.LevelIn);
        return maxLvDic.GetValueOrDefault(mkey);
    }

    public void Send_GetPowerInfo() => ToServer.DragonPulse.DragonVeins();

    public void Send_HandleBead(int nType, int nStarPos, int nTargetPos) =>
        ToServer.DragonPulse.InsertTakeOutOrDecomposeBeads(new() { nType = nType, nStarPos = nStarPos, nTargetPos = nTargetPos });

    /// <summary>For all beads of these qualities in the bag that were never raised.</summary>
    public void Send_HandleBead(int nType, List<int> qualityList, int nTargetPos)
    {
        var any = InterItemDef.GetDragonBeadDic().Values.Any(bead => bead.mLevel < 2 && qualityList.Contains(Bead.Quality(bead)));
        if (nType == Bead.Decomposing && !any)
        {
            Global.Alert(Global.GetTip("N_C_R_TIP"));
            return;
        }
        ToServer.DragonPulse.InsertTakeOutOrDecomposeBeads(new() { nType = nType, nDecomType = [.. qualityList] });
    }

    public void Send_FindDragon(int nType)
    {
        if (!isCanFind) return;
        isCanFind = false;
        ToServer.DragonPulse.SearchForBeads(new() { nType = nType });
    }

    public void Send_ShopOpenPanel(int shopType) => ToServer.shop.GoodsOfShop(new() { nshopid = shopType });

    public void Result_PowerInfo(S_C_Dragon_data power)
    {
        if (power.nUiId == My.Character.mID) MsgDispatch.SendMsg(Dragon_Power, power);
    }

    public void Result_FindDragon(S_C_RetFindDragon found) => MsgDispatch.SendMsg(Dragon_Find, found);

    public void Result_Decompose(S_C_Decompose result) => MsgDispatch.SendMsg(Dragon_ResolveSucc, result);

    public void Result_ShopOpenInfo(shopsystem.shopitem goods) => MsgDispatch.SendMsg(Dragon_ShopInfo, goods);

    public void Result_BuyInfo(shopsystem.shopitem goods) => MsgDispatch.SendMsg(Dragon_BuyInfo, goods);
}
