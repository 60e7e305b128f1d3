using Lantern.Engine;

namespace Lantern;

/// <summary>Effects in a panel, each between two pictures, and one over everything.</summary>
public sealed partial class EffectSheetView : CustomBehavior
{
    private readonly EffectSet effects = new();
    private UIEffectNode? above;

    public override void Init(object? param)
    {
        effects.Play("ui_autoattack_effect", left_go);
        effects.Play("create_role_effect", right_go);
        above = Global.ShowUIEffectPanel("ui_effect_match", 0, 0, 0, false);
    }

    protected override void OnDestroy() => above.OrNull()?.DestroyNow();
}
