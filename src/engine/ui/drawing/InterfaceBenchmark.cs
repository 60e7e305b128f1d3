/*
 * Builds a fixed screen on a NullDevice and times UiDrawing.Draw over it, first with nothing
 * changing, then with the root node shifted before each frame. Run swaps the device in, Fill makes
 * the nodes and Time averages the frames; then the scene is cleared and the former device put
 * back.
 */
using System.Diagnostics;
using System.Numerics;

namespace Lantern.Engine;

/// <summary>A screen of 5,000 sprites and 1,000 labels: how many draw calls, and what it costs when all or nothing changes.</summary>
public sealed class InterfaceBenchmark : IBenchmark
{
    private const int Atlases = 4;
    private const int Rounds = 50;

    public Measurement Run()
    {
        Scene.Clear();
        var before = Graphics.Device;
        var device = new NullDevice();
        Graphics.Device = device;
        var root = new Node("panel", Ui.Root);
        root.Add<Panel>();
        Fill(root, device);
        for (var i = 0; i < 3; i++) UiDrawing.Draw(device);
        var steady = Time(() => UiDrawing.Draw(device));
        var moving = Time(() =>
        {
            root.LocalPosition = root.LocalPosition with { X = root.LocalPosition.X == 0 ? 1 : 0 };
            UiDrawing.Draw(device);
        });
        // Read after both timings, so it is the count of the last moving frame.
        var calls = UiDrawing.DrawCalls;
        Scene.Clear();
        Graphics.Device = before;
        var result = $"{calls} calls, {steady:0.0} ms still, {moving:0.0} ms moving";
        return new Measurement("5,000 sprites and 1,000 labels", result, $"at most {Atlases + 3} calls");
    }

    private static void Fill(Node root, NullDevice device)
    {
        var atlas = new SpriteAtlas("benchmark");
        for (var page = 0; page < Atlases; page++)
        {
            var texture = device.CreateTexture(64, 64, PixelKind.Rgba, [], TextureUse.Smooth);
            atlas.Add(new Picture(page.ToString(), texture, new Vector4(0, 0, 1, 1), new Vector2(32)));
        }
        for (var i = 0; i < 6000; i++)
        {
            // Six parts share each place: i = 245 gives column 0 of row 1, at (-600, -294).
            // Columns are 30 apart and rows 26, so sprites of 24 by 22 overlap only within their
            // own place.
            var place = new Vector3(i / 6 % 40 * 30 - 600, i / 240 * 26 - 320, 0);
            var node = new Node("part", root) { LocalPosition = place };
            if (i % 6 == 5)
            {
                var label = node.Add<Label>();
                (label.Text, label.FontSize, label.Overflow, label.Depth) = ($"{i}", 12, Overflow.ResizeFreely, 5);
                continue;
            }
            // Depths 0 to 4 take pages 0, 1, 2, 3 and 0, so sprites next to each other in depth
            // differ in texture.
            var sprite = node.Add<Sprite>();
            (sprite.Atlas, sprite.SpriteName, sprite.Width, sprite.Height, sprite.Depth) = (atlas, $"{i % 6 % Atlases}", 24, 22, i % 6);
        }
    }

    private static double Time(Action frame)
    {
        // Runs once untimed, so that first-time work stays out of the mean.
        frame();
        var watch = Stopwatch.StartNew();
        for (var i = 0; i < Rounds; i++) frame();
        return watch.Elapsed.TotalMilliseconds / Rounds;
    }
}
