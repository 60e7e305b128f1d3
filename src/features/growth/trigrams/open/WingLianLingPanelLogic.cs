/*
 * Turns requests about the wings' trigrams into server calls, and the server's answers into kept
 * state and events. AskState, AskLevel and AskPiece pack their values into one array whose order
 * carries the meaning; SendMsg picks the request by the first entry and has a typed message built
 * from the rest. Answers with trigram data are first put into the kept entries and then passed on
 * through Told or Grown, so that whoever listens finds the new values. The lookups between them
 * join the tables with the session's items to tell which talisman shines, or could.
 */
using Lantern;
using Wing;

namespace LogicLibrary;

/// <summary>The array of the wings: any talisman fits any slot, and shines when its partner lies where it wants it.</summary>
public sealed class WingLianLingPanelLogic : TrigramArrayLogic
{
    public const string systemName = "Wing";
    public const int msgId_1 = 200, msgId_2 = 201, msgId_3 = 202, msgId_4 = 203, msgId_5 = 204;
    public const string WingLL_PanelInfo = "WingLL_PanelInfo", WingLL_UpLv_Refresh = "WingLL_UpLv_Refresh";
    public const string wingLianLing_nCeRefresh = "WingLianLing_nCeRefresh";
    public const string RefreshWingGzPanel = "RefreshWingGzPanel", RefreshWingRhPanel = "RefreshWingRhPanel";
    public const string effectName_3 = "lianling_guaxiang_effect";
    public const string effectName_4 = "lianling_orange_effect", effectName_5 = "lianling_red_effect";

    /// <summary>
    /// Replaced as a whole by ReceivePanelInfo. A level answer changes the kept entry of its
    /// trigram and leaves this list alone.
    /// </summary>
    public List<gossipArrayData> GetGuaZhengData { get; set; } = [];

    public override string LevelEvent => WingLL_UpLv_Refresh;

    public override string PowerEvent => wingLianLing_nCeRefresh;

    public override (string Chosen, string Shown) ListEvents => ("GuaItemBgOnSelect", "RefreshGuaItemShowInfo");

    protected override int PlaceBeforeSlots => 23899;

    protected override string DebugTitle => "翅膀炼灵==";

    /// <summary>
    /// The three cells come from row 1 of the public table. Without that row they are empty
    /// strings, not null.
    /// </summary>
    protected override (string Trigrams, string Yang, string Yin) PublicCells =>
        GetRefineSpirit_PublicDB(1) is { } row ? (row._guaItemId, row._sun_exp, row._shade_exp) : ("", "", "");

    public refineSpirit_publicDB? GetRefineSpirit_PublicDB(int key) => JsonDB.Get_refineSpirit_publicDB(key);

    public GossipArrayDB? GetGossipArrayDB(int key) => JsonDB.Get_GossipArrayDB(key);

    public SpiritSymbolDB? GetSymbolDB(int key) => JsonDB.Get_SpiritSymbolDB(key);

    /// <summary>
    /// The rows of all trigrams share one run of keys: trigram 3 at level 1 has the key 3 * Levels
    /// + 1. A level above Levels would land among the keys of the next trigram.
    /// </summary>
    public override TrigramLevel? RowOf(int trigram, int level) => TrigramLevel.Of(GetGossipArrayDB(trigram * TrigramLevel.Levels + level));

    public override string YieldOf(int typeId) => GetSymbolDB(typeId)?._decompose ?? "";

    public override Dictionary<int, InterItem> GetEquipLingFuItem() => My.Session.LingFuBagItemDic;

    public override Dictionary<int, InterItem> GetBaGuaItemDic() => My.Session.BaGuaItemDic;

    public override Dictionary<int, item.ExtraAttr> GetLingFuItemAttrDic() => My.Session.LingFuItemAttrInfos;

    public override Dictionary<int, item.ExtraData> GetLingFuItemOtherData() => My.Session.LingFuItemOtherInfos;

    public override bool IsSlot(int position) => InterItemDef.IsBaGuaItem(position);

    public override bool IsBag(int position) => InterItemDef.IsLingFuItem(position);

    public bool GuaItemIsOpen(GossipArrayDB? db, int guaItemPosId) => IsOpen(TrigramLevel.Of(db));

    /// <summary>The slot that the talisman names holds one of the kind that it asks for.</summary>
    public override bool GuaIsActive(LianLingItemData? dataItem) => dataItem is not null
        && GuaItemIsGetToCondition(Wish(dataItem).Kind, Row(Wish(dataItem).Trigram)?.Slot ?? 0);

    /// <summary>
    /// Turns the slot's number into a position and compares the kind of what lies there. An empty
    /// slot is false, and so is a partner of the right kind in another slot.
    /// </summary>
    public bool GuaItemIsGetToCondition(int wearFuTypeId, int guaPosId) =>
        GetLianLingItemData(GetGuaItemPosition(guaPosId)) is { } partner && KindOf(partner) == wearFuTypeId;

