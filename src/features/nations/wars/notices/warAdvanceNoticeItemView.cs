using Country;
using DataLibrary;

namespace Lantern;

/// <summary>One thing ahead: who meets whom, when, what it brings, and one button.</summary>
public sealed partial class warAdvanceNoticeItemView : Component
{
    // What mType says
    private const int OwnCampWar = 0, GuildWar = 2, Escort = 3, CampWar = 4, GuildWarRequest = 5, AllysNationWar = 6;

    private const int NationsHelp = 220, GuildWarHelp = 218, EscortHelp = 267;
    private const int NationWarPage = 131303, CampWarPage = 222001, GuildWarPage = 131304;
    private const string NationTag = "img_yingzhang1", GuildTag = "img_yingzhang2";

    /// <summary>Rows of <c>bigdeal</c> with the rewards, by kind.</summary>
    private static readonly int[] Events = [48, 47, 37, 47, 48, 37, 34];

    public CampWarStu? campWarInfo;
    public GuildDomainWarAdvance? guildInfo;
    public EscortPrincessStu? escortPrincessInfo;
    public int mType;
    public int helpType = 219;
    public bool warStart, warEnd, isWarIng;

    private static DateTime Now => TimerManager.serverNowTime;

    private static CampSystemPanelViewData Camps => ModelManager.Instance.Get<CampSystemPanelViewData>();

    /// <summary>Whole seconds from one moment to the other.</summary>
    public static int DateDiff(DateTime a, DateTime b) => (int)Math.Floor((a - b).TotalSeconds);

    public string GetNationName(int id) => Nations.NameOf(id);

    public void SetWarState(DateTime start, DateTime end)
    {
        warStart = Now > start;
        warEnd = warStart && (end - Now).TotalSeconds < 1;
        isWarIng = warStart && !warEnd;
    }

    public void SetIconSize(int x, int y)
    {
        foreach (var flag in new[] { left_spr, right_spr }) (flag.Width, flag.Height) = (x, y);
    }

    public void SetUIType()
    {
        SetTextPos();
        ShowAwardItem();
    }

    /// <summary>Both sides stand equally far from the middle.</summary>
    public void SetTextPos()
    {
        var right = right_go.LocalPosition;
        left_go.LocalPosition = left_go.LocalPosition with { X = -right.X, Y = right.Y };
    }

    public void SetTimeAndState(int size, float y)
    {
        time_lbl.FontSize = size;
        state_lbl.Node.LocalPosition = state_lbl.Node.LocalPosition with { Y = y };
    }

    public void SetLeftAndRightLblSize(int size) => left_lbl.FontSize = right_lbl.FontSize = size;

    public void ShowAwardItem()
    {
        var rewards = JsonDB.Get_bigdealDB(Events.ElementAtOrDefault(mType))?._reward ?? "";
        ItemCell.Fill(awardItem_grid, CellPair.WholeOf(rewards).Select(reward => new UtilItemParam
        {
            mTypeID = reward.Id, mZipNum = reward.Amount, mLocalScale = new(0.7f),
        }));
        awardItem_sv.ResetPosition();
    }

    public void ItemClick()
    {
        Global.OpenCloseSound();
        switch (mType)
        {
            case OwnCampWar when campWarInfo is { startTime: < 0 }:
                Close();
                Camps.Send_CampWarEnterMap();
                break;
            case OwnCampWar: GoTo(CampWarPage); break;
            case GuildWar: UIManager.OpenPanel(warLikePanelView.panelName, guildInfo); break;
            case Escort when escortPrincessInfo is not null: UIManager.OpenPanel(warLikePanelView.panelName, escortPrincessInfo); break;
            case Escort:
                Close();
                UIManager.OpenPanel("escortprincesspanel");
                break;
            case CampWar: UIManager.OpenPanel(warLikePanelView.panelName, campWarInfo); break;
            case GuildWarRequest: GoTo(GuildWarPage); break;
            case AllysNationWar: GoTo(NationWarPage); break;
        }
    }

    public void HelpClick()
    {
        Global.OpenCloseSound();
        Global.ShowHelp(helpType);
    }

    private static void Close() => UIManager.GetInstance().Close(advanceWarNoticePupupView.panelName);

    private static void GoTo(int function)
    {
        SystemOpenUtil.OpenPanel(function);
        Close();
    }

    private void Begin(string title, string tag, string icon, string note, int help)
    {
        (tip_lbl.Text, downTip_lbl.Text) = (Global.GetTip(title), Global.GetTip(note));
        (tip_spr.SpriteName, icon_spr.SpriteName, helpType) = (tag, icon, help);
        (state_lbl.Text, time_lbl.Text, otherTip_lbl.Text) = ("", "", "");
        item_go.SetActive(false);
        fight_go.SetActive(false);
        noWar_go.SetActive(false);
    }

    private void Offer(string caption)
    {
        btnName_lbl.Text = Global.GetTip(caption);
        item_go.SetActive(true);
    }

    private void ShowSides(string left, string right)
    {
        (left_lbl.Text, right_lbl.Text) = (left, right);
        fight_go.SetActive(true);
    }

    private void ShowNations(int left, int right)
    {
        (left_spr.SpriteName, right_spr.SpriteName) = (Global.SetCardNationIcon(left), Global.SetCardNationIcon(right));
        ShowSides(GetNationName(left), GetNationName(right));
    }

    /// <summary>Today or on which day, and at what hour.</summary>
    private void ShowTime(DateTime day, string hour) =>
        time_lbl.Text = day.Date == Now.Date ? Global.GetTip("M_D_today") + " " + hour : Global.GetTip("W_S_T_T", day.Day, hour);
}
