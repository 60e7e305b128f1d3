using System.Collections;

namespace Lantern;

/// <summary>Draws the player's luck. The seer takes her time, and whoever walks away before she speaks has no luck at all.</summary>
public sealed partial class YunShiPanelView : GradeDrawView<YunShiItemView>
{
    public const string UPDATE_QIYUN_DATA = "YunShiPanel_data";

    private const float loadTime = 3.4f;

    /// <summary>None while it is closed.</summary>
    public static YunShiPanelView? mYunShiPanel;

    /// <summary>What is handed in here.</summary>
    public static int taskId;

    private Routine? loading;
    private bool clickIsOneKeyRed;

    public List<YunShiItemView> yunshiItem_list => Cells;

    public bool isCanClickChangeBtn => IsFree;

    protected override string ResultTip => "H_Q_Q_Y";

    public override void Init(object? param)
    {
        mYunShiPanel = this;
        BuildCells(item_grid, item_pre);
        taskId = interTask?.mTaskID ?? taskId;
        ShowCost();
        jindu_go.SetActive(false);
        if (My.Character.qiyun > 0) Choose(My.Character.qiyun);
        else StartLoad();
    }

    public void StopLoading()
    {
        loading?.Stop();
        StopDrawAni();
        CloseClick();
    }

    public void ChangeYunShiClick()
    {
        if (MayDraw()) StartLoad();
    }

    public void OneKeyRedYunShiClick()
    {
        if (!MayDraw()) return;
        clickIsOneKeyRed = true;
        Wait();
        LoggerHelper.Debug("气运之争==一键刷红");
        ToServer.TaskQyzz.DrawUntilBestFortune();
    }

    public void CompleteClick()
    {
        if (Current > 0 && My.Character.qiyun > 0) My.Session.TaskClick(taskId, "");
        else Global.Alert("H_Q_Q_Y_2", true);
    }

    public void CloseClick()
    {
        MsgDispatch.SendMsg(UPDATE_QIYUN_DATA, My.Character.qiyun);
        UIManager.GetInstance().Close("yunshipanel");
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Listen<bool>(LocalMsgType.DIE, died =>
        {
            if (died) StopWork();
        });
    }

    protected override void OnDestroy() => mYunShiPanel = null;

    protected override bool IsOwn(int quest) => InterTask.IsQYZZ(quest);

    protected override void Heard(int grade)
    {
        taskId = interTask!.mTaskID;
        if (!IsNews(grade)) return;
        My.Character.qiyun = grade;
        if (clickIsOneKeyRed && grade == Highest) CloseClick();
        else StartDrawAni(grade);
        clickIsOneKeyRed = false;
    }

    protected override void Keep(int grade)
    {
        My.Character.qiyun = grade;
        MsgDispatch.SendMsg(UPDATE_QIYUN_DATA, grade);
    }

    protected override void StopWork() => StopLoading();

    private bool MayDraw()
    {
        if (!isCanClickChangeBtn) Global.Alert("ChangeQiYunOrJiMao", true);
        else if (Current == Highest) Global.Alert("H_Q_Q_Y_1", true);
        else return true;
        return false;
    }

    private void StartLoad()
    {
        clickIsOneKeyRed = false;
        loading?.Stop();
        Wait(loadTime + 3);
        loading = StartRoutine(LoadProTime());
    }

    private IEnumerator LoadProTime()
    {
        jindu_go.SetActive(true);
        for (var passed = 0f; passed < loadTime; passed += Clock.Delta)
        {
            proValue_spr.FillAmount = passed / loadTime;
            yield return null;
        }
        jindu_go.SetActive(false);
        if (My.Character.qiyun < 1) ToServer.TaskQyzz.DrawFortuneForFirstTime();
        else ToServer.TaskQyzz.DrawFortuneAgain();
    }

    private void ShowCost()
    {
        if (JsonDB.Get_taskpublicdefDB(1)?._taskQyzzFlashRedCost.Split(';') is not [var icon, var amount, ..]) return;
        oneKeyCost_lbl.Text = amount;
        Icon.Set(costMoney_spr, costMoney_tex, icon);
    }
}

public sealed partial class YunShiItemView : Component, IGradeCell
{
    public int ItemIndex { get; private set; }

    public int Grade => ItemIndex;

    public void Init(int grade)
    {
        ItemIndex = grade;
        (yunshiItemBg_spr.SpriteName, yunShiIcon_spr.SpriteName) = ("img_wupinlan" + grade, "qiyun" + grade);
    }

    public void IsShowSelect(bool shown) => selectspr_spr.Node.SetActive(shown);
}
