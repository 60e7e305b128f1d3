using System.Collections;
using DataLibrary;

namespace Lantern;

/// <summary>The page of the veins: its tabs, the overview of all five, and their red points.</summary>
public sealed partial class VeinPanelView : CustomBehavior
{
    private const int Overview = 0, Veins = 5, RowHeight = 28;
    private const int Help = 159, VeinChart = 104;

    public StarPulse.S_C_OpenPanel? Info;
    public int mType;
    public readonly bool[] showRp = new bool[Veins];

    private readonly List<veinTypeBtnData> btnList = [];
    private readonly List<veinItemData> itemList = [];
    private readonly List<veinDetailItemData> detailItemList = [];
    private readonly List<attributeItemData> stateList = [], baseAttriList = [];
    private readonly Dictionary<int, int> idDic = [];
    private readonly Dictionary<int, List<string>> nameDic = [];

    /// <summary>The last row of each vein, which stands for all of it.</summary>
    private readonly List<StarPulseDB> ZhangJieList = [];

    private attributeItemData nowAttri = null!, nextAttri = null!;
    private veinTypeBtnData? selectBtn;
    private int selectType;
    private int maxSum;

    /// <summary>The overall vein level.</summary>
    private int nMultipleNum;

    private static VeinPanelViewData Data => ModelManager.Instance.Get<VeinPanelViewData>();

    public override void Init(object? param)
    {
        if (param is not null) selectType = param.ToString().QXToInt();
        if (btnList.Count == 0)
        {
            ResetDetailItem();
            LoadZhangjie();
            CreateBtn();
            ResetAttri();
        }
        Data.Send_OpenInfo();
    }

    public void SetInfo(StarPulse.S_C_OpenPanel? state)
    {
        Info = state;
        if (state is null || btnList.Count == 0) return;
        CreateVienItem(state.nAttriId);
        SetOverViewAttri();
        SetSlider(maxSum, state.SumPulseUnlockHold);
    }

    /// <summary>Begins the pass over the red points anew.</summary>
    public void Process_Item_Change()
    {
        StopRoutines();
        if (Node.Active) StartRoutine(CheckRp());
    }

    protected override void OnCreate()
    {
        this.Listen<veinTypeBtnData>(VeinPanelViewData.ResetSelectItem, OnSelectBtn);
        this.Listen<StarPulse.S_C_ClickButton>(VeinPanelViewData.UpVienResult, UpResultInfo);
        this.Listen<StarPulse.S_C_OpenPanel>(VeinPanelViewData.VienPaneOpenlInfo, SetInfo);
        this.Listen<int>(VeinPanelViewData.ClickItem, OnClickVeinItem);
        Global.LoadEffect("jingmai_effect", bgEffect_spr);
        breakEffect_spr.Node.QXHide();
        Global.LoadEffect("xuewei_tupo_effect", breakEffect_spr);
        Global.LoadEffect("xuewei_dianliang_effect", pointEffect_spr);
    }

    private static bool CanAfford(StarPulseDB row, int overall)
    {
        if (row._next_id == 0 || My.Character.mLevel <= row._need_level) return false;
        if (row._can_break >= 1) return CellPair.Of(row._break_item).InBag;
        return overall >= row._need_multiple && (CellPair.Of(row._need_item).InBag || CellPair.Of(row._god_item).InBag);
    }

    private void ResetDetailItem() =>
        detailItemList.AddRange(detail_tf.Children.Select(child => child.Get<veinDetailItemData>()).OfType<veinDetailItemData>());

    private void LoadZhangjie()
    {
        foreach (var row in JsonDB.StarPulseDBDict.Values)
        {
            if (row._next_id == 0)
            {
                ZhangJieList.Add(row);
                maxSum += row._max_hole * (row._maxlevel + 1);
            }
            var step = new VeinStep(row._id);
            if (!step.NamesPoint || step.Type != ZhangJieList.Count + 1) continue;
            nameDic.TryAdd(step.Type, []);
            nameDic[step.Type].Add(row._name);
        }
        SetItemName();
    }

    private void CreateBtn()
    {
        var titles = ZhangJieList.Select(row => row._chapter_name).Prepend(Global.GetTip("VEINBTN_TYPE0"));
        Rows.Fill<veinTypeBtnData, string>(btn_grid, veinTypeBtn_pref, titles, (tab, title) =>
        {
            tab.SetInfo(btnList.Count, title);
            btnList.Add(tab);
        });
    }

