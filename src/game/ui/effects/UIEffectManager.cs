using InterSource;
using Lantern.Engine;

namespace Lantern;

/// <summary>An effect that shall be shown inside a panel.</summary>
public partial class UIEffectParam
{
    public string effectName = "";

    /// <summary>The effect is drawn right over this picture.</summary>
    public Sprite? uiCenterSprite;
    public bool isUseShardedMat = true;
    public Node? parentTf;
    public Action<Node>? loadDoneAction;
}

/// <summary>Puts effects into panels.</summary>
public sealed partial class UIEffectManager
{
    public static UIEffectManager Instance { get; } = new();

    public void LoadUIEffect(UIEffectParam effectParam, StaticData.SourceLoderType loaderType) =>
        Global.netload.LoadGameAsset(effectParam.effectName, (template, _) => Show(template as Node, effectParam), sourceLoderType: loaderType);

    /// <summary>Effects that no panel shows need not be kept.</summary>
    public void UnloadEff() { }

    private static void Show(Node? template, UIEffectParam wanted)
    {
        // The panel may have closed since.
        if (!template || !wanted.parentTf) return;
        var effect = template.Copy(wanted.parentTf);
        effect.QXReset();
        Global.SetLayer(effect, "Pane");
        wanted.loadDoneAction?.Invoke(effect);
    }
}
