using LogicLibrary;

namespace Lantern;

/// <summary>The end of an event, with a place or a title of its own. Whoever opens it brings a map with what it shows.</summary>
public sealed partial class ActivityRewardData : EventResultView
{
    public const string PanelName = "activityrewardpanel";

    public int time;

    public ExperiencePanelLogic logic => ExperiencePanelLogic.Instance;

    public void CreatItem(List<int>? rewards, int commonAward)
    {
        var awards = rewards is [_, ..] ? Awards(rewards) : commonAward > 0 ? Global.ParseAwardMsg(commonAward) : [];
        hasReward = awards.Count > 0;
        logic.SetAwardItemList(awardGrid_grid, awards);
        emptyTip_lbl.Node.SetActive(!hasReward);
        ItemPanel.SetActive(hasReward);
    }

    public void SetButtons()
    {
        if (logic.AccountNeedSpecial(typeId) == 1 && hasReward) otherScaleTip_lbl.Text = "";
        normalButton_go.SetActive(true);
    }

    public void CountTime() => Counting = StartRoutine(CountDown(time, left =>
    {
        time = left;
        time_lbl.Text = Global.GetTip("U_L_P_D_11774", left);
    }, () => Close(logic.AccountNeedSpecial(typeId) != 1 && (configId != Quiz || clickLeaveNeedSendMsg))));

    public override void Close(bool sendmsg)
    {
        UIManager.GetInstance().Close(PanelName);
        if (sendmsg) Fly();
    }

    /// <summary>Nobody is sent away from the land of his guild.</summary>
    public void Fly()
    {
        if (Global.GetMapID() != Maps.GuildLand) FuBenWinLogic.FlyOut();
    }

    public void Close_Click()
    {
        Global.CloseButtonSound();
        Close(true);
    }

    public void LeaveButtonClick() => Close(clickLeaveNeedSendMsg);

    /// <summary>For scripts.</summary>
    public void OneScaleButtonClick() => Close(false);

    /// <summary>For scripts.</summary>
    public void OtherScaleButtonClick() => Close(false);

    public void PlaySound() => Global.OpenCloseSound();

    public void cNotifyMapLeave() => UIManager.GetInstance().Close(PanelName);

    protected override void OnCreate()
    {
        this.Listen(InterProtocol.cNotifyMapLeave, cNotifyMapLeave);
        Play("activitydone");
        CentreFew(awardGrid_grid, mScroll, Pivot.Top);
    }

    /// <summary>Nothing when it is missing. One of the wrong kind is no result to show.</summary>
    private static T? Read<T>(object param, string name) => BusParam.Get<T>(param, name) is { } value ? value
        : BusParam.Get(param, name) is null ? default
        : throw new InvalidCastException($"The result's '{name}' is of the wrong kind.");

    protected override void Show(object param)
    {
        typeId = Read<int?>(param, "nCopyTypeID") ?? typeId;
        configId = Read<int?>(param, "nCopyID") ?? configId;
        ShowTitle(Read<string>(param, "title"), Read<int?>(param, "Type_TZ"));
        otherTip_lbl.Text = BusParam.Get(param, "otherTip") as string ?? "";
        downTip_lbl.Text = BusParam.Get(param, "downTip") as string ?? "";
        clickLeaveNeedSendMsg = Read<bool?>(param, "clickLeaveNeedSendMsg") ?? clickLeaveNeedSendMsg;
        CreatItem(Read<List<int>>(param, "rewards"), Read<int?>(param, "commonAward") ?? 0);
        SetButtons();
        time = Read<int?>(param, "time") ?? 0;
        leave_lbl.Node.SetActive(time < 1);
        time_lbl.Node.SetActive(time > 0);
        if (time > 0) CountTime();
    }

    private void ShowTitle(string? title, int? banner)
    {
        title_go.SetActive(title is null);
        ShowPicture(title, title_spr, rankBg_go, winEff_spr.Node);
        var ground = AssetsManager.data_CommonTexPath + (title == DefenceWon ? "img_hdjsdd2" : "img_hdjsdd1");
        UITextureManager.Instance.LoadTexture(new(bg_tex.Node) { texturePath = ground, texture = bg_tex }, true);
        if (title is not null) return;
        if (banner is { } kind) titleBg_spr.SpriteName = kind < 1 ? "img_jieshuhuodong" : "img_tiaozhanjieshu";
        titleBg_spr.MakePixelPerfect();
    }
}
