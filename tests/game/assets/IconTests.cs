using System.Numerics;
using Lantern.Engine;

namespace Lantern.Tests;

public sealed class IconTests : IDisposable
{
    private const int PageSize = 24 * 24;

    private readonly PackagedAssets assets = new PackagedAssets().AddPicture("data/i/100", 100, 60);

    private static DynamicIconAtlasManager Icons => DynamicIconAtlasManager._instance;

    public void Dispose() => assets.Dispose();

    [Fact]
    public void An_icon_is_loaded_once_and_fitted_into_its_cell()
    {
        var (first, second) = (Sprite(), Sprite());
        Icons.SetSprite("100", first);
        Icons.SetSprite("100", second);
        PackagedAssets.Frames();
        Assert.Equal(["100"], assets.Read);
        Assert.Same(first.Atlas, second.Atlas);
        Assert.Equal(new Vector2(82, 60), first.Picture!.Size);
        Assert.Equal(2, Page(1).GetSprite("100")!.referenceCount);
        Icons.SetSprite("100", second);
        second.Node.DestroyNow();
        Assert.Equal(1, Page(1).GetSprite("100")!.referenceCount);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void A_picture_that_is_asked_for_as_icon_and_as_texture_reaches_both(bool iconFirst)
    {
        List<object?> results = [];
        foreach (var asImage in new[] { iconFirst, !iconFirst })
        {
            Global.netload.LoadIconTexture("data/i/100", (result, _) => results.Add(result), keepImage: asImage);
        }
        for (var i = 0; i < 10; i++) Scene.Frame(1 / 30f);
        Assert.IsType<Image>(results[iconFirst ? 0 : 1]);
        Assert.IsAssignableFrom<Texture>(results[iconFirst ? 1 : 0]);
    }

    [Fact]
    public void Icons_of_a_page_come_together()
    {
        var cells = Enumerable.Range(200, 12).Select(icon =>
        {
            assets.AddPicture($"data/i/{icon}");
            var sprite = Sprite();
            Icons.SetSprite($"{icon}", sprite);
            return sprite;
        }).ToList();
        PackagedAssets.Frames(2);
        Assert.All(cells, cell => Assert.NotNull(cell.Picture));
    }

    [Fact]
    public void A_cell_that_is_filled_anew_does_not_wear_its_old_icon()
    {
        assets.AddPicture("data/i/101", 80, 80);
        var sprite = Sprite();
        Icon.Set(sprite, "100");
        PackagedAssets.Frames();
        Assert.NotNull(sprite.Picture);
        Icon.Set(sprite, "101");
        Assert.Null(sprite.Picture);
        PackagedAssets.Frames();
        Assert.Equal("101", sprite.SpriteName);
        Assert.NotNull(sprite.Picture);
    }

    [Fact]
    public void An_icon_that_is_missing_shows_nothing_and_keeps_no_cell()
    {
        var sprite = Sprite();
        Icons.SetSprite("404", sprite);
        PackagedAssets.Frames();
        Assert.Equal("404", sprite.SpriteName);
        Assert.Null(sprite.Picture);
        Assert.Equal(PageSize, Page(1).GetFreeCount());
    }

    [Theory]
    [InlineData(500, 2)]
    [InlineData(601, 1)]
    public void A_full_page_gives_up_what_nobody_has_wanted_for_long(int seconds, int pages)
    {
        var sprites = Enumerable.Range(0, PageSize + 1).Select(number => (Name: $"x{number}", Sprite: Sprite())).ToList();
        foreach (var (name, _) in sprites) assets.AddPicture("data/i/" + name, 4, 4);
        foreach (var (name, sprite) in sprites.SkipLast(1)) Icons.SetSprite(name, sprite);
        PackagedAssets.Frames(2 * PageSize);
        Assert.Equal(0, Page(1).GetFreeCount());

        sprites[^2].Sprite.Node.DestroyNow();
        Scene.Frame(seconds);
        Icons.SetSprite(sprites[^1].Name, sprites[^1].Sprite);
        PackagedAssets.Frames();
        Assert.NotNull(sprites[^1].Sprite.Picture);
        Assert.Equal(pages, Icons.GetDynamicIconAtlas().Count);
    }

    private static Sprite Sprite() => new Node("sprite").Add<Sprite>();

    private static DynamicIconAtlas Page(int id) => Icons.GetDynamicIconAtlas()[id];
}
