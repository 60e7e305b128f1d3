namespace Lantern;

/// <summary>Whom the player speaks with, a person or a thing from his bag: links in what they say answer to them.</summary>
public partial class XmlDataParse
{
    /// <summary>Whoever speaks, and his number on the map.</summary>
    public string mTalkNPCName = "";
    public int mCurNpcID;
    public string mDialogHtml = "";

    /// <summary>The kind of thing that speaks, and the server's mark of that talk.</summary>
    public int mItemID;
    public int mSeed;

    /// <summary>The shop that was last asked for buys from the player.</summary>
    public bool mIsSell;

    /// <summary>For scripts: somebody greets.</summary>
    public static void PlayNpcSound(string npcName, float x, float y, float z) { }

    public static bool IsSell(string str) => Has(str, "M_T_B_L_10932");

    public void GetTalkData(string npc_name, string content, int srcid)
    {
        mCurNpcID = srcid;
        ShowDialog(npc_name, content);
    }

    public void ShowItemTask(string content, int item_id, int seed)
    {
        (mItemID, mSeed) = (item_id, seed);
        if (!Has(content, "X_D_P_11447")) ShowDialog(mTalkNPCName, content);
    }

    public void ShowDialog(string npc_name, string content)
    {
        (mTalkNPCName, mDialogHtml) = (npc_name, content);
        MsgDispatch.SendMsg(LocalMsgType.SHOWDIALOGPANEL, content);
    }

    /// <summary>A mark that the tables leave empty is in no text.</summary>
    private static bool Has(string text, string markKey) => Global.GetTip(markKey) is { Length: > 0 } mark && text.Contains(mark);
}
