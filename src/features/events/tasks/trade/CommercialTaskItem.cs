using LogicLibrary;
using TaskRunBusiness;

namespace Lantern;

/// <summary>An errand on the trade board, with the buttons that fit its step.</summary>
public sealed partial class CommercialTaskItem : Component
{
    private const int Running = 2, Finished = 3;
    private const int Ready = 1, Over = 2;
    private const int Market = 1274, Board = 1272;
    private const int Pause = 60;

    public Node btn_loading_redPoint = null!;
    public Node btn_getHelp_redPoint = null!;
    public Node btn_finish_redPoint = null!;
    public Node btn_goTask_redPoint = null!;

    private static readonly string[] Pictures = ["", "ic_skill", "ic_chat", "ic_flower", ""];

    public InterTask? mInfo { get; private set; }

    public TaskTypeEnum mTaskType { get; private set; }

    public S_C_OpenPanel? openPanel { get; private set; }

    /// <summary>It can be handed in.</summary>
    public bool isFinish { get; private set; }

    /// <summary>The goods for a delivery are at hand.</summary>
    public bool hasItems { get; private set; }

    public int seekHelpMaxNum { get; private set; }

    private taskRunBusinessDB? Row => mInfo is { } task ? CommercialTaskPanel.Row(task.mTaskID, task.mState) : null;

    private int Target => Row?._t_target.QXToInt() ?? 0;

    private static RunBusinessTaskPanelLogic Logic => ModelManager.Instance.Get<RunBusinessTaskPanelLogic>();

    public static TaskTypeEnum TypeOf(int task) => (TaskTypeEnum)(JsonDB.Get_taskRunBusinessRateDB(task)?._task_type ?? 0);

    public static int Owned(int goods) =>
        InterItemDef.IsPetEquip(goods) ? InterItemDef.GetPetItemNum(goods) : InterItemDef.GetItemNumInBag(goods);

    public void Init()
    {
        Reset();
        seekHelpMaxNum = JsonDB.Get_taskpublicdefDB(1)?._runBusinessAidCnt ?? 0;
        this.Listen<object?>(InterProtocol.cNotifyItemChange, OnItemChange);
    }

    public void SetInfo(InterTask task, S_C_OpenPanel? panel, ScrollView scrollView)
    {
        (mInfo, openPanel) = (task, panel);
        FreshUI(scrollView);
    }

    public void FreshUI(ScrollView scrollView)
    {
        if (mInfo is not { } task || Row is not { } row) return;
        mTaskType = TypeOf(task.mTaskID);
        var delivers = mTaskType == TaskTypeEnum.Box;
        SetButtons();
        itemCache.SetActive(delivers);
        kind_go.SetActive(!delivers);
        kind_spr.SpriteName = Pictures[(int)mTaskType];
        if (delivers)
        {
            CheckHasGoods();
            // Once handed over, the goods are no longer named by its step.
            if (CommercialTaskPanel.Row(task.mTaskID, Running) is { } goods)
            {
                ItemCell.Show(itemCache, goods._t_target.QXToInt(), goods._t_target_num);
            }
        }
        MakeCurTaskRewardItems(Global.ParseAwardMsg(delivers ? row._t_single_award_front : row._t_award_front), scrollView);
        name_label.Text = row._t_name;
        taskContent_label.Text = row._t_shortdesp.Length == 0 ? "" : XmlDataParse.LuaHtmlPaser(
            row._t_shortdesp, task.mTaskID, task.mParam_1, task.mParam_2, task.mParam_3, task.mParam_4, My.Character.mName);
    }

    public void SetName(string index) => Node.Name = index;

    public void Reset()
    {
        Node[] buttons = [btn_loading, btn_getHelp, btn_finish, btn_goTask];
        Node[] redPoints = [btn_loading_redPoint, btn_getHelp_redPoint, btn_finish_redPoint, btn_goTask_redPoint];
        foreach (var part in (Node[])[.. buttons, .. redPoints, overTask_spr]) part.SetActive(false);
        isFinish = false;
    }

