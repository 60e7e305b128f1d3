namespace Lantern;

/// <summary>Two taps on the map: fly there on the shoes, or walk after all?</summary>
public sealed partial class QuickFlyTipsPanelView : CustomBehavior
{
    public string flyMapId = "";
    public float flyPosX;
    public float flyPosY;
    public string flyNpcId = "";

    public override void Init(object? param)
    {
        if (param is null) return;
        flyMapId = BusParam.Get<string>(param, "MapId") ?? flyMapId;
        (flyPosX, flyPosY) = (BusParam.Get<float>(param, "posX"), BusParam.Get<float>(param, "posY"));
        flyNpcId = BusParam.Get<string>(param, "npcId") ?? flyNpcId;
        place_lbl.Text = Global.GetTip("FLY_TO", JsonDB.Get_mapinfoDB(flyMapId)?._mapname ?? "", (int)flyPosX, (int)flyPosY);
    }

    /// <summary>Whoever waves the offer away still wants to get there.</summary>
    public void SetBg() => MsgDispatch.SendMsg(LocalMsgType.SHOW_PUBBGPREFAB,
        PubBgPrefabView.BuildPubBgPrefabParam(Global.GetTip("TRAVEL_HOW"), bg_tf, CancelClick, PubBgPrefabType.BgType1, 642, 392), true);

    /// <summary>The shoes that would be used, how many there are and what a flight costs without them.</summary>
    public void InitConsumeItems()
    {
        if (FlyingShoesChoice.Choose() is not { } shoes) return;
        var cell = UtilItemParam.BuildItemParam(item_grid.Node, shoes._nItemId, InterItemDef.GetItemNumInBag(shoes._nItemId));
        cell.mAlwaysShowNum = true;
        Global.uiMsgReceive.OrNull()?.CreatPubItem(cell);
        item_grid.Reposition();
        if (VIPData.VIPTIME > 0)
        {
            content_lbl.Text = Global.GetTip("FLY_VIP");
            return;
        }
        if (JsonDB.Get_itemdefDB(shoes._nItemId) is not { } item) return;
        content_lbl.Text = item._name;
        var sold = JsonDB.shop_itemDBDict.Values.Any(row => row._itemid == shoes._nItemId);
        if (!sold || FlyingShoesChoice.Fare(shoes) is not var (count, money)) return;
        content_lbl.Text = Global.GetTip("P&Q_F_T_P&2", item._name, count, money);
    }

    public void SureClick()
    {
        if (flyMapId.Length > 0) DisplayMap.FlyTo(flyMapId, flyPosX, flyPosY, "0_0_0");
        CloseClick();
    }

    public void CancelClick()
    {
        if (flyMapId.Length > 0)
        {
            DisplayMap.CrossAutoFindRoad(flyMapId, flyPosX, flyPosY, "", 1, FindCountryType.TargetCountry, false, false);
        }
        UIManager.GetInstance().CloseAll();
    }

    public void CloseClick()
    {
        Global.OpenCloseSound();
        UIManager.GetInstance().Close("quickflytipspanel");
    }

    protected override void OnCreate()
    {
        SetBg();
        InitConsumeItems();
    }
}
