namespace Lantern;

/// <summary>
/// Turns what the player means into errands of his character: taps on the world, links in texts, and the quests that it follows by
/// itself. There is one, beside the world's scene.
/// </summary>
public partial class XmlDataParse : Component
{
    public static XmlDataParse? mInstance;

    private static InterClient? Session => Global.mInterClient;

    private static bool IsGuiding => ModelManager.Instance.Get<LogicLibrary.GuideManagerLogic>().isGuiding;

    private static bool IsStoryPlaying => StoryManager.instance.OrNull()?.IsPlayStorying() == true;

    /// <summary>The character has left the world.</summary>
    public void CleanData()
    {
        WaitTask?.Stop();
        LockMouseClickMove = false;
        mTaskMap.Clear();
        mTaskCount = lastClickTaskID = offeredAt = 0;
        mTaskHtml = mDialogHtml = mTaskLinktext = mFinishText = mTaskID = "";
        ClearTargetSelect(true);
        MsgDispatch.SendMsg(LocalMsgType.FLYSHOESTATE, 0);
        MsgDispatch.SendMsg(LocalMsgType.BUYVIPPANEL, 0);
    }

    protected override void OnCreate()
    {
        mInstance = this;
        this.Listen(LocalMsgType.ENTER_GAME_OVER, () => OfferReward());
        this.Listen<string>(LocalMsgType.SHOWDIALOGPANEL, OpenDialogue);
        this.Listen(LocalMsgType.QUITDIALOGPANEL, EndDialogue);
        this.Listen<cResNPCTalk>(InterProtocol.cResNPCTalk, processNPCTalk);
        this.Listen<object?>(InterProtocol.cResCommonLuaMsg, CommonLuaMsg);
        this.Listen<object?>(InterProtocol.S_C_Online_Load_Json, OnLineLoadJson);
    }
}
