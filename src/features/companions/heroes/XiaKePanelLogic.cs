/*
 * Holds the player's heroes as the server last sent them, sends his requests and tells the views
 * what changed. Server messages come in through one method each, which stores the data and then
 * passes a message on through MsgDispatch or opens a panel. actHeroList holds the records and
 * activeXiaKeIds the ids of the same heroes, so a new hero has to enter both, as Keep sees to. A
 * request for a level or star first leaves a snapshot, and UpdateHeroData compares it with the new
 * record to decide whether an effect is due.
 */
using hero;
using Lantern;

namespace LogicLibrary;

/// <summary>The heroes of the player, as the server tells them, and what he could do for them.</summary>
public sealed partial class XiaKePanelLogic : ModelBase
{
    public const string UpdatedHeroes = "UpdateHeroData";
    public const string SkipChanged = "XiaKe_RefreshGouAnimState";
    public const string UpdatedPosition = "UpdateHeroGuznZhiData";

    // Requests

    public const int OneHero = 100, Activate = 101, RaiseLevel = 102, AddStar = 103, Promote = 104, AskDraws = 105, Draw = 106;

    private const string debugLogTitle = "山海经==";
    private const string StarEffect = "xiake_shengxing_effect", LevelEffect = "xiake_shengji_effect";

    public List<AttrNode> attrNodesInfo = [];
    public long nTotalHeroCE;
    /// <summary>
    /// At least 1 once the server has told it, because a 0 from there is stored as 1.
    /// </summary>
    public int nOfficialPositionId;
    public long nOfficialPositionCE;
    public List<HeroDataNode> actHeroList = [];
    public List<InfluenceDataNode> influenceDatas = [];

    /// <summary>As they were when the player came.</summary>
    public List<XiaKeData> allXiaKeDatas = [];

    /// <summary>
    /// IsActive asks this list, not actHeroList. SaveActiveXiaKeId keeps it free of duplicates.
    /// </summary>
    public readonly List<int> activeXiaKeIds = [];

    /// <summary>Played once the server has granted what was asked for.</summary>
    public string playEffectName = "";
    public SaveOperateHeroData? saveCurSelectHeroData;

    /// <summary>The roster may change its order: not while the player turns from one hero to the next.</summary>
    public bool GetDataIsCanSort { get; set; } = true;

    /// <summary>Draws are shown without their light.</summary>
    public bool GetGouAnimState
    {
        get;
        // Listeners are told on each assignment, even if the value stays the same.
        set
        {
            field = value;
            MsgDispatch.SendMsg(SkipChanged, null);
        }
    }

    /// <summary>Nothing is sent for a request that lacks a number.</summary>
    public void SendMsg(int id, object? param1 = null, object? param2 = null)
    {
        // An unknown id matches no case and ends here without a message.
        switch (id)
        {
            case OneHero when Number(param1) is { } hero:
                ToServer.Hero.OneHero(new() { nHeroId = hero });
                break;
            case Activate when Number(param1) is { } hero:
                ToServer.Hero.ActivateHero(new() { nHeroId = hero });
                break;
            case RaiseLevel when Number(param1) is { } hero:
                // Before the request goes out, so that the snapshot holds the level from which he
                // starts.
                Remember(hero, SaveOperateHeroData.Level, LevelEffect);
                ToServer.Hero.RaiseLevelOfHero(new() { nHeroId = hero });
                break;
            case AddStar when Number(param1) is { } hero:
                Remember(hero, SaveOperateHeroData.Star, StarEffect);
                ToServer.Hero.RaiseStarsOfHero(new() { nHeroId = hero });
                break;
            case Promote:
                ToServer.Hero.PromotionToNextOfficialPosition();
                break;
            case AskDraws:
                ToServer.Hero.RecruitPanel();
                break;
            case Draw when Number(param1) is { } kind && Number(param2) is { } count:
                MyDebugLog($"发送数据==招募=={kind}=={count}");
                ToServer.Hero.RecruitHeroes(new() { nType = kind, nCount = count });
                break;
        }

        // Goes by the text of the value, so 12 and "12" both give 12, while null or "abc" gives
        // null and the case does not match.
        static int? Number(object? value) => int.TryParse(value?.ToString(), out var number) ? number : null;
    }

