using Lantern;

namespace LogicLibrary;

/// <summary>
/// A trigram array: places that rise by levels, and the talismans in them. The wings have one, the divine weapons another; what
/// differs stands in the classes that derive from this.
/// </summary>
public abstract partial class TrigramArrayLogic : ModelBase
{
    public const string RefreshMainGoToUpLvPanelBtnRpState = "RefreshMainGoToUpLvPanelBtnRpState", operateBack = "OperateBack";

    /// <summary>Kinds of the request that raises a trigram.</summary>
    public const int msgId2_Type1 = 1, msgId2_Type2 = 2;

    /// <summary>Kinds of the request that wears, takes off and decomposes.</summary>
    public const int msgId3_Type1 = 1, msgId3_Type2 = 2, msgId3_Type3 = 3;

    public const int msgId4_Type1 = 1, msgId4_Type2 = 2;
    public const int fuQuality_1 = 1, fuQuality_2 = 2, fuQuality_3 = 3, fuQuality_4 = 4;
    public const string effectName_1 = "lianling_bagua_effect1", effectName_2 = "lianling_bagua_effect2";
    public const string effectName_6 = "xiake_shengji_effect";

    /// <summary>Numbers of a level that nobody has, so that an array without trigrams is not mistaken for a low one.</summary>
    private const int NoLevel = 999;

    private const int MostSlots = 8;

    private int nCe;

    /// <summary>By the number of the trigram, which is also the place where its talisman lies.</summary>
    public readonly Dictionary<int, TrigramEntry> allGuaItemData = [];

    /// <summary>In the order of the server, which is that of the slots.</summary>
    public List<TrigramEntry> Entries { get; private set; } = [];

    /// <summary>Combat power of all that lies in the array.</summary>
    public int GetNce
    {
        get => nCe;
        set
        {
            nCe = value;
            MsgDispatch.SendMsg(PowerEvent, value);
        }
    }

    /// <summary>What the array adds to the wings, in hundredths of a percent.</summary>
    public int GetWingAttrAdd { get; set; }

    /// <summary>Which of the trigrams comes where, as the rules have it.</summary>
    public IEnumerable<int> Trigrams => StringHelper.SplitString(PublicCells.Trigrams, ';')
        .Select(id => int.TryParse(id, out var number) ? number : 0).Where(id => id > 0);

    /// <summary>What the player feeds: an item and its experience.</summary>
    public (string Yang, string Yin) Food => (PublicCells.Yang, PublicCells.Yin);

    /// <summary>The event that tells of a trigram fed or raised; it carries the answer.</summary>
    public abstract string LevelEvent { get; }

    public abstract string PowerEvent { get; }

    /// <summary>A trigram of the list was chosen; its row answers with the second event, and the panel shows it.</summary>
    public abstract (string Chosen, string Shown) ListEvents { get; }

    /// <summary>What lies in front of the first slot.</summary>
    protected abstract int PlaceBeforeSlots { get; }

    protected abstract (string Trigrams, string Yang, string Yin) PublicCells { get; }

    public abstract TrigramLevel? RowOf(int trigram, int level);

    public TrigramLevel? RowOf(TrigramEntry? entry) => entry is null ? null : RowOf(entry.guaItemId, entry.Level);

    /// <summary>What decomposing a piece yields.</summary>
    public abstract string YieldOf(int typeId);

    public abstract void AskState();

    /// <summary>Feeds a trigram or raises its level.</summary>
    public abstract void AskLevel(int trigram, int kind, int item, bool all);

    /// <summary>Wears, takes off or decomposes.</summary>
    public abstract void AskPiece(int kind, int from, int to, params int[] qualities);

    /// <summary>The answers to <see cref="AskLevel"/> carry which trigram, and whether its level rose.</summary>
    public abstract (int Trigram, bool Rose) Read(object answer);

    public TrigramEntry? GetGwUpPanelItemData(int typeId) => allGuaItemData.GetValueOrDefault(typeId);

    public itemdefDB? GetItemdefDB(int typeId) => JsonDB.Get_itemdefDB(typeId);

    public shop_itemDB? GetShop_ItemDB(int itemId) => JsonDB.shop_itemDBDict.Values.FirstOrDefault(goods => goods._itemid == itemId);

    public bool IsOpen(TrigramLevel? row) => row is not null && My.Character.mLevel >= row.OpenLevel;

    /// <summary>Open, and its divine weapon is awake.</summary>
    public bool IsReady(TrigramEntry? entry) => entry is { IsAwake: true } && IsOpen(RowOf(entry));

    public virtual bool GuaIsAllGetToOpenCondition() => Entries.TrueForAll(IsReady);

    public bool GuaIsHaveGetToActiveOpenCondition() => Entries.Exists(IsReady);

    /// <summary>The level of the whole array is that of its lowest trigram.</summary>
    public int GetGuaLevel() => Entries.Select(entry => entry.Level).DefaultIfEmpty(NoLevel).Min();

    public int GetGuaItemPosition(int posId) => posId is >= 1 and <= MostSlots ? PlaceBeforeSlots + posId : 0;

    public bool ConfirmWearPosition(int pos, bool showTips)
    {
        if (!GetBaGuaItemDataDic().ContainsKey(pos)) return true;
        if (showTips) Global.Alert(Global.GetTip("WingLianLing_Tip_21"));
        return false;
    }

