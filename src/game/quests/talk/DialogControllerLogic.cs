using System.Numerics;
using System.Text.Json.Nodes;
using Lantern;

namespace LogicLibrary;

/// <summary>
/// The server's text is plain, or JSON with a "taskroot": its title, its words, the quest and what that pays. The one button takes the
/// quest, hands it in, or follows a link.
/// </summary>
public sealed class DialogControllerLogic
{
    private const string Mark = "[attach]", MarkEnd = "[-]";
    private const int SecondsToRead = 5;
    private const float FirstTouch = 0.8f, Step = 1;

    public DialogControllerData dialogController = null!;

    /// <summary>What the button does: take it, hand it in, or neither.</summary>
    private string mButtonText = "";

    /// <summary>Followed by the button in place of an answer.</summary>
    private string mTaskLinktext = "";

    /// <summary>Where the player stood when he was spoken to. From there he was heard, however far it is.</summary>
    private Vector3 stood;

    /// <summary>For scripts: what is for sale here.</summary>
    public string mLinkText = "";

    private static XmlDataParse Links => XmlDataParse.mInstance!;

    private static Vector3 Place => DisplayMap.mTarget.OrNull()?.GetTransformXYZ() ?? default;

    public static string AddColor(string str, string color) => $"[{color}]{str}[-]";

    public void StartInsertData(string text)
    {
        if (text.Length > 0 && !CanRead(text))
        {
            if (dialogController.isEDITOR) LoggerHelper.Debug("StartInsertDataError : " + text);
            Links.mDialogHtml = text;
        }
        (mTaskLinktext, mButtonText, stood) = ("", Links.mDialogButtonText, Place);
        dialogController.mNpcNameLabel.Text = Links.mTalkNPCName;
        UpdateDialogUI();
        ShowButton();
        // Whoever was still tapping his way here does not answer unread.
        dialogController.mNotAllowTouch.SetActive(true);
        dialogController.After(FirstTouch, () => dialogController.mNotAllowTouch.SetActive(false));
    }

    public void UpdateDialogUI()
    {
        dialogController.ListLabel.Text = AddColor(Links.mTalkNPCName + " :", "00ff00") + " " + AddColor(Links.mDialogHtml, "e9b981");
        dialogController.mContent.ResetPosition();
        var rewards = Links.mRewardImgUrlList.Select(reward => reward.Split('_')).Where(parts => parts.Length > 2);
        Rows.Fill<RewardItem, string[]>(dialogController.mRewardGrid, dialogController.mRewardImgPref.Node, rewards,
            (cell, parts) => cell.AutoSetData("data/" + parts[0], parts[2], parts[1]));
    }

    public void OnDescLabelClick() =>
        Links.ParseLinkText(dialogController.ListLabel.GetUrlAtPosition(Touch.LastWorldPlace), "", false, 0, false);

    public void GetTaskButton()
    {
        CloseDialog();
        if (DisplayMap.mLayerMid is not null && Vector3.Distance(Place, stood) > Step && DisplayMap.IsTooFar((uint)Links.mCurNpcID))
        {
            Global.Alert("D_C_L_10601", true);
            return;
        }
        DisplayMap.mIsDoingTask = true;
        if (mButtonText == XmlDataParse.Accept)
        {
            // The mark may be absent: then no quest of a talk belongs to the story.
            var story = Global.GetTip("D_C_L_10602");
            if (story.Length > 0 && dialogController.ListLabel.Text.Contains(story)) Links.StartToDoTask(InterMsg.InterTask.MainTask);
            DisplayMap.mIsDoTask = true;
        }
        if (mTaskLinktext.Length > 0) Links.GotoTheTarget(mTaskLinktext);
        else Links.GetTaskButton();
    }

    public void CleanData()
    {
        dialogController.mNpcNameLabel.Text = dialogController.mTaskNameLab.Text = dialogController.ListLabel.Text = "";
        dialogController.ShowTask(false);
        Links.mRewardImgUrlList = [];
        UpdateDialogUI();
    }

    public void CloseButtonClicked()
    {
        DisplayMap.mIsDoingTask = false;
        CloseDialog();
    }

    public void CloseDialog() => MsgDispatch.SendMsg(LocalMsgType.QUITDIALOGPANEL);

    public void onLinkClicked(Node? sender)
    {
        if (mButtonText.Length > 0) CloseDialog();
    }

    public void BuyItem() => Links.ParseLinkText($"{mLinkText}||{dialogController.mItemNumLab.Text}", "", false, 0, false);

    /// <summary>JSON without a quest changes nothing.</summary>
    private bool CanRead(string text) =>
        QXJsonUtil.ObjectOf(text) is { } message && (message["taskroot"] is not JsonObject task || Read(task));

    /// <summary>False when its words cannot be told.</summary>
    private bool Read(JsonObject task)
    {
        dialogController.mTaskNameLab.Text = QXJsonUtil.GetString(task, "title");
        if (task["content"]?.ToString() is { } words)
        {
            if (WithAttachment(words) is not { } told) return false;
            Links.mDialogHtml = told;
        }
        if (task["task"] is JsonObject quest)
        {
            Links.mTaskID = QXJsonUtil.GetStringSafe(quest, "id", Links.mTaskID);
            Links.mDialogButtonText = Links.mState = QXJsonUtil.GetStringSafe(quest, "stat", Links.mState);
        }
        if (task["reward"] is JsonArray rewards)
        {
            var told = rewards.Select(reward => Array.ConvertAll(["img", "num", "name"], key => QXJsonUtil.GetString(reward, key)));
            var whole = told.Where(parts => Array.TrueForAll(parts, part => part.Length > 0));
            Links.mRewardImgUrlList = [.. whole.Select(parts => string.Join('_', parts))];
        }
        return true;
    }

    /// <summary>What lies in the letter stands out. None when its mark never ends.</summary>
    private static string? WithAttachment(string words)
    {
        var begin = words.IndexOf(Mark, StringComparison.Ordinal);
        if (begin < 0) return words;
        begin += Mark.Length;
        var end = words.IndexOf(MarkEnd, begin, StringComparison.Ordinal);
        if (end < 0) return null;
        var attached = words[begin..end];
        return (attached.Length > 0 ? words.Replace(attached, Global.GetTip("D_C_L_10598", attached)) : words).Replace(Mark, "[ffffff]");
    }

    private void ShowButton()
    {
        (string Link, bool HandsIn)? button = mButtonText switch
        {
            XmlDataParse.HandIn => ("", true),
            XmlDataParse.Accept => ("", false),
            _ when Links.mTaskLinktext.Length > 0 => (Links.mTaskLinktext, false),
            _ when Links.mFinishText.Length > 0 => (Links.mFinishText, true),
            _ => null,
        };
        dialogController.ShowTask(button is not null);
        if (button is not var (link, handsIn)) return;
        mTaskLinktext = link;
        // A link counts for one talk.
        if (link.Length > 0 && handsIn) Links.mFinishText = "";
        else if (link.Length > 0) Links.mTaskLinktext = "";
        var label = dialogController.mButtonTaskLabel;
        dialogController.mButtonStateImg.SpriteName = handsIn ? "wanchengrw" : "lingqurw";
        label.Node.Get<Countdown>().OrNull()?.Stop();
        label.Text = Global.GetTip(handsIn ? "D_C_L_10600" : "D_C_L_10599");
        if (handsIn) Countdown.Start(label, SecondsToRead, GetTaskButton, left => $"{Global.GetTip("D_C_L_10600")} ({left})");
    }
}