    // What the server tells

    public void SendHeroDataOnEnterGame(S_C_SendHeroDataOnEnterGame? told)
    {
        if (told is null) return;
        (attrNodesInfo, nTotalHeroCE, influenceDatas) = (AttrSort(told.totalHeroAttr), told.nTotalHeroCE, told.influenceData);
        (nOfficialPositionId, nOfficialPositionCE) = (Math.Max(1, told.nOfficialPositionId), told.nOfficialPositionCE);
        actHeroList = told.actHeroList;
        foreach (var hero in actHeroList) SaveActiveXiaKeId(hero.nHeroId);
        // Last, because the roster reads what the lines above store: StateOf asks for the active
        // ids and Find searches actHeroList. Made earlier, it would show heroes he owns as not yet
        // called.
        InitAllXiaKeData();
    }

    public void UpdateHeroData(S_C_UpdateHeroData? told)
    {
        if (told is not null)
        {
            (attrNodesInfo, nTotalHeroCE, influenceDatas) = (AttrSort(told.totalHeroAttr), told.nTotalHeroCE, told.influenceData);
            foreach (var hero in told.data) Keep(hero);
            // After Keep, since it looks for the grown hero in actHeroList.
            Celebrate();
        }
        // Sent even when nothing was told, so the listeners hear of the answer in either case.
        MsgDispatch.SendMsg(UpdatedHeroes, null, true);
    }

    public void SingleHeroDetail(S_C_SingleHeroDetail? told)
    {
        if (told?.data.FirstOrDefault() is not { } hero) return;
        // An open panel is refreshed by message; a closed one is opened and gets the hero through
        // its Init.
        if (XiaKeDetailPanelView.openIs) MsgDispatch.SendMsg(XiaKeDetailPanelView.refreshShowInfo, hero);
        else UIManager.GetInstance().Open("xiakedetailpanel", hero, 1000);
    }

    public void HeroAct(S_C_HeroAct? told)
    {
        MyDebugLog("侠客获得==推送获得的侠客==" + (told is null ? "异常" : "111"));
        if (told is null) return;
        HeroResults.Present(HeroResults.Of(told.nHeroId));
        SendMsg(AskDraws);
    }

    public void UpOfficialPositionResult(S_C_UpOfficialPositionResult? told)
    {
        if (told is null) return;
        (nOfficialPositionId, nOfficialPositionCE) = (Math.Max(1, told.nOfficialPositionId), told.nOfficialPositionCE);
        influenceDatas = told.influenceData;
        MsgDispatch.SendMsg(UpdatedPosition, told, true);
    }

    public void RecruitPanel(S_C_RecruitPanel? told)
    {
        if (told is null) return;
        MyDebugLog("招募页面数据返回");
        // HeroAct and RecruitResult ask for the draws whether or not their panel is open, so an
        // answer without a panel is dropped here.
        if (!XiaKeZhaoMuPanelView.openIs) return;
        MsgDispatch.SendMsg(XiaKeZhaoMuPanelView.Refreshed, told);
        MsgDispatch.SendMsg(XiaKeZhaoMuPanelView.FreeRefreshed, told);
    }

    public void RecruitResult(S_C_RecruitResult? told)
    {
        MyDebugLog("侠客获得==招募结果==" + (told is null ? "异常" : "111"));
        if (told is null) return;
        HeroResults.Show(HeroResults.Of(told.list));
        SendMsg(AskDraws);
    }

    // What the player could do

    public bool IsActive(int heroId) => activeXiaKeIds.Contains(heroId);

    /// <summary>His card is enough, and so are his soul stones.</summary>
    public bool IsCanActive(int heroId) => !IsActive(heroId) && JsonDB.Get_HeroCfgDB(heroId) is { } row
        && (InterItemDef.GetItemNumInBag(row._actConsumeCard._key) >= row._actConsumeCard._value
            || InterItemDef.GetItemNum(row._actConsumeSoulStone._key) >= row._actConsumeSoulStone._value);

