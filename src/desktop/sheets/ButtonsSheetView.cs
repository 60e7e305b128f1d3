using Lantern.Engine;

namespace Lantern;

/// <summary>Buttons with the light that says: here is something to do.</summary>
public sealed partial class ButtonsSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        Light(green_go);
        Light(red_go).ChangeColor(ButtonColor.RED);
    }

    private static ButtonEffectData Light(Node button)
    {
        var holder = Node.Template("light", null);
        var light = holder.Add<ButtonEffectData>();
        light.spriteTarget = button.Get<Sprite>();
        return holder.Copy(button).Get<ButtonEffectData>()!;
    }
}
