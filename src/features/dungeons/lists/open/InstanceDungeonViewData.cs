using Lantern;
using LogicLibrary;

namespace DataLibrary;

/// <summary>What the entry panes of dungeons ask and hear, and which dungeon the player is entering.</summary>
public sealed class InstanceDungeonViewData : ModelBase
{
    public const string Open_clfb = "Open_clfb", Open_story = "Opne_story", Open_Glod = "Opne_Glod", Open_Exp = "Opne_Exp";
    public const string Open_Card = "Open_Card", Open_Tower = "Open_Tower", Open_Team = "Open_Team", Open_MarryCopy = "Open_MarryCopy";
    public const string ClfbEnterCount = "ClfbEnterCount", GlodEnterCount = "GlodEnterCount", ExpEnterCount = "ExpEnterCount";
    public const string TowerEnterCount = "TowerEnterCount", MarryCopy_BuyRes = "MarryCopy_BuyRes", OnSelectClfbItem = "OnSelectClfbItem";

    public const string ProtoName_clfb = "clfb", ProtoName_story_copy = "story_copy", ProtoName_glod = "jqfb", ProtoName_exp = "jyfb";
    public const string ProtoName_card = "cardCopy", ProtoName_Tower = "copy", ProtoName_Team = "GroupCopy";

    private const int Open = 100;

    /// <summary>Stands over the left panel and on the result screen. Whoever asks to enter sets it.</summary>
    public static string InstanceDungeonName = "";

    /// <summary>Shown under the lines of the left panel.</summary>
    public static List<CommonAwardInfo> InstanceDungeonAward = [];

    /// <summary>He is asked before a boss of five stars is drawn anew.</summary>
    public bool isShowCardStarTip = true;

    public static InstanceDungeonViewData Instance => ModelManager.Instance.Get<InstanceDungeonViewData>();

    public void SendOpen(string name) => My.Session.LuaMsg(name, Open, "");

    public void Send_OpenStory() => SendOpen(ProtoName_story_copy);

    public void Send_Open_Glod() => SendOpen(ProtoName_glod);

    public void Send_Open_Exp() => SendOpen(ProtoName_exp);

    public void Send_OpenCard() => SendOpen(ProtoName_card);

    public void Send_OpenClfb() => SendOpen(ProtoName_clfb);

    public void Send_OpenTeam() => SendOpen(ProtoName_Team);

    public void Send_ChallengeStroy(int copyId)
    {
        ToServer.story_copy.EnterStoryStage(new() { copyId = copyId });
        InstanceDungeonName = JsonDB.Get_story_copy_configDB(copyId)?._name ?? "";
    }

    public void Send_Challenge_Glod(int copyId)
    {
        ToServer.jqfb.EnterGoldDungeon(new() { copyId = copyId });
        InstanceDungeonName = JsonDB.Get_jqfb_configDB(copyId)?._name ?? "";
    }

    public void Send_Challenge_Exp(int copyId)
    {
        ToServer.jyfb.EnterExperienceDungeon(new() { copyId = copyId });
        InstanceDungeonName = JsonDB.Get_jyfb_configDB(copyId)?._name ?? "";
    }

    public void Send_Chanllenge_Card(int copyId)
    {
        ToServer.cardCopy.EnterCardDungeon(new() { copyId = copyId });
        InstanceDungeonName = JsonDB.Get_card_configDB(copyId)?._name ?? "";
    }

    /// <summary>Enters a material dungeon.</summary>
    public void Send_Challenge(int copyId)
    {
        ToServer.clfb.EnterMaterialDungeon(new() { copyId = copyId });
        InstanceDungeonName = JsonDB.Get_clfb_configDB(copyId)?._name ?? "";
    }

    // "One challenge" is a sweep.

    public void Send_OneChallenge_Glod(int copyId) => ToServer.jqfb.SweepGoldDungeon(new() { copyId = copyId });

    public void Send_OneChallenge_Exp(int copyId) => ToServer.jyfb.SweepExperienceDungeon(new() { copyId = copyId });

