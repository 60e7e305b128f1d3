using System.Numerics;

namespace Lantern;

// Other bars of tabs; the number is that of the window's panelType.

public sealed class MenuBg_1View : MenuBgView;

public sealed class MenuBg_2View : MenuBgView;

public sealed class MenuBg_3View : MenuBgView;

/// <summary>Its ground is as high as the tabs.</summary>
public sealed class MenuBg_5View : MenuBgView
{
    public Sprite? btnBgSpr;

    public override void SetCreateBtnEnd()
    {
        if (btnBgSpr) btnBgSpr.Height = (int)(itemParent_tf.ChildCount * itemParent_tf.Get<Grid>()!.CellHeight);
    }
}

/// <summary>Shows that there is more above when the last tabs are seen.</summary>
public sealed class MenuBg_9View : MenuBgView
{
    public Node upDirIcon_go = null!;

    public void StartRolling() => upDirIcon_go.LocalScale = scrollBar.Value >= 0.95f ? Vector3.One : Vector3.Zero;

    protected override void OnCreate()
    {
        base.OnCreate();
        scrollBar.Changed += StartRolling;
    }
}
