using GameActivity2;
using LogicLibrary;

namespace Lantern;

/// <summary>Who looks for somebody while the singles' fair runs.</summary>
public sealed partial class SinglePopUpPanelData : CustomBehavior
{
    private const int Window = 2018, List = 57;
    private const int FreeText = 2, MostLetters = 10, Day = 86400, Hour = 3600, Minute = 60;

    /// <summary>Seconds left when the first list came.</summary>
    public int time;

    private readonly EffectSet effects = new();
    private Countdown? countdown;

    public void GouKuangClick()
    {
        gou_spr.Node.SetActive(!gou_spr.Node.ActiveSelf);
        Ask();
    }

    public void PublishClick() => UIManager.OpenPanel("unioneditnotice", new InputNoticeLogic.InitParam
    {
        type = FreeText, maxNum = MostLetters, defaultText = "", saveCallBack = EndEdit,
    });

    /// <summary>Only what was confirmed is published.</summary>
    public void EndEdit(bool ok, string content)
    {
        if (!ok) return;
        if (content.Length == 0) Global.Alert("ALERT_CHAT_EMPTY", true);
        else ToServer.GameActivity.OwnTextForPartnerSearch(new() { sManifesto = content });
    }

    public void CloseClick() => UIManager.GetInstance().Close("singlepopuppanel");

    protected override void OnCreate()
    {
        this.ListenRecord<S_C_WantFindMatePanel>(Window, List, Show);
        this.Listen<cResFriendChange>(InterProtocol.cResFriendChange, other =>
        {
            foreach (var row in item_grid.Node.Children) row.Get<SingleItemData>()!.Know(other);
        });
        effects.Play("wytd_effect", effect_spr.Node);
        Ask();
    }

    private void Ask() => ToServer.GameActivity.PlayersLookingForPartner(new() { bGetOppositeSex = gou_spr.Node.ActiveSelf ? 1 : 0 });

    private void Show(S_C_WantFindMatePanel singles)
    {
        if (!countdown && singles.remainTime > 1) countdown = Countdown.Start(timer_lbl, time = singles.remainTime, null, TimeText);
        tip1_lbl.Text = singles.sDesc ?? "";
        Rows.Fill<SingleItemData, WantFindMatePlayerInfo>(item_grid, singleItem, singles.plyList, (row, single) => row.SetData(single));
        item_sv.ResetPosition();
    }

    private static string TimeText(int left)
    {
        var (hours, minutes, seconds) = (left / Hour % 24, left / Minute % 60, left % 60);
        var (hourText, minuteText, secondText) =
            (hours + Global.GetTip("P_S_10283"), minutes + Global.GetTip("P_S_10284"), seconds + Global.GetTip("P_S_10285"));
        var text = left >= Day ? Global.GetTip("I_S_P_D_11616", left / Day, hours, minutes, secondText)
            : (hours > 0 ? hourText : "") + minuteText + (seconds > 0 ? secondText : "");
        return Global.GetTip("ActivityCountTime", text);
    }
}

/// <summary>One of them, and what he says of himself.</summary>
public sealed partial class SingleItemData : Component
{
    private const int Man = 200;

    public WantFindMatePlayerInfo? mInfo;

    private long RoleId => (mInfo?.nRoleId ?? "").QXToInt64();

    private string RoleName => mInfo?.sName ?? "";

    public void SetData(WantFindMatePlayerInfo? param)
    {
        mInfo = param ?? mInfo;
        if (mInfo is not { } info) return;
        name_lbl.Text = StringHelper.GetShortName(info.sName) ?? "";
        clossneed_lbl.Text = Global.GetTip("F_S_P_10") + info.nIntimacyValue;
        power_lbl.Text = Global.GetTip("SinglePopUpPanel_Tip_1", info.nCE);
        lv_lbl.Text = Global.GetTip("HUD_LEVEL", Global.GetTotalLevelString(info.nLevel, false));
        text_lbl.Text = info.sManifesto ?? "";
        add_btn.SetActive(info.nIsFriend == 0);
        nation_spr.SpriteName = Global.SetCardNationIcon(info.nCountry);
        sex_spr.SpriteName = info.nGender == Man ? "img_tdxb1" : "img_tdxb2";
        head.Show(-1, info.nGender, info.nCareer, info.nHeadBackground);
    }

    /// <summary>Who has become a friend is not asked again, not with flowers either.</summary>
    public void Know(cResFriendChange other)
    {
        if (mInfo is null || RoleId != other.ullRoleID || other.title != SuitorRow.Friend) return;
        mInfo.nIsFriend = SuitorRow.Friend;
        add_btn.SetActive(false);
    }

    public void AddClick()
    {
        if (mInfo is not null) MsgDispatch.SendMsg(LocalMsgType.ADDFRIEND, mInfo.nRoleId);
    }

    public void SendClick()
    {
        if (mInfo is not { } info) return;
        if (info.nIsFriend == 0) AddClick();
        SuitorRow.GiveFlowers(RoleId, RoleName);
    }

    public void ChatClick()
    {
        if (mInfo is not { } info) return;
        ChatMessage.OpenPrivatePanel(new Dictionary<object, object>
        {
            ["name"] = RoleName, ["ullRoleID"] = RoleId, ["title"] = (int)info.nIsFriend,
            ["job"] = info.nCareer, ["level"] = info.nLevel, ["gender"] = info.nGender,
            ["countryId"] = info.nCountry, ["head_bg_id"] = info.nHeadBackground,
        });
    }

    public void ProposeClick()
    {
        if (mInfo is not { } info) return;
        if (info.nCountry != My.Character.mNation) Global.Alert("QiuHun_Country_Tip", true);
        else SuitorRow.OpenProposal(RoleId, RoleName);
    }
}