    public void Send_OneChallenge(int copyId) => ToServer.clfb.SweepMaterialDungeon(new() { copyId = copyId });

    public void Send_Refresh_Card() => ToServer.cardCopy.NewBossForCardDungeon();

    public void Send_OpenTower(int nCopyTypeID) => ExperiencePanelLogic.Instance.GetBriefInfo(nCopyTypeID);

    public void Send_EnterTower(int nCopyTypeID, int nLayer) => ExperiencePanelLogic.Instance.EnterCopy(nCopyTypeID, nLayer);

    public void Send_OneTower(int nCopyTypeID, int nScale) =>
        ToServer.copy.SweepDungeon(new() { nCopyTypeID = nCopyTypeID, nScale = nScale });

    public void Send_Reset_Tower(int nCopyTypeID) => ToServer.copy.ResetDungeon(new() { nCopyTypeID = nCopyTypeID });

    public void Send_EnterTeam(int copyId) => ToServer.GroupCopy.EnterGroupDungeon(new() { copyId = copyId });

    public void Send_TeameMemberAnswer(int nAnswer) => ToServer.GroupCopy.AnswerLeaderCall(new() { nAnswer = nAnswer });

    public void Send_TeameLeader() => ToServer.GroupCopy.CloseEntryPrompt();

    public void Update_OpenStory(StoryCopy.Msg_S2C_OpenPanel? data) => MsgDispatch.SendMsg(Open_story, data);

    public void Update_OpenClfbInfo(clfb.Msg_S2C_OpenPanel? data) => MsgDispatch.SendMsg(Open_clfb, data);

    public void Result_ClfbCount(clfb.Msg_S2C_RetSweep? data) => MsgDispatch.SendMsg(ClfbEnterCount, data);

    public void Update_OpenGlod(jqfb.Msg_S2C_OpenPanel? data) => MsgDispatch.SendMsg(Open_Glod, data);

    public void Result_GlodCount(jqfb.Msg_S2C_RetSweep? data) => MsgDispatch.SendMsg(GlodEnterCount, data);

    public void Update_OpenExp(JingYanFuBen.Msg_S2C_OpenPanel? data) => MsgDispatch.SendMsg(Open_Exp, data);

    public void Result_ExpCount(JingYanFuBen.Msg_S2C_RetSweep? data) => MsgDispatch.SendMsg(ExpEnterCount, data);

    public void Update_OpenCard(cardCopy.Msg_S2C_OpenPanel? data) => MsgDispatch.SendMsg(Open_Card, data);

    public void Update_OpenTeam(GroupCopy.Msg_S2C_OpenPanel? data) => MsgDispatch.SendMsg(Open_Team, data);

    public void Update_OpenCopy(copy.S_C_Brief_Info? data)
    {
        if (data is null) return;
        if (data.nCopyTypeID == ExperiencePanelLogic.EXPERIENCE_SELF_TOWER) MsgDispatch.SendMsg(Open_Tower, data);
        if (data.nCopyTypeID == ExperiencePanelLogic.EXPERIENCE_TEAM_COUPLE) MsgDispatch.SendMsg(Open_MarryCopy, data);
        ExperiencePanelLogic.Instance.UpdateBriefInfo(data);
    }

    public void UpdateMarryCopyBuyResult(copy.S_C_Buy_Marry_Copy_Gain_Scale_Res? data)
    {
        MsgDispatch.SendMsg(MarryCopy_BuyRes, data);
        ExperiencePanelLogic.Instance.UpdateCoupleScaleResult(data);
    }

    public void Refresh_CopyCount(copy.S_C_Sweep_Copy_Res? data)
    {
        if (data is null) return;
        if (data.nCopyTypeID == ExperiencePanelLogic.EXPERIENCE_SELF_TOWER) MsgDispatch.SendMsg(TowerEnterCount, data);
        ExperiencePanelLogic.Instance.UpdateSweepCopy(data);
    }
}
