/*
 * Shows the unclaimed boss tasks under tabs, grouped by the _belongType of their table row. Init
 * asks the server for the page; ShowAll rebuilds the groups and tabs from the answer and selects
 * one, while claims and updates that come later are merged into the groups. taskNodeDic is what
 * the task list and the red points are both drawn from, so it has to be changed before either. A
 * click on a tab comes back as a SelectLayer message.
 */
using BossTarget;

namespace Lantern;

/// <summary>The tasks of the boss hunters, by the kind of boss.</summary>
public sealed partial class BossTargetPanelData : CustomBehavior
{
    public const string SelectLayer = "BossTargetPanelData_SelectLayerItem";

    public S_C_BossTargetPanel? panelData;
    public readonly Dictionary<int, List<BossTargetNode>> taskNodeDic = [];
    public readonly List<BossTargetLayerItemData> layerItemList = [];
    public readonly List<BossTargetTaskItemData> bossTaskItemList = [];
    /// <summary>
    /// The tab to select when the next page arrives, or -1 for none. ShowAll uses it once.
    /// </summary>
    public int initShowType = -1;
    /// <summary>
    /// The tab on show, which Merge draws again after a change; -1 until one is selected.
    /// </summary>
    public int curShowType = -1;
    public Node? effect_go1;

    public override void Init(object? param)
    {
        if (param is int tab) initShowType = tab;
        ToServer.BossTarget.BossTargetTasks();
    }

    public void SelectLayerItem(int tab)
    {
        // The loop goes over all the tabs, so that the one selected before loses its look.
        foreach (var item in layerItemList) item.Select(item.TaskType == tab);
        ShowTasks(tab);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        this.ListenRecord<S_C_BossTargetPanel>(1009, 3, ShowAll);
        this.ListenRecord<S_C_GetBossTargetAwardResult>(1009, 4, claim =>
        {
            // A claim that belongs to another track than the page is left out.
            if (panelData?.nPrivilegeId == claim.nPrivilegeId) Merge(claim.list);
        });
        this.ListenRecord<S_C_UpdateBossTargetTask>(1009, 7, news => Merge(news.list));
        this.Listen<int>(SelectLayer, SelectLayerItem);
    }

    protected override void OnFirstFrame()
    {
        // The effect is loaded once and kept by the callback; if it is there already it only has
        // to be shown.
        if (effect_go1) effect_go1.SetActive(true);
        else Global.LoadEffect("tequan_effect", lockSpr, made => effect_go1 = made);
    }

    /// <summary>
    /// Null when the table has no row for the task. Both callers then skip it, so it gets no tab.
    /// </summary>
    private static int? TabOf(BossTargetNode task) => JsonDB.Get_BossTargetTaskDB(task.nTaskId)?._belongType;

    private void ShowAll(S_C_BossTargetPanel page)
    {
        panelData = page;
        taskNodeDic.Clear();
        foreach (var task in page.list.Where(task => task.nState != BossTargetTaskItemData.Claimed))
        {
            if (TabOf(task) is not { } tab) continue;
            if (!taskNodeDic.TryGetValue(tab, out var tasks)) taskNodeDic[tab] = tasks = [];
            tasks.Add(task);
        }
        var tabs = taskNodeDic.Keys.Order().ToList();
        Rows.Fill(layer_grid, BossTargetLayerItem_pref, tabs, (cell, tab, i) =>
        {
            // The component is looked up the first time a place is reached and reused after that.
            // This needs the places to come in rising order, and the same cell to return at the
            // same place.
            if (i == layerItemList.Count) layerItemList.Add(cell.Get<BossTargetLayerItemData>()!);
            layerItemList[i].InitData(tab);
        });
        ShowRedPoints();
        layer_sv.ResetPosition();
        // A tab asked for wins over the lowest one: with tabs 2 and 5, an initShowType of 5
        // selects 5 and -1 selects 2. Without tabs the result is -1 and nothing is selected.
        var chosen = initShowType >= 0 ? initShowType : tabs.Count > 0 ? tabs[0] : -1;
        // The wish counts for one page; a later page opens on its lowest tab unless Init is given
        // a tab again.
        initShowType = -1;
        if (chosen >= 0) SelectLayerItem(chosen);
    }

