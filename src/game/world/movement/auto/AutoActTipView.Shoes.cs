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
        shoesNum_lbl.Text = InterItemDef.GetItemNumInBag(curShoesId).ToString();
    }

    public int SortShoes(FlyingShoesDB a, FlyingShoesDB b) => a._orderOfuse.CompareTo(b._orderOfuse);

    public void Process_Item_Change(object? param)
    {
        if (curShoesId == 0 || BusParam.Get<int>(param, "clientmsg") == 1 || BusParam.Get<int>(param, "typeID") != curShoesId) return;
        shoesNum_lbl.Text = InterItemDef.GetItemNumInBag(curShoesId).ToString();
    }

    public void ShoesFlyClick()
    {
        showShoesTipsCor?.Stop();
        flyShoesTips_go.SetActive(false);
        if (InterItemDef.GetItemNumInBag(curShoesId) > 0) FlyToEnd();
        else if (JsonDB.shop_itemDBDict.Values.FirstOrDefault(row => row._itemid == curShoesId) is { } offer && curShoesId > 0)
        {
            MsgDispatch.SendMsg(LocalMsgType.BUYSELLITEM, $"{curShoesId}_{offer._shopid}_{offer._maxbuycount}", true);
        }
        else Global.Alert(Global.GetTip("Shoes_NoTips"));
    }

    private static void FlyToEnd()
    {
        var foreign = Road.targetMapId.Length > 0 && Road.countryType == FindCountryType.EnermyCountry ? EnemysLand() : null;
        if (foreign is not null)
        {
            (DisplayMap.mLastFindMap, DisplayMap.mLastFindMapX, DisplayMap.mLastFindMapY) = (foreign, Road.taregtPos.X, Road.taregtPos.Y);
            FlyAlong(foreign);
        }
        else if (Road.targetMapId.Length > 0 && Road.countryType != FindCountryType.EnermyCountry && JsonDB.Get_mapinfoDB(Road.targetMapId)?._county == Me?.mNation)
        {
            FlyAlong(Road.targetMapId);
        }
        else if (DisplayMap.mLastFindMap.Length > 0)
        {
            Global.mInterClient.OrNull()?.Send_C_S_UseFlyingShoes(DisplayMap.mLastFindMap, DisplayMap.mLastFindMapX, DisplayMap.mLastFindMapY, 0);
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
        if (JsonDB.country_baseDBDict.Values.Count(nation => nation._country_show == 1) != 2) return null;
        return JsonDB.CountryMapDBDict.Values.Select(row => row._sameNameDiffCountry.Split(';')).Where(maps => maps.Contains(Road.targetMapId))
            .Select(maps => maps.FirstOrDefault(map => JsonDB.Get_mapinfoDB(map) is { } land && land._county != Me?.mNation
                && JsonDB.Get_country_baseDB(land._county)?._country_show == 1))
            .FirstOrDefault(map => map is not null);
    }
}
