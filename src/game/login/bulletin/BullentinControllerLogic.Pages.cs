using System.Collections;
using Lantern;

namespace LogicLibrary;

/// <summary>
/// For scripts: a long text in place of the notice, laid out a page at a time so that no frame has to wait for all of it.
/// </summary>
public partial class BullentinControllerLogic
{
    public const int PageLength = 3900;

    private const float FreshTime = 0.1f;
    private const float Breath = 0.05f;

    /// <summary>Pages by their number, from 1.</summary>
    public readonly Dictionary<int, string> AllmContent = [];

    private Routine? mCreateLabCor;

    public int TotalPage => AllmContent.Count;

    /// <summary>A page ends early where it would cut a letter or a tag in two.</summary>
    public static IEnumerable<string> Pages(string text)
    {
        const int longestTag = 200;
        while (text.Length > PageLength)
        {
            var end = TextCut.At(text, PageLength);
            var open = text.LastIndexOf('[', end - 1, longestTag);
            if (open >= 0 && text.IndexOf(']', open) >= end) end = open;
            yield return text[..end];
            text = text[end..];
        }
        yield return text;
    }

    public void SetOtherContent(object? text)
    {
        AllmContent.Clear();
        var words = text is string { Length: > 0 } given ? given : Global.GetTip("B_C_L_10964");
        foreach (var page in Pages(words)) AllmContent[TotalPage + 1] = page;
        SetContentLabels();
    }

    /// <summary>The text that the server keeps.</summary>
    public void GetBullebtinContent() => Global.netload.LoadWWWForm(
        $"{(config.useHttps ? "https" : "http")}://{NetworkHelper.GetBestIP()}/client/notice/getContent",
        new Dictionary<string, string>
        {
            ["func"] = "getNoticeContent",
            ["operating"] = "",
            ["platform"] = "",
            ["uid"] = "",
            ["extra"] = "",
        },
        (text, _) =>
        {
            if (text is null) LoggerHelper.Error("getData.error = no answer");
            else if (bullentinController) SetOtherContent(text);
        });

    public void SetContentLabels()
    {
        DestroyLabels();
        bullentinController.content_lbl.Node.SetActive(false);
        mCreateLabCor = bullentinController.StartRoutine(CreatLabel(1, Breath));
    }

    public IEnumerator CreatLabel(int page, float wait)
    {
        var view = bullentinController;
        for (; AllmContent.TryGetValue(page, out var text); page++, wait = FreshTime + Breath)
        {
            yield return Wait.RealSeconds(wait);
            var label = view.ContentLabel_pref.Copy(view.content_tb.Node);
            label.SetActive(true);
            label.Need<Label>().Text = BullebtinItemView.TipStringHander(text);
            yield return Wait.RealSeconds(Breath);
            view.content_tb.Reposition();
            if (page == 1) view.content_sv.ResetPosition();
        }
    }

    public void DestroyLabels()
    {
        mCreateLabCor?.Stop();
        bullentinController.content_tb.Node.DestroyChildren();
    }
}
