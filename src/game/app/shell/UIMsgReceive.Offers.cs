namespace Lantern;

/// <summary>Panels that the server pushes, and hints where something can be had.</summary>
public sealed partial class UIMsgReceive
{
    private const int FashionOffer = 993;
    private const int OfflineHook = 1113;
    private const int UsableAtOnce = 1014;

    /// <summary>Of the last request that led to another server.</summary>
    public int mServerCrossRequestEventID;

    /// <summary>What the player wants can only be done on the other side: he may go there.</summary>
    /// <param name="wish">What he is led to when he has arrived.</param>
    internal static void OfferServer(int master, int server, int wish) => MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
    {
        Title = Global.GetTip(NoticeTitle),
        Text = Global.GetTip(Global.IsInCrossServer() ? "TIP_CAOZUONEEDBACK" : "TIP_CAOZUONEEDKUAFU"),
        LButtonFont = Global.GetTip("C_cancel2"),
        RButtonFont = Global.GetTip("Sure_tip2"),
        RCallBack = () => ChangeServer(master, server, wish),
    });

    private void ListOffers()
    {
        On<ServerInfoProto.ServerCrossRequest>(41, 100, TakeRequest);
        On<qrhl.TomorrowInfo>(50, 3, info => MsgDispatch.SendMsg(LocalMsgType.IF_SHOW_FIFTEENDAYNOTIC_BTN,
            new Dictionary<string, object> { ["day"] = info.nDay, ["show"] = true }, true));
        On<TeamPickUp.sPickInfos>(54, 1, things => UIManager.OpenPanel("teampickpanel", things));
        On<Plugin.Msg_S2C_Hook_Answer_Result>(57, 1, gains => OpenLastPanel(OfflineHook, gains));
        On<PushPanelNamespace.PushPanel>(67, 1, push =>
        {
            UIManager.GetInstance().CloseAll();
            OpenLastPanel(push.nId, null);
        });
        On<PushPanelNamespace.PushModel>(67, 2, push =>
        {
            UIManager.GetInstance().CloseAll();
            OpenLastPanel(FashionOffer, push);
        });
        On<Npc.OpenPanel>(74, 1, link => Follow(link.strPanel ?? ""));
        On<itemnotenough.quickbuy>(1000, 1, lack => HintAt(() =>
            MsgDispatch.SendMsg(LocalMsgType.BUYSELLITEM, $"{lack.itemid}_{lack.shopid}", true)));
        On<itemnotenough.itemgetway>(1000, 2, lack => HintAt(() => ShowWays(lack.itemid)));
        On<TipsPanelSpace.TipsPanelInfo>(1003, 1, HandleTipsPanelInfo);
    }

    /// <summary>A guided player has enough to look at.</summary>
    private static void HintAt(Action hint)
    {
        ExpectedAnswer.Refused();
        if (!ModelManager.Instance.Get<LogicLibrary.GuideManagerLogic>().isGuiding) hint();
    }

    private static void ShowWays(int item)
    {
        var tip = new Dictionary<string, object> { ["typeid"] = item };
        if (item == UsableAtOnce && Session.BagItemNumDic.GetValueOrDefault(item) > 0)
        {
            var use = new UtilButtonParam { ButtonFont = Global.GetTip("Use_tip"), CallBack = () => UseFromBag(item) };
            tip["buttons"] = new List<UtilButtonParam> { use };
        }
        MsgDispatch.SendMsg("ItemTipsViewData_ShowTips", tip);
    }

    private static void UseFromBag(int item)
    {
        var place = Session.BagItemDic.LastOrDefault(entry => entry.Value.mTypeID == item);
        if (place.Value is not null) Session.BagUseItem(place.Key, item, 1, 0, 0);
    }

    private static void TakeRequest(ServerInfoProto.ServerCrossRequest request)
    {
        UIManager.GetInstance().CloseAll();
        if (request.iOptType == 0) ChangeServer(request.iMasterServerID, request.iToServerID, request.iRequestEventID);
        else OfferServer(request.iMasterServerID, request.iToServerID, request.iRequestEventID);
    }

    private static void ChangeServer(int master, int server, int wish)
    {
        if (!Preferences.HasKey("lastserver_id")) return;
        if (instance) instance.mServerCrossRequestEventID = wish;
        Session.ReqCrossPlay(master, server);
    }
}