    private void ResetAttri()
    {
        for (var i = 0; i < Veins; i++)
        {
            stateList.Add(Row(state_tf, i));
            baseAttriList.Add(Row(baseAttri_tf, i));
        }
        arrow_go.SetActive(stateList.Count > 2);
        (nowAttri, nextAttri) = (Row(nowAttri_tf, 0), Row(nextAttri_tf, 0));

        attributeItemData Row(Node parent, int line)
        {
            var row = Global.AddWidget<attributeItemData>(parent, attributeItem_pref)!;
            row.Node.QXSetY(-RowHeight * line).QXShow();
            return row;
        }
    }

    private void CreateVienItem(List<int> steps)
    {
        nMultipleNum = My.Character.mVein;
        name_lbl.Text = Global.GetTip("VEIN_NAME", nMultipleNum, nMultipleNum);
        for (var i = 0; i < steps.Count; i++)
        {
            idDic[i + 1] = steps[i];
            if (i >= itemParent_tf.ChildCount)
            {
                LoggerHelper.Info("itemParent.Count <= i");
                continue;
            }
            if (i == itemList.Count) itemList.Add(Global.AddWidget<veinItemData>(itemParent_tf.Children[i], veinItem_pref)!);
            itemList[i].Node.QXShow();
            itemList[i].SetInfo(steps[i], nMultipleNum);
            detailItemList[i].SetInfo(steps[i]);
        }
        Process_Item_Change();
        if (!selectBtn) OnSelectBtn(btnList.ElementAtOrDefault(selectType).OrNull() ?? btnList[Overview]);
        else if (mType != Overview) ReSetAttributeInfo();
    }

    private void SetOverViewAttri()
    {
        if (nMultipleNum < 1)
        {
            nextAttri.SetInfo(JsonDB.Get_StarPulseAllAchieveDB(1)?._attributecolumn ?? "", 0);
            name_lbl.Text = Global.GetTip("VEIN_NONE");
        }
        else if (JsonDB.Get_StarPulseAllAchieveDB(nMultipleNum) is { } row)
        {
            full_go.SetActive(row._next_id < 1);
            nextAttri_tf.SetActive(row._next_id >= 1);
            nextAttri.SetInfo(JsonDB.Get_StarPulseAllAchieveDB(row._next_id)?._attributecolumn ?? "", 0);
            nowAttri.SetInfo(row._attributecolumn, 0);
        }
        else
        {
            LoggerHelper.Info($"StarPulseAllAchieveDB表的Key 不存在  key: {nMultipleNum}");
        }
    }

    private void SetSlider(int max, int have) =>
        (slider_spr.FillAmount, slider_lbl.Text) = ((float)have / Math.Max(1, max), $"{have}/{max}");

    /// <summary>One vein at a time, so that no frame counts through the bag for all of them.</summary>
    private IEnumerator CheckRp()
    {
        const float Pause = 0.01f;
        foreach (var (i, id) in idDic.Values.Take(Veins).ToArray().Index())
        {
            yield return Wait.Seconds(Pause);
            if (JsonDB.Get_StarPulseDB(id) is not { } row) continue;
            stateList[i].SetInfo($"{row._chapter_name}：", Global.GetTip("VEIN_LV", "", row._nowlv), 0, 0);
            baseAttriList[i].SetInfo(row._attributecolumn, 0);
            showRp[i] = CanAfford(row, nMultipleNum);
            btnList.ElementAtOrDefault(i + 1).OrNull()?.SetRp(showRp[i]);
        }
    }

    private void OnClickVeinItem(int type)
    {
        if (btnList.ElementAtOrDefault(type) is { } tab) OnSelectBtn(tab);
    }

    private void OnSelectBtn(veinTypeBtnData tab)
    {
        breakEffect_spr.Node.QXHide();
        if (tab == selectBtn || !tab) return;
        selectBtn.OrNull()?.SetBtnState(false);
        selectBtn = tab;
        tab.SetBtnState(true);
        SetShowPanel(tab.type);
    }

    private void SetShowPanel(int type)
    {
        mType = type;
        detail_tf.SetActive(type != Overview);
        detailBg_go.SetActive(type != Overview);
        overview_go.SetActive(type == Overview);
        if (type == Overview) SeletAllInfo();
        else SelectDetail();
    }

    private void SeletAllInfo()
    {
        title_lbl.Text = Global.GetTip("P&V_P&5");
        Data.Send_OpenInfo();
    }

    private void HelpClick() => Global.ShowHelp(Help);

    private void RankClick() => SystemOpenUtil.OpenPanel(Functions.Rankings, VeinChart);
}
