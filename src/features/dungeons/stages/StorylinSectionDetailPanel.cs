using System.Numerics;
using LogicLibrary;
using Step = LogicLibrary.GuideManagerLogic.GuideIdentify;

namespace Lantern;

/// <summary>One stage: what it asks for and gives, and the ways into it.</summary>
public sealed partial class StorylinSectionDetailPanel : CustomBehavior
{
    private const string PanelName = "storylinsectiondetailpanel";
    private const int HelpText = 185, Width = 1090, Height = 660;

    private static readonly Vector3 HalfTurned = new(0, 145, 0);

    // The layout names them.

    public Colour normalColor, eliteColor, horribleColor;

    public string starSpriteName = "star", starSpriteBGName = "star-off";
    public int sweepTimes = 5;
    public StorylineInfo? storylineInfo;

    public List<DegreeColorPairs> degreeColorPairs =>
    [
        new() { degree = (int)SectionDifficultDegree.Normal, labelColor = normalColor },
        new() { degree = (int)SectionDifficultDegree.Elite, labelColor = eliteColor },
        new() { degree = (int)SectionDifficultDegree.Horrible, labelColor = horribleColor },
    ];

    private static StorylineManager manager => StorylineManager.Instance!;

    private static bool MaySweep => manager.GetCurrentChallengeSection() >= Global.GetGlobalConfig("Saodang_Open_Limit").QXToInt();

    public override void Init(object? param) => storylineInfo = param as StorylineInfo;

    public void OnClickHelp() => Global.ShowHelp(HelpText);

    public void OnClickClose() => UIManager.GetInstance().Close(PanelName);

    public void RefreshLabel(object? param)
    {
        // What he has won comes up a moment later: the second tap of two would sweep once more.
        if (answer.IsDue) readFirst.Begin();
        answer.Came();
        buying.Write();
        challengeTimesLeft_label.Text = manager.GetLeftChallengeTimes().ToString();
    }

    public void RefreshTickets() => challengeTicketsValue.Text = Tickets.ToString();

    protected override void OnCreate()
    {
        sweep_btn.SetActive(false);
        sweepFiveTimes_btn.SetActive(false);
        this.Listen(StorylineMsg.STORYLINE_BUY_CHALLENG_TIMES_UPDATE_PANEL, () => RefreshLabel(null));
        this.Listen(InterProtocol.cNotifyItemChange, RefreshTickets);
    }

    protected override void OnFirstFrame()
    {
        if (storylineInfo is not { } stage) return;
        PopupFrame.Show(BGTran, $"{stage.ChapterName} {stage.SectionName}", OnClickClose, Width, Height);
        ShowStage(stage);
        ShowRewards(stage);
        RefreshTickets();
        PointAtChallenge();
    }

    private void ShowStage(StorylineInfo stage)
    {
        CommonTexture.Change(sectionBG_tex, StorylineManager.GetChapterObjects(stage.Chapter)?.chapterSectionDetailPanelBGTex ?? "");
        section_lbl.Text = stage.SectionName;
        if (stage.SectionModelID > 0)
        {
            var foe = new PlayerSculptParam { instanceID = stage.SectionModelID, _modelRotate = HalfTurned };
            UI3DModelMgr.Pool(foe_spr.Node).OrNull()?.LoadOtherModel(foe);
        }
        foreach (var (i, star) in allStarsList.Index()) star.SpriteName = i < stage.sectionStars ? starSpriteName : starSpriteBGName;
        var level = Global.GetTotalLevelString(stage.PlayerLevelLimit, true);
        needLevel_label.Text = $"{ColorFormatHelper.GetEnoughColorHex(My.Character.mLevel >= stage.PlayerLevelLimit, true)}{level}[-]";
        if (degreeColorPairs.Find(pair => pair.degree == (int)stage.Degree) is { } degree)
        {
            sectionDegree_label.Text = Global.GetTip("StorylinSectionDetailPanel_degree" + degree.degree);
            sectionDegree_label.Colour = degree.labelColor;
        }
        time_lbl.Text = Countdown.Clockwork(stage.GetConfig()._time);
        var limits = stage.GetConfig()._star_param.Split('|').Select(grade => Countdown.Clockwork(grade.Split(';')[^1].QXToInt()));
        stars_lbl.Text = Global.GetTip("CHAPTER_STARS", [.. limits]);
        challengeTimesLeft_label.Text = manager.GetLeftChallengeTimes().ToString();
    }

    private void ShowRewards(StorylineInfo stage)
    {
        var passed = stage.IsPassSection();
        sweep_btn.SetActive(passed && MaySweep);
        sweepFiveTimes_btn.SetActive(passed && MaySweep);
        rewardTitle_label.Text =
            Global.GetTip(passed ? "StorylinSectionDetailPanel_challenge_award" : "StorylinSectionDetailPanel_first_title");
        tips_label.Text = Global.GetTip(MaySweep ? "StorylinSectionDetailPanel_Tips" : "guanka_saodang_open");
        ItemCell.Fill(firstPassReward_grid, passed ? stage.SweepRewrds() : stage.FirstPassRewards());
    }

    private void PointAtChallenge()
    {
        var guide = ModelManager.Instance.Get<GuideManagerLogic>();
        var steps = Enumerable.Range((int)Step.GuideStoryLineSelectItemOne, 9);
        if (steps.Any(step => guide.CheckIsGuideInPanel((Step)step)))
        {
            guide.AddGuideAllBtnDic((int)Step.GuideStoryLineInChallenge, challenge_btn, OnClickChallenge, false);
        }
        guide.DoNextGuideStep();
    }
}
