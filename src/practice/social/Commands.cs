using System.Globalization;
using System.Reflection;

namespace Lantern.Practice;

/// <summary>Lines of the chat that begin with a stroke go to the method marked <see cref="CommandAttribute"/>.</summary>
public sealed class Commands : Service
{
    private ILookup<string, (Service Service, MethodInfo Method)> known = null!;

    public bool Obey(Player player, string text)
    {
        if (!text.StartsWith('/')) return false;
        var words = text[1..].Split(' ', StringSplitOptions.RemoveEmptyEntries);
        var forms = known[words.FirstOrDefault() ?? ""].ToArray();
        foreach (var (service, method) in forms)
        {
            if (Values(method.GetParameters()[1..], words[1..]) is not { } values) continue;
            var said = method.Invoke(service, BindingFlags.DoNotWrapExceptions, null, [player, .. values], null);
            if (said is string { Length: > 0 } answer) player.Alert(answer);
            return true;
        }
        player.Alert(forms.Length == 0 ? $"{text}?" : string.Join("   ", forms.Select(form => Usage(words[0], form.Method))));
        return true;
    }

    protected internal override void Start() =>
        known = Marks.Of<CommandAttribute>(World.Services).ToLookup(found => found.Mark.Name, found => (found.Service, found.Method));

    [Command("help")]
    private string Help(Player player)
    {
        var forms = known.SelectMany(named => named.Select(form => Usage(named.Key, form.Method))).Order(StringComparer.Ordinal);
        player.Tell(Herald.Note(string.Join("   ", forms)));
        return Starter.Say("WORLD_COMMANDS");
    }

    private static string Usage(string name, MethodInfo method) =>
        string.Join(' ', ["/" + name, .. method.GetParameters()[1..].Select(parameter => parameter.Name!.ToUpperInvariant())]);

    /// <summary>None when the words do not fit.</summary>
    private static object?[]? Values(ParameterInfo[] wanted, string[] words)
    {
        if (words.Length > wanted.Length && wanted.LastOrDefault()?.ParameterType != typeof(string)) return null;
        var values = new object?[wanted.Length];
        for (var i = 0; i < wanted.Length; i++)
        {
            if (i >= words.Length && !wanted[i].HasDefaultValue) return null;
            var word = i >= words.Length ? null : i == wanted.Length - 1 ? string.Join(' ', words[i..]) : words[i];
            try
            {
                values[i] = word is null
                    ? wanted[i].DefaultValue
                    : Convert.ChangeType(word, wanted[i].ParameterType, CultureInfo.InvariantCulture);
            }
            catch (Exception error) when (error is FormatException or OverflowException)
            {
                return null;
            }
        }
        return values;
    }
}
