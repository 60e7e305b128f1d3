using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>
/// Turns what the player means into errands of his character: taps on the world, links in texts, and the quests that it follows by
/// itself. There is one, beside the world's scene.
/// </summary>
public partial class XmlDataParse : Component
{
    public static XmlDataParse? mInstance;

    /// <summary>Seconds that the player has stood idle; after ten he may begin to fight by himself.</summary>
    public int mSec;

    private static InterClient? Session => Global.mInterClient;

    private static bool IsGuiding => ModelManager.Instance.Get<LogicLibrary.GuideManagerLogic>().isGuiding;

    public void SetmSec(int value) => mSec = value;

    /// <summary>The character has left the world.</summary>
    public void CleanData()
    {
        WaitTask?.Stop();
        mTaskMap.Clear();
        (mTaskHtml, mDialogHtml, lastClickTaskID) = ("", "", 0);
        ClearTargetSelect(true);
        MsgDispatch.SendMsg(LocalMsgType.FLYSHOESTATE, 0);
        MsgDispatch.SendMsg(LocalMsgType.BUYVIPPANEL, 0);
    }

    protected override void OnCreate()
    {
        mInstance = this;
        this.Listen<cResNPCTalk>(InterProtocol.cResNPCTalk, talk => GetTalkData(talk.title, talk.msg, (int)talk.srcid));
    }
}
