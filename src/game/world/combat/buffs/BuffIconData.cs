using System.Numerics;
using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>The picture of a blessing or an ailment. A shade runs over it while its time passes.</summary>
public sealed partial class BuffIconData : Component
{
    private InterStatus? ns;

    /// <param name="size">0 keeps that of the layout.</param>
    public void Init(InterStatus status, buff_msgDB def, int size)
    {
        ns = status;
        Node.LocalScale = new Vector3(size > 0 ? (float)size / ground_spr.Width : 1);
        Icon.Set(spriteIcon, def._icon.ToString());
    }

    public void OnIconClick()
    {
        Global.OpenCloseSound();
        if (Node.GetAbove<BuffManagerData>() is { } bar) bar.ShowBuff();
    }

    protected override void OnUpdate() => passed_spr.FillAmount = ns is { passive: not 1, dura: > 0 } ? 1 - (float)ns.nowDura / ns.dura : 0;
}
