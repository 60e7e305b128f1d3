using LogicLibrary;

namespace Lantern;

/// <summary>The footprint, which can break many layers at once.</summary>
public sealed class TraceSystemPanelView : GrowthPageView
{
    private const int ManyItems = 50;
    private const int Looks = 1223, FootprintLooks = 500000, Pills = 11462;

    private readonly DayQuestion breakAll;

    public TraceSystemPanelView() => breakAll = new("TraceSystemBreakTip", BreakAllLayers);

    public bool isSelectDonTip
    {
        get => breakAll.Select;
        set => breakAll.Select = value;
    }

    protected override GrowthPageKind Kind { get; } = new(
        401, 401, nameof(TraceSystemLogic), 1250, EquipUtil.traceEquipPos, EquipUtil.IsInTraceEquipBag,
        UtilPubItemUIType.TraceSystem, Source: 3, PillGrade: 4, Help: 173);

    protected override Dictionary<int, long> Attributes => Steps.attriDict;

    private static TraceSystemLogic Steps => ModelManager.Instance.Get<TraceSystemLogic>();

    /// <summary>Its pills are known from the points of the main screen, too.</summary>
    public override void FRESH_RED_POINT()
    {
        base.FRESH_RED_POINT();
        pillPoint_go.SetActive(RedPointTipsData.HasRedPoint(Pills) || RedPointTipsData.HasRedPoint(Pills + 1));
    }

    public override void UseModClick() => SystemOpenUtil.OpenPanel(Looks, FootprintLooks); // may be absent

    /// <summary>With many of its items all layers are broken at once, which is asked for once a day.</summary>
    public override void OnBreakClick()
    {
        var item = (int)Steps.GetBreakItem(mTypeID).X;
        var held = InterItemDef.GetItemNumInBag(item);
        if (held < ManyItems) ToServer.step.BreakThroughLayer("0");
        else breakAll.Ask(new TipParam { Text = Global.GetTip("TIP_TRACE_ONEKEYBREAK", held, JsonDB.Get_itemdefDB(item)?._name ?? "") });
    }

    /// <summary>The thing that breaks its layers, in a cell of its own.</summary>
    public void ShowBreakItem()
    {
        var (item, count) = ((int)Steps.GetBreakItem(mTypeID).X, (int)Steps.GetBreakItem(mTypeID).Y);
        var known = InterClient.mItemDesp2.TryGetValue(item, out var thing);
        breakItem_transform.SetActive(known);
        breakItemName_label.Text = "";
        if (!known) return;
        var held = InterItemDef.GetItemNumInBag(item);
        breakItemName_label.Text = $"{ColorFormatHelper.GetEnoughColorHex(held >= count, true)}{thing!._DB?._name} ({held}/{count})[-]";
        ItemCell.ShowCost(breakItem_transform, item, count);
    }

    protected override void ShowBreakNeeds() => ShowBreakItem();

    private void BreakAllLayers()
    {
        breakAll.Save();
        ToServer.step.BreakThroughSeveralLayersAtOnce("0");
    }
}