    /// <summary>He has what one meal takes, even if that does not lift him yet.</summary>
    public bool IsCanUpLevel(HeroDataNode? hero)
    {
        if (hero is null || !IsActive(hero.nHeroId)) return false;
        // A hero at level 0 is judged by the row of level 1. If that row takes 5 of an item, 5 in
        // the bag give true and 4 give false; at the last level there is no following row and the
        // answer is false.
        var level = Math.Max(1, hero.nLevel);
        return HeroRules.Level(hero.nHeroId, level) is { } row && HeroRules.Level(hero.nHeroId, level + 1) is not null
            && InterItemDef.GetItemNumInBag(row._consume._key) >= row._consume._value;
    }

    /// <summary>
    /// Unlike IsCanUpLevel, this also passes on what he has learned so far. Red points and the
    /// order of the roster go by this one.
    /// </summary>
    public bool IsCanUpOneLevel(HeroDataNode? hero) =>
        hero is not null && IsActive(hero.nHeroId)
        && HeroRules.CanRaise(hero.nHeroId, hero.nLevel, hero.nLevelExp, InterItemDef.GetItemNumInBag);

    /// <summary>
    /// Soul stones are counted with GetItemNum, as in IsCanActive; cards and food are counted with
    /// GetItemNumInBag.
    /// </summary>
    public bool IsCanUpStar(HeroDataNode? hero) =>
        hero is not null && IsActive(hero.nHeroId) && HeroRules.CanAddStar(hero.nHeroId, hero.nStar, hero.nLevel, InterItemDef.GetItemNum);

    /// <summary>There is something to do for him.</summary>
    public bool HasTask(int heroId, HeroDataNode? hero) => IsCanActive(heroId) || IsCanUpStar(hero) || IsCanUpOneLevel(hero);

    public void SaveActiveXiaKeId(int heroId)
    {
        if (!IsActive(heroId)) activeXiaKeIds.Add(heroId);
    }

    /// <summary>0 when no hero has such a card.</summary>
    public int GetHeroId(int nId) => HeroRules.ByCard(nId)?._heroId ?? 0;

    public void MyDebugLog(string content) => LoggerHelper.Debug(debugLogTitle + content);

    public void ShowItemTips(int constItemId) => Global.ShowItemTips(constItemId);

    /// <summary>
    /// Copies the numbers instead of holding the node, so they still show the old state when the
    /// new one arrives. Null for a hero who is not in actHeroList.
    /// </summary>
    public SaveOperateHeroData? GetSaveCurOperateHeroData(int heroId, int operateType) => Find(heroId) is { } hero
        ? new() { operateType = operateType, heroId = heroId, nLevel = hero.nLevel, nStar = hero.nStar } : null;

    private HeroDataNode? Find(int heroId) => actHeroList.Find(hero => hero.nHeroId == heroId);

    /// <summary>
    /// There is room for one request: a later one replaces the snapshot and the effect of the one
    /// before.
    /// </summary>
    private void Remember(int hero, int operation, string effect) =>
        (saveCurSelectHeroData, playEffectName) = (GetSaveCurOperateHeroData(hero, operation), effect);

    private void Keep(HeroDataNode hero)
    {
        var place = actHeroList.FindIndex(known => known.nHeroId == hero.nHeroId);
        // Replaced in its place, so the order of the list does not change with news of a known
        // hero.
        if (place >= 0) actHeroList[place] = hero;
        else actHeroList.Add(hero);
        SaveActiveXiaKeId(hero.nHeroId);
    }

    /// <summary>A request that has not worked yet may still do so with the next news.</summary>
    private void Celebrate()
    {
        if (playEffectName.Length == 0 || saveCurSelectHeroData is not { } before || Find(before.heroId) is not { } hero) return;
        // Only real growth counts: asked at level 7, news that still says 7 leaves the snapshot
        // waiting, and news that says 8 plays the effect.
        var grown = before.operateType switch
        {
            SaveOperateHeroData.Level => hero.nLevel > before.nLevel,
            SaveOperateHeroData.Star => hero.nStar > before.nStar,
            _ => false,
        };
        if (!grown) return;
        MsgDispatch.SendMsg(XiaKeDetailPanelView.StartPlayUIEff, playEffectName);
        // Without this, further news of the same hero would start the effect again if no panel had
        // emptied playEffectName.
        saveCurSelectHeroData = null;
    }
}
