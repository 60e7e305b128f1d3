using System.Collections;
using System.Numerics;

namespace Lantern;

/// <summary>A strip of notices: each rises into it while the one before rises out. Wide ones slide; some carry a link.</summary>
public sealed partial class ActivityTips : Component
{
    private const int Room = 700;
    private const float SlideSpeed = 88;
    private const float Rise = 40;
    private const float RiseTime = 0.3f;
    private const float Linger = 3;

    public readonly Queue<string> messages = [];

    /// <summary>The notice that can be read now.</summary>
    public Node? curShowLabGo;

    /// <summary>It was there long enough for the next one.</summary>
    public bool isMoveEnd;
    public string buttonEvent = "";

    private Routine? showing;

    public void AddAcitivityTips(string msg)
    {
        messages.Enqueue(msg);
        if (!curShowLabGo || isMoveEnd) ShowAcitivityTips(messages.Dequeue());
    }

    public void ShowAcitivityTips(string msg)
    {
        showing?.Stop();
        var line = label;
        var first = !curShowLabGo;
        if (curShowLabGo is { Destroyed: false } before)
        {
            Motion.Kill(before);
            Motion.Move(before, before.LocalPosition + new Vector3(0, Rise, 0), RiseTime).Then(() => Leave(before));
            line = Global.AddWidget<Label>(label.Node.Parent!, label.Node)!;
        }
        isMoveEnd = false;
        line.Text = ParseMsg(StringHelper.GetShortName(TipStringFilter(msg)) ?? "");
        curShowLabGo = line.Node;
        curShowLabGo.QXShow();
        showing = StartRoutine(DelayToShow(line, first ? 0 : 1));
    }

    public void SetContentY(int y) => content.QXSetY(y);

    /// <summary>From the mark-up of a browser to that of labels.</summary>
    public string TipStringFilter(string msg) => msg.Length == 0 ? "" : "[ECE6A9]" + msg
        .Replace("<br>", "\n")
        .Replace("</br>", "")
        .Replace("<font color='#", "[")
        .Replace("'>", "]")
        .Replace("' >", "]")
        .Replace("</font>", "[-]") + "[-]";

    /// <summary>Takes the link out of the text and gives it to the button.</summary>
    public string ParseMsg(string msg)
    {
        var begin = msg.IndexOf("[url", StringComparison.Ordinal);
        var end = begin < 0 ? -1 : msg.IndexOf(']', begin);
        objButton.SetActive(end >= 0);
        buttonEvent = end < 0 ? "" : GetButtonEvent(msg[begin..(end + 1)]);
        return end < 0 ? msg : msg.Remove(begin, end + 1 - begin);
    }

    public string GetButtonEvent(string tag)
    {
        var (begin, end) = (tag.IndexOf("local", StringComparison.Ordinal), tag.IndexOf(']'));
        if (begin >= 0 && begin < end) return tag[begin..end];
        LoggerHelper.Debug("ActivityTips::GetButtonEvent msg:" + tag);
        return "";
    }

    public void CloseActivity(object? param) => Node.Destroy();

    public void OnButtonClick()
    {
        if (buttonEvent.Length > 0) XmlDataParse.mInstance.OrNull()?.ParseLinkText(buttonEvent, "", false, 0, false);
    }

    public void OnBgClick() => UIManager.OpenPanel("chatpanel", new Dictionary<string, object> { ["way"] = "6" });

    protected override void OnCreate() => this.Listen<object?>(LocalMsgType.CLOSEACTIVITYTIPS, CloseActivity);

    /// <summary>The first notice of a strip stands there at once, others rise into it.</summary>
    private IEnumerator DelayToShow(Label line, float rising)
    {
        yield return null;
        var hidden = line.Width - Room;
        line.Pivot = hidden > 0 ? Pivot.Left : Pivot.Centre;
        var place = new Vector3(hidden > 0 ? -Room / 2 : 0, 0, 0);
        line.Node.LocalPosition = place;
        if (rising > 0)
        {
            line.Node.LocalPosition = place - new Vector3(0, Rise, 0);
            Motion.Move(line.Node, place, RiseTime);
        }
        var sliding = Math.Max(0, hidden) / SlideSpeed;
        if (hidden > 0)
        {
            yield return Wait.RealSeconds(rising);
            Motion.Move(line.Node, place - new Vector3(hidden, 0, 0), sliding);
        }
        yield return Wait.RealSeconds(0.5f);
        isMoveEnd = true;
        if (messages.TryDequeue(out var next))
        {
            ShowAcitivityTips(next);
            yield break;
        }
        yield return Wait.RealSeconds(sliding + Linger);
        CloseActivity(null);
    }

    /// <summary>The first label is what all others are copied from.</summary>
    private void Leave(Node line)
    {
        if (line == label.Node) line.QXHide();
        else line.Destroy();
    }
}
