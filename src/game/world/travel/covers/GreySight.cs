namespace Lantern;

/// <summary>The world without colours, as the dead see it.</summary>
public sealed class GreySight : Component
{
    /// <summary>The only layer that is drawn and touched while the player is dead.</summary>
    private const int Layer = 12;
    private const int BehindAll = -10000;

    private Camera? eye;
    private TexturePicture? sight;

    /// <summary>What keeps its colours.</summary>
    private TexturePicture? spared;

    protected override void OnCreate() => eye = Node.Need<Camera>();

    protected override void OnEnable()
    {
        var ground = new Node(nameof(GreySight), Global.uiMsgReceive.OrNull()?.Node) { Layer = Layer };
        ground.Add<Panel>().Depth = BehindAll;
        sight = new Node("Sight", ground) { Layer = Layer }.Add<TexturePicture>();
        sight.Effect = WidgetEffect.Grey;
        spared = new Node("Spared", ground) { Layer = Layer }.Add<TexturePicture>();
        spared.Depth = sight.Depth + 1;
        Fit();
    }

    protected override void OnDisable()
    {
        if (eye) eye.Target = eye.AfterTarget = null;
        if (sight) sight.Node.Parent!.Destroy();
    }

    protected override void OnLateUpdate() => Fit();

    private void Fit()
    {
        eye!.Target = Fit(eye.Target, sight!);
        spared!.Node.SetActive(eye.Afterwards.Count > 0);
        if (spared.Node.ActiveSelf) eye.AfterTarget = Fit(eye.AfterTarget, spared);
    }

    /// <summary>The picture has the size of the window, whatever becomes of that.</summary>
    private static RenderTarget Fit(RenderTarget? target, TexturePicture shown)
    {
        var (width, height) = ((int)Camera.Screen.X, (int)Camera.Screen.Y);
        if (target?.Picture is { } old && old.Width == width && old.Height == height) return target;
        target = Graphics.Device.CreateTarget(width, height);
        shown.MainTexture = target.Picture;
        (shown.Width, shown.Height) = ((int)(width / Ui.PixelsPerUnit), (int)(height / Ui.PixelsPerUnit));
        return target;
    }
}
