/*
 * Speaks for the divine weapons' array: sends its requests to the server, stores the answers and
 * tells the panels by events. The base class holds the shared rules and asks this one for tables,
 * session dictionaries, event names and places. A panel answer renews each trigram's entry, then
 * the power, then the list of entries. Answers about one trigram or about symbols change less, and
 * end by asking for the whole panel again. Questions about symbols read the session's dictionaries
 * at each call, so nothing about them needs refreshing here.
 */
using GodWeapon;
using Lantern;

namespace LogicLibrary;

/// <summary>The array of the divine weapons: each slot waits for its weapon, and each symbol fits one slot alone.</summary>
public sealed partial class ShenBingPracticeSpiritPanelLogic : TrigramArrayLogic
{
    public const string systemName = "GodWeapon";
    public const int msgId_1 = 104, msgId_2 = 105, msgId_3 = 106, msgId_4 = 107, msgId_5 = 108;
    public const string ShenBing_PanelInfo = "ShenBing_PanelInfo", ShenBing_UpLv_Refresh = "ShenBing_UpLv_Refresh";
    public const string ShenBingPracticeSpirit_nCeRefresh = "ShenBingPracticeSpirit_nCeRefresh";
    public const string RefreshShenBingGzPanel = "RefreshShenBingGzPanel", RefreshShenBingRhPanel = "RefreshShenBingRhPanel";
    public const string ShenBingLianLingRuHeSelectRefresh = "ShenBingLianLingRuHeSelectRefresh";

    private const int LeastForAll = 6;

    public int GetGuaItemInitLv { get; set; } = 1;

    public int GetActiveGuaBestNum { get; set; } = 9;

    /// <summary>
    /// ReceivePanelInfo replaces this list, while ReceiveGossipLevelInfo leaves it alone; until the
    /// next panel answer, the newest data of a raised trigram is in its entry in allGuaItemData.
    /// </summary>
    public List<gossipArrayData> GetGuaZhengData { get; set; } = [];

    public override string LevelEvent => ShenBing_UpLv_Refresh;

    public override string PowerEvent => ShenBingPracticeSpirit_nCeRefresh;

    public override (string Chosen, string Shown) ListEvents => ("ShenBingGuaItemBgOnSelect", "ShenBingRefreshGuaItemShowInfo");

    /// <summary>
    /// Slot 1 thus lies at place 24900 and slot 8 at 24907; GetGuaItemPosition gives 0 for a slot
    /// outside 1 to 8.
    /// </summary>
    protected override int PlaceBeforeSlots => 24899;

    protected override string DebugTitle => "神兵==炼灵==";

    protected override (string Trigrams, string Yang, string Yin) PublicCells =>
        GetRefineSpirit_PublicDB(1) is { } row ? (row._guaItemId, row._sun_exp, row._shade_exp) : ("", "", "");

    public godWeapon_refineSpiritDB? GetRefineSpirit_PublicDB(int key) => JsonDB.Get_godWeapon_refineSpiritDB(key);

    public godWeapon_gossipArrayDB? GetGossipArrayDB(int key) => JsonDB.Get_godWeapon_gossipArrayDB(key);

    public godWeapon_spiritSymbolDB? GetSymbolDB(int key) => JsonDB.Get_godWeapon_spiritSymbolDB(key);

    public godWeapon_baseDB? GetgGodWeaponBaseDB(int id) => JsonDB.Get_godWeapon_baseDB(id);

    /// <summary>
    /// Each trigram owns a run of TrigramLevel.Levels keys, so the level must stay below that
    /// number: a level equal to it would be level 0 of the next trigram.
    /// </summary>
    public override TrigramLevel? RowOf(int trigram, int level) => TrigramLevel.Of(GetGossipArrayDB(trigram * TrigramLevel.Levels + level));

    public override string YieldOf(int typeId) => GetSymbolDB(typeId)?._decompose ?? "";

    public override Dictionary<int, InterItem> GetEquipLingFuItem() => My.Session.ShenBing_LingFuBagItemDic;

    public override Dictionary<int, InterItem> GetBaGuaItemDic() => My.Session.ShenBing_BaGuaItemDic;

