using System.Numerics;
using DataLibrary;
using QiTianLe;

namespace Lantern;

/// <summary>The first seven days: tasks by day and tab, and prizes for all that they bring together.</summary>
public sealed partial class SevenHappyPanelView : CustomBehavior
{
    public const string PanelName = "sevenhappypanel";

    private const int Days = 7, Prizes = 5, Help = 77;
    private const int Ready = 1, Claimed = 2;

    public S_C_PublicData? Info;
    public int mDay;

    /// <summary>The tab that is shown, from 1 on; 0 for none.</summary>
    public int mType;
    public BtnItemView? daybtnSelect, taskTypeSelect;
    public readonly List<BtnItemView> dayBtnList = [], taskTypeList = [];
    public readonly List<sevenItemView> taskList = [];

    /// <summary>The names of each day's tabs.</summary>
    public ILookup<int, string> labelNameDic = null!;

    /// <summary>The tasks of the chosen day, by tab.</summary>
    public readonly Dictionary<int, List<TaskDataNode>> taskDic = [];
    public readonly Dictionary<int, bool> taskRpDic = [];
    public int barMax;
    public bool isCanGet;
    public Countdown? co;
    public UI3DModel? ui3DModel;

    private readonly List<Node> markers = [];

    private WonderfulActivityViewData viewData => ModelManager.Instance.Get<WonderfulActivityViewData>();

    public void Result_OpenInfo(S_C_PublicData? news)
    {
        Info = news;
        if (news is null) return;
        ShowMarkers();
        ShowPrizes(news.proList);
        var first = TimeFormatHelper.GetDateTimeFrom1970Ticks(news.nOpenTime);
        var last = TimeFormatHelper.GetDateTimeFrom1970Ticks(news.nEndTime);
        countDown_lbl.Text = $"{first:D} - {last:D}";
        bar_spr.FillAmount = barMax > 0 ? Math.Min(1, (float)news.nProgress / barMax) : 0;
        score_lbl.Text = $"{news.nProgress}/{barMax}";
        getTime_go.SetActive(news.nCountdown > 0);
        if (co) co.Stop();
        if (news.nCountdown > 0)
        {
            co = Countdown.Start(getTime_lbl, news.nCountdown, () => getTime_go.SetActive(false),
                left => Global.GetTip("QTL_CD", TimeFormatHelper.TimeToString(left)));
        }
        if (dayBtnList.Count == 0) MakeDays(news);
        foreach (var day in news.dayTaskState) ShowFinished(day);
        ShowDayPoints(news.nDayRedPoint);
    }

    public void Result_DailyInfo(S_C_RecDailyData? news)
    {
        // The answer for a day that was left meanwhile.
        if (news is null || news.list.Exists(task => JsonDB.Get_QiTianLeDB(task.nId) is { } row && row._day != mDay)) return;
        foreach (var tasks in taskDic.Values) tasks.Clear();
        foreach (var task in news.list)
        {
            if (JsonDB.Get_QiTianLeDB(task.nId) is not { } row) continue;
            if (!taskDic.TryGetValue(row._label, out var tasks)) taskDic[row._label] = tasks = [];
            tasks.Add(task);
        }
        if (!taskTypeSelect && taskTypeList.FirstOrDefault() is { } first) ChooseTab(first, 1);
        else ShowRows();
        ShowTabPoints();
    }

    public void Result_AwardState(S_C_GetProgressAwardsSucc? news)
    {
        if (news is not null) ShowPrizes(news.proList);
    }

    public void Result_TaskState(S_C_GetTaskAwardsSucc? news)
    {
        if (news is null) return;
        foreach (var task in taskDic.Values.SelectMany(tasks => tasks).Where(task => task.nId == news.nId)) task.nState = news.nState;
        ShowRows();
        ShowTabPoints();
        ShowDayPoints(news.nDayRedPoint);
        if (news.dayTaskState is { } day) ShowFinished(day);
    }

