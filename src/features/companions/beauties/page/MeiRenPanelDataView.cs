/*
 * Runs the page that lists the beauties and shows the chosen one. OnCreate subscribes before it
 * asks the server for the list; TakeAll turns the answer into sorted models and rows, and
 * ChooseFirst picks a row after a short delay. From then on TakeOne carries a single beauty's
 * changes into her row, and CheckPrices follows the bag. The model list and the row list are kept
 * in the same order, and the buttons work on curSelectItemData, which stays null until a row is
 * chosen.
 */
using System.Collections;
using BeautySystem;
using DataLibrary;

namespace Lantern;

/// <summary>All beauties, and what the chosen one lends, asks for and takes.</summary>
public sealed partial class MeiRenPanelDataView : CustomBehavior
{
    private const int Help = 232, Rankings = 1080, RankingOfBeauties = 106;

    /// <summary>What the button of a beauty who is still to be won does.</summary>
    private const int NoWay = 0, GoThere = 1, Activate = 2;

    /// <summary>How somebody's price can be earned.</summary>
    private const int ByAchievement = 2, FirstFunction = 3, LastFunction = 9;

    private const float BeforeChoosing = 0.2f;

    public List<Label> list_meirenAttNames = [];
    public List<Label> list_meirenAttValues = [];
    public List<Label> list_CyAddAttValue = [];
    public List<Label> list_CyItems = [];

    public MeiRenPeiYangView MeiRenPeiYangPanel = null!;
    public JiangHuCYView JHCYPanel = null!;
    public ShuXingZongView ZongLangPanel = null!;

    public List<MeiRenData> AllMeiRenObjList = [];
    public readonly List<MeiRenItemDataView> AllMeiRenItemLists = [];
    public MeiRenItemDataView? curSelectItemData;
    /// <summary>
    /// Holds NoWay, GoThere or Activate; ClickJiHuoMeiRenItem reads it to decide what a tap does.
    /// </summary>
    public int buttonType;

    private readonly EffectSet effects = new();
    private Routine? moving;

    public override void OnStart() => scrollBar.Value = 0;

    /// <summary>Her bar runs from what it has shown to what it is now.</summary>
    public IEnumerator PlayExpChange(float nowEx, int target, int maxValue) => RegardBar.Run(
        sprite_intimacyBar, label_intimacyTxtpeiy, nowEx, target, maxValue, Math.Max(1, target / RegardBar.Steps), () =>
        {
            // Reached when the run comes to its end. A run stopped halfway leaves ChangeExpValue
            // alone, so the next one starts from the value last settled.
            if (curSelectItemData) curSelectItemData.ChangeExpValue = target;
        });

    public void CloseButton() => UIManager.GetInstance().Close("meirenpaneldata");

    public void PlaySound() => Global.OpenCloseSound();

    public void ClickHelpBtn() => Global.ShowHelp(Help);

    public void ClickPaiHang() => SystemOpenUtil.OpenPanel(Rankings, RankingOfBeauties);

    /// <summary>For the ranking's own menu.</summary>
    public void OpenPaiHang() => MsgDispatch.SendMsg("ClickTypeItem_click", Rankings);

    public void ClickMeiRenPeiYang()
    {
        if (!curSelectItemData) return;
        // Her row goes in before the node is turned on, because OnEnable of MeiRenPeiYangView
        // reads it and fills nothing when it is missing.
        MeiRenPeiYangPanel.SetMeiRenItem(curSelectItemData);
        MeiRenPeiYangPanel.Node.SetActive(true);
    }

    public void ClickCyBtn()
    {
        if (!curSelectItemData) return;
        JHCYPanel.SetMeiRenItem(curSelectItemData);
        // A panel that is already open is redrawn by Show; a closed one is turned on instead.
        if (JHCYPanel.Node.Active) JHCYPanel.Show();
        else JHCYPanel.Node.SetActive(true);
    }

    public void ClickZongLanBtn()
    {
        // The popup opens where the last touch was, and is filled once the server's answer reaches
        // ShuXingZongView.Show.
        ZongLangPanel.Node.Position = Touch.LastWorldPlace;
        ZongLangPanel.Node.SetActive(true);
        ToServer.BeautySystem.OverviewOfAllBeauties();
    }

    public void ClickJiHuoMeiRenItem()
    {
        if (curSelectItemData.OrNull()?.mData is not { _beautyDb: var row }) return;
        // NoWay warns, and whatever else is not GoThere asks the server to activate her. The
        // remaining branches therefore deal with GoThere alone: types 3 to 9 open the place in
        // _uid, type 2 opens it with the page and id of the achievement, or without them if that
        // row is missing. Another type does nothing.
        if (buttonType == NoWay) Global.Alert(Global.GetTip("MeiRen_NoJiHuo"));
        else if (buttonType != GoThere) ToServer.BeautySystem.ActivateBeauty(new() { nBeautyId = row._id });
        else if (row._t_type is >= FirstFunction and <= LastFunction) SystemOpenUtil.OpenPanel(row._uid);
        else if (row._t_type == ByAchievement)
        {
            SystemOpenUtil.OpenPanel(row._uid, JsonDB.Get_achievementDB(row._t_param) is { } goal
                ? new Dictionary<string, int> { ["Section"] = goal._t_page, ["AchieveId"] = goal._t_id } : []);
        }
    }