    public override Dictionary<int, item.ExtraAttr> GetLingFuItemAttrDic() => My.Session.ShenBing_LingFuItemAttrInfos;

    public override Dictionary<int, item.ExtraData> GetLingFuItemOtherData() => My.Session.ShenBing_LingFuItemOtherInfos;

    public override bool IsSlot(int position) => InterItemDef.ShenBing_IsBaGuaItem(position);

    public override bool IsBag(int position) => InterItemDef.ShenBing_IsLingFuItem(position);

    /// <summary>
    /// The cast holds because the base builds every piece through NewPiece, which makes this type
    /// here; an empty place stays null.
    /// </summary>
    public override ShenBingLianLingItemData? GetLianLingItemData(int position) =>
        (ShenBingLianLingItemData?)base.GetLianLingItemData(position);

    public bool GuaItemIsOpen(godWeapon_gossipArrayDB? db, int guaItemPosId) => IsOpen(TrigramLevel.Of(db));

    /// <summary>
    /// TrueForAll is true of an empty list, so without the count the array would pass as open
    /// before any panel answer has filled Entries.
    /// </summary>
    public override bool GuaIsAllGetToOpenCondition() => Entries.Count >= LeastForAll && base.GuaIsAllGetToOpenCondition();

    /// <summary>The symbol bears the sign of its own weapon.</summary>
    public override bool GuaIsActive(LianLingItemData? dataItem) =>
        dataItem is not null && GuaItemIsGetToCondition(Sign(dataItem), dataItem.dataItem?.mTypeID ?? 0);

    public bool GuaItemIsGetToCondition(int wearFuTypeId, int typeId) => GetSymbolDB(typeId)?._type == wearFuTypeId;

    /// <summary>
    /// Takes the sign from the worn piece itself, then looks for a bag symbol of that type; an
    /// empty slot gives false.
    /// </summary>
    public bool GuaIsCanActive(LianLingItemData? dataItem) => dataItem is not null && GuaItemIsCanActive(Sign(dataItem));

    public bool GuaItemIsCanActive(int wearFuTypeId) => InBag(row => row._type == wearFuTypeId);

    /// <summary>
    /// The symbol's _array_id is compared with the place, not the slot number: slot 3 looks for
    /// 24902. A filled slot never invites.
    /// </summary>
    public bool MainPanelMiddleItemRpState(LianLingItemData? guaData, int guaPosId) =>
        guaData is null && InBag(row => row._array_id == GetGuaItemPosition(guaPosId));

    public override bool Invites(int slot) => MainPanelMiddleItemRpState(GetLianLingItemData(GetGuaItemPosition(slot)), slot);

    public override void AskState() => RequestPanelData();

    public override void AskLevel(int trigram, int kind, int item, bool all) => RequestClickGossipLevel([trigram, kind, item, all]);

    /// <summary>
    /// The qualities follow from index 3 on, which is where RequestSpiritSymbol starts to read
    /// them.
    /// </summary>
    public override void AskPiece(int kind, int from, int to, params int[] qualities) =>
        RequestSpiritSymbol([kind, from, to, .. qualities.Cast<object>()]);

    public void RequestPanelData() => ToServer.GodWeapon.SpiritPracticePanel();

    /// <summary>
    /// Expects trigram, kind, item and the flag for all, in that order; with fewer than four
    /// nothing is sent. An item or flag that can't be parsed is left unset in the request.
    /// </summary>
    public void RequestClickGossipLevel(object?[] param)
    {
        if (param.Length < 4) return;
        var request = new C_S_ClickGossipLevel { nId = Number(param, 0) ?? 0, nType = Number(param, 1) ?? 0 };
        if (Number(param, 2) is { } item) request.nItemId = item;
        if (Flag(param, 3) is { } all) request.bSelectAll = all;
        ToServer.GodWeapon.RaiseTrigram(request);
    }

    public void RequestSpiritSymbol(object?[] param)
    {
        var request = new C_S_SpiritSymbol { nType = Number(param, 0) ?? 0 };
        if (Number(param, 1) is { } from) request.nStarPos = from;
        if (Number(param, 2) is { } to) request.nTargetPos = to;
        request.nDecomType.AddRange(Numbers(param.Skip(3)));
        ToServer.GodWeapon.HandleSpiritSymbols(request);
    }

