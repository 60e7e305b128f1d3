namespace Lantern;

/// <summary>
/// Some steps of the story let the player choose between two rewards. If both are free, one is chosen for him in the end.
/// </summary>
public sealed partial class TaskSelectRewardPanel : CustomBehavior
{
    public const string PanelName = "taskselectrewardpanel";

    private const int Look = 2;
    private const int ModelSystem = 9527021;
    private const int NotSet = int.MaxValue;
    private const int UsualSeconds = 10;

    /// <summary>The step whose offers are shown.</summary>
    public int mTaskID;
    public bool mMoneyMode;
    public int mWaitTime = NotSet;

    private UI3DModel? ui3DModelLeft, ui3DModelRight;

    /// <summary>The step whose reward the player has still to choose. The server tells it with the story.</summary>
    public static int? Due(InterTask? story)
    {
        if (story is not { mTaskID: InterTask.MainTask, mParam_4: > 0 and var step }) return null;
        return JsonDB.Get_task150defDB(step) is { _t_manual_select_award.Length: > 0 } ? step : null;
    }

    /// <summary>False when there is nothing to choose. Until the panel is closed, the story waits.</summary>
    public static bool Offer(InterTask? story)
    {
        if (Due(story) is not { } step) return false;
        if (!UIManager.GetInstance().IsPanelDisplay(PanelName)) UIManager.OpenPanel(PanelName, step);
        return true;
    }

    public override void Init(object? param)
    {
        if (param is null) return;
        mTaskID = param.ToString().QXToInt();
        UpdateInfo();
    }

    public void UpdateInfo()
    {
        mMoneyMode = false;
        var offers = JsonDB.Get_task150defDB(mTaskID)?._t_manual_select_award.Split('|', StringSplitOptions.RemoveEmptyEntries) ?? [];
        foreach (var (i, offer) in offers.Index())
        {
            if (Array.ConvertAll(offer.Split(';'), part => part.QXToInt()) is not [var kind, var id, var count, _, var price, ..]) continue;
            mMoneyMode |= price > 0;
            if (i == 0) price_lbl.Text = price.ToString();
            if (!Show(kind, id, count, left: i == 0)) LoggerHelper.Error("找不到改时装id=" + id);
        }
        title_lbl.Text = Global.GetTip(mMoneyMode ? "STORY_OFFER" : "STORY_CHOOSE");
        free_go.SetActive(!mMoneyMode);
        money_go.SetActive(mMoneyMode);
        if (!mMoneyMode && offers.Length > 0) AutoSelect();
    }

    public void mCloseBtnClickItem(object? param)
    {
        if (mMoneyMode) XmlDataParse.mInstance.OrNull()?.Decline(mTaskID);
        Close();
    }

    public void mMaskBgBtnClickItem(object? param) { }

    public void mFreeBtn1ClickItem(object? param) => Choose(1);

    public void mFreeBtn2ClickItem(object? param) => Choose(2);

    public void mMoneyBtn1ClickItem(object? param) => Choose(1);

    public void mMoneyBtn2ClickItem(object? param) => Choose(2);

    public void SendMsg(int id) => ToServer.task.ChooseRewardOfMainQuest(new() { index = id });

    public void Close() => UIManager.GetInstance().Close(PanelName);

    public void LoadLeftModel(int id) => LoadModel(ui3DModelLeft, leftModel_spr, id);

    public void LoadRightModel(int id) => LoadModel(ui3DModelRight, rightModel_spr, id);

    public void LoadLeftIcon(int id, int num) => LoadIcon(leftIcon_tf, id, num);

    public void LoadRightIcon(int id, int num) => LoadIcon(rightIcon_tf, id, num);

    /// <summary>Waits for a while, then leaves it to chance.</summary>
    public void AutoSelect() => Countdown.Start(time_lbl, mWaitTime == NotSet ? UsualSeconds : mWaitTime, () =>
    {
        if (Chance.Source.Next(2) == 1) mFreeBtn2ClickItem(null);
        else mFreeBtn1ClickItem(null);
    }, left => Global.GetTip("taskselectreward_tip3", left));

    protected override void OnCreate()
    {
        ui3DModelLeft = UI3DModelMgr.Pool(leftModel_spr.Node);
        ui3DModelRight = UI3DModelMgr.Pool(rightModel_spr.Node);
        ui3DModelLeft.OrNull()?.SetRotateStatus(true);
        ui3DModelRight.OrNull()?.SetRotateStatus(true);
    }

    protected override void OnDestroy() => XmlDataParse.mInstance.OrNull()?.EndOffer();

    private static void LoadModel(UI3DModel? place, Sprite picture, int id) =>
        place.OrNull()?.LoadOtherModel(new PlayerSculptParam { systemUId = ModelSystem, instanceID = id, centerSprite = picture });

    private static void LoadIcon(Node place, int id, int num) =>
        Global.uiMsgReceive!.CreatPubItem(UtilItemParam.BuildItemParam(place, id, num));

    private bool Show(int kind, int id, int count, bool left)
    {
        var name = left ? leftName_lbl : rightName_lbl;
        if (kind == Look)
        {
            if (JsonDB.Get_fashionsystemDB(id) is not { } look) return false;
            name.Text = look._name;
            if (left) LoadLeftModel(look._avata);
            else LoadRightModel(look._avata);
            return true;
        }
        if (JsonDB.Get_itemdefDB(id) is not { } thing) return false;
        name.Text = thing._name;
        if (left) LoadLeftIcon(id, count);
        else LoadRightIcon(id, count);
        return true;
    }

    private void Choose(int offer)
    {
        SendMsg(offer);
        Close();
    }
}
