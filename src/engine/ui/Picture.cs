using System.Numerics;

namespace Lantern.Engine;

/// <summary>A named picture of an atlas and how it fills a widget. Sizes are in interface units.</summary>
public sealed record Picture(string Name, Texture? Texture, Vector4 Uv, Vector2 Size)
{
    public PictureStyle Style { get; init; }

    /// <summary>Left, top, right and bottom border, measured from the picture's edge.</summary>
    public Vector4 Borders { get; init; }

    /// <summary>How far it reaches beyond its widget on every side: shadow and glow.</summary>
    public float Out { get; init; }

    /// <summary>Units to one point of the picture.</summary>
    public float PointSize { get; init; } = 0.5f;

    public Colour Tint { get; init; } = Colour.White;
}

public enum PictureStyle
{
    Whole,
    /// <summary>Corners keep their size, sides and middle stretch.</summary>
    Slice,
    /// <summary>Takes the widget's height, its ends keep their shape, only the middle gets longer.</summary>
    Bar,
    Tile,
}

/// <summary>
/// Pictures by name. What an atlas does not hold is looked for in the common one; a name that is nowhere draws nothing.
/// </summary>
public class SpriteAtlas(string name)
{
    /// <summary>Frames, buttons, bars and every picture that belongs to no atlas of its own.</summary>
    public static readonly SpriteAtlas Common = new("Common");

    private readonly Dictionary<string, Picture> pictures = [];

    /// <summary>Finds the atlases that the game gives names to.</summary>
    public static Func<string, SpriteAtlas?>? Named { get; set; }

    public string Name { get; } = name;

    /// <summary>Grows with every picture; sprites that waited for one look again.</summary>
    internal static int Version { get; private set; }

    public ICollection<string> Names => pictures.Keys;

    public bool Has(string? picture) => Find(picture) is not null;

    public virtual Picture? Find(string? picture)
    {
        if (picture is null) return null;
        return pictures.TryGetValue(picture, out var found) || Common.pictures.TryGetValue(picture, out found) ? found : null;
    }

    public void Add(Picture picture) => Add(picture.Name, picture);

    public void Add(string alias, Picture picture)
    {
        pictures[alias] = picture;
        Version++;
    }

    public void Remove(string picture) => pictures.Remove(picture);
}
