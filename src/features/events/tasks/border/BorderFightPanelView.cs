using DataLibrary;
using NpcContentSpace;

namespace Lantern;

/// <summary>Three quests of the border. They can be exchanged, for nothing at first, and finished at once.</summary>
public sealed partial class BorderFightPanelView : CustomBehavior
{
    private const int Window = 100, Content = 1, Exchanged = 2;
    private const int Cards = 3, BestStar = 5;
    private const int HelpText = 1005;

    /// <summary>While it is open the character does not set out for the next quest by itself.</summary>
    public static bool isOpen;

    public Sprite sprite_btnA_spr = null!;
    public Sprite sprite_btnB_spr = null!;

    public readonly List<BorderFightItemView> itemDataList = [];

    private DayQuestion delete = null!, quickFinish = null!, refresh = null!, continueRefresh = null!, refresh5 = null!;

    public npc_bjzg_funcDB? npcBjzgFuncDef { get; private set; }

    public int refreshFreeTimes { get; private set; }

    /// <summary>The day is done.</summary>
    public bool isFinishNum { get; private set; }

    public int deleteTaskId { get; private set; }

    public int quickFinishTaskId { get; private set; }

    // Which boxes for not asking again are ticked.

    public bool isDeleteCheckSelect => delete.Select;

    public bool isQuickRefreshCheckSelect => quickFinish.Select;

    public bool isRefreshStarCheckSelect => refresh.Select;

    public bool isContinueRefreshStarCheckSelect => continueRefresh.Select;

    public bool isOnekeyRefreshFiveStarCheckSelect => refresh5.Select;

    public void OnHelp() => MsgDispatch.SendMsg("PubHelp_ShowHelp", HelpText, true);

    public void OnA()
    {
        if (isFinishNum) return;
        if (refreshFreeTimes >= 1)
        {
            // Nothing is asked, so the tick of an earlier question does not count.
            continueRefresh.Select = false;
            OkContinueRefresh();
        }
        else if (Has5StarTask()) ContinueRefresh();
        else Refresh();
    }

    public void OnB()
    {
        if (!isFinishNum) Refresh5();
    }

    public void Create3Item()
    {
        while (itemDataList.Count < Cards) itemDataList.Add(CreateItem());
        itemGrid.Reposition();
        LoadNpcBjzgFuncDef();
        LoadTaskRateDef();
    }

    public BorderFightItemView CreateItem()
    {
        var card = Global.AddWidget<BorderFightItemView>(itemGrid.Node, BorderFightItem_pref)!;
        card.Node.SetActive(true);
        return card;
    }

    public void LoadNpcBjzgFuncDef() => npcBjzgFuncDef = JsonDB.Get_npc_bjzg_funcDB(1);

    public void LoadTaskRateDef() => ToServer.npcbjzg.BorderTasks();

    /// <summary>The cards have come.</summary>
    public void Show(NpcContent content)
    {
        if (content.iTasks.Count != Cards)
        {
            Global.Alert(Global.GetTip("B_F_P_L_11035") + content.iTasks.Count);
            return;
        }
        refreshFreeTimes = content.iFreeNum;
        var isFree = refreshFreeTimes >= 1;
        needDiamondA_lbl.Node.SetActive(!isFree);
        buttonAyuanbao_spr.Node.SetActive(!isFree);
        freeTimes_lbl.Text = isFree ? Global.GetTip("P&B_F_P&1", refreshFreeTimes) : "";
        foreach (var (card, task) in itemDataList.Zip(content.iTasks)) card.Refresh(task, this);
        isFinishNum = content.iDone >= npcBjzgFuncDef?._t_TotalNum;
        SetBtnsGrey(isFinishNum);
        content_go.SetActive(true);
        tip_lbl.Text = (npcBjzgFuncDef?._t_text ?? "").Replace("%s", content.iDone.ToString());
        needDiamondA_lbl.Text = npcBjzgFuncDef?._button1.ToString() ?? "";
        needDiamondB_lbl.Text = npcBjzgFuncDef?._button2.ToString() ?? "";
    }

    public void SetBtnsGrey(bool isGrey)
    {
        Widget[] exchange = [sprite_btnA_spr, needDiamondA_lbl, buttonAyuanbao_spr];
        Widget[] exchangeForBest = [sprite_btnB_spr, needDiamondB_lbl, buttonByuanbao_spr];
        foreach (var widget in exchange.Concat(exchangeForBest)) Global.SetGrey(widget, isGrey);
    }

