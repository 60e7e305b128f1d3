using System.Text;

namespace Lantern.Forge;

/// <summary>
/// What code and layouts ask for by a name that is written out exists, and a text has as many blanks as its call has values.
/// Otherwise the player would see an empty place.
/// </summary>
internal sealed class CodeNameCheck : SilenceCheck
{
    private static readonly (string Field, Named Kind)[] Fields = [("effectName", Named.Effect), ("instanceID", Named.Model)];

    protected override IEnumerable<Finding> Find(SourceTree sources)
    {
        var (code, names, texts) = (CodeIndex.Of(sources), Names.Of(sources), World.Of(sources).Texts);
        var inCalls = Reader.All(code).SelectMany(reader => reader.Calls(code).SelectMany(call => InCall(reader, call)));
        var inFields =
            from field in Fields
            from set in code.Assignments[field.Field]
            from value in code.ValuesOf(set.Right)
            where !CodeIndex.MayBeAbsent(set)
            from finding in names.Missing(CodeIndex.PlaceOf(set), field.Kind, $"{value}")
            select finding;
        var inBlocks =
            from call in code.Calls["Load"]
            where call.Receiver == "Resources" && call.Node.ToString().Contains("<Node>") && !CodeIndex.MayBeAbsent(call.Node)
            from path in code.ValuesOf(call.Arguments[0].Expression)
            from finding in names.Missing(CodeIndex.PlaceOf(call.Node), Named.Template, $"{path}")
            select finding;
        var inLayouts =
            from element in LayoutIndex.Of(sources).Elements.Select(entry => entry.Element)
            let key = element["tip"]
            where key is not null
            let place = $"{element.File}:{element.Line}"
            from finding in names.Missing(place, Named.Text, key).Concat(Unfit(place, [key], 0))
            select finding;
        return [.. inCalls, .. inFields, .. inBlocks, .. inLayouts];

        IEnumerable<Finding> InCall(Reader reader, Call call)
        {
            var byNumber = reader.Kind is Named.Help or Named.Item;
            var keys = code.ValuesOf(call.Arguments[reader.At].Expression)
                .Where(value => byNumber ? value is int : value is string).Select(value => $"{value}").ToList();
            var place = CodeIndex.PlaceOf(call.Node);
            var missing = keys.SelectMany(key => names.Missing(place, reader.Kind, key));
            return reader.Kind == Named.Text && reader.ValuesOf(call) is { } values ? missing.Concat(Unfit(place, keys, values)) : missing;
        }

        // Of several texts that share a call, one may leave a value out.
        IEnumerable<Finding> Unfit(string place, List<string> keys, int values)
        {
            var blanks = keys.Where(texts.ContainsKey).Distinct().ToDictionary(key => key, key => BlanksOf(texts[key]));
            return from text in blanks
                   where text.Value is null || text.Value > values || blanks.Values.Max() < values
                   select new Finding(place, text.Value is null
                       ? $"the text {text.Key} has a brace that is no blank"
                       : $"the text {text.Key} takes {text.Value} values and gets {values}");
        }
    }

    private static int? BlanksOf(string text)
    {
        try
        {
            return CompositeFormat.Parse(text).MinimumArgumentCount;
        }
        catch (FormatException)
        {
            return null;
        }
    }
}
