/*
 * Frames the three pages of the boss hunt and draws what they share. Init or a click on a tab
 * opens one page inside the window, closes the one before, and sets the tabs and the top bar to
 * suit. Three server messages each carry a level and marks, which ShowStanding turns into the bar.
 * Red points are read from one word of bits in My.Session, on the first frame and at each
 * FRESH_RED_POINT.
 */
using BossTarget;
using DataLibrary;

namespace Lantern;

/// <summary>The window of the boss hunt: the track with its prizes, the tasks that raise one on it, and the wheels.</summary>
public sealed partial class BossPrivilegeTargetPanelData : CustomBehavior
{
    /// <summary>
    /// The values Init takes to choose a page. A number other than Tasks or Wheels opens the
    /// prizes.
    /// </summary>
    private const int Prizes = 0, Tasks = 2, Wheels = 3;
    private const int RedPoint = 123601;
    /// <summary>
    /// These are places of bits in the RedPoint word, not masks.
    /// </summary>
    private const int TaskBit = 0, TrackBit = 1, WheelBit = 2;

    private static readonly string[] Pages = ["bosstargetpanel", "bossprivilegepanel", "bosstargettreasurepanel"];

    public int initTypeUIID;
    /// <summary>
    /// The page on show, empty before the first. OpenPage uses it to close the old page and to
    /// ignore a second click.
    /// </summary>
    public string lastOpenPanel = "";
    /// <summary>
    /// Set by ShowStanding and read by ShowTop, so that changing pages at the top level does not
    /// bring the button back.
    /// </summary>
    public bool isMaxExpLv;
    public string selectTagSpriteName = "tab-side-on", unSelectTagSpriteName = "tab-side";
    public Colour selectTagLabColor, unSelectTagLabColor;

    private (Sprite Sprite, Label Label)[] Tabs =>
        [(priviBtn_spr, priviBtn_lbl), (targetBtn_spr, targetBtn_lbl), (treasureBtn_spr, treasureBtn_lbl)];

    /// <summary>
    /// The chosen tab is known by its sprite, so the two sprite names have to differ.
    /// </summary>
    private bool ShowsTrack => priviBtn_spr.SpriteName == selectTagSpriteName;

    public override void Init(object? param)
    {
        // Without a number the type from an earlier call stays in force.
        if (param is int tab) initTypeUIID = tab;
        if (initTypeUIID == Wheels) TreasureClick();
        else if (initTypeUIID == Tasks) TargetClick();
        else PrivilegeClick();
    }

    public void PrivilegeClick()
    {
        if (!OpenPage("bossprivilegepanel", priviBtn_spr)) return;
        // The bar is shorter here than over the tasks, where the buttons beside it are hidden. The
        // numbers are the widths of bar and ground, and the X of the text.
        ShowTop(showsButtons: true, 284, 288, 152);
    }

    public void TargetClick()
    {
        if (!OpenPage("bosstargetpanel", targetBtn_spr)) return;
        ShowTop(showsButtons: false, 554, 558, 282);
    }

    public void TreasureClick()
    {
        // The wheels make no use of the top bar, so it is hidden; ShowTop brings it back for the
        // other pages.
        if (OpenPage("bosstargettreasurepanel", treasureBtn_spr)) topPanel_go.SetActive(false);
    }

    public void GetExpClick() => TargetClick();

    public void OneKeyGetClick() => ToServer.BossTarget.ClaimAllPrivilegeTrackRewards();

    public void CloseClick()
    {
        // The pages were opened as panels of their own, so they are closed by name along with the
        // window.
        foreach (var page in Pages) UIManager.GetInstance().Close(page);
        UIManager.GetInstance().Close("bossprivilegetargetpanel");
    }

    public void OnClickOpenAchievement()
    {
        CloseClick();
        SystemOpenUtil.OpenPanel(Functions.Goals);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        this.ListenRecord<S_C_PrivilegeAwardsPanel>(1009, 1, track => ShowStanding(track.nPrivilegeId, track.nLevel, track.nExp));
        this.ListenRecord<S_C_BossTargetPanel>(1009, 3, tasks => ShowStanding(tasks.nPrivilegeId, tasks.nLevel, tasks.nExp));
        this.ListenRecord<S_C_GetBossTargetAwardResult>(1009, 4, claim => ShowStanding(claim.nPrivilegeId, claim.nLevel, claim.nExp));
        this.Listen<object?>(LocalMsgType.FRESH_RED_POINT, _ => RefreshRedPoints());
    }

    protected override void OnFirstFrame() => RefreshRedPoints();

    /// <summary>False when it is the one that is shown.</summary>
    private bool OpenPage(string page, Sprite chosen)
    {
        if (lastOpenPanel == page) return false;
        if (lastOpenPanel.Length > 0) UIManager.GetInstance().Close(lastOpenPanel);
        lastOpenPanel = page;
        UIManager.GetInstance().Open(page, tfParent: panels_tf);
        foreach (var (sprite, label) in Tabs)
        {
            sprite.SpriteName = sprite == chosen ? selectTagSpriteName : unSelectTagSpriteName;
            label.EffectColour = sprite == chosen ? selectTagLabColor : unSelectTagLabColor;
        }
        return true;
    }

    private void ShowTop(bool showsButtons, int bar, int ground, int text)
    {
        topPanel_go.SetActive(true);
        getExp_btn.SetActive(showsButtons && !isMaxExpLv);
        oneKeyGet_btn.SetActive(showsButtons);
        // The grid is laid out again after its buttons were shown or hidden.
        btn_grid.Reposition();
        (exp_spr.Width, expBg_spr.Width) = (bar, ground);
        exp_lbl.Node.QXSetX(text);
    }

    private void ShowStanding(int track, int level, int marks)
    {
        level_lbl.Text = level.ToString();
        // For a track without a row just the level's text changes; the bar keeps what it had.
        if (JsonDB.Get_BossTargetPrivilegeDB(track) is { } row)
        {
            // Each step is the marks needed at that level, counted from 0. With 10;20;30, level 1
            // and 5 marks show 5/20 and a quarter of the bar; level 3 is past the last step and
            // shows a full one.
            var steps = row._exp.Split(';');
            isMaxExpLv = level >= steps.Length;
            exp_lbl.Text = isMaxExpLv ? Global.GetTip("P&B_P_T_P&6") : $"{marks}/{steps[Math.Max(0, level)]}";
            // Max keeps a step of 0 from dividing by zero.
            exp_spr.FillAmount = isMaxExpLv ? 1 : (float)marks / Math.Max(1, steps[Math.Max(0, level)].QXToInt());
            // The button belongs to the track's page, and this message can come while another page
            // is shown.
            getExp_btn.SetActive(!isMaxExpLv && ShowsTrack);
        }
        btn_grid.Reposition();
    }

    private void RefreshRedPoints()
    {
        // Without an entry for this word the signs stay as they are.
        if (!My.Session.mRedPointDic.TryGetValue(RedPoint, out var bits)) return;
        targetBtnRP_go.SetActive(Has(TaskBit));
        priviBtnRP_go.SetActive(Has(TrackBit));
        oneKeyGetRP_go.SetActive(Has(TrackBit));
        // The button for claiming everything is greyed while the track has no red point.
        Global.SetGreyRecursively(oneKeyGet_btn, !Has(TrackBit));
        treasureBtnRP_go.SetActive(Has(WheelBit));

        // With bits at 6, which is 110 in binary, the task sign is off and those of track and
        // wheels are on.
        bool Has(int bit) => (bits >> bit & 1) == 1;
    }
}