    private void ShowRedPoints()
    {
        foreach (var item in layerItemList)
        {
            var tasks = taskNodeDic.GetValueOrDefault(item.TaskType);
            // A tab without a group gives null here, which counts as nothing to claim.
            item.SetRedPointState(tasks?.Exists(task => task.nState == BossTargetTaskItemData.Ready) == true);
        }
    }

    /// <summary>What can be claimed comes first, and into sight.</summary>
    private void ShowTasks(int tab)
    {
        curShowType = tab;
        if (panelData is not { } page || !taskNodeDic.TryGetValue(tab, out var tasks)) return;
        // True sorts above false when descending, so ready tasks lead and ids decide the rest: 4
        // running, 7 running and 9 ready become 9, 4, 7.
        tasks = [.. tasks.OrderByDescending(task => task.nState == BossTargetTaskItemData.Ready).ThenBy(task => task.nTaskId)];
        // The sorted list is a copy, so it must replace the old one, or Merge would go on changing
        // a list that is not shown.
        taskNodeDic[tab] = tasks;
        Rows.Fill(taskItem_grid, BossTargetTaskItem_pref, tasks, (cell, task, i) =>
        {
            if (i == bossTaskItemList.Count) bossTaskItemList.Add(cell.Get<BossTargetTaskItemData>()!);
            bossTaskItemList[i].InitTaskData(task, page.nPrivilegeId);
        });
        // After the sort a ready task can stand nowhere but in front of the others, so looking at
        // the first is enough.
        if (tasks is not [{ nState: BossTargetTaskItemData.Ready }, ..])
        {
            taskItem_sv.ResetPosition();
            return;
        }
        // The list is not empty here, so Fill has already put a cell at place 0.
        taskItem_sbar.Value = Global.GetScrollBarValue(taskItem_grid, taskItem_sv, bossTaskItemList[0].Node);
        taskItem_sv.UpdatePosition();
    }

    /// <summary>A change brings no page of its own.</summary>
    private void Merge(List<BossTargetNode> changes)
    {
        foreach (var change in changes)
        {
            // A change for a tab that the page did not bring is skipped; no tab is made here.
            if (TabOf(change) is not { } tab || !taskNodeDic.TryGetValue(tab, out var tasks)) continue;
            // The place is -1 for a task not held yet: if claimed it is ignored, otherwise it is
            // added. A task already held is removed when claimed, or else has its state and
            // progress overwritten.
            var place = tasks.FindIndex(task => task.nTaskId == change.nTaskId);
            if (change.nState == BossTargetTaskItemData.Claimed)
            {
                if (place >= 0) tasks.RemoveAt(place);
            }
            else if (place < 0) tasks.Add(change);
            else (tasks[place].nState, tasks[place].nSchedule) = (change.nState, change.nSchedule);
        }
        // Drawing the tab again also sorts it, so a task that has just become ready moves to the
        // front.
        ShowTasks(curShowType);
        ShowRedPoints();
    }
}

/// <summary>A tab over the tasks.</summary>
public sealed partial class BossTargetLayerItemData : Component
{
    public string selectTagSpriteName = "tab-sub-on", unSelectTagSpriteName = "tab-sub";
    public Colour selectColor, unSelectColor;

    private int curTaskType;

    public int TaskType => curTaskType;

    public void InitData(int tab)
    {
        curTaskType = tab;
        // A tab without a row keeps the text it had.
        if (JsonDB.Get_BossTargetTaskPanelDB(tab) is { } row) layer_lbl.Text = row._name;
    }

    public void SetRedPointState(bool shown) => redPoint_go.SetActive(shown);

    public void Select(bool selected)
    {
        bg_spr.SpriteName = selected ? selectTagSpriteName : unSelectTagSpriteName;
        layer_lbl.EffectColour = selected ? selectColor : unSelectColor;
    }

    /// <summary>
    /// The click goes out as a message, so the tab needs no reference to the panel that listens for
    /// it.
    /// </summary>
    public void ItemClick() => MsgDispatch.SendMsg(BossTargetPanelData.SelectLayer, curTaskType);

    public void PlaySound() => Global.OpenCloseSound();
}