    public bool Has5StarTask() => itemDataList.Exists(card => card.GetStar() == BestStar);

    public void Delete(int taskId)
    {
        deleteTaskId = taskId;
        delete.Ask(Global.GetTip(BorderFightPanelViewData.TIP_CORSS_SERVER_TASK_DELETE_TIP));
    }

    public void QuickFinish(int taskId)
    {
        quickFinishTaskId = taskId;
        quickFinish.Ask(JsonDB.Get_taskdefDB(taskId) is { } row
            ? Global.GetTip(BorderFightPanelViewData.TIP_CORSS_SERVER_TASK_QUICK_FINISH_TIP, row._t_fast_diamon) : null);
    }

    public void Refresh() =>
        refresh.Ask(Global.GetTip(BorderFightPanelViewData.TIP_CORSS_SERVER_TASK_REFRESH_TIP, npcBjzgFuncDef?._button1 ?? 0));

    public void ContinueRefresh() =>
        continueRefresh.Ask(Global.GetTip(BorderFightPanelViewData.TIP_CORSS_SERVER_TASK_CONTINUE_TIP, npcBjzgFuncDef?._button1 ?? 0));

    public void Refresh5() =>
        refresh5.Ask(Global.GetTip(BorderFightPanelViewData.TIP_CORSS_SERVER_TASK_REFRESH5_TIP, npcBjzgFuncDef?._button2 ?? 0));

    public void OkDelete()
    {
        delete.Save();
        if (deleteTaskId != 0) ToServer.npcbjzg.DeleteTask(deleteTaskId);
        deleteTaskId = 0;
    }

    public void OkQuickFinish()
    {
        quickFinish.Save();
        if (quickFinishTaskId != 0) ToServer.npcbjzg.FinishTaskAtOnce(quickFinishTaskId);
        quickFinishTaskId = 0;
    }

    public void OkRefresh() => Exchange(refresh, ToServer.npcbjzg.NewBorderTasks);

    public void OkContinueRefresh() => Exchange(continueRefresh, ToServer.npcbjzg.NewBorderTasks);

    public void OkRefresh5() => Exchange(refresh5, ToServer.npcbjzg.NewBorderTasksWithFiveStars);

    public void SetDeleteSelectCheck(bool sel) => delete.Select = sel;

    public void SetQuickFinishSelectCheck(bool sel) => quickFinish.Select = sel;

    public void SetRefreshStarSelectCheck(bool sel) => refresh.Select = sel;

    public void SetContinueRefreshStarSelectCheck(bool sel) => continueRefresh.Select = sel;

    public void SetOnekeyRefreshFiveStarSelectCheck(bool sel) => refresh5.Select = sel;

    protected override void OnCreate()
    {
        delete = new("BorderFight_DeleteCheck", OkDelete);
        quickFinish = new("BorderFight_QuickFinishCheck", OkQuickFinish);
        refresh = new("BorderFight_RefreshCheck", OkRefresh);
        continueRefresh = new("BorderFight_ContinueRefreshCheck", OkContinueRefresh);
        refresh5 = new("BorderFight_RefreshCheck5", OkRefresh5);
        help_go.OnClick(OnHelp);
        buttonA_go.OnClick(OnA);
        buttonB_go.OnClick(OnB);
        this.ListenRecord<NpcContent>(Window, Content, Show);
        this.ListenRecord<BjzgTaskShuaEff>(Window, Exchanged, CelebrateCards);
        isOpen = true;
        content_go.SetActive(false);
        var terms = JsonDB.Get_npc_bjzg_funcDB(1);
        Icon.Set(buttonAyuanbao_spr, Global.GetMoneyTypeSpriteName(terms?._button1_id ?? Money.BoundJade));
        Icon.Set(buttonByuanbao_spr, Global.GetMoneyTypeSpriteName(terms?._button2_id ?? Money.BoundJade));
        Create3Item();
    }

    protected override void OnDestroy() => isOpen = false;

    private void Exchange(DayQuestion asked, Action exchange)
    {
        asked.Save();
        // The second tap of two would exchange cards that nobody has seen.
        readFirst.BeginAtFinger(ReadFirst.UntilAnswered);
        exchange();
    }

    private void CelebrateCards(BjzgTaskShuaEff exchanged)
    {
        readFirst.Answered();
        foreach (var card in itemDataList.Where(card => exchanged.vecShuaTask.Contains(card.GetTaskID()))) card.PlayRefreshEffect();
    }
}
