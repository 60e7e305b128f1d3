/*
 * Checks the requests before their cells are pasted into code, where the system becomes a class,
 * the name a method and the id a bare number. The checks don't stop at the first mistake, so one
 * line can yield several. RequestGenerator turns each result into an error and supplies the test
 * for records, which keeps the compilation out of here.
 */
using System.Text.RegularExpressions;

namespace Lantern.Generators;

/// <summary>What is wrong in <c>requests.csv</c>. The compiler would name it in methods that nobody has written.</summary>
internal static class RequestMistakes
{
    private static readonly Regex Word = new(@"^[A-Za-z_]\w*$", RegexOptions.Compiled);
    private static readonly Regex Number = new(@"^\d+$", RegexOptions.Compiled);

    /// <param name="isRecord">Whether there is a record with this full name.</param>
    public static IEnumerable<(int Line, string Text)> In(IEnumerable<Request> requests, Func<string, bool> isRecord)
    {
        // Signatures met so far; the first to use one keeps it, and a later one is reported.
        var methods = new HashSet<string>();
        foreach (var request in requests)
        {
            if (!Word.IsMatch(request.System)) yield return (request.Line, $"system is '{request.System}'. Write one word.");
            if (!Number.IsMatch(request.Id)) yield return (request.Line, $"id is '{request.Id}'. Write a whole number.");
            if (!Word.IsMatch(request.Name))
            {
                yield return (request.Line, $"name is '{request.Name}'. Write one word, such as ClaimReward: it becomes a method.");
            }
            foreach (var carried in request.Carried)
            {
                if (carried is not ("none" or "blank" or "text") && !isRecord(carried))
                {
                    yield return (request.Line, $"There is no record {carried}. Write FAMILY.MESSAGE, none, blank or text.");
                }
                // Both words give a method without parameters, so they must count as the same
                // signature: "none or blank" yields Shop.Buy() twice, and the second is reported.
                var parameter = carried is "none" or "blank" ? "" : carried;
                if (!methods.Add($"{request.System}.{request.Name}({parameter})"))
                {
                    yield return (request.Line, $"{request.System} has another {request.Name}. Write another name.");
                }
            }
        }
    }
}
