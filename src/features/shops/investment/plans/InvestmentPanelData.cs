using GameActivity;

namespace Lantern;

/// <summary>A plan that is paid for once and brings something row by row.</summary>
public sealed partial class InvestmentPanelData : CustomBehavior
{
    private const string PanelName = "investmentpanel";
    private const int RechargeIcon = 20096;
    private const int PaidActivity = 20144, Grade = 2802;
    private const int Help = 10006;

    public readonly List<InvestmentAwardItemData> mAwardItemList = [];
    public NotifyPanelInfo? panelMsg;
    public IconPic? curIconPic;
    public Countdown? co;

    private readonly EffectSet effects = new();

    /// <summary>What can be claimed comes first, what was claimed last.</summary>
    public static int ComparedReward(NotifyRewardInfo left, NotifyRewardInfo right) => Place(left).CompareTo(Place(right));

    public static int ChangeStateNum(int state) => state switch { Investing.Ready => 0, 0 => 1, Investing.Claimed => 3, _ => 2 };

    /// <param name="param">The icon that it is opened from.</param>
    public override void Init(object? param)
    {
        if (param is null) return;
        var icon = param.ToString().QXToInt();
        curIconPic = UtilGameHelper.GetActIconPic(icon);
        LoggerHelper.Debug($"icon {icon} has activity {curIconPic?.nActType}");
        if (curIconPic is not { nActType: > 0 and var activity }) return;
        ToServer.GameActivity.ContentOfActivityPage(activity.ToString());
        if (activity == PaidActivity && JsonDB.Get_RechargeGradeDB(Grade) is { } grade)
        {
            Global.AddReallyPayMoneyItem(GameSdkManager.instance.GetRealAmount(grade._rechargePrice), reallyPay_tf, 1);
        }
    }

    public void UpdatePanelInfo()
    {
        if (panelMsg is not { } page) return;
        btnName_lbl.Text = page.nInfo?.coinString ?? "";
        ShowRows(page);
        co.OrNull()?.Stop();
        var left = page.nInfo?.nLeftTime ?? 0;
        left_go.SetActive(left > 0);
        if (left > 0) RefreshTime(left);
    }

    public void UpdateActiveChange(NotifyActivityChange change)
    {
        if (change.nSubID == Investing.Plan) investBtn_spr.Node.SetActive(change.nState == Investing.ForSale);
        if (panelMsg?.rewardInfo.Find(row => row.changeInfo?.nSubID == change.nSubID) is not { } changed) return;
        changed.changeInfo!.nState = change.nState;
        ShowRows(panelMsg);
    }

    public void RefreshTime(int time) =>
        co = Countdown.Start(timer_lbl, time, null, left => Global.GetTip("ActivityCountTime", TimeFormatHelper.TimeToString(left)));

    public void ClickInvestBtn()
    {
        if (curIconPic is not { } icon) return;
        if (icon.nID == RechargeIcon) SystemOpenUtil.OpenPanel(Functions.Recharge);
        else if (icon.nActType == PaidActivity) GameSdkManager.instance.SDK_Pay(Grade, "");
        else ToServer.GameActivity.PressButtonOfActivityRow(new() { nActType = icon.nActType, nSubID = Investing.Plan });
    }

    public void Close() => UIManager.GetInstance().Close(PanelName);

    public void ShowHelp() => Global.ShowHelp(Help);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        this.ListenRecord<NotifyPanelInfo>(Investing.Window, Investing.Page, page =>
        {
            panelMsg = page;
            UpdatePanelInfo();
        });
        this.ListenRecord<NotifyActivityChange>(Investing.Window, Investing.RowChanged, UpdateActiveChange);
    }

    protected override void OnFirstFrame()
    {
        Global.LoadEffect("chengzhangjijin_effect", eff_spr);
        effects.Play("effect_firstrecharge_ellipse", effectParent_tf);
    }

    private static (int State, int Row) Place(NotifyRewardInfo row) =>
        (ChangeStateNum(row.changeInfo?.nState ?? 0), row.changeInfo?.nSubID ?? 0);

    private void ShowRows(NotifyPanelInfo page)
    {
        page.rewardInfo.Sort(ComparedReward);
        if (Investing.IsForSale(page.rewardInfo) is { } forSale)
        {
            investBtn_spr.Node.SetActive(forSale);
            bought_go.SetActive(!forSale);
        }
        mAwardItemList.Clear();
        var days = page.rewardInfo.Where(row => row.changeInfo is { nSubID: not Investing.Plan });
        Rows.Fill(awardItem_grid, awardItem_go, days, (cell, row, _) =>
        {
            cell.Name = (curIconPic?.nActType ?? page.nInfo?.nID ?? 0).ToString();
            var view = cell.Need<InvestmentAwardItemData>();
            mAwardItemList.Add(view);
            view.InitData(row);
        });
        awardItem_sv.ResetPosition();
    }
}