    /// <summary>
    /// The kind of the request, which is not sent; target and second symbol; the chosen attribute; those locked, joined by "_"; and
    /// whether to buy what is missing.
    /// </summary>
    public void RequestSpiritSymbolFusionTransform(object?[] param)
    {
        var request = new C_S_SpiritSymbolFusionTransform { nTargetPos = Number(param, 1) ?? 0, bSelectAutoBuy = Flag(param, 5) ?? false };
        if (Number(param, 2) is { } assist) request.nAssistPos = assist;
        if (Number(param, 3) is { } chosen) request.nAssistSelectAttr = chosen;
        // "101_102" locks 101 and 102; a missing or empty text splits into one blank part, which
        // Numbers drops, so nothing is locked.
        request.nLockAttr.AddRange(Numbers((param.ElementAtOrDefault(4)?.ToString() ?? "").Split('_')));
        ToServer.GodWeapon.FuseOrTransformSpiritSymbols(request);
    }

    public void RequestViewAttribute() => ToServer.GodWeapon.AttributesOfSpiritPractice();

    /// <summary>
    /// The entries must be renewed before Told, which looks each number up in allGuaItemData and
    /// leaves out those it can't find. Setting GetNce sends the power event, and this comes before
    /// Entries is rebuilt.
    /// </summary>
    public void ReceivePanelInfo(S_C_RefineSpiritPanel? panel)
    {
        if (panel is null) return;
        foreach (var trigram in panel.gossipArrayList) RefreshGwItemData(trigram);
        GetGuaZhengData = panel.gossipArrayList;
        GetNce = panel.nCe;
        Told(ShenBing_PanelInfo, panel, panel.gossipArrayList.Select(trigram => trigram.nId));
    }

    /// <summary>
    /// An answer without a trigram is dropped whole, its power included.
    /// </summary>
    public void ReceiveGossipLevelInfo(S_C_GossipLevel? answer)
    {
        if (answer?.gossipArray is not { } trigram) return;
        GetNce = answer.nCe;
        RefreshGwItemData(trigram);
        Grown(answer);
    }

    public void ReceiveRetOperate(S_C_RetOperate? answer)
    {
        if (answer is not null) Operated(answer.nCe, answer);
    }

    /// <summary>
    /// Any result but 1 changes no state and sends no event. On success both pages get the same
    /// answer, and operateBack carries null.
    /// </summary>
    public void SpiritSymbolFusionTransform(S_C_SpiritSymbolFusionTransform? answer)
    {
        if (answer is { nResult: 1 }) Operated(answer.nCe, null, (RefreshShenBingGzPanel, answer), (RefreshShenBingRhPanel, answer));
    }

    public void RefineSpiritAllAttr(S_C_RefineSpiritAllAttr? sums) => UIManager.OpenPanel("shenbingpracticespirittippanel", sums);

    /// <summary>
    /// Changes the entry in place, so Entries and panels that hold it see the new data. Keep casts
    /// what it finds, so entries in allGuaItemData must be of this type.
    /// </summary>
    public void RefreshGwItemData(gossipArrayData data) => Keep<ShenBingGwUpPanelItemData>(data.nId).data = data;

    /// <summary>
    /// Only kind 2 counts as a rise; feeding, kind 1, gives false, and an answer of another type
    /// gives trigram 0 and false.
    /// </summary>
    public override (int Trigram, bool Rose) Read(object answer) =>
        answer is S_C_GossipLevel { gossipArray: { } trigram } level ? (trigram.nId, level.nType == msgId2_Type2) : default;

    protected override LianLingItemData NewPiece() => new ShenBingLianLingItemData();

    /// <summary>
    /// Gives 0 when the piece has no such parameter.
    /// </summary>
    private static int Sign(LianLingItemData piece) => ParameterOf(piece.extraData, OwnBlock, KindKey);

    /// <summary>
    /// Goes through the bag until one symbol fits; items without a row in the symbol table are
    /// passed over.
    /// </summary>
    private bool InBag(Func<godWeapon_spiritSymbolDB, bool> fits) =>
        GetEquipLingFuItem().Values.Any(item => GetSymbolDB(item.mTypeID) is { } row && fits(row));
}
