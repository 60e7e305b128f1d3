using System.Collections;

namespace Lantern;

/// <summary>
/// Tells the operators how far players get: a line of fields for each milestone. Nobody waits for it, and a report that does
/// not arrive is no loss to the player.
/// </summary>
public sealed partial class GameHttpReportedManager : Component
{
    private static GameHttpReportedManager? single;

    /// <summary>Milestones that count once a run.</summary>
    private readonly HashSet<int> sent = [];

    public static GameHttpReportedManager instance
    {
        get
        {
            if (single) return single;
            LoggerHelper.Debug("GameHttpReportedManager Instance");
            return new Node(nameof(GameHttpReportedManager)).Add<GameHttpReportedManager>();
        }
    }

    /// <summary>Posts a form; hands out whether it arrived.</summary>
    public static IEnumerator CheckUrlValid(string url, IReadOnlyDictionary<string, string>? dic)
    {
        if (dic is null || url.Length == 0)
        {
            yield return null;
            yield break;
        }
        var request = WebRequest.Form(url, dic).Send();
        try
        {
            while (!request.Done) yield return null;
            yield return request.Error is null;
        }
        finally
        {
            if (!request.Done) request.Abort();
        }
    }

    protected override void OnCreate() => single = this;

    private void Once(int code, Func<object[]> fields)
    {
        if (sent.Add(code)) Post(fields());
    }

    private void Post(object[] fields, bool log = false, params (string Name, string Value)[] more)
    {
        var record = string.Join('\t', fields);
        var url = config.GetLogReportDataUrl();
        if (log) LoggerHelper.Debug($"type--->{fields[0]}    {url}{record}");
        var form = new Dictionary<string, string> { ["data"] = ReportText.Encoded(record) };
        foreach (var (name, value) in more) form[name] = value;
        StartRoutine(CheckUrlValid(url, form));
    }
}
