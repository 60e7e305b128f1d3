namespace Lantern;

/// <summary>Flying shoes take the player to the end of his road at once.</summary>
public sealed partial class AutoActTipView
{
    /// <summary>The shoes on offer; 0 for none.</summary>
    public int curShoesId;

    private static RoadData Road => DisplayMap.lastEnermyCountryLoadData;

    private static InterCharacter? Me => Global.mInterClient.OrNull()?.mMainCharacter;

    public void ShowShoes()
    {
        curShoesId = FlyingShoesChoice.Choose()?._nItemId ?? 0;
        shoesFly_go.SetActive(curShoesId != 0);
        ShowCount();
    }

    public int SortShoes(FlyingShoesDB a, FlyingShoesDB b) => a._orderOfuse.CompareTo(b._orderOfuse);

    public void Process_Item_Change(ItemChange change)
    {
        if (curShoesId == 0 || change.clientmsg == 1 || !change.MayConcern(curShoesId)) return;
        ShowCount();
    }

    public void ShoesFlyClick()
    {
        showShoesTipsCor?.Stop();
        flyShoesTips_go.SetActive(false);
        if (FlyingShoesChoice.CanFly) FlyToEnd();
        else if (JsonDB.shop_itemDBDict.Values.FirstOrDefault(row => row._itemid == curShoesId) is { } offer && curShoesId > 0)
        {
            MsgDispatch.SendMsg(LocalMsgType.BUYSELLITEM, $"{curShoesId}_{offer._shopid}_{offer._maxbuycount}", true);
        }
        else Global.Alert(Global.GetTip("Shoes_NoTips"));
    }

    /// <summary>How many pairs he has; a VIP needs none.</summary>
    private void ShowCount() =>
        shoesNum_lbl.Text = VIPData.VIPTIME > 0 ? "VIP" : InterItemDef.GetItemNumInBag(curShoesId).ToString();

    /// <summary>Past whoever guards a border, to where the road leads behind it; else to the end of this one.</summary>
    private static void FlyToEnd()
    {
        var crosses = Road.targetMapId.Length > 0;
        var toEnemy = Road.countryType == FindCountryType.EnermyCountry;
        if (crosses && toEnemy && EnemysLand() is { } foreign)
        {
            (DisplayMap.mLastFindMap, DisplayMap.mLastFindMapX, DisplayMap.mLastFindMapY) = (foreign, Road.taregtPos.X, Road.taregtPos.Y);
            FlyAlong(foreign);
        }
        else if (crosses && !toEnemy && JsonDB.Get_mapinfoDB(Road.targetMapId)?._county == Me?.mNation)
        {
            FlyAlong(Road.targetMapId);
        }
        else if (DisplayMap.mLastFindMap.Length > 0)
        {
            var (x, y) = (DisplayMap.mLastFindMapX, DisplayMap.mLastFindMapY);
            Global.mInterClient.OrNull()?.Send_C_S_UseFlyingShoes(DisplayMap.mLastFindMap, x, y, 0);
        }
    }

    private static void FlyAlong(string map)
    {
        DisplayMap.mContinuFindRoud = "";
        Global.mInterClient.OrNull()?.Send_C_S_UseFlyingShoes(map, Road.taregtPos.X, Road.taregtPos.Y, 0);
    }

    /// <summary>With two nations there is only one enemy: the same land over there.</summary>
    private static string? EnemysLand()
    {
        if (Nations.InPlay.Count() != 2) return null;
        var families = JsonDB.CountryMapDBDict.Values.Select(row => row._sameNameDiffCountry.Split(';'));
        return families.Where(maps => maps.Contains(Road.targetMapId)).SelectMany(maps => maps).FirstOrDefault(IsEnemys);

        static bool IsEnemys(string map) =>
            JsonDB.Get_mapinfoDB(map) is { } land && land._county != Me?.mNation && Global.NationIsShow(land._county);
    }
}
