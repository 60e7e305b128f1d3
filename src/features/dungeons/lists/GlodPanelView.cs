using DataLibrary;
using LogicLibrary;
using static DataLibrary.InstanceDungeonViewData;
using static LogicLibrary.ExperiencePanelLogic;
using Step = LogicLibrary.GuideManagerLogic.GuideIdentify;

namespace Lantern;

/// <summary>The pane that shows one dungeon and leads into it. It fills itself from what the server says of its kind.</summary>
public sealed partial class GlodPanelView : Component
{
    private const int Experience = 113102;

    public int type;

    /// <summary>The dungeon that a challenge names.</summary>
    public int bossId;

    public bool isStoryFull;

    /// <summary>What one sweep costs.</summary>
    public int itemID, itemNum;

    private ExpectedAnswer sweep;

    private static InstanceDungeonViewData Data => InstanceDungeonViewData.Instance;

    public void SetInfo(int kind)
    {
        type = kind;
        sweep.Came();
        (bossId, itemID, itemNum, isStoryFull, Info) = (0, 0, 0, false, null);
        foreach (var label in (Label[])[count_lbl, free_lbl, noRefresh_lbl, state_lbl, downTip_lbl]) label.Text = "";
        foreach (var part in (Node[])[price_go, price_spr.Node, stroy_go, card_go, wedGetTip_go, award_sv.Node, challengeRp_go, oneRp_go])
        {
            part.SetActive(false);
        }
        one_lbl.Text = Global.GetTip("J_Y_P_1");
        Global.SetGreyRecursively(challenge_go, false);
        Ask();
    }

    public void ChallengeClick()
    {
        if (bossId == 0) return;
        if (isStoryFull) Global.Alert(Global.GetTip("STORY_FULL"));
        else if (type == EXPERIENCE_SELF_Story) Data.Send_ChallengeStroy(bossId);
        else if (type == EXPERIENCE_SELF_Gold) Data.Send_Challenge_Glod(bossId);
        else if (type == EXPERIENCE_SELF_Exp) Data.Send_Challenge_Exp(bossId);
        else if (type == EXPERIENCE_SELF_Card) Data.Send_Chanllenge_Card(bossId);
        else if (type == EXPERIENCE_TEAM_COUPLE) Data.Send_EnterTower(type, 1);
        else if (type is TEAM_KING or TEAM_THIEF) Data.Send_EnterTeam(bossId);
    }

    /// <summary>Sweeps, draws another boss, or looks for companions.</summary>
    public void OneClick()
    {
        if (type is EXPERIENCE_TEAM_COUPLE or TEAM_KING or TEAM_THIEF) SystemOpenUtil.OpenPanel(ExpeditionPane.FormTeam);
        else if (type == EXPERIENCE_SELF_Card) RefreshCard();
        else if (itemID > 0 && !CanPay()) Global.Alert(Global.GetTip("No_MianZuo_Tips"));
        else if (!sweep.IsDue)
        {
            sweep.Expect();
            if (type == EXPERIENCE_SELF_Gold) Data.Send_OneChallenge_Glod(bossId);
            else if (type == EXPERIENCE_SELF_Exp) Data.Send_OneChallenge_Exp(bossId);
        }
    }

    protected override void OnCreate()
    {
        Hear<StoryCopy.Msg_S2C_OpenPanel>(Open_story, ShowStory, EXPERIENCE_SELF_Story);
        Hear<jqfb.Msg_S2C_OpenPanel>(Open_Glod, state =>
        {
            if (JsonDB.Get_jqfb_configDB(state.copyId) is not { } row) return;
            Show(row._id, row._name, row._need_level, row._recommend_power, row._pic, row._front_awards);
            ShowEntries(state.enterNum, state.bSweep, row._sweep_item);
        }, EXPERIENCE_SELF_Gold);
        Hear<JingYanFuBen.Msg_S2C_OpenPanel>(Open_Exp, state =>
        {
            if (JsonDB.Get_jyfb_configDB(state.copyId) is not { } row) return;
            Show(row._id, row._name, row._need_level, row._recommend_power, row._pic, row._front_awards);
            ShowEntries(state.enterNum, state.bSweep, row._sweep_item);
        }, EXPERIENCE_SELF_Exp);
        Hear<jqfb.Msg_S2C_RetSweep>(GlodEnterCount, sweep => Swept(sweep.bSuccess), EXPERIENCE_SELF_Gold);
        Hear<JingYanFuBen.Msg_S2C_RetSweep>(ExpEnterCount, sweep => Swept(sweep.bSuccess), EXPERIENCE_SELF_Exp);
        Hear<cardCopy.Msg_S2C_OpenPanel>(Open_Card, ShowCard, EXPERIENCE_SELF_Card);
        Hear<GroupCopy.Msg_S2C_OpenPanel>(Open_Team, ShowRaid, TEAM_KING, TEAM_THIEF);
        Hear<copy.S_C_Brief_Info>(Open_MarryCopy, ShowCouple, EXPERIENCE_TEAM_COUPLE);
        this.Listen(MarryCopy_BuyRes, GainIsBought);
        var guide = ModelManager.Instance.Get<GuideManagerLogic>();
        if (!guide.CheckLastStepIsOpenPanel((int)Step.GlodCopy) && !guide.CheckLastStepIsOpenPanel(Experience)) return;
        guide.AddGuideAllBtnDic((int)Step.GlodCopyChallenge, challenge_go, ChallengeClick, false);
        guide.DoNextGuideStep();
    }

