using DataLibrary;
using LogicLibrary;
using static DataLibrary.InstanceDungeonViewData;
using static LogicLibrary.ExperiencePanelLogic;
using Step = LogicLibrary.GuideManagerLogic.GuideIdentify;

namespace Lantern;

/// <summary>The pane that shows one dungeon and leads into it. It fills itself from what the server says of its kind.</summary>
public sealed partial class GlodPanelView : Component
{
    public int type;

    /// <summary>The dungeon that a challenge names.</summary>
    public int bossId;

    public bool isStoryFull;

    /// <summary>What one sweep costs.</summary>
    public int itemID, itemNum;

    private static InstanceDungeonViewData Data => InstanceDungeonViewData.Instance;

    public void SetInfo(int kind)
    {
        type = kind;
        (bossId, itemID, itemNum, isStoryFull, count_lbl.Text) = (0, 0, 0, false, "");
        foreach (var part in (Node[])[price_go, stroy_go, award_sv.Node, downTip_lbl.Node, challengeRp_go]) part.SetActive(false);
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
    }

    public void OneClick()
    {
        if (itemID > 0 && !CanPay()) Global.Alert(Global.GetTip("No_MianZuo_Tips"));
        else if (type == EXPERIENCE_SELF_Gold) Data.Send_OneChallenge_Glod(bossId);
        else if (type == EXPERIENCE_SELF_Exp) Data.Send_OneChallenge_Exp(bossId);
    }

    protected override void OnCreate()
    {
        Hear<StoryCopy.Msg_S2C_OpenPanel>(Open_story, EXPERIENCE_SELF_Story, ShowStory);
        Hear<jqfb.Msg_S2C_OpenPanel>(Open_Glod, EXPERIENCE_SELF_Gold, state =>
        {
            if (JsonDB.Get_jqfb_configDB(state.copyId) is not { } row) return;
            Show(row._id, row._name, row._need_level, row._recommend_power, row._pic, row._front_awards);
            ShowEntries(state.enterNum, state.bSweep, row._sweep_item);
        });
        Hear<JingYanFuBen.Msg_S2C_OpenPanel>(Open_Exp, EXPERIENCE_SELF_Exp, state =>
        {
            if (JsonDB.Get_jyfb_configDB(state.copyId) is not { } row) return;
            Show(row._id, row._name, row._need_level, row._recommend_power, row._pic, row._front_awards);
            ShowEntries(state.enterNum, state.bSweep, row._sweep_item);
        });
        Hear<jqfb.Msg_S2C_RetSweep>(GlodEnterCount, EXPERIENCE_SELF_Gold, sweep => Swept(sweep.bSuccess));
        Hear<JingYanFuBen.Msg_S2C_RetSweep>(ExpEnterCount, EXPERIENCE_SELF_Exp, sweep => Swept(sweep.bSuccess));
        var guide = ModelManager.Instance.Get<GuideManagerLogic>();
        if (!guide.CheckLastStepIsOpenPanel((int)Step.GlodCopy)) return;
        guide.AddGuideAllBtnDic((int)Step.GlodCopyChallenge, challenge_go, ChallengeClick, false);
        guide.DoNextGuideStep();
    }

    /// <summary>A late answer for another kind is not for this pane.</summary>
    private void Hear<T>(string id, int kind, Action<T> show) => this.Listen<T?>(id, answer =>
    {
        if (type == kind && answer is not null) show(answer);
    });

    private void Ask()
    {
        if (type == EXPERIENCE_SELF_Story) Data.Send_OpenStory();
        else if (type == EXPERIENCE_SELF_Gold) Data.Send_Open_Glod();
        else if (type == EXPERIENCE_SELF_Exp) Data.Send_Open_Exp();
    }

    private void Swept(bool done)
    {
        if (done) Ask();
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
        (bossId, name_lbl.Text) = (id, name);
        lv_lbl.Text = Global.GetTip("DUNGEON_FROM", Global.GetTotalLevelString(level, true));
        power_lbl.Text = Global.GetTip("DUNGEON_POWER",
            $"{ColorFormatHelper.GetEnoughColorHex(My.Character.mAllce >= power, true)}{power}[-]");
        UITextureManager.Instance.LoadTexture(
            new(Node) { texturePath = AssetsManager.data_CommonTexPath + picture, texture = stroyIcon_tex, clearNow = false }, true);
        var awards = Global.ParseAwardMsg(awardId);
        stroy_go.SetActive(true);
        award_sv.Node.SetActive(true);
        ExperiencePanelLogic.Instance.SetAwardItemList(award_tf, awards);
        // Inside a dungeon the left panel keeps the name of that one.
        if (MiniTaskControllerData.Instance.OrNull()?.Node.ActiveSelf == true) (InstanceDungeonName, InstanceDungeonAward) = (name, awards);
    }

    private void ShowEntries(int left, bool maySweep, string cost)
    {
        count_lbl.Text = Global.GetTip("WheelSurf_1", left);
        challengeRp_go.SetActive(left > 0);
        downTip_lbl.Node.SetActive(true);
        price_go.SetActive(maySweep);
        if (!maySweep || cost.Split(';') is not [var item, var count, ..]) return;
        (itemID, itemNum) = (item.QXToInt(), count.QXToInt());
        PriceTag.ShowCost(price_spr.Node, itemID, itemNum);
        oneRp_go.SetActive(left > 0 && CanPay());
    }
}
