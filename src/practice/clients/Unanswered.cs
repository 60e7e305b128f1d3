namespace Lantern.Practice;

/// <summary>
/// What becomes of a request that no service answers: a line in the log and, where the catalogue is sure of the answer's
/// record, that record with sample values.
/// </summary>
internal sealed class Unanswered
{
    private readonly Samples samples = new();
    private readonly Dictionary<(string, int), (int Window, int Talk)> certain = Samples.Catalogue("requests.csv")
        .Where(row => row["answer"].Contains('/') && !row["answer"].Contains('?') && !row["answer"].Contains(' '))
        .DistinctBy(row => (row["system"], row["id"]))
        .ToDictionary(row => (row["system"], Parse.Number(row["id"])), row => Address(row["answer"]));

    public void Answer(Client client, BinaryMessage message)
    {
        if (message is not cReqCommonLuaMsg request)
        {
            client.Complain($"Nobody answers {message.GetType().Name}.");
            return;
        }
        client.Complain($"Nobody answers {request.sysname} {request.msgid}.");
        if (client.Player is null || !certain.TryGetValue((request.sysname, request.msgid), out var answer)) return;
        if (samples.Make(answer.Window, answer.Talk) is { } record) client.Tell(answer.Window, answer.Talk, record);
    }

    private static (int, int) Address(string text)
    {
        var parts = Parse.Numbers(text, '/');
        return (parts[0], parts[1]);
    }
}
