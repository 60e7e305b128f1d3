using GuildActivity;
using LogicLibrary;

namespace Lantern;

/// <summary>One of the guild's activities: what it is, how far it is, and its button. The kinds differ in the other half.</summary>
public sealed partial class BpActivetyItemView : Component
{
    private const int SecondsOfHour = 3600, SecondsOfMinute = 60;

    public int actId;
    public string actName = "";
    public int openPanelId;
    public int mState;
    public GuildActCfgDB? selfDb;
    public S_C_PanelInfo? selfData;
    public string redPointUID = "";

    private static BangPaiActivityPanelLogic Logic => ModelManager.Instance.Get<BangPaiActivityPanelLogic>();

    private static int Now => (int)Clock.Wall.GetLocalNow().TimeOfDay.TotalSeconds;

    private bool HasOpenTime => selfDb!._openTime.Contains(':');

    private bool HasCloseTime => selfDb!._closeTime.Contains(':');

    private bool IsEarly => HasOpenTime && Now < Seconds(selfDb!._openTime);

    /// <summary>The closing second itself is still open.</summary>
    private bool IsLate => HasCloseTime && Now > Seconds(selfDb!._closeTime);

    /// <param name="data">Only the territory war has any.</param>
    public void InitInfoShow(ScrollView uIScrollView, GuildActCfgDB db, S_C_PanelInfo? data)
    {
        Node.Need<DragScroll>().ScrollView = uIScrollView;
        (selfDb, selfData) = (db, data);
        (actId, openPanelId, redPointUID, actName) = (db._id, db._panelId, db._RedPointUID, db._name);
        title_lbl.Text = db._name;
        levelInfo_lbl.Text = Global.GetTip("GangAct_Tip_1", db._openLevel);
        dayTime_lbl.Text = db._closeTime.Length == 0
            ? Global.GetTip("GangAct_Tip_3", db._openTime)
            : Global.GetTip("GangAct_Tip_2", db._openTime, db._closeTime);
        desc_lbl.Text = db._desc;
        ShowLines("", "");
        ShowButton("GangAct_Tip_9");
        ShowIcon();
        SettingState(data);
        if (db._openIs <= 0) ShowMessage("[E90000]" + Global.GetTip("Function_OpenTip") + "[-]");
        SettingRedPointState();
    }

    public void ShowIcon()
    {
        var known = icon_spr.Atlas?.Has(selfDb!._icon) == true;
        icon_spr.SpriteName = known ? selfDb!._icon : $"guild-activity-{actId}";
        if (!known) CommonTexture.Change(icon_tex, selfDb!._icon);
    }

    /// <summary>A row that names a badge follows it.</summary>
    public void SettingRedPointState()
    {
        if (int.TryParse(redPointUID, out var id)) redPoint_go.SetActive(RedPointTipsData.HasRedPoint(id));
    }

    public void ButtonClick()
    {
        PlaySound();
        ButtonClickEvents();
    }

    /// <summary>Whether it is open at this time of day; else the player is told.</summary>
    public bool ButtonClickTip()
    {
        if (!HasOpenTime || !HasCloseTime || !IsEarly && !IsLate) return true;
        Global.Alert("GangAct_Tip_20", true);
        return false;
    }

    public void PlaySound() => Global.OpenCloseSound();

    public void ClosePanel() => UIManager.GetInstance().Close(BangPaiActivityPanelView.panelName);

    public void CloseGuildMainPanel() => UIManager.GetInstance().Close(BangPaiActivityPanelView.guildMainPanelName);

    protected override void OnCreate()
    {
        this.Listen<object?>(LocalMsgType.FRESH_RED_POINT, _ => SettingRedPointState());
        button_go.OnClick(ButtonClick);
    }

    /// <summary>Hours, minutes and seconds of a text; what is missing counts 0.</summary>
    private static int Seconds(string time)
    {
        var parts = time.Split(':');
        int Part(int index) => parts.ElementAtOrDefault(index).QXToInt();
        return Part(0) * SecondsOfHour + Part(1) * SecondsOfMinute + Part(2);
    }

    private void CloseGuild()
    {
        ClosePanel();
        CloseGuildMainPanel();
    }

    private void ShowLines(string first, string second)
    {
        (lab1_lbl.Text, lab2_lbl.Text) = (first, second);
        lab1_lbl.Node.SetActive(first.Length > 0);
        lab2_lbl.Node.SetActive(second.Length > 0);
        lab_grid.Reposition();
    }

    private void ShowButton(string caption)
    {
        button_lbl.Text = Global.GetTip(caption);
        button_go.SetActive(true);
    }

    /// <summary>Only a message, and nothing to press.</summary>
    private void ShowMessage(string text, string second = "")
    {
        ShowLines(text, second);
        button_go.SetActive(false);
    }

    private void ShowAction(string caption = "GangAct_Tip_10")
    {
        ShowLines("", "");
        ShowButton(caption);
    }
}