    protected override void OnCreate()
    {
        var tabs = JsonDB.QiTianLeDBDict.Values.Select(row => (row._day, row._labelName)).Distinct();
        labelNameDic = tabs.ToLookup(tab => tab._day, tab => tab._labelName);
        if (JsonDB.Get_QiTianLePublicDB(1) is { } common)
        {
            barMax = common._totalProgress;
            ShowModel(common._model);
        }
        close_go.OnClick(() => UIManager.GetInstance().Close(PanelName));
        help_go.OnClick(() =>
        {
            Global.OpenCloseSound();
            Global.ShowHelp(Help);
        });
        claim_go.OnClick(() =>
        {
            Global.OpenCloseSound();
            viewData.Send_GetAward();
        });
        this.Listen<S_C_PublicData?>(WonderfulActivityViewData.QitianLe_OpenInfo, Result_OpenInfo);
        this.Listen<S_C_RecDailyData?>(WonderfulActivityViewData.QitianLe_DailyInfo, Result_DailyInfo);
        this.Listen<S_C_GetProgressAwardsSucc?>(WonderfulActivityViewData.QitianLe_AwardState, Result_AwardState);
        this.Listen<S_C_GetTaskAwardsSucc?>(WonderfulActivityViewData.QitianLe_TaskState, Result_TaskState);
        viewData.Send_OpenPanel();
    }

    protected override void OnFirstFrame() => Global.LoadEffect("qitianle_effect", effect_spr);

    /// <summary>What can be claimed comes first, what is claimed last.</summary>
    private static int Compare(TaskDataNode one, TaskDataNode other) => (Rank(one), one.nId).CompareTo((Rank(other), other.nId));

    private static int Rank(TaskDataNode task) => task.nState switch { 0 => 1, Claimed => 2, _ => 0 };

    /// <summary>A companion or a plain model, its size in percent, its place and its turn.</summary>
    private void ShowModel(string text)
    {
        var numbers = Array.ConvertAll(text.Split(';'), number => number.QXToFloat());
        if (numbers.Length < 8) return;
        var pet = JsonDB.Get_pet_baseDB((int)numbers[0]);
        modelName_lbl.Text = pet?._name ?? "";
        ui3DModel = UI3DModelMgr.Pool(model_spr.Node);
        if (!ui3DModel) return;
        ui3DModel.LoadOtherModel(new PlayerSculptParam
        {
            systemUId = 10, instanceID = pet?._modelID ?? (int)numbers[0], centerSprite = model_spr,
            scale = numbers[1] / 100, pos = new Vector3(numbers.AsSpan(2)), _modelRotate = new Vector3(numbers.AsSpan(5)),
            gender = My.Character.mGender, job = My.Character.mJob,
        });
        ui3DModel.SetRotateStatus(false);
    }

    private void MakeDays(S_C_PublicData news)
    {
        for (var i = 1; i <= Days; i++)
        {
            var day = i;
            var button = sevenHappyBtnItem_pref.Copy(dayBtn_tf.Node).Need<BtnItemView>();
            button.Node.Name = day.ToString();
            button.Node.SetActive(true);
            button.SetUI(() => ChooseDay(button, day), Global.GetTip("H_B_L_10688", day), "img_kfqtl_tsyq1", "img_kfqtl_tsyq2");
            dayBtnList.Add(button);
        }
        dayBtn_tf.Reposition();
        if (news.nCurDay is >= 1 and <= Days) ChooseDay(dayBtnList[news.nCurDay - 1], news.nCurDay);
    }

    private void ChooseDay(BtnItemView button, int day)
    {
        if (day == mDay || Info is null) return;
        if (day > Info.nCurDay)
        {
            Global.Alert(Global.GetTip("QTL_LOCKTip", day - Info.nCurDay));
            return;
        }
        if (daybtnSelect) daybtnSelect.OnUnSelectUI();
        (mDay, daybtnSelect) = (day, button);
        button.OnSelectUI();
        if (taskTypeSelect) taskTypeSelect.OnUnSelectUI();
        (taskTypeSelect, mType) = (null, 0);
        if (labelNameDic.Contains(day)) MakeTabs([.. labelNameDic[day]]);
        viewData.Send_GetDailyInfo(day);
    }

