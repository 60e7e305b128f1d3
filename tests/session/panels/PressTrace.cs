using System.Text;
using InterMsg;
using Lantern.Engine;

namespace Lantern.Tests;

/// <summary>
/// What came of each press, to compare before and after a change. A line has the panel, the button, the requests (a text in quotes,
/// a record's bytes in brackets), the open panels and the words on them, or = when those are still the same.
/// </summary>
internal sealed class PressTrace(string file) : IDisposable
{
    private readonly StreamWriter lines = File.CreateText(file);
    private readonly List<string> requests = [];
    private string lastWords = "";

    /// <summary>Null unless LANTERN_TRACE names a folder.</summary>
    public static PressTrace? Of(string area)
    {
        if (Environment.GetEnvironmentVariable("LANTERN_TRACE") is not { Length: > 0 } name) return null;
        var file = Path.Combine(TableFiles.Root!, name, area + ".txt");
        // An area may be a single feature, as "guilds/wars".
        Directory.CreateDirectory(Path.GetDirectoryName(file)!);
        return new PressTrace(file);
    }

    /// <summary>What the clock sends, no press, is left out.</summary>
    public void Hear(BinaryMessage request)
    {
        if (request is not (cReqPing or cReqFreshHPMP)) requests.Add(Describe(request));
    }

    public void Write(string panel, string button)
    {
        var words = WordsAt(panel);
        string[] parts = [panel, button, string.Join(", ", requests), string.Join(' ', OpenPanels()), words == lastWords ? "=" : words];
        lines.WriteLine(string.Join(" | ", parts));
        requests.Clear();
        lastWords = words;
    }

    public void Dispose() => lines.Dispose();

    private static IEnumerable<string> OpenPanels()
    {
        var panels = UIManager.GetInstance();
        var page = panels.QxWindowMgrContent?.Invoke();
        return (page ? panels.DisplayedPanels.Append(page.Name) : panels.DisplayedPanels).Order(StringComparer.Ordinal);
    }

    /// <summary>Those of the main screen only where it is what is pressed, and without the delay of the line, which trembles.</summary>
    private static string WordsAt(string panel)
    {
        var shell = UIMsgReceive.instance!;
        // Questions, tips and help lie beside the windows.
        var words = Hands.Words(shell.Windows!).Concat(Hands.Words(shell.longstandingWindow!));
        if (panel.Length == 0) words = words.Concat(Hands.Words(shell.outputPanel!).Where(word => !word.EndsWith("ms")));
        return string.Join("; ", words).ReplaceLineEndings(" ");
    }

    private static string Describe(BinaryMessage request)
    {
        var name = request.GetType().Name;
        switch (request)
        {
            case cReqCommonLuaMsg { end: false } text:
                return $"{text.sysname} {text.msgid} \"{Encoding.UTF8.GetString(text.payload)}\"";
            case cReqCommonLuaMsg record:
                return $"{record.sysname} {record.msgid} [{Convert.ToHexString(record.payload)}]";
            // Their tickets and device numbers are new in every run.
            case cReqAuthenticate or cReqCreateCharacter or cReqEnterGame:
                return name;
        }
        var bytes = new ByteArray();
        request.Write(bytes);
        return $"{name} [{Convert.ToHexString(bytes.bytes.AsSpan(0, bytes.wpos))}]";
    }
}
