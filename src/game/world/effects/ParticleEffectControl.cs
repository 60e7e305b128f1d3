namespace Lantern;

/// <summary>
/// Root of every effect that characters wear and cast. Decides how much of it shows, by whose it is and what the player has set;
/// hidden parts go to a layer that no camera sees, so that they need not begin anew.
/// </summary>
public partial class ParticleEffectControl : Component
{
    public enum ParticleEffectType
    {
        Default,

        /// <summary>Worn on the body.</summary>
        SelfEffect,
        Skill,
    }

    private const int Hidden = -1;
    private const int All = 3;

    private static readonly int MaskLayer = Layers.NumberOf("MASKEFFECT");

    public ParticleEffectType _EffectType;
    public MyParticleEffectParameter[] MyParticleEffects = [];

    // Parts by the detail that they need: always, from medium quality, and twice only the highest

    public Node?[] EffectsLayer0 = [];
    public Node?[] EffectsLayer1 = [];
    public Node?[] EffectsLayer2 = [];
    public Node?[] EffectsLayer3 = [];

    public Node?[] IdleEffects = [];
    public Node?[] RunEffects = [];
    public Node?[] ExhibitionEffects = [];

    public int EffectLayerIndex = All;
    public bool IsShowEffect0 = true;
    public bool IsShowEffect1 = true;
    public bool IsShowEffect2 = true;
    public bool IsShowEffect3 = true;
    public int DefaultLayer;

    /// <summary>The player's own are always shown in full.</summary>
    public bool IsMainEffect = true;
    public bool isFirstStart = true;
    public bool isShow = true;

    public void InitSet(bool isMainEfect, int objlayer, bool callUpdate)
    {
        isFirstStart = false;
        (IsMainEffect, DefaultLayer) = (isMainEfect, objlayer);
        if (callUpdate) EffectLayerControl(null);
    }

    /// <param name="param">Whether its owner wants it shown; null leaves that as it is.</param>
    public void EffectLayerControl(object? param) => EffectLayerControl(param is bool wanted ? wanted : isShow);

    public void EffectLayerControl(bool wanted)
    {
        isShow = wanted;
        var hidden = !isShow || _EffectType == ParticleEffectType.Skill && Setting3DStatic.hideOtherSkillEffect
            || _EffectType == ParticleEffectType.SelfEffect && Setting3DStatic.hideOtherBodyEffect;
        SetEffectShowAndHide(IsMainEffect ? All : hidden ? Hidden : Setting3DStatic.mQualityLevel);
    }

    public void SetRelateEffect(bool isShowEff) => isShow = isShowEff;

    public static void SetEffectShowAndHide(ParticleEffectControl? particleEffectControl, int layerIndex) =>
        particleEffectControl.OrNull()?.SetEffectShowAndHide(layerIndex);

    public void SetEffectShowAndHide(int layerIndex)
    {
        EffectLayerIndex = layerIndex;
        (IsShowEffect0, IsShowEffect1, IsShowEffect2, IsShowEffect3) = (layerIndex >= 0, layerIndex > 0, layerIndex > 1, layerIndex > 2);
        Move(EffectsLayer0, IsShowEffect0);
        Move(EffectsLayer1, IsShowEffect2);
        Move(EffectsLayer2, IsShowEffect3);
        Move(EffectsLayer3, IsShowEffect3);
        LuaExtendEffectShowAndHide();
    }

    /// <summary>For scripts.</summary>
    public void LuaExtendEffectShowAndHide() { }

    public void PlayIdleEffect(bool isShow) => Play(IdleEffects, isShow);

    public void PlayRunEffect(bool isShow) => Play(RunEffects, isShow);

    /// <summary>What is seen only where the model is on show.</summary>
    public void PlayExhibitionEffect(bool isShow) => Play(ExhibitionEffects, isShow);

    protected override void OnCreate() => this.Listen(LocalMsgType.SETTING_EFFECTS_ACTIVE, () => EffectLayerControl(null));

    protected override void OnFirstFrame()
    {
        if (!isFirstStart) return;
        DefaultLayer = Node.Layer;
        EffectLayerControl(null);
    }

    protected override void OnDestroy() => DestroyCopies();

    private void Move(Node?[] parts, bool visible)
    {
        foreach (var part in parts)
        {
            if (part) part.Layer = visible ? DefaultLayer : MaskLayer;
        }
    }

    private static void Play(Node?[] parts, bool on)
    {
        foreach (var part in parts)
        {
            part.QXHide();
            if (on) part.QXShow();
        }
    }
}
