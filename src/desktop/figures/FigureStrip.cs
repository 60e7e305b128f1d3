using System.Numerics;
using Lantern.Engine;
using Lantern.Engine.Raylib;

namespace Lantern;

/// <summary>A client in the world, whose pictures are cut out around one character and set side by side.</summary>
internal sealed class FigureStrip : IDisposable
{
    private const int High = 360;

    private readonly GameWindow window;
    private readonly AloneWorld world = new();
    private readonly List<byte[]> pictures = [];

    public FigureStrip(GameWindow window)
    {
        this.window = window;
        var output = Log.Output;
        Log.Output = null;
        if (PlayAlone.Play(world, Stages.To("world")) is { } failure) Console.Error.WriteLine(failure);
        Log.Output = output;
        if (CameraController.instance) CameraController.instance.Enabled = false;
    }

    public static Player3DMain Own => DisplayMap.mTarget!;

    /// <summary>The player's character as the server has it, and the others there.</summary>
    public Practice.Player OnServer => Everybody.Single(player => player.Client is not null);

    public List<Practice.Player> Everybody => world.Server.World.Players;

    /// <summary>Whom the pictures are about; none for the player's own character.</summary>
    public Player3D? Shown { get; set; }

    /// <summary>From where, seen from him, and how far around him one sees.</summary>
    public Vector3 Eye { get; set; } = new(2.6f, 1.9f, 3.6f);

    public float Height { get; set; } = 0.95f;

    /// <summary>Panels are in the pictures too.</summary>
    public bool Panels { get; set; }

    /// <summary>The whole screen at half its size, in place of its middle.</summary>
    public bool Whole { get; set; }

    private int Wide => Whole ? window.Device.Width / 2 : 300;

    private int Columns => Whole ? 2 : 6;

    /// <param name="scene">Hands out the seconds until the next picture.</param>
    public void Play(Func<FigureStrip, IEnumerable<float>> scene)
    {
        foreach (var seconds in scene(this))
        {
            for (var left = seconds; left > 0; left -= AloneWorld.FrameTime)
            {
                // Names over heads are placed in the step, by where the eye is then.
                Look();
                world.Step();
            }
            Look();
            for (var i = pictures.Count == 0 ? 0 : 1; i < 2; i++) window.Show(_ => Draw());
            pictures.Add(Cut(window.Device.ReadPixels()));
        }
    }

    public void Wait(float seconds)
    {
        for (; seconds > 0; seconds -= AloneWorld.FrameTime) world.Step();
    }

    /// <summary>Into the chat, where the practice server takes orders.</summary>
    public void Say(string text, float seconds = 0.5f)
    {
        Global.mInterClient!.NormalChat(text, 0);
        Wait(seconds);
    }

    public void Save(string file)
    {
        var columns = Math.Min(Columns, pictures.Count);
        var sheet = new Image(columns * Wide, (pictures.Count + columns - 1) / columns * High);
        foreach (var (i, picture) in pictures.Index())
        {
            var (row, column) = Math.DivRem(i, columns);
            for (var y = 0; y < High; y++)
            {
                var to = (row * High + y) * sheet.Width + column * Wide;
                picture.AsSpan(y * Wide * 4, Wide * 4).CopyTo(sheet.Pixels.AsSpan(to * 4));
            }
        }
        File.WriteAllBytes(file, sheet.ToPng());
        Console.WriteLine(Path.GetFullPath(file));
    }

    public void Dispose() => world.Dispose();

    private void Draw()
    {
        var bodies = Passers().SelectMany(one => one.Node.GetAllBelow<Renderer>()).Where(body => body.Enabled).ToArray();
        foreach (var body in bodies) body.Enabled = false;
        if (Panels) Screen.Draw(window.Device);
        else WorldDrawing.Draw(window.Device);
        foreach (var body in bodies) body.Enabled = true;
    }

    /// <summary>The company strolls about, also between the eye and whom it looks at.</summary>
    private IEnumerable<Player3D> Passers()
    {
        const float beside = 0.2f;
        var eye = CameraManager.MainCamera!.Node.Position;
        var shown = Shown ? Shown : Own;
        var near = Vector3.Distance(eye, shown.Node.Position) - beside;
        return Everybody.Where(player => player.IsCompany)
            .Select(player => DisplayMap.mLayerMid!.showPlayer3D.GetValueOrDefault(player.Id)).OfType<Player3D>()
            .Where(one => one != shown && Vector3.Distance(eye, one.Node.Position) < near);
    }

    private void Look()
    {
        var eye = CameraManager.MainCamera!;
        var feet = (Shown ? Shown : Own).Node.Position;
        var middle = feet + new Vector3(0, Height, 0);
        eye.Node.Position = feet + Eye;
        eye.Node.Rotation = Angles.Looking(middle - eye.Node.Position);
    }

    /// <summary>The middle of the picture.</summary>
    private byte[] Cut(byte[] pixels)
    {
        int width = window.Device.Width, left = (width - Wide * 2) / 2, top = (window.Device.Height - High * 2) / 2;
        var part = new Image(Wide * 2, High * 2);
        for (var y = 0; y < High * 2; y++) pixels.AsSpan(((top + y) * width + left) * 4, Wide * 8).CopyTo(part.Pixels.AsSpan(y * Wide * 8));
        return part.Shrunk(Wide, High).Pixels;
    }
}