    public void ClickSkill()
    {
        if (curSelectItemData.OrNull()?.mData is not { } beauty) return;
        // Level 0 counts as 1, so that one who is not won yet shows her first skill level.
        var level = Math.Max(1, beauty.t_lv);
        if (BeautyRules.Step(beauty.t_id, level) is not { } step) return;
        var (type, value) = CellPair.Of(step._skill_att);
        // Without a plain value of at least 1, type and value are both taken from the ratio cell,
        // so that they belong together.
        if (value < 1) (type, value) = CellPair.Of(step._skill_att_ratio);
        var words = $"[927A71]{Global.GetAttributeName(type, false, 0, false, false)}+{Global.GetAttributeNum(type, value, false, 2)}";
        Global.OpenSkillTips(step._skill_id, 0, 0, level, words.Split(','), "", "");
    }

    public void ClickMeiRenItem(MeiRenItemDataView itemData)
    {
        // The old row loses its mark first, so tapping the chosen row again still leaves it
        // marked. In the reverse order it would end unmarked.
        curSelectItemData.OrNull()?.Mark(false);
        curSelectItemData = itemData;
        itemData.Mark(true);
        ShowChosen(itemData.mData, itemData.mData.t_exp);
    }

    protected override void OnCreate()
    {
        this.Listen<S_C_OpenBeautyPanel?>(MeiRenViewData.MeiRenPanel_Data, TakeAll);
        // The first of the three events that an answer brings: whoever hears the others finds her as she is now.
        this.Listen<S_C_reqBeautyMsg>(MeiRenViewData.ActivationCY, TakeOne);
        this.Listen<object?>(InterProtocol.cNotifyItemChange, _ => CheckPrices());
        ToServer.BeautySystem.BeautyPanel();
    }

    protected override void OnFirstFrame() => effects.Play("meiren_beijing_effect", Go_BgEffect.Node);

    /// <summary>
    /// The negated state puts higher states first, then the lower id decides. Active (2) with id 5,
    /// Ready (1) with id 1 and Missing (-1) with id 3 become (-2, 5), (-1, 1) and (1, 3), and stand
    /// in that order.
    /// </summary>
    private static int Compare(MeiRenData one, MeiRenData other) => (-one.t_state, one.t_id).CompareTo((-other.t_state, other.t_id));

    private void TakeAll(S_C_OpenBeautyPanel? told)
    {
        if (told is null) return;
        MeiRenViewData.meiren_list = told.beautyList;
        AllMeiRenObjList.Clear();
        foreach (var info in told.beautyList)
        {
            // A beauty whom the server names but the table lacks gets neither model nor row.
            if (JsonDB.Get_BeautyDB(info.nBeautyId) is not { } row) continue;
            var beauty = new MeiRenData(row);
            beauty.Take(info);
            AllMeiRenObjList.Add(beauty);
        }
        // Sorted before the rows are filled, so that the cells appended below come in the order of
        // the models.
        AllMeiRenObjList.Sort(Compare);
        AllMeiRenItemLists.Clear();
        Rows.Fill<MeiRenItemDataView, MeiRenData>(ItemGrid, MeiRenItem, AllMeiRenObjList, (cell, beauty) =>
        {
            cell.InitData(this, beauty, beauty.t_lv, beauty.t_state);
            AllMeiRenItemLists.Add(cell);
        });
        After(BeforeChoosing, ChooseFirst);
    }

    private void ChooseFirst()
    {
        if (AllMeiRenItemLists.Count == 0) return;
        // The first row in sorted order that can be won is preferred. The list is scrolled just
        // for her; otherwise the first row is chosen and the bar stays where it is.
        var ready = AllMeiRenItemLists.Find(cell => cell.mData.CanBeWon);
        ClickMeiRenItem(ready.OrNull() ?? AllMeiRenItemLists[0]);
        if (ready) scrollBar.Value = Global.GetScrollBarValue(ItemGrid, meirenSv, ready.Node);
    }

    /// <summary>What somebody asks for may have come or gone.</summary>
    private void CheckPrices()
    {
        // The rows are not sorted here, so a beauty keeps her place until the next sort.
        AllMeiRenObjList.ForEach(beauty => beauty.CheckPrice());
        RefreshPoints();
        if (curSelectItemData.OrNull()?.mData is { } chosen) ShowActions(chosen);
    }

    private void TakeOne(S_C_reqBeautyMsg answer)
    {
        if (answer is not { bSuccess: true, beautyList: { } told }) return;
        MeiRenViewData.Renew(told);
        if (AllMeiRenItemLists.Find(cell => cell.mData.t_id == told.nBeautyId) is not { } changed) return;
        // Has to be read before Take brings the new state; afterwards she would count as active
        // already and would not be welcomed.
        var isNew = !changed.mData.IsActive;
        changed.mData.Take(told);
        changed.Refresh();
        if (isNew) Welcome(changed);
        // The chosen one is drawn anew even when another has changed. ChangeExpValue is the
        // experience last shown, so her bar can run on from there, whereas a fresh choice passes
        // the present value.
        if (curSelectItemData) ShowChosen(curSelectItemData.mData, curSelectItemData.ChangeExpValue);
    }

    /// <summary>She moves up among those who are active.</summary>
    private void Welcome(MeiRenItemDataView cell)
    {
        // Both lists are sorted by the same rule and the nodes take over that order. The grid is
        // laid out after that, and the scroll value is worked out last, since it depends on her
        // new place.
        AllMeiRenObjList.Sort(Compare);
        AllMeiRenItemLists.Sort((one, other) => Compare(one.mData, other.mData));
        foreach (var (place, moved) in AllMeiRenItemLists.Index()) moved.Node.SiblingIndex = place;
        ItemGrid.Reposition();
        scrollBar.Value = Global.GetScrollBarValue(ItemGrid, meirenSv, cell.Node);
        effects.Play("meiren_jihuo_effect", renwuEffect_tf);
    }
}