    /// <summary>
    /// Asks less than GuaIsActive: one piece of the wished kind anywhere among the player's is
    /// enough, whatever slot the wish names.
    /// </summary>
    public bool GuaIsCanActive(LianLingItemData? dataItem) => dataItem is not null && GuaItemIsCanActive(Wish(dataItem).Kind);

    public bool GuaItemIsCanActive(int wearFuTypeId) => GetLianLingItemDataDic().Values.Any(piece => KindOf(piece) == wearFuTypeId);

    /// <summary>
    /// Null stands for an empty slot, which is how Invites passes it on. A filled slot is false
    /// without a look at the bag.
    /// </summary>
    public bool MainPanelMiddleItemRpState(LianLingItemData? guaData) => guaData is null && IsHaveLingFu();

    public override bool Invites(int slot) => MainPanelMiddleItemRpState(GetLianLingItemData(GetGuaItemPosition(slot)));

    /// <summary>Its name and pictures, which are the same at every level.</summary>
    public TrigramLevel? Row(int trigram) => RowOf(trigram, 1);

    /// <summary>The partner that lights a talisman: in which trigram, and of which kind.</summary>
    public static (int Trigram, int Kind) Wish(LianLingItemData piece) =>
        (ParameterOf(piece.extraData, OwnBlock, TrigramKey), ParameterOf(piece.extraData, OwnBlock, KindKey));

    /// <summary>The picture of a trigram; empty for a number that is none.</summary>
    public static string SignOf(int trigram) => StringHelper.SplitString(
        TrigramLevel.Of(JsonDB.Get_GossipArrayDB(trigram * TrigramLevel.Levels + 1))?.Icons ?? "", ';').ElementAtOrDefault(1) ?? "";

    /// <summary>The name of a kind is that of an item.</summary>
    public string KindName(int kind) =>
        StringHelper.SplitString(GetRefineSpirit_PublicDB(1)?._fuTypeName ?? "", ';').ElementAtOrDefault(kind - 1) is { } item
            ? GetItemdefDB(item.QXToInt())?._name ?? "" : "";

    /// <summary>What a met wish adds, by the talisman's quality; empty for a quality without.</summary>
    public string ChainBonus(int quality) =>
        TalismanRules.PartnerBonus(quality) is { } bonus ? AttrValueGetPercent(bonus, 1, 100) : "";

    public override void AskState() => SendMsg([msgId_1]);

    /// <summary>
    /// LevelRequest reads these by place: 1 the trigram, 2 the kind, 3 the item, 4 whether all. A
    /// change of order here needs the same change there.
    /// </summary>
    public override void AskLevel(int trigram, int kind, int item, bool all) => SendMsg([msgId_2, trigram, kind, item, all]);

    /// <summary>
    /// The qualities follow as single entries from place 4 on, where PieceRequest collects them.
    /// The cast boxes each number, since the array holds objects.
    /// </summary>
    public override void AskPiece(int kind, int from, int to, params int[] qualities) =>
        SendMsg([msgId_3, kind, from, to, .. qualities.Cast<object>()]);

    /// <summary>The first entry says which request; what follows are its values in their order.</summary>
    public void SendMsg(object?[] param)
    {
        // A first entry that is no number, or none of the five, matches no case, and nothing is
        // sent.
        switch (Number(param, 0))
        {
            case msgId_1:
                MyDebugLog("数据请求==界面");
                ToServer.Wing.WingSpiritRefining();
                break;
            // With fewer than five entries the request matches no case and is dropped without a
            // log line.
            case msgId_2 when param.Length >= 5:
                var level = LevelRequest(param);
                MyDebugLog($"数据请求==升级==Id=={level.nId}==nType=={level.nType}"
                    + $"==nItemId=={level.nItemId}==bSelectAll=={level.bSelectAll}");
                ToServer.Wing.RaiseTrigram(level);
                break;
            case msgId_3:
                var piece = PieceRequest(param);
                MyDebugLog($"请求操作==Type=={piece.nType}==Pos1=={piece.nStarPos}==Pos2=={piece.nTargetPos}");
                ToServer.Wing.WearTakeOffOrDecomposeTalismans(piece);
                break;
            case msgId_4:
                var fusion = FusionRequest(param);
                MyDebugLog($"请求操作==灵符融合/改造==Type=={fusion.nType}==Pos1=={fusion.nTargetPos}==Pos2=={fusion.nAssistPos}"
                    + $"==SelectAttr=={fusion.nAssistSelectAttr}==LockAttr=={fusion.nLockAttr}==AutoBuy=={fusion.bSelectAutoBuy}");
                ToServer.Wing.FuseOrTransformTalismans(fusion);
                break;
            case msgId_5:
                MyDebugLog("请求查看详细属性");
                ToServer.Wing.AttributesOfSpiritRefining();
                break;
        }
    }

