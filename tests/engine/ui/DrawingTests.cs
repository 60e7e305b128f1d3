using System.Numerics;
using Lantern.Engine;

namespace Lantern.Tests;

public sealed class DrawingTests : Stage
{
    private readonly NullDevice device = new();
    private readonly SpriteAtlas atlas = new("skin");

    public DrawingTests()
    {
        Graphics.Device = device;
        for (var page = 0; page < 4; page++)
        {
            var texture = device.CreateTexture(64, 64, PixelKind.Rgba, [], TextureUse.Smooth);
            atlas.Add(new Picture($"p{page}", texture, new Vector4(0, 0, 1, 1), new Vector2(32)));
        }
    }

    [Fact]
    public void Five_thousand_sprites_and_a_thousand_labels_take_a_call_for_each_atlas()
    {
        var letters = new LetterFont(device);
        for (var i = 0; i < 1000; i++)
        {
            var (x, y) = (i % 40 * 30 - 600, i / 40 * 26 - 320);
            for (var part = 0; part < 5; part++) Sprite($"p{part % 4}", x, y, 24, part);
            var label = Add<Label>("label", x, y, 24, 20, depth: 6);
            (label.BitmapFont, label.Text) = (letters, "12");
        }

        UiDrawing.Draw(device);

        // Four atlases, one of them above and below the others, and the letters.
        Assert.InRange(UiDrawing.DrawCalls, 5, 6);
        Assert.Equal(7000, UiDrawing.Quads);
    }

    [Fact]
    public void Order_counts_where_widgets_overlap()
    {
        Sprite("p0", 0, 0, 50, 0);
        Sprite("p1", 0, 0, 50, 0);
        Sprite("p0", 0, 0, 50, 0);
        Sprite("p0", 200, 0, 50, 0);
        UiDrawing.Draw(device);
        Assert.Equal(3, UiDrawing.DrawCalls);
    }

    [Fact]
    public void Words_on_many_pictures_are_one_call()
    {
        var letters = new LetterFont(device);
        for (var i = 0; i < 9; i++)
        {
            Sprite("p0", i * 50, 0, 40, 0);
            Sprite($"p{1 + i % 3}", i * 50, 0, 30, 0);
            var label = Add<Label>("label", i * 50, 0, 24, 20);
            (label.BitmapFont, label.Text) = (letters, "12");
        }
        UiDrawing.Draw(device);
        Assert.Equal(5, UiDrawing.DrawCalls);
    }

    [Fact]
    public void A_steady_picture_costs_no_memory()
    {
        for (var i = 0; i < 100; i++) Sprite("p0", i * 5, 0, 24, i);
        for (var i = 0; i < 5; i++) UiDrawing.Draw(device);

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 10; i++) UiDrawing.Draw(device);

        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void A_moving_picture_costs_no_memory()
    {
        // Each call is put between those before it, so none has the place in which it was begun.
        Sprite("p0", 0, 0, 600, 0);
        for (var i = 0; i < 20; i++) Sprite("p1", -200 + i, 0, 24, 1);
        Sprite("p2", 200, 0, 40, 2);
        var moving = Sprite("p3", 200, 0, 24, 3);
        for (var i = 0; i < 2; i++) Move();

        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var i = 0; i < 10; i++) Move();

        Assert.Equal((4, 0), (UiDrawing.DrawCalls, GC.GetAllocatedBytesForCurrentThread() - before));

        void Move()
        {
            moving.Node.LocalPosition += Vector3.UnitX;
            UiDrawing.Draw(device);
        }
    }

    [Fact]
    public void A_clipped_sprite_keeps_its_part_of_the_picture()
    {
        var panel = Root.Get<Panel>()!;
        (panel.Clips, panel.BaseClipRegion) = (true, new Vector4(0, 0, 100, 100));
        var half = Sprite("p0", 50, 0, 40, 0);
        Sprite("p0", 90, 0, 40, 0);
        UiDrawing.Draw(device);
        UiDrawing.Draw(device);

        Assert.Equal(1, UiDrawing.Quads);
        Assert.Equal(50, half.Image!.Shown.Vertices.ToArray().Max(corner => corner.Place.X));
        Assert.Equal(0.5f, half.Image.Shown.Vertices.ToArray().Max(corner => corner.Uv.X));
    }

    [Theory]
    [InlineData(25, 1)]
    [InlineData(24, 0.9f)]
    public void Letters_stand_on_whole_pixels_in_their_own_size(int width, float scale)
    {
        var label = Add<Label>("label", 10.3f, -7.6f, width, 25);
        (label.BitmapFont, label.FontSize, label.Overflow, label.Text) = (new LetterFont(device), 20, Overflow.Clamp, "12");
        UiDrawing.Draw(device);
        label.Node.LocalScale = new Vector3(scale);
        for (var i = 0; i < 2; i++) UiDrawing.Draw(device);

        var lefts = label.Image!.Shown.Vertices.ToArray().Where((_, i) => i % 4 == 0).Select(corner => corner.Place.X).ToList();
        Assert.Equal(2, lefts.Count);
        Assert.All(lefts, left => Assert.Equal(MathF.Round(left), left, 0.01f));
    }

    private Sprite Sprite(string name, float x, float y, int size, int depth)
    {
        var sprite = Add<Sprite>(name, x, y, size, size, depth: depth);
        (sprite.Atlas, sprite.SpriteName) = (atlas, name);
        return sprite;
    }

    private sealed class LetterFont(NullDevice device) : Font("test")
    {
        private readonly Texture page = device.CreateTexture(64, 64, PixelKind.Alpha, [], TextureUse.Smooth);

        public override float Ascent => 0.9f;

        public override float LineHeight => 1.2f;

        public override float Advance(int letter) => 0.5f;

        public override bool TryDraw(int letter, float size, float phase, LetterEdge edge, out LetterPicture picture)
        {
            picture = new LetterPicture(page, new Vector4(0, 0, 1, 1), new Vector2(0, -size * 0.8f), new Vector2(size / 2, size));
            return true;
        }
    }
}
