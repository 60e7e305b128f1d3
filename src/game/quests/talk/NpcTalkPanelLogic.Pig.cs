using Lantern;

namespace LogicLibrary;

/// <summary>A guild's pig can be spoken to as well. What there is to say follows from how it is.</summary>
public sealed partial class NpcTalkPanelLogic
{
    private const string Progress = "RaiseTip_Tip_15", Claim = "RaiseTip_Tip_16", Feed = "RaiseTip_Tip_17", TakeTask = "RaiseTip_Tip_18",
        OpenPen = "RaiseTip_Tip_19", EnterPen = "RaiseTip_Tip_20", Thieves = "RaiseTip_Tip_21", HandInTask = "RaiseTip_Tip_22";

    private static BangPaiActivityPanelLogic Guild => ModelManager.Instance.Get<BangPaiActivityPanelLogic>();

    public void OpenRaisePigDialogue(RaisePigs.S_C_TalkWithPigPanle pig)
    {
        var id = (uint)pig.nUIID;
        LoggerHelper.Debug($"Npc对话==返回与猪对话界面=111={pig.nPigLevel}=={pig.nPigQua}");
        if (Session.OrNull()?.mMap.Ghost(id) is not { } ghost)
        {
            LoggerHelper.Debug("Npc对话==龙蛋对话==InterGhost 空异常==nUIID-->" + id);
            CloseNpcTalk();
            return;
        }
        LoggerHelper.Debug($"Npc对话==龙蛋对话==msgData.nUIID-->{id}");
        var stage = Guild.GetGuildRaisePigsLevelAwardDB(pig.nPigLevel, pig.nPigQua);
        if (JsonDB.Get_npcdefDB(ghost.mUniqueID.QXToInt()) is not { } row)
        {
            CloseNpcTalk();
            return;
        }
        selectMsg = null;
        ShowContent(id, ghost, row, stage?._name ?? "", stage?._disc ?? "");
        CreatSelectBtnTalkWithPig(pig);
        ShowAwardPig(pig.nTaskId);
    }

    public void CreatSelectBtnTalkWithPig(RaisePigs.S_C_TalkWithPigPanle pig) =>
        ShowOptions(AnswersTo(pig), (cell, answer) => cell.InitShow(this, Global.GetTip(answer), pig.nTaskId, pig.nUIID.ToString()));

    /// <summary>A quest that he has from the pig tells its own words and rewards.</summary>
    public void ShowAwardPig(int quest)
    {
        if (quest <= 0 || Me?.mTasks.GetValueOrDefault(quest) is not { } task) return;
        var step = TaskSteps.Of(quest, task.mState);
        data.ShowWords(step.t_word, [.. Global.ParseAwardMsg(step.t_reward_front).Select(award => (award.typeId, (int)award.num))], null);
    }

    public void ChooseOfPig(NpcTalkSelectItemLogic answer)
    {
        string[] known = [Progress, OpenPen, EnterPen, Claim, Feed, Thieves, TakeTask, HandInTask];
        List<object>? request = Array.Find(known, key => Global.GetTip(key) == answer.btnLab) switch
        {
            Progress => [103, answer.mUniqueID],
            OpenPen => [109],
            EnterPen => [110],
            Claim => [105],
            Thieves => [106, answer.mUniqueID],
            TakeTask or HandInTask => [108, answer.acceptTaskId],
            Feed => OpenFeeding(),
            _ => null,
        };
        if (request is not null) Guild.SendMsgGuildRaisePig(request);
        CloseNpcTalk();
    }

    private static IEnumerable<string> AnswersTo(RaisePigs.S_C_TalkWithPigPanle pig)
    {
        const int CanOpen = 1, CanEnter = 2, Offered = 1, Finished = 3;
        var grown = JsonDB.Get_GuildRaisePigsPublicDB(1)?._needExp.Split('|')[^1].Split(';')[0].QXToInt() ?? 0;
        var growing = pig.nPigLevel < grown && pig.nPigDead < 1;
        if (growing) yield return Progress;
        if (pig.nCopyState == CanOpen) yield return OpenPen;
        if (pig.nCopyState == CanEnter) yield return EnterPen;
        if (pig.nAwardState == 1) yield return Claim;
        if (growing) yield return Feed;
        if (pig.nAttackedFlag == 1) yield return Thieves;
        if (pig is { nTaskId: > 0, nState: Offered }) yield return TakeTask;
        if (pig is { nTaskId: > 0, nState: Finished }) yield return HandInTask;
    }

    private static List<object>? OpenFeeding()
    {
        UIManager.OpenPanel("raisepigpanel");
        return null;
    }
}
