using Lantern;

namespace LogicLibrary;

/// <summary>Makes the light of a button once, and shows and colours it.</summary>
public sealed class ButtonEffectLogic : HostLogic<ButtonEffectData>
{
    private const int LastFrame = 7;
    private const float FrameTime = 0.125f;

    public static readonly Dictionary<ButtonColor, string> colorDic = new() { [ButtonColor.GREEN] = "lvan", [ButtonColor.RED] = "hongan" };

    public Node? obj;
    public bool selfActive = true;

    public ButtonEffectLogic() : base("buttonEffect")
    {
        Hear("OnEnable", _ => Add());
        Hear("TestAdd", _ => Add());
        Hear("SetActive", active => SetActive(active is true));
        Hear("ChangeColor", colour => ChangeColor(colour is ButtonColor known ? known : ButtonColor.GREEN));
        Hear("TestChangeColor", _ => ChangeColor(ButtonColor.RED));
    }

    public ButtonEffectData? buttonEffect => Host;

    private void Add()
    {
        if (Host!.spriteTarget is not { Destroyed: false } button) return;
        if (!obj)
        {
            obj = new Node("ButtonEffect", button.Node) { LocalPosition = Host.offset, Layer = button.Node.Layer };
            var light = obj.Add<Sprite>();
            (light.Width, light.Height, light.Depth) = (button.Width, button.Height, button.Depth + 1);
            obj.Add<QXFrameAnimation>();
            ChangeColor(ButtonColor.GREEN);
        }
        obj.SetActive(selfActive);
    }

    private void SetActive(bool active)
    {
        selfActive = active;
        if (obj) obj.SetActive(active);
    }

    private void ChangeColor(ButtonColor colour)
    {
        if (obj) obj.Get<QXFrameAnimation>()!.ChangeAnimation(colorDic[colour], 0, LastFrame, FrameTime);
    }
}
