using Lantern.Engine;

namespace Lantern.Forge;

/// <summary>Reads every layout as the game would: unknown styles and pictures, wrong values, texts that do not fit.</summary>
internal sealed class LayoutCheck : ICheck
{
    /// <summary>A text that must shrink further than this share of its size is hard to read.</summary>
    private const float SmallestShare = 0.8f;

    public IEnumerable<string> Run(SourceTree sources)
    {
        var skin = new SkinCatalogue(sources);
        var pictures = skin.Pieces.Keys.Concat(skin.Sprites.Select(sprite => sprite.Name)).ToHashSet();
        Font.Default = new TrueTypeFont("check", sources.Bytes("content/font/LXGWWenKai-Regular.ttf"));
        var files = new LayoutFolder(sources.Root);
        var texts = World.Of(sources).Texts;
        var problems = new List<string>();
        // Sheets for developers also show what panels must not do.
        foreach (var (path, _, layout) in files.Panels.Where(panel => !panel.IsSheet))
        {
            problems.AddRange(OwnLook(layout));
            if (Expand(files.Book, layout) is not { } written) continue;
            problems.AddRange(Pictures(written, pictures));
            var builder = new LayoutBuilder();
            var labels = builder.Build(written).GetAllBelow<Label>();
            foreach (var label in labels) label.Text = texts.GetValueOrDefault(label.mAwakeTextKey, label.Text);
            // Views and other components of the game are unknown here; the compiler checks those.
            var found = builder.Problems.Select(problem => problem.ToString());
            problems.AddRange(found.Where(text => !text.Contains("There is no component")));
            problems.AddRange(labels.Where(label => !Fits(label)).Select(label => $"{path}: the text '{label.Text}' does not fit."));
        }
        return files.Book.Problems.Select(problem => problem.ToString()).Concat(problems).Distinct();
    }

    /// <summary>Colours and sizes of texts belong to the styles: one change there must reach every panel.</summary>
    private static IEnumerable<string> OwnLook(LayoutElement element)
    {
        // What these carry is for a component.
        if (element.Kind is "set" or "comp") yield break;
        var colours = Vocabulary.Colours.Select(name => element[name]).OfType<string>();
        var isOwn = colours.Any(value => Colour.TryParse(value.Split(' ')[0], out _));
        if (isOwn) yield return Problem(element, "Name a colour of the styles.");
        if (element["size"] is not null) yield return Problem(element, "Name a style in place of a text size.");
        foreach (var problem in element.Children.SelectMany(OwnLook)) yield return problem;
    }

    private static string Problem(LayoutElement element, string text) => new LayoutProblem(element.File, element.Line, text).ToString();

    private static LayoutElement? Expand(LayoutBook book, LayoutElement layout)
    {
        try
        {
            return book.Expand(layout);
        }
        catch (LayoutException error)
        {
            book.Problems.Add(error.Problem);
            return null;
        }
    }

    private static IEnumerable<string> Pictures(LayoutElement element, HashSet<string> known)
    {
        if (element.Kind == "sprite" && element["src"] is { } name && !known.Contains(name))
        {
            yield return Problem(element, $"There is no picture '{name}'.");
        }
        foreach (var problem in element.Children.SelectMany(child => Pictures(child, known))) yield return problem;
    }

    private static bool Fits(Label label)
    {
        label.BitmapFont = null;
        return label.Overflow switch
        {
            Overflow.ShrinkContent => label.PrintedFontSize >= label.FontSize * SmallestShare,
            Overflow.Clamp => !label.IsCut,
            _ => true,
        };
    }
}
