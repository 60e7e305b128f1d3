using LogicLibrary;

namespace Lantern;

/// <summary>Raises trigrams: yang and yin fill the bars of a level, then silver buys the next.</summary>
public abstract partial class TrigramLevelsView : CustomBehavior
{
    protected const int Width = 940, Height = 560;

    private const int Sign = 1;

    public TrigramEntry? curSelectItemData;

    private readonly EffectSet allEffectObjs = new();

    protected abstract TrigramArrayLogic Array { get; }

    /// <summary>What a trigram adds at a level of its table.</summary>
    protected abstract string BonusText(TrigramLevel row, string percent);

    public override void Init(object? param)
    {
        PopupFrame.Around(this, Global.GetTip("TRIGRAM_LEVELS_TITLE"), Width, Height);
        curSelectItemData = param as TrigramEntry ?? curSelectItemData;
        InitLeftPanelInfo();
    }

    public void RefreshRightPanelInfo(TrigramEntry entry)
    {
        curSelectItemData = entry;
        if (Array.RowOf(entry) is { } row) ShowLevel(entry, row, Array.RowOf(entry.guaItemId, entry.Level + 1));
        ShowFood(yanFuItem_grid, Array.Food.Yang);
        ShowFood(yinFuItem_grid, Array.Food.Yin);
    }

    protected override void OnCreate()
    {
        this.Listen<TrigramEntry>(Array.ListEvents.Shown, RefreshRightPanelInfo);
        this.Listen<object>(Array.LevelEvent, UpLvBackRefresh);
    }

    protected override void OnDisable() => allEffectObjs.HideAll();

    private IEnumerable<GuaWeiItemView> Cells() => guaWeiItemL_grid.GetChildList().Select(cell => cell.Get<GuaWeiItemView>()!);

    private void InitLeftPanelInfo()
    {
        var entries = Array.Trigrams.Select(Array.GetGwUpPanelItemData).OfType<TrigramEntry>().ToList();
        Rows.Fill<GuaWeiItemView, TrigramEntry>(guaWeiItemL_grid, guaWeiItem, entries, (cell, entry) => cell.InitShow(entry, rItem));
        curSelectItemData ??= entries.FirstOrDefault();
        guaWeiItem_sv.ResetPosition();
        if (curSelectItemData is not { } chosen) return;
        if (Cells().FirstOrDefault(cell => cell.selfItemData == chosen) is { } target)
        {
            scrollBar_left.Value = Global.GetScrollBarValue(guaWeiItemL_grid, guaWeiItem_sv, target.Node);
        }
        MsgDispatch.SendMsg(Array.ListEvents.Chosen, chosen);
    }

    private void ShowLevel(TrigramEntry entry, TrigramLevel row, TrigramLevel? next)
    {
        sign_spr.SpriteName = row.Icons.Split(';').ElementAtOrDefault(Sign) ?? "";
        guaTitle_lbl.Text = Global.GetTip("WingLianLing_Tip_3", row.Name, entry.Level);
        if (Array.PercentOf(row.Bonus) is { } percent) qgAttrAdd_lbl.Text = BonusText(row, percent);
        nextLv_lbl.Text = next is not null && Array.PercentOf(next.Bonus) is { } more ? Global.GetTip("WingLianLing_Tip_5", more) : "";
        var bars = TrigramLevel.Pairs(row.Needs).ToList();
        Rows.Fill<GuaExpInfoItemView, (int Index, int Kind, int Amount)>(guaExp_grid, guaExpItem, bars,
            (cell, bar) => cell.ShowInfo(bar.Kind, bar.Amount, entry.ExperienceOf(bar.Index), entry.expRefreshType));
        var full = bars.TrueForAll(bar => entry.ExperienceOf(bar.Index) >= bar.Amount);
        var ready = Array.IsReady(entry);
        maxIcon_spr.Node.SetActive(next is null);
        end_go.SetActive(next is null);
        noActive_go.SetActive(!ready);
        oneKeySelect_go.SetActive(ready && next is not null && !full);
        upLvHolder_go.SetActive(ready && next is not null && full);
        foreach (var food in new[] { yanFuItem_grid, yinFuItem_grid }) food.Node.SetActive(next is not null);
        if (!full || TrigramLevel.Pairs(row.Cost).FirstOrDefault() is not (_, > 0, _) cost) return;
        PriceTag.ShowCost(costIcon_spr, costNum_lbl, cost.Kind, cost.Amount);
    }

    private void ShowFood(Grid grid, string food) => ItemCell.Fill(grid, TrigramLevel.Pairs(food).Select(item => new UtilItemParam
    {
        mTypeID = item.Kind, mAlwaysShowNum = true, freshNum = true, ShowNumInBag = true, BgClick = _ => Feed(item.Kind),
    }));

    private void Feed(int item)
    {
        if (InterItemDef.GetItemNum(item) < 1) Global.ShowItemTips(item);
        else if (curSelectItemData is { } chosen) Array.AskLevel(chosen.guaItemId, TrigramArrayLogic.msgId2_Type1, item, false);
    }

    private void OneKeySelectClick() => Ask(TrigramArrayLogic.msgId2_Type1);

    private void UpLvClick() => Ask(TrigramArrayLogic.msgId2_Type2);

    private void Ask(int kind)
    {
        if (curSelectItemData is { } chosen) Array.AskLevel(chosen.guaItemId, kind, 0, true);
    }

    private void RefreshLeftPanel()
    {
        foreach (var cell in Cells()) cell.RefreshShowInfo();
    }

    private void UpLvBackRefresh(object answer)
    {
        RefreshLeftPanel();
        var (trigram, rose) = Array.Read(answer);
        if (curSelectItemData?.guaItemId == trigram)
        {
            curSelectItemData.expRefreshType = 2;
            RefreshRightPanelInfo(curSelectItemData);
        }
        if (rose) allEffectObjs.Play(TrigramArrayLogic.effectName_6, effect_tf);
    }
}

public sealed partial class GwUpLvPanelView : TrigramLevelsView
{
    public const string panelName = "gwuplvpanel";

    protected override TrigramArrayLogic Array => ModelManager.Instance.Get<WingLianLingPanelLogic>();

    protected override string BonusText(TrigramLevel row, string percent) => Global.GetTip("WingLianLing_Tip_4", percent);
}

public sealed partial class ShenBingGwUpLvPanelView : TrigramLevelsView
{
    public const string panelName = "shenbinggwuplvpanel";

    protected override TrigramArrayLogic Array => Logic;

    private static ShenBingPracticeSpiritPanelLogic Logic => ModelManager.Instance.Get<ShenBingPracticeSpiritPanelLogic>();

    /// <summary>A trigram raises the weapon that it waits for.</summary>
    protected override string BonusText(TrigramLevel row, string percent) =>
        Global.GetTip("ShenBingLianLingPanel_Tip_7", Logic.GetgGodWeaponBaseDB(row.Slot)?._name ?? row.Name, percent);
}