    private void MakeTabs(string[] names)
    {
        taskTypeList.Clear();
        Rows.Fill(type_tf, sevenTypeBtnItem_pref, names, (cell, name, i) =>
        {
            var tab = cell.Need<BtnItemView>();
            cell.Name = (i + 1).ToString();
            tab.SetUI(() => ChooseTab(tab, i + 1), name, "tab-sub", "tab-sub-on");
            tab.OnUnSelectUI();
            tab.redpoint_go.SetActive(false);
            taskTypeList.Add(tab);
        });
        typeBtn_sv.ResetPosition();
    }

    private void ChooseTab(BtnItemView tab, int key)
    {
        if (key == mType) return;
        if (taskTypeSelect) taskTypeSelect.OnUnSelectUI();
        (taskTypeSelect, mType) = (tab, key);
        tab.OnSelectUI();
        ShowRows();
    }

    private void ShowRows()
    {
        if (!taskDic.TryGetValue(mType, out var tasks)) return;
        tasks.Sort(Compare);
        taskList.Clear();
        Rows.Fill<sevenItemView, TaskDataNode>(item_tf, sevenItem_pref, tasks, (row, task) =>
        {
            row.SetInfo(task);
            taskList.Add(row);
        });
        item_sv.ResetPosition();
    }

    private void ShowTabPoints()
    {
        taskRpDic.Clear();
        foreach (var (i, tab) in taskTypeList.Index())
        {
            taskRpDic[i + 1] = taskDic.GetValueOrDefault(i + 1)?.Exists(task => task.nState == Ready) == true;
            tab.redpoint_go.SetActive(taskRpDic[i + 1]);
        }
    }

    /// <summary>Days that are still to come are grey.</summary>
    private void ShowDayPoints(List<int> points)
    {
        foreach (var (i, (button, point)) in dayBtnList.Zip(points).Index())
        {
            button.redpoint_go.SetActive(point == 1);
            Global.SetGreyRecursively(button.Node, i >= Info?.nCurDay);
        }
    }

    private void ShowFinished(DayTaskState day)
    {
        if (day.nDay < 1 || day.nDay > dayBtnList.Count) return;
        if (dayBtnList[day.nDay - 1].finish_go is { } mark) mark.SetActive(day.nState == 1);
    }

    private void ShowMarkers()
    {
        if (markers.Count > 0) return;
        var step = barMax / Prizes;
        foreach (var (i, row) in JsonDB.QiTianLeProgressAwardsDBDict.Values.Index())
        {
            if (row._awards is not [var award, ..]) continue;
            var marker = arrowItem_go.Copy(arrowParent_tf);
            marker.SetActive(true);
            marker.LocalPosition = new Vector3(((i + 1f) / Prizes - 0.5f) * bar_spr.Width, 0, 0);
            marker.FindDeep("num")!.Get<Label>()!.Text = Global.GetTip("MergeRank_Tip_5") + step * (i + 1);
            var item = (int)MathF.Round(award.X);
            if (JsonDB.Get_itemdefDB(item) is { } thing)
            {
                marker.Find("name")!.Get<Label>()!.Text = $"{EquipUtil.GetEffectLabelColor(thing._quality)}{thing._name}[-]";
            }
            ItemCell.Show(marker.Find("award")!, item, (int)MathF.Round(award.Y));
            markers.Add(marker);
        }
    }

    private void ShowPrizes(List<ProgressAwardsState> states)
    {
        foreach (var (marker, state) in markers.Zip(states)) marker.Find("gou")!.SetActive(state.nState == Claimed);
        isCanGet = states.Exists(state => state.nState == Ready);
        redpoint_go.SetActive(isCanGet);
        Global.SetGreyRecursively(claim_go, !isCanGet);
    }
}
