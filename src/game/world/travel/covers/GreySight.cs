using Lantern.Engine;

namespace Lantern;

/// <summary>The world without colours, as the dead see it.</summary>
public sealed class GreySight : Component
{
    /// <summary>The only layer that is drawn and touched while the player is dead.</summary>
    private const int Layer = 12;
    private const int BehindAll = -100;

    private Camera? eye;
    private TexturePicture? sight;

    protected override void OnCreate() => eye = Node.Need<Camera>();

    protected override void OnEnable()
    {
        var ground = new Node(nameof(GreySight), Global.uiMsgReceive.OrNull()?.Node) { Layer = Layer };
        ground.Add<Panel>().Depth = BehindAll;
        sight = new Node("Sight", ground) { Layer = Layer }.Add<TexturePicture>();
        sight.Effect = WidgetEffect.Grey;
        Fit();
    }

    protected override void OnDisable()
    {
        if (eye) eye.Target = null;
        if (sight) sight.Node.Parent!.Destroy();
    }

    protected override void OnLateUpdate() => Fit();

    /// <summary>The picture has the size of the window, whatever becomes of that.</summary>
    private void Fit()
    {
        var (width, height) = ((int)Camera.Screen.X, (int)Camera.Screen.Y);
        if (eye!.Target?.Picture is { } old && old.Width == width && old.Height == height) return;
        eye.Target = Graphics.Device.CreateTarget(width, height);
        sight!.MainTexture = eye.Target.Picture;
        (sight.Width, sight.Height) = ((int)(width / Ui.PixelsPerUnit), (int)(height / Ui.PixelsPerUnit));
    }
}