    public void SetButtons()
    {
        Reset();
        if (mInfo is { mState: Finished, mParam_2: Over })
        {
            overTask_spr.SetActive(true);
        }
        else if (mInfo is { mState: Finished, mParam_2: Ready })
        {
            btn_finish.SetActive(true);
            btn_finish_redPoint.SetActive(true);
            isFinish = true;
        }
        else if (mTaskType == TaskTypeEnum.Box)
        {
            btn_getHelp.SetActive(true);
            btn_loading.SetActive(true);
        }
        else
        {
            btn_goTask.SetActive(true);
        }
    }

    public void CheckHasGoods()
    {
        if (Row is not { _t_target_num: > 0 } row) return;
        hasItems = Owned(Target) >= row._t_target_num;
        btn_loading_redPoint.SetActive(hasItems);
        btn_loading_label.Text = Global.GetTip(hasItems ? "R_B_T_P_4" : "R_acquire");
    }

    public void MakeCurTaskRewardItems(List<CommonAwardInfo> rewards, ScrollView scrollView)
    {
        ItemCell.Fill(taskItem_gird, rewards.Select(award => new UtilItemParam { mTypeID = award.typeId, mZipNum = award.num }));
        taskItem_scrollView.ResetPosition();
    }

    public bool GetRedPointState() => btn_loading_redPoint.ActiveSelf || btn_getHelp_redPoint.ActiveSelf || btn_finish_redPoint.ActiveSelf;

    public void GoToClick()
    {
        if (IsOver()) return;
        if (Global.IsInCrossServer())
        {
            Global.Alert("TIP_TAKSRUNBUSINESS_CANNOTGOTOTIPS", true);
            return;
        }
        var (text, id) = (taskContent_label.Text, mInfo!.mTaskID);
        UIManager.GetInstance().CloseAllQxwindow();
        XmlDataParse.mInstance.OrNull()?.StartToGetTask(text, id);
    }

    public void LoadItemOnClick()
    {
        if (IsOver()) return;
        CheckHasGoods();
        if (hasItems) Logic.Send_C_S_Shipment(mInfo!.mTaskID);
        else OnClickGetTipBtn();
    }

    public void OnClickGetTipBtn()
    {
        if (mTaskType == TaskTypeEnum.Box) Global.ShowItemTips(Target);
    }

    public void FinishOnClick()
    {
        if (!IsOver()) Logic.Send_C_S_FinishTask(mInfo!.mTaskID);
    }

    public void SeekHelpClick()
    {
        if (IsOver() || seekHelpMaxNum < 1 || openPanel is null) return;
        if (openPanel.nHelpCnt >= seekHelpMaxNum)
        {
            Global.Alert("TIP_TASKRUNBUSINESS_SEEKHELPMAX", true);
            return;
        }
        var sinceLastCall = TimeFormatHelper.ConvertDateTimeInt(TimerManager.serverNowTime) - openPanel.nLastHelpTm;
        if (sinceLastCall < Pause)
        {
            Global.Alert("TIP_TASKRUNBUSINESS_SEEKHELPTIMETIP", true);
            return;
        }
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
        {
            Text = Global.GetTip("TIP_TASKRUNBUSINESS_HELPPANELTEXT1"),
            LButtonFont = Global.GetTip("R_B_T_P_7"),
            RButtonFont = Global.GetTip("R_B_T_P_8"),
            LCallBack = AskForHelp,
            RCallBack = Buy,
        });
    }

    public void OnItemChange(object? change)
    {
        if (mTaskType == TaskTypeEnum.Box && !isFinish && btn_loading.ActiveSelf) CheckHasGoods();
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => Init();

    private static void Buy()
    {
        SystemOpenUtil.OpenPanel(Market);
        SystemOpenUtil.ClosePanel(Board);
    }

    private void AskForHelp()
    {
        if (mInfo is not { } task) return;
        Logic.Send_C_S_ReqAid(CommercialTaskPanel.GetTaskRunBusinessDBKey(task.mTaskID, task.mState));
        Global.Alert("TIP_TASKRUNBUSINESS_HELPPANEL_SUCCESS", true);
    }

    private bool IsOver()
    {
        if (mInfo is not { } task) return true;
        if (task is not { mState: Finished, mParam_2: Over }) return false;
        Global.Alert("TIP_TASKRUNBUSINESS_SINGLEFINISHITIP", true);
        return true;
    }
}
