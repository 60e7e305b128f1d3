using System.Numerics;

namespace Lantern;

// How the model is drawn: shown or hidden, flashing when it is hit, with the shadow of its character.
public partial class Player3DAnimator
{
    /// <summary>A flash that is twice as bright as full light has this range, and takes this long.</summary>
    private const float Range = 4;
    private const float FlashSeconds = 20 / 30f;

    public Renderer?[] renders = [];

    private bool isCurShowRunEffect;
    private int mCacheLayer = -1;
    private float peak;
    private float flashTime = -1;

    public bool _mIsUseShadow { get; private set; }

    public void ForeachRenderer(Action<Renderer> excute)
    {
        for (var i = 0; i < renders.Length; i++)
        {
            if (renders[i] is { Destroyed: false } renderer) excute(renderer);
            else LoggerHelper.Warning($"{Node.Name} ==>renders 有空值！！i ={i}");
        }
    }

    public void ToHide() => Show(false);

    public void ToShow() => Show(true);

    public void OnSettingEffectActive(bool ishow)
    {
        if (!particleEffectControl) return;
        particleEffectControl.EffectLayerControl(ishow);
        particleEffectControl.PlayIdleEffect(ishow);
    }

    public void PlayRunEffect(bool ishow)
    {
        if (ishow == isCurShowRunEffect) return;
        isCurShowRunEffect = ishow;
        if (particleEffectControl) particleEffectControl.PlayRunEffect(ishow);
    }

    /// <summary>The player's own figure shows through walls, and is drawn before the others for that.</summary>
    public void SetMainShader(bool ismain, bool referQueue)
    {
        foreach (var renderer in renders)
        {
            if (!renderer) continue;
            var material = ismain ? renderer.Material : renderer.SharedMaterial;
            if (material is not null) UtilGameShaderManager.SetMainOcclusion(material, ismain, referQueue);
        }
    }

    public void SetMainGhostShader(bool ismain)
    {
        foreach (var renderer in renders)
        {
            if (renderer && renderer.Material is { } material) UtilGameShaderManager.SetMainGhostShader(material, ismain);
        }
    }

    /// <summary>Moves it to the layer that casts the shadows of characters, and back.</summary>
    public void SetBodyShadow(bool isUseShadow)
    {
        _mIsUseShadow = isUseShadow;
        ShadowLayer.Set(renders, isUseShadow, ref mCacheLayer);
    }

    /// <param name="bright_scale">Percent: 100 is twice as bright as full light.</param>
    public void ToLight(int bright_scale)
    {
        peak = bright_scale / 100f * Range / 2;
        flashTime = peak > 0 ? 0 : -1;
    }

    public void SetLightNew(float value)
    {
        foreach (var renderer in renders)
        {
            if (renderer && renderer.Material is { } material) material.Values.Set(Toon.Bright, new Vector4(value, 0, 0, 0));
        }
    }

    /// <summary>For building models: finds the places where things are worn by the names of their nodes.</summary>
    public void OneKeySetAllPoint()
    {
        headBone = Global.FindChild(Node, "plot1");
        weaponLPoint = Global.FindChild(Node, "plot2");
        weaponRPoint = Global.FindChild(Node, "plot3");
        wingPoint = Global.FindChild(Node, "plot4");
        waistPoint = Global.FindChild(Node, "plot5");
        mountPoint = Global.FindChild(Node, "mountpt0").OrNull() ?? Global.FindChild(Node, "mountpt");
        mountPoint1 = Global.FindChild(Node, "mountpt1");
        mountPoint2 = Global.FindChild(Node, "mountpt2");
    }

    private void Show(bool on)
    {
        foreach (var renderer in renders)
        {
            if (renderer) renderer.Enabled = on;
        }
        OnSettingEffectActive(on);
    }

    /// <summary>Brighter for the first half of the time, darker for the second, and then as before.</summary>
    private void FlashOn()
    {
        if (flashTime < 0) return;
        flashTime += Clock.Delta;
        var half = flashTime / FlashSeconds * 2;
        var over = half >= 2;
        SetLightNew(over ? 0 : peak * (half < 1 ? half : 2 - half));
        if (over) flashTime = -1;
    }
}
