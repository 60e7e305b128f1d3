namespace Lantern;

/// <summary>Whom the player speaks with, a person or a thing from his bag: links in what they say answer to them.</summary>
public partial class XmlDataParse
{
    public const string Accept = "acpt", HandIn = "done";
    public const string TalkPanel = "taskdialogpanel", WindowPanel = "specialdialogpanel";

    /// <summary>Quests that lead straight into a fight, by who gives them.</summary>
    private static readonly (int Person, string Quest)[] ToFights =
        [(1029, "t3245"), (1049, "t32411"), (1035, "t32422"), (1113, "t32413"), (1007, "t32413"), (1107, "t32413")];

    /// <summary>Whoever speaks, and his number on the map.</summary>
    public string mTalkNPCName = "";
    public int mCurNpcID;
    public string mDialogHtml = "";

    // The quest of the talk: what its button says, whether it is taken or handed in, its name for the server, and links to follow instead

    public string mDialogButtonText = "";
    public string mState = "";
    public string mTaskID = "";
    public string mTaskLinktext = "";
    public string mFinishText = "";

    /// <summary>Each "picture_count_name".</summary>
    public List<string> mRewardImgUrlList = [];

    /// <summary>The kind of thing that speaks, and the server's mark of that talk.</summary>
    public int mItemID;
    public int mSeed;

    /// <summary>The shop that was last asked for buys from the player.</summary>
    public bool mIsSell;

    /// <summary>For scripts: somebody greets.</summary>
    public static void PlayNpcSound(string npcName, float x, float y, float z) { }

    public static bool IsSell(string str) => Has(str, "M_T_B_L_10932");

    public void processNPCTalk(cResNPCTalk talk) => GetTalkData(talk.title, talk.msg, (int)talk.srcid);

    public void GetTalkData(string npc_name, string content, int srcid)
    {
        mRewardImgUrlList = [];
        (mCurNpcID, mDialogButtonText) = (srcid, "");
        ShowDialog(npc_name, content);
    }

    public void ShowItemTask(string content, int item_id, int seed)
    {
        mRewardImgUrlList = [];
        (mItemID, mSeed) = (item_id, seed);
        if (Has(content, "X_D_P_11447")) return; // may be absent
        mState = mDialogButtonText = "";
        ShowDialog(mTalkNPCName, content);
    }

    public void ShowDialog(string npc_name, string content)
    {
        (mTalkNPCName, mDialogHtml) = (npc_name, content);
        MsgDispatch.SendMsg(LocalMsgType.SHOWDIALOGPANEL, content);
    }

    /// <summary>The player takes the quest of the talk, or hands it in.</summary>
    public void GetTaskButton()
    {
        if (mState is not (Accept or HandIn)) return;
        if (mState == Accept && ToFights.Contains((mCurNpcID, mTaskID))) DisplayMap.mFlyToFight = true;
        Session.OrNull()?.NpcTalk(mCurNpcID, mTaskID, 0, 0);
    }

    /// <summary>For scripts: the player asks what a reward is.</summary>
    public void ShowItemTips(string name) { }

    public void ShowItemTips(int id) { }

    /// <summary>The server may lay out a whole window; all other texts are spoken, with a quest perhaps.</summary>
    private static void OpenDialogue(string text)
    {
        EndDialogue();
        UIManager.OpenPanel(text.Contains("\"window\"") ? WindowPanel : TalkPanel, text);
    }

    private static void EndDialogue()
    {
        foreach (var panel in (string[])[TalkPanel, WindowPanel])
        {
            if (UIManager.GetInstance().IsPanelDisplay(panel)) UIManager.GetInstance().Close(panel);
        }
    }

    private static void CommonLuaMsg(object? param)
    {
        if (BusParam.Get<int>(param, "windowid") == 25 && BusParam.Get<int>(param, "talkid") == 1) UIManager.OpenPanel("uniondivinetree");
    }

    private static void OnLineLoadJson(object? param) =>
        LoggerHelper.Warning("OnLineLoadJson 游戏中Load配置文件-------------------------->>该功能已经屏蔽");

    /// <summary>A mark that the tables leave empty is in no text.</summary>
    private static bool Has(string text, string markKey) => Global.GetTip(markKey) is { Length: > 0 } mark && text.Contains(mark);
}
