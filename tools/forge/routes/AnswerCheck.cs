using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Lantern.Forge;

/// <summary>The server answers no request that nobody sends.</summary>
internal sealed class AnswerCheck : SilenceCheck
{
    protected override IEnumerable<Finding> Find(SourceTree sources)
    {
        var code = CodeIndex.Of(sources);
        var asked = sources.Rows(CatalogueCheck.Requests).Rows.Select(row => $"{row["system"]} {row["id"]}");
        // Some are sent without a line in the catalogue.
        var sent = code.Calls["LuaMsg"].Concat(code.Calls["SendLuaMsg"]).Where(call => call.Arguments.Count > 1)
            .SelectMany(call => Ids(call.Arguments[0].Expression, call.Arguments[1].Expression));
        var known = asked.Concat(sent).ToHashSet();
        return
            from mark in code.Marks["Answer"]
            let about = mark.ArgumentList?.Arguments.Select(argument => argument.Expression).ToArray()
            // A base class of several services names no system.
            where about is { Length: 2 }
            from id in Ids(about[0], about[1])
            where !known.Contains(id)
            select new Finding(CodeIndex.PlaceOf(mark), $"nobody asks {id}");

        IEnumerable<string> Ids(ExpressionSyntax system, ExpressionSyntax number) =>
            from name in code.ValuesOf(system)
            from id in code.ValuesOf(number)
            select $"{name} {id}";
    }
}