    /// <summary>The first free place; 0 when all are taken.</summary>
    public int GetWearGuaItemPosition(bool showTips)
    {
        var worn = GetBaGuaItemDataDic();
        return Trigrams.FirstOrDefault(place => !worn.ContainsKey(place));
    }

    public string AttrValueGetPercent(int attrValue, int decimalPlaces, float multile) =>
        (attrValue / multile).ToString(decimalPlaces switch { 2 => "0.00", 1 => "0.0", _ => "0" }) + "%";

    /// <summary>Hundredths of a percent, as the table has them.</summary>
    public string? PercentOf(string bonus) => int.TryParse(bonus, out var value) ? AttrValueGetPercent(value, 1, 100) : null;

    public bool GuaItemIsCanUpLevel(TrigramEntry? guaData)
    {
        if (!IsReady(guaData) || RowOf(guaData) is not { } row || RowOf(guaData!.guaItemId, guaData.Level + 1) is null) return false;
        if (Missing(guaData, row).Any()) return false;
        return TrigramLevel.Pairs(row.Cost).FirstOrDefault() is (_, > 0, _) cost && Held(cost.Kind) >= cost.Amount;
    }

    /// <summary>Whether what the player has fills the level, and something is missing.</summary>
    public bool GuaItemIsCanUpExp(TrigramEntry? guaData)
    {
        if (guaData is null) LoggerHelper.Debug("翅膀炼灵=222=卦位升级红点-->");
        if (!IsReady(guaData) || RowOf(guaData) is not { } row || RowOf(guaData!.guaItemId, guaData.Level + 1) is null) return false;
        var missing = Missing(guaData, row).ToLookup(bar => bar.Kind == TrigramLevel.Yang, bar => (long)bar.Amount);
        return missing.Count > 0 && Supplied(missing[true].Sum(), Food.Yang) && Supplied(missing[false].Sum(), Food.Yin);
    }

    public bool MainPanelMiddleGuaIconRpState(TrigramEntry? guaData) => GuaItemIsCanUpLevel(guaData) || GuaItemIsCanUpExp(guaData);

    public bool MainGoToGuaUpLvPanelBtnRpState() => Entries.Exists(MainPanelMiddleGuaIconRpState);

    public void MyDebugLog(string content) => LoggerHelper.Debug(DebugTitle + content);

    public void MyDebugError(string content) => LoggerHelper.Info(DebugTitle + content, isShowStack: true);

    protected abstract string DebugTitle { get; }

    /// <summary>Keeps the entries that panels hold, and gives them the new state.</summary>
    protected TEntry Keep<TEntry>(int trigram) where TEntry : TrigramEntry, new()
    {
        if (!allGuaItemData.TryGetValue(trigram, out var entry)) allGuaItemData[trigram] = entry = new TEntry { guaItemId = trigram };
        return (TEntry)entry;
    }

    /// <summary>The server has told of all trigrams.</summary>
    protected void Told(string id, object panel, IEnumerable<int> trigrams)
    {
        Entries = [.. trigrams.Select(GetGwUpPanelItemData).OfType<TrigramEntry>()];
        MsgDispatch.SendMsg(id, panel, true);
        MsgDispatch.SendMsg(RefreshMainGoToUpLvPanelBtnRpState);
    }

    /// <summary>One trigram has changed; what follows from it comes with the whole state.</summary>
    protected void Grown(object answer)
    {
        MsgDispatch.SendMsg(LevelEvent, answer, true);
        MsgDispatch.SendMsg(RefreshMainGoToUpLvPanelBtnRpState);
        AskState();
    }

    /// <param name="answer">For the page; none after a fusion, which has events of its own.</param>
    protected void Operated(int power, object? answer, params (string Id, object Answer)[] more)
    {
        GetNce = power;
        MsgDispatch.SendMsg(operateBack, answer);
        foreach (var (id, record) in more) MsgDispatch.SendMsg(id, record);
        MsgDispatch.SendMsg(RefreshMainGoToUpLvPanelBtnRpState);
        AskState();
    }

    /// <summary>The parameters of a request, which travel as texts; one that is no number stays unset.</summary>
    protected static int? Number(object?[] param, int index) =>
        int.TryParse(param.ElementAtOrDefault(index)?.ToString(), out var number) ? number : null;

    protected static IEnumerable<int> Numbers(IEnumerable<object?> param) =>
        param.Select(value => int.TryParse(value?.ToString(), out var number) ? number : (int?)null).OfType<int>();

    protected static bool? Flag(object?[] param, int index) =>
        bool.TryParse(param.ElementAtOrDefault(index)?.ToString(), out var flag) ? flag : null;

    private static IEnumerable<(int Kind, int Amount)> Missing(TrigramEntry entry, TrigramLevel row) => TrigramLevel.Pairs(row.Needs)
        .Select(bar => (bar.Kind, Amount: bar.Amount - entry.ExperienceOf(bar.Index))).Where(bar => bar.Amount > 0);

    private static bool Supplied(long missing, string food) => missing <= 0
        || TrigramLevel.Pairs(food).Sum(item => (long)InterItemDef.GetItemNum(item.Kind) * item.Amount) >= missing;

    private static int Held(int id) => My.Session.CurrencyNumDic.TryGetValue(id, out var money) ? money : ItemUtil.CountItemNumber(id);
}
