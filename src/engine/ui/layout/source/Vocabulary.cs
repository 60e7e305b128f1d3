using System.Collections.Generic;

namespace Lantern.Engine;

/// <summary>The elements that widgets are made from, and what each of them can say.</summary>
public static class Vocabulary
{
    public static readonly string[] Common = Words(
        "name part list also as view comp x y z w h at pivot depth scale rot alpha colour show hit stretch grey layer "
        + "click double press drag dragstart dragend dragout change submit");

    public static readonly string[] Text = Words("text tip size over align effect effect-colour gap font ground lines gradient emoticons");

    public static readonly string[] Colours = Words("colour effect-colour gradient");

    /// <summary>Names of handlers in the view.</summary>
    public static readonly string[] Events = Words("click double press drag dragstart dragend dragout change submit");

    public static readonly Dictionary<string, string[]> Elements = new Dictionary<string, string[]>
    {
        ["panel"] = Words("soft resource"),
        ["page"] = Words("soft"),
        ["clip"] = Words("soft"),
        ["node"] = Words("resource"),
        ["template"] = Words(""),
        ["label"] = Text,
        ["sprite"] = Words("src atlas type flip fill from native"),
        ["tex"] = Words("src flip native"),
        ["scroll"] = Words("dir soft bar content fits"),
        ["grid"] = Words("cell cols dir sort smooth"),
        ["table"] = Words("cols pad dir align"),
        ["list"] = Words("cell cols dir template"),
        ["tween"] = Words("kind time ease style from to delay play"),
    };

    private static string[] Words(string text) => text.Split(new[] { ' ' }, System.StringSplitOptions.RemoveEmptyEntries);
}