    /// <summary>
    /// The entries are filled before Told raises the event, because listeners read them. The ids
    /// tell which trigrams the answer covers.
    /// </summary>
    public void ReceivePanelInfo(S_C_RefineSpiritPanel? panel)
    {
        if (panel is null) return;
        foreach (var trigram in panel.gossipArrayList) RefreshGwItemData(trigram);
        (GetGuaZhengData, GetWingAttrAdd) = (panel.gossipArrayList, panel.nWingAdd);
        MyDebugLog($"翅膀属性加成=={panel.nWingAdd}");
        Told(WingLL_PanelInfo, panel, panel.gossipArrayList.Select(trigram => trigram.nId));
    }

    /// <summary>
    /// An answer without a trigram is dropped whole: nothing is kept and no event follows.
    /// Otherwise the entry must be changed before Grown, which lets others look at it.
    /// </summary>
    public void ReceiveGossipLevelInfo(S_C_GossipLevel? answer)
    {
        if (answer?.gossipArray is not { } trigram) return;
        RefreshGwItemData(trigram);
        Grown(answer);
    }

    public void ReceiveRetOperate(S_C_RetOperate? answer)
    {
        if (answer is not null) Operated(answer.nCe, answer);
    }

    /// <summary>
    /// Only result 1 goes on; null or another result ends here without an event. Both events carry
    /// the same answer.
    /// </summary>
    public void SpiritSymbolFusionTransform(S_C_SpiritSymbolFusionTransform? answer)
    {
        if (answer is { nResult: 1 }) Operated(answer.nCe, null, (RefreshWingGzPanel, answer), (RefreshWingRhPanel, answer));
    }

    /// <summary>
    /// The name must equal WingLianLingTipPanelView.panelName. The sums reach that view's Init as
    /// its parameter.
    /// </summary>
    public void RefineSpiritAllAttr(S_C_RefineSpiritAllAttr? sums) => UIManager.GetInstance().Open("winglianlingtippanel", sums, 1000);

    /// <summary>
    /// Puts the new data into the entry that Keep gives for this trigram. Panels hold on to the
    /// entry, so they see the change without fetching it again.
    /// </summary>
    public void RefreshGwItemData(gossipArrayData data) => Keep<GwUpPanelItemData>(data.nId).data = data;

    /// <summary>
    /// Rose is true for an answer to raising, not to feeding. Anything but a level answer with a
    /// trigram gives trigram 0 and false.
    /// </summary>
    public override (int Trigram, bool Rose) Read(object answer) =>
        answer is S_C_GossipLevel { gossipArray: { } trigram } level ? (trigram.nId, level.nType == msgId2_Type2) : default;

    protected override LianLingItemData NewPiece() => new();

    /// <summary>
    /// A piece without a symbol row gets -1, so that it is not taken for kind 0.
    /// </summary>
    private int KindOf(LianLingItemData piece) => GetSymbolDB(piece.dataItem?.mTypeID ?? 0)?._type ?? -1;

    // What is no number stays unset.

    private static C_S_ClickGossipLevel LevelRequest(object?[] param)
    {
        // Trigram and kind are always set, with 0 for what is no number. Item and the flag are set
        // only when given; an item of 0 counts as given.
        var request = new C_S_ClickGossipLevel { nId = Number(param, 1) ?? 0, nType = Number(param, 2) ?? 0 };
        if (Number(param, 3) is { } item) request.nItemId = item;
        if (Flag(param, 4) is { } all) request.bSelectAll = all;
        return request;
    }

    private static C_S_SpiritSymbol PieceRequest(object?[] param)
    {
        var request = new C_S_SpiritSymbol { nType = Number(param, 1) ?? 0 };
        if (Number(param, 2) is { } from) request.nStarPos = from;
        if (Number(param, 3) is { } to) request.nTargetPos = to;
        // The first four entries are the request, the kind and the two positions. From [202, 3, 0,
        // 0, 4, 5] the type becomes 3 and the qualities 4 and 5.
        request.nDecomType.AddRange(Numbers(param.Skip(4)));
        return request;
    }

    private static C_S_SpiritSymbolFusionTransform FusionRequest(object?[] param)
    {
        // The entries are, from 1: kind, target, assist, chosen attribute, locked attribute,
        // automatic buying. The flag is therefore read from place 6, ahead of the three optional
        // numbers between.
        var request = new C_S_SpiritSymbolFusionTransform
        {
            nType = Number(param, 1) ?? 0, nTargetPos = Number(param, 2) ?? 0, bSelectAutoBuy = Flag(param, 6) ?? false,
        };
        if (Number(param, 3) is { } assist) request.nAssistPos = assist;
        if (Number(param, 4) is { } chosen) request.nAssistSelectAttr = chosen;
        if (Number(param, 5) is { } locked) request.nLockAttr = locked;
        return request;
    }
}