    /// <summary>A late answer for another kind is not for this pane.</summary>
    private void Hear<T>(string id, Action<T> show, params int[] kinds) => this.Listen<T?>(id, answer =>
    {
        if (kinds.Contains(type) && answer is not null) show(answer);
    });

    private void Ask()
    {
        if (type == EXPERIENCE_SELF_Story) Data.Send_OpenStory();
        else if (type == EXPERIENCE_SELF_Gold) Data.Send_Open_Glod();
        else if (type == EXPERIENCE_SELF_Exp) Data.Send_Open_Exp();
        else if (type == EXPERIENCE_SELF_Card) Data.Send_OpenCard();
        else if (type == EXPERIENCE_TEAM_COUPLE) ExperiencePanelLogic.Instance.GetBriefInfo(type);
        else if (type is TEAM_KING or TEAM_THIEF) Data.Send_OpenTeam();
    }

    private void Swept(bool done)
    {
        sweep.Came();
        if (!done) return;
        // The second tap of two would pay for another sweep.
        readFirst.Begin();
        Ask();
    }

    private bool CanPay() => CheckFuncHelper.CheckBagNumOrCurrencyIsEnough(itemID, itemNum, false, false);

    private void ShowStory(StoryCopy.Msg_S2C_OpenPanel state)
    {
        if (JsonDB.Get_story_copy_configDB(state.copyId) is not { } row) return;
        Show(row._id, row._name, row._need_level, row._recommend_power, row._pic, row._front_awards);
        isStoryFull = state.bComplete && row._next_id == 0;
        Global.SetGreyRecursively(challenge_go, isStoryFull);
        challengeRp_go.SetActive(!isStoryFull && My.Character.mLevel >= row._need_level && My.Character.mAllce >= row._recommend_power);
    }

    private void Show(int id, string name, int level, int power, string picture, int awardId)
    {
        lv_lbl.Text = Global.GetTip("DUNGEON_FROM", Global.GetTotalLevelString(level, true));
        power_lbl.Text = Global.GetTip("DUNGEON_POWER", Advised(My.Character.mAllce, power));
        ShowPlace(id, name, picture, awardId);
    }

    private void ShowPlace(int id, string name, string picture, int awardId)
    {
        (bossId, name_lbl.Text) = (id, name);
        CommonTexture.Change(stroyIcon_tex, picture);
        top_go.SetActive(type != EXPERIENCE_TEAM_COUPLE);
        stroy_go.SetActive(true);
        ShowAwards(awardId);
    }

    private void ShowAwards(int awardId)
    {
        var awards = Global.ParseAwardMsg(awardId);
        award_sv.Node.SetActive(true);
        ExperiencePanelLogic.Instance.SetAwardItemList(award_tf, awards);
        // Inside a dungeon the left panel keeps those of that one.
        if (MiniTaskControllerData.Instance.OrNull()?.Node.ActiveSelf == true) InstanceDungeonAward = awards;
    }

    /// <summary>The power advised, green for whoever has it.</summary>
    internal static string Advised(long has, int advised) => $"{ColorFormatHelper.GetEnoughColorHex(has >= advised, true)}{advised}[-]";

    private void ShowEntries(int left, bool maySweep, string cost)
    {
        count_lbl.Text = Global.GetTip("WheelSurf_1", left);
        challengeRp_go.SetActive(left > 0);
        downTip_lbl.Text = Global.GetTip("DUNGEON_SWEEP_HINT");
        price_go.SetActive(maySweep);
        if (!maySweep) return;
        (itemID, itemNum) = CellPair.Of(cost);
        price_spr.Node.SetActive(true);
        PriceTag.ShowCost(price_spr.Node, itemID, itemNum);
        oneRp_go.SetActive(left > 0 && CanPay());
    }
}
