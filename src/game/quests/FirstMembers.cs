using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>Follows the links in texts of quests, people and chat.</summary>
public partial class XmlDataParse
{
    public static XmlDataParse? mInstance;
    public static bool BeginPickUp;

    /// <summary>A finger holds the stick.</summary>
    public static bool JoystickDown;

    public bool mIsSell;
    public string mGPSPosMsg = "";
    public string mMapName = "";
    public int mX;
    public int mY;
    public int mFlyLevel;
    public int autoDoTaskLevel;

    public virtual void GotoGPSPos() { }

    public virtual void GetTalkData(string npcName, string content, int srcId) { }

    public virtual void ShowItemTask(string content, int itemId, int seed) { }

    /// <summary>For scripts: an NPC greets.</summary>
    public static void PlayNpcSound(string npcName, float x, float y, float z) { }

    /// <summary>Whom the last link of a quest's text leads to; empty for nobody.</summary>
    public static string FindTaskTargetName(string text)
    {
        const string link = "url=event:";
        var at = text.LastIndexOf(link, StringComparison.Ordinal);
        if (at < 0) return "";
        var parts = text[(at + link.Length)..].Split(']', '"')[0].Split(',', '|', ';', ' ');
        return parts.LastOrDefault(part => !float.TryParse(part, out _)) ?? "";
    }

    public virtual void CleanData()
    {
        MsgDispatch.SendMsg(LocalMsgType.FLYSHOESTATE, 0);
        MsgDispatch.SendMsg(LocalMsgType.BUYVIPPANEL, 0);
    }
}

public partial class StoryManager : Component
{
    public static StoryManager? instance;

    public void Init() { }

    public bool TryPlayStory() => false;

    public bool IsPlayStorying() => false;

    public void Dispose() { }
}

public partial class NpcTalkPanelView : Component
{
    public static NpcTalkPanelView? Instance;

    public Node? objContent;
}

/// <summary>What is unlocked, and the buttons below it.</summary>
public sealed class UnlockParam
{
    public int configID;
    public int showButtonNum;
    public int countdownButtonIndex;
    public float countdownTime;
    public string lFontText = "";
    public string rFontText = "";
    public string mFontText = "";
    public string tipText = "";
    public Action? LCallBack;
    public Action? RCallBack;
    public Action? MCallBack;
}
