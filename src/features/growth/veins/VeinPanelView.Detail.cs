using System.Globalization;

namespace Lantern;

// One vein: what it gives, what its next step takes, and the attempts.
public sealed partial class VeinPanelView
{
    private const int Light = 1, Break = 2;
    private const int Normal = 1, Enhanced = 2;
    private const int CostBeside = 278, CostAlone = 348;

    public veinDetailItemData? showPanelData;

    private readonly List<veinTaskItemData> taskList = [];

    public bool GetAutoBuyState1 { get => autoBuyMark1_go.ActiveSelf; set => SetAutoBuyState1(value); }

    public bool GetAutoBuyState2
    {
        get => autoBuyMark2_go.ActiveSelf;
        set => SetAutoBuyState2(value);
    }

    public void SetAutoBuyState1(bool showState) => autoBuyMark1_go.SetActive(showState);

    public void SetAutoBuyState2(bool showState) => autoBuyMark2_go.SetActive(showState);

    public void UpResultInfo(StarPulse.S_C_ClickButton result)
    {
        // By the time it comes another vein may be shown, so the answer goes to the one that it names.
        var step = new VeinStep(result.nAttriId);
        if (detailItemList.ElementAtOrDefault(step.Type - 1) is { DB: { } before } vein && step.Id > vein.ID)
        {
            vein.SetInfo(step.Id);
            idDic[step.Type] = step.Id;
            nMultipleNum = My.Character.mVein;
            if (step.Type == mType)
            {
                if (step.Level > before._nowlv) breakEffect_spr.Node.QXHideShow();
                else isUp = true;
            }
            SetOverViewAttri();
        }
        // A miss, too, may have used up the last needle that a button's red point stands for.
        if (mType != Overview) ReSetAttributeInfo();
        Process_Item_Change();
    }

    public void ReSetAttributeInfo()
    {
        if (showPanelData.OrNull()?.DB is not { } row)
        {
            upgrade_go.QXHide();
            return;
        }
        var lit = new VeinStep(row._id).Lit;
        var next = JsonDB.Get_StarPulseDB(row._next_id);
        title_lbl.Text = Global.GetTip("VEIN_LV", selectBtn!.Title, row._nowlv);
        lit_lbl.Text = $"{lit}/{row._max_hole}";
        SetAttri(nowType_lbl, nowValue_lbl, row._attributecolumn);
        SetAttri(nextType_lbl, nextValue_lbl, next?._attributecolumn ?? "");
        nextName_lbl.Text = next?._name ?? "";
        nextLevel_go.SetActive(next is not null && row._can_break < 1);
        complete_go.SetActive(next is null);
        if (next is not null) ShowAttempts(row);
        SetShowLight(lit);
        CreateUnlockTake(row);
    }

    private static void SetAttri(Label type, Label value, string bonus) => (type.Text, value.Text) =
        CellPair.Of(bonus) is { Id: > 0 } pair ? ($"{pair.AttributeName}：", pair.AttributeValue) : ("", "");

    private static void CreateItem(Node parent, CellPair cost) => ItemCell.Show(parent, new UtilItemParam
    {
        mTypeID = cost.Id, mZipNum = cost.Amount, ShowNumInBag = true, freshNum = true, ShowNumInDown = true,
    });

    private static string Chance(int rate) => Global.GetTip("G_E_P_D_1", (rate / 100m).ToString(CultureInfo.InvariantCulture));

    private void SelectDetail()
    {
        showPanelData.OrNull()?.Node.QXHide();
        showPanelData = detailItemList.ElementAtOrDefault(mType - 1);
        showPanelData.OrNull()?.Node.QXShow();
        ReSetAttributeInfo();
    }

    private void ShowAttempts(StarPulseDB row)
    {
        var (breaks, grown) = (row._can_break >= 1, row._need_level < My.Character.mLevel);
        var (cost, enhanced) = (CellPair.Of(breaks ? row._break_item : row._need_item), CellPair.Of(row._god_item));
        lighting_go.SetActive(!breaks);
        breaking_go.SetActive(breaks);
        useRp_go.SetActive(grown && !breaks && cost.InBag);
        batchRp_go.SetActive(grown && !breaks && enhanced.InBag);
        breakRp_go.SetActive(grown && breaks && cost.InBag);
        (rate_lbl.Text, godRate_lbl.Text) = (Chance(row._success_rate), Chance(row._god_rate));
        needLevel_lbl.Text = row._need_level.ToString();
        CreateItem(item_tf.QXSetX(breaks ? CostAlone : CostBeside), cost);
        if (!breaks) CreateItem(godItem_tf, enhanced);
    }

    private void CreateUnlockTake(StarPulseDB row)
    {
        var locked = veinItemData.IsLocked(row, nMultipleNum);
        upgrade_go.SetActive(!locked && row._next_id > 0);
        lock_go.SetActive(locked);
        if (!locked) return;
        lock_lbl.Text = Global.GetTip("I_S_P_D_11472");
        if (taskList.Count == 0) Rows.Fill<veinTaskItemData, int>(task_grid, veinTask_pref, [1, 2], (task, _) => taskList.Add(task));
        taskList[0].SetInfo(row._need_level, My.Character.mLevel, "VEIN_TASK1");
        taskList[1].SetInfo(row._need_multiple, nMultipleNum, "VEIN_TASK2");
    }

    private void UseClick() => Attempt(Light, Normal, GetAutoBuyState1);

    private void BatchClick() => Attempt(Light, Enhanced, GetAutoBuyState1);

    private void BreakClick() => Attempt(Break, Normal, GetAutoBuyState2);

    private void AutoBuy1Click() => GetAutoBuyState1 = !GetAutoBuyState1;

    private void AutoBuy2Click() => GetAutoBuyState2 = !GetAutoBuyState2;

    private void Attempt(int kind, int grade, bool buys)
    {
        if (showPanelData) Data.Send_UpBtn(showPanelData.ID, kind, grade, buys);
    }
}
