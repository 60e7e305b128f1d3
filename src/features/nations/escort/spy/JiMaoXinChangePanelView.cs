namespace Lantern;

/// <summary>Draws how precious the letter is that a spy lets the player copy.</summary>
public sealed partial class JiMaoXinChangePanelView : GradeDrawView<JiMaoXinItemView>
{
    public const string UPDATE_JIMAOXIN_DATA = "JiMaoXinChangePanel_Data";

    private const int Finished = 3;
    private const int FromBag = 1, BuysMissing = 2;

    /// <summary>None while it is closed.</summary>
    public static JiMaoXinChangePanelView? JiMaoXin;

    /// <summary>The thing that pays for another draw, and how many of it.</summary>
    public int lingpaiID, xiaoHaoNum;

    public List<JiMaoXinItemView> JiMaoItems_list => Cells;

    public bool isCanClickChangBtn => IsFree;

    /// <summary>There is something to see already.</summary>
    public bool mShowPanel_JiMaoXin => Cells.Count > 0;

    public int LingPaiNum => InterItemDef.GetItemNumInBag(lingpaiID);

    protected override string ResultTip => "H_Q_Q_B";

    public override void Init(object? param)
    {
        JiMaoXin = this;
        (lingpaiID, xiaoHaoNum) = CellPair.WholeOf(JsonDB.Get_taskpublicdefDB(1)?._taskCtjqRefreshCost).FirstOrDefault();
        ShowTokens();
        ToServer.TaskCtjq.StateOfLetterTask();
    }

    public void HidePanel_JiMaoXin()
    {
        StopDrawAni();
        CloseClick();
    }

    public void ChangeBtnClick()
    {
        if (Current == Highest) Global.Alert("H_Q_Q_B_1", true);
        else if (!isCanClickChangBtn) Global.Alert("ChangeQiYunOrJiMao", true);
        else if (LingPaiNum < xiaoHaoNum && !duiHao_spr.Node.ActiveSelf) Global.ShowItemTips(lingpaiID);
        else
        {
            Wait();
            ToServer.TaskCtjq.SwitchLetterTask(new() { nType = duiHao_spr.Node.ActiveSelf ? BuysMissing : FromBag });
        }
    }

    public void AutoBuyClick() => duiHao_spr.Node.SetActive(!duiHao_spr.Node.ActiveSelf);

    public void CompleteClick()
    {
        if (interTask is { mState: Finished } letter) My.Session.TaskClick(letter.mTaskID, "");
    }

    public void CloseClick()
    {
        UIManager.GetInstance().Close("jimaoxinchangepanel");
        MsgDispatch.SendMsg(UPDATE_JIMAOXIN_DATA, My.Character.jimaoxin);
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Listen(InterProtocol.cNotifyItemChange, ShowTokens);
    }

    /// <summary>The button for talking to people comes back, however the page was closed.</summary>
    protected override void OnDestroy()
    {
        JiMaoXin = null;
        MsgDispatch.SendMsg(LocalMsgType.NOTIFY_NEARBY_NPC_STATUS_CLOSE, 1);
    }

    protected override bool IsOwn(int quest) => InterTask.IsCTJQ(quest);

    protected override void Heard(int grade)
    {
        ShowTokens();
        if (Cells.Count > 0 && !IsNews(grade)) return;
        if (Cells.Count == 0)
        {
            BuildCells(item_grid, JiMaoItem_pre);
            // A letter that he has already is shown as it is.
            if (My.Character.jimaoxin > 0)
            {
                Choose(grade);
                return;
            }
        }
        StartDrawAni(grade);
        My.Character.jimaoxin = grade;
    }

    protected override void Keep(int grade)
    {
        My.Character.jimaoxin = grade;
        MsgDispatch.SendMsg(UPDATE_JIMAOXIN_DATA, grade);
    }

    protected override void StopWork()
    {
        if (mShowPanel_JiMaoXin) HidePanel_JiMaoXin();
    }

    private void ShowTokens()
    {
        var owned = InterItemDef.GetItemNumInBag(Global.GetGlobalConfig("CTJQ_JIMAOLING_TYPE").QXToInt());
        var needed = Global.GetGlobalConfig("CTJQ_JIMAOLING_NUM");
        var colour = owned < needed.QXToInt() ? "[FF0909]" : "[00FF00]";
        label.Text = $"{Global.GetTip("P&J_M_X_C_P&5")}{colour}{owned}[-]/{needed}";
    }
}

public sealed partial class JiMaoXinItemView : Component, IGradeCell
{
    public int itemNum { get; private set; }

    public int Grade => itemNum;

    public void Init(int grade)
    {
        itemNum = grade;
        (itemBg_spr.SpriteName, itemIcon_spr.SpriteName) = ("img_wupinlan1" + grade, "jimao" + grade);
    }

    public void IsShowSelect(bool shown) => itemSelect_spr.Node.SetActive(shown);
}
