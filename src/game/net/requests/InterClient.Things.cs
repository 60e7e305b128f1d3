namespace Lantern;

/// <summary>Requests about items, quests, people to talk to, settings and rankings.</summary>
public sealed partial class InterClient
{
    public void UndressItem(int position) => Send(new cReqUndressItem { position = position });

    public void ItemPositionExchange(int _from, int to) => Send(new cReqItemPositionExchange { from = _from, to = to });

    public void DropItem(int pos, int type_id) => Send(new cReqDropItem { pos = pos, type_id = type_id });

    public void DestoryItem(int position, int type_id) => Send(new cReqDestoryItem { position = position, type_id = type_id });

    public void SortItem(int flags) => Send(new cReqSortItem { flags = flags });

    public void SortTreasureDepot(int flags) => SortItem(flags);

    public void ItemTalk(int item_id, int seed, string param) => Send(new cReqItemTalk { item_id = item_id, seed = seed, param = param });

    public void TaskClick(int task_id, string param) => Send(new cReqTaskClick { task_id = task_id, param = param });

    public void CancelTask(int task_id) => Send(new cReqCancelTask { task_id = task_id });

    /// <summary>Keeps the first <paramref name="size"/> values.</summary>
    public void SavePlayerSetting(int size, params object[] obj) =>
        Send(new cReqSaveSetting { value = [.. obj.Take(size).Select(Convert.ToInt32)] });

    public void MaterialSynthesis(int type, int typeid, int num) =>
        Send(new cReqGemStoneFusion { type = type, typeid = typeid, num = num });

    public void UpgradeEquip(int posEquip, int type) => Send(new cReqUpgradeEquip { posEquip = posEquip, type = type });

    public void AddDepotSlot(int num) => Send(new cReqAddDepotSlot { num = num });

    public void UpdateChinaLimit(string id, string name, int type) => Send(new cReqUpdateChinaLimit { id = id, name = name, type = type });

    public void GetChartInfo(int chart_type, int page) => Send(new cReqGetChartInfo { chart_type = chart_type, page = page });

    public void ServerScript(string param) => Send(new cReqServerScript { param = param });

    public void EquipPrayerUpgrade(int posEquip, int type) => Send(new cReqPrayerEquip { posEquip = posEquip, type = type });

    public void EquipComposite(int equip_pos, int type, int targetequip_pos) =>
        Send(new cReqSuperEquipComposite { equip_pos = equip_pos, type = type, targetequip_pos = targetequip_pos });

    public void GetChartPlayerFacade(long roldID) => Send(new cReqGetChartPlayerFacade { roldID = roldID });

    public void OneKeyDecomposeEquip(int bigPosFlag, string posFlag) =>
        Send(new cReqOneKeyDecomposeEquip { bigPosFlag = bigPosFlag, posFlag = posFlag });

    public void DecomposeEquip(int position, int itemTypeID, int num) =>
        Send(new cReqDecomposeEquip { position = position, itemTypeID = itemTypeID, num = num });

    public void ReqAutoDecomQualitySet(setInfo[] array) => Send(new cReqAutoDecomQualitySet { settings = array });

    public void NpcTalk(int npcid, string param, int iFunTaskID, int iFunTaskFlag)
    {
        LoggerHelper.Debug("Npc对话==请求对话");
        Send(new cReqNPCTalk { npcid = (uint)npcid, param = param, iFunTaskID = iFunTaskID, iFunTaskFlag = iFunTaskFlag });
    }

    public void IconTalk(string funcname, string map, string param) =>
        Send(new cReqIconTalk { funcname = funcname, map = map, param = param });

    public void PlayerTalk(int seed, string msg) => Send(new cReqPlayerTalk { seed = seed, msg = msg });

    public void FreshVcoin() => Send(new cReqFreshDiamond());

    public void GetItemDesp(int item_id, string item_name, int force = 0) =>
        Send(new cReqGetItemDesp { item_id = item_id, item_name = item_name, force = force });

    public void GrabRedPacket(int packetid) =>
        ToServer.red_packet.GrabRedPacket(new() { nPacketID = packetid });

    /// <param name="npcid">The shop, as its list of goods names it.</param>
    public void NpcBuy(uint npcid, int page, int pos, int good_id, int type_id, int num) =>
        ToServer.shop.BuyGoods(new() { nshopid = (int)npcid, nid = good_id, nitemid = type_id, nbuynum = num });

    /// <summary>Links and events that name no shop ask for number 0, which is none.</summary>
    public void VcoinShopList(int shop_id, int flags)
    {
        if (shop_id > 0) ToServer.shop.GoodsOfShop(new() { nshopid = shop_id });
    }
}
