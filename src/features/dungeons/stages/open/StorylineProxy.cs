using copy_checkpoint;
using DataLibrary;

namespace Lantern;

/// <summary>Asks the server about chapters and meals, and passes its answers on.</summary>
public partial class StorylineProxy : BaseProxy
{
    private const int Meals = 2009, Meal = 10, Chapters = 2022;

    public static void RequestChapterInfo(int chapter)
    {
        if (StorylineManager.Instance is not { } manager) return;
        manager.SetReqChapter(chapter);
        ToServer.copy_checkpoint.StagesOfChapter(new() { chapter = Math.Max(0, chapter) });
    }

    public static void RequestChallenge(int sectionIndex)
    {
        if (sectionIndex < 1)
        {
            LoggerHelper.Error("关卡ID必须大于0");
            return;
        }
        InstanceDungeonViewData.InstanceDungeonName = JsonDB.Get_checkpoints_copyDB(sectionIndex)?._section_name ?? "";
        ToServer.copy_checkpoint.FightStage(new() { copyId = sectionIndex });
    }

    public static void RequestBuyChallengeTimes() => ToServer.copy_checkpoint.BuyChallenge(new());

    public static void RequestSweepChapter(int copyId, int num) =>
        ToServer.copy_checkpoint.SweepStage(new() { copyId = copyId, num = num });

    public static void RequestGetChapterRewards(int chapter, int index) =>
        ToServer.copy_checkpoint.ClaimStarChest(new() { chapter = chapter, index = index });

    public static void RequestGetMeal() => ToServer.misc.ClaimMealReward();

    public override void RegisterProxy() => MsgDispatch.AddListener(InterProtocol.cResCommonLuaMsg, CommonLuaMsg);

    public override void DisposeProxy() => MsgDispatch.RemoveListener(InterProtocol.cResCommonLuaMsg, CommonLuaMsg);

    public void CommonLuaMsg(object? msg)
    {
        if (BusParam.Get(msg, "msg") is not Stream body) return;
        try
        {
            switch (BusParam.Get<int?>(msg, "windowid"), BusParam.Get<int?>(msg, "talkid"))
            {
                case (Meals, Meal): ReceiveGetMeal(Read<Misc.Msg_S_C_Send_Meal>()); break;
                case (Chapters, 1): ReceiveChapterInfo(Read<S_C_Chapter_Info>()); break;
                case (Chapters, 2): ReceiveBuyChallengeTimes(Read<S_C_Buy_Challenge_Num_Res>()); break;
                case (Chapters, 3): ReceiveSweepChapter(Read<S_C_Sweep_Res>()); break;
                case (Chapters, 4): ReceiveGetChapterReward(Read<S_C_Get_Star_Award_Res>()); break;
            }
        }
        catch (Exception error)
        {
            // The next message may be whole again.
            LoggerHelper.Error(error.Message);
        }

        T Read<T>() where T : ProtoRecord, new() => Global.ProtoDeserialize<T>(body)!;
    }

    /// <summary>At once: the chapters know it all before the next message.</summary>
    public void ReceiveChapterInfo(S_C_Chapter_Info info) => MsgDispatch.SendMsg(StorylineMsg.STORYLINE_CHAPTERINFO_UPDADE, info, true);

    public void ReceiveBuyChallengeTimes(S_C_Buy_Challenge_Num_Res result) =>
        MsgDispatch.SendMsg(StorylineMsg.STORYLINE_BUY_CHALLENG_TIMES, result);

    public void ReceiveSweepChapter(S_C_Sweep_Res result)
    {
        ReceiveBuyChallengeTimes(new() { param = result.param });
        MsgDispatch.SendMsg(StorylineMsg.STORYLINE_SWEEP_RESULT, result.list);
    }

    public void ReceiveGetChapterReward(S_C_Get_Star_Award_Res result) =>
        MsgDispatch.SendMsg(StorylineMsg.STORYLINE_CHAPTER_REWARDS_STATE_CHANGE, result);

    public void ReceiveGetMeal(Misc.Msg_S_C_Send_Meal meal) => StorylineManager.OnGetMeal(meal);
}
