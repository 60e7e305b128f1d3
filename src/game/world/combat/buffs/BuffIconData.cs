using Lantern.Engine;

namespace Lantern;

public sealed partial class BuffIconData : Component
{
    /// <param name="size">0 keeps that of the layout.</param>
    public void Init(buff_msgDB def, int size)
    {
        if (size > 0) (spriteIcon.Width, spriteIcon.Height) = (size, size);
        Icon.Set(spriteIcon, def._icon.ToString());
    }

    public void OnIconClick()
    {
        Global.OpenCloseSound();
        if (Node.GetAbove<BuffManagerData>() is { } bar) bar.ShowBuff();
    }
}
