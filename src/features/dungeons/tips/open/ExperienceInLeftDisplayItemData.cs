using DataLibrary;
using FuBenDisplayInfo;
using LogicLibrary;

namespace Lantern;

/// <summary>A row of the left panel inside a dungeon: a text or rewards under a title. In a stage the text comes with its stars.</summary>
public sealed partial class ExperienceInLeftDisplayItemData : Component
{
    private const int TextRow = 1, RewardRow = 2;
    private const int FirstStage = 1001;

    public int itemHeight;
    public int titleHeight = 22, awardHeight = 48, spaceHeight = 4;
    public string starGreySpriteName = "star-off", starShineSpriteName = "star";
    public bool isStoryline, isStartFight;

    /// <summary>Seconds: the limit of the stage, and up to when it gives two and three stars.</summary>
    public int totalTime, twoStarTime, threeStarTime;

    /// <summary>When the fight began: its time goes on behind the other tab, and with each new text.</summary>
    private DateTimeOffset? begun;
    private int shown;

    private int Fought => begun is { } then ? (int)(Clock.Wall.GetUtcNow() - then).TotalSeconds : 0;

    public void InitItem(ShowInfo info)
    {
        LoggerHelper.Debug($"副本==显示类型==111=={info.nType}");
        if (info.nType == RewardRow)
        {
            ShowAwards(info.sTitle, Global.ParseAwardMsg(info.award));
            return;
        }
        var isText = info.nType == TextRow;
        Show(isText ? info.sTitle : null, isText ? info.sDesc : null);
        isStoryline = isText && ReadStage(info.param1);
        stroylineObj.SetActive(isStoryline);
        storylineTips.Node.QXSetY(-itemHeight);
        if (isStoryline) ShowStars();
        Fit(itemHeight + (isStoryline ? titleHeight : 0));
    }

    public void SetFubenDownAward() => ShowAwards(Global.GetTip("Copy_WinTitle_1"), InstanceDungeonViewData.InstanceDungeonAward);

    public int GetItemHeight() => itemHeight;

    public int GetDespHeight() => desp_lbl.Node.ActiveSelf ? desp_lbl.Height : 0;

    public void DoHook()
    {
        if (desp_lbl.Node.ActiveSelf) HookController.instance.OrNull()?.Hook(true);
    }

    protected override void OnCreate()
    {
        this.Listen<object?>(InterProtocol.cNotifyFBCountDown, TakeTime);
        this.Listen("OnStorylineStartFight", () => (isStartFight, begun) = (true, begun ?? Clock.Wall.GetUtcNow()));
    }

    protected override void OnUpdate()
    {
        if (!isStoryline || !isStartFight || Fought == shown) return;
        ShowStars();
        isStartFight = shown <= totalTime;
    }

    /// <summary>Whoever lost his line and comes back has less of the time before him.</summary>
    private void TakeTime(object? clock)
    {
        if (isStartFight || BusParam.Get<int>(clock, "limittime") is not (> 0 and var left)) return;
        begun = Clock.Wall.GetUtcNow().AddSeconds(left - totalTime);
    }

    private void Show(string? title, string? text)
    {
        title_lbl.Node.SetActive(title is not null);
        desp_lbl.Node.SetActive(text is not null);
        award_go.SetActive(false);
        (title_lbl.Text, desp_lbl.Text) = (title ?? "", text ?? "");
        itemHeight = (title is null ? 0 : titleHeight) + GetDespHeight();
    }

    private void ShowAwards(string title, List<CommonAwardInfo> awards)
    {
        Show(title, null);
        stroylineObj.SetActive(isStoryline = false);
        award_go.SetActive(true);
        ExperiencePanelLogic.Instance.SetAwardItemList(awardGrid_grid, awards);
        Fit(itemHeight + awardHeight);
    }

    private void Fit(int height) => bg.Height = itemHeight = height + spaceHeight;

    /// <summary>Its stars stand as <c>stars;from;to|…</c>. False outside the stages.</summary>
    private bool ReadStage(int key)
    {
        if (!SystemOpenUtil.CheckUIDOpen(Functions.Chapters.ToString())) return false;
        if (StorylineManager.Instance?.GetSectionMapID().Contains(Global.GetMapID()) != true) return false;
        if (JsonDB.Get_checkpoints_copyDB(key < 1 ? FirstStage : key) is not { } stage) return false;
        var grades = stage._star_param.Split('|').Select(grade => Array.ConvertAll(grade.Split(';'), number => number.QXToInt())).ToList();
        int Limit(int stars) => grades.Find(grade => grade.Length > 2 && grade[0] == stars)?[2] ?? 0;
        (totalTime, twoStarTime, threeStarTime) = (stage._time, Limit(2), Limit(3));
        return true;
    }

    private void ShowStars()
    {
        var passed = shown = Fought;
        var (stars, text) = passed <= threeStarTime ? (3, Global.GetTip("STORYLINE_CHALLENGE_TIPS_1", threeStarTime - passed, 2))
            : passed < twoStarTime ? (2, Global.GetTip("STORYLINE_CHALLENGE_TIPS_1", twoStarTime - passed, 1))
            : passed < totalTime ? (1, Global.GetTip("STORYLINE_CHALLENGE_TIPS_2", totalTime - passed))
            : (0, Global.GetTip("F_B_W_4"));
        storylineTips.Text = text;
        foreach (var (i, star) in starSpritesList.Index()) star.SpriteName = i < stars ? starShineSpriteName : starGreySpriteName;
    }
}
