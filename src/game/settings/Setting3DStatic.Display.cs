/*
 * Brings the stored choices for pictures and sound into static fields and applies two of them to
 * the layers of the main camera. CheckDefaultSetting has to run before LoadEffectSetting, because
 * the quality decides what is hidden when no choice is stored. EnterMap later lays the rule of the
 * map over the stored choices without changing their keys.
 */
namespace Lantern;

/// <summary>Pictures and sound.</summary>
public static partial class Setting3DStatic
{
    private const int EffectLayer = 1 << 15;
    private const int MarkLayer = 1 << 18;

    private static bool _hideEffect;
    private static bool _hideEffectYinJi;

    /// <summary>Effects in the world.</summary>
    public static bool hideEffect
    {
        get => _hideEffect;
        // The field takes the value first, and its opposite says whether the layer is shown.
        set => ShowLayer(EffectLayer, !(_hideEffect = value));
    }

    /// <summary>Marks on the ground.</summary>
    public static bool hideEffectYinJi
    {
        get => _hideEffectYinJi;
        set => ShowLayer(MarkLayer, !(_hideEffectYinJi = value));
    }

    public static void CheckDefaultSetting()
    {
        DefauleSetting(false);
        // Also stores a level that was derived from the memory: 1500 gives 2, and later starts
        // read that 2 instead of measuring again.
        Preferences.SetInt(KEY_QUALITY_SETTING, mQualityLevel);
    }

    /// <summary>The quality that was chosen, or with <paramref name="ignorePrefs"/> the one that suits this computer.</summary>
    public static void DefauleSetting(bool ignorePrefs) => mQualityLevel = !ignorePrefs && Preferences.HasKey(KEY_QUALITY_SETTING)
        ? Preferences.GetInt(KEY_QUALITY_SETTING)
        : Application.Machine.Memory switch
        {
            >= 2000 => 3,
            >= 1000 => 2,
            _ => 1,
        };

    public static void LoadEffectSetting()
    {
        // The field's present value serves as the beginning when the key is missing.
        ReadOrWrite(ref openMusic, KEY_MUSIC_SETTING, openMusic);
        ReadOrWrite(ref openSound, KEY_SOUND_SETTING, openSound);
        ReadOrWrite(ref musicValue, KEY_MUSIC_VALUE_SETTING);
        ReadOrWrite(ref soundValue, KEY_SOUND_VALUE_SETTING);
        if (!Preferences.HasKey(KEY_PLAYER_VALUE_SETTING))
        {
            Preferences.SetInt(KEY_PLAYER_VALUE_SETTING, showPlayerNumber);
            Preferences.SetFloat(KEY_PLAYER_VALUE_SETTING_BAR, 1);
        }
        showPlayerNumber = Preferences.GetInt(KEY_PLAYER_VALUE_SETTING);

        // On the middle level both are false: titles, attendants, names and skill effects begin
        // hidden, while body and flower effects begin visible.
        var (best, worst) = (mQualityLevel == 3, mQualityLevel == 1);
        ReadOrWrite(ref hideOtherTitle, KEY_HIDE_OTHER_TITLE, !best);
        ReadOrWrite(ref hideOtherAttendants, KEY_HIDE_OTHER_ATTENDANTS, !best);
        ReadOrWrite(ref hideOtherName, KEY_HIDE_OTHER_NAME, !best);
        ReadOrWrite(ref hideOtherSkillEffect, KEY_HIDE_OTHER_SKILL_EFFECT, !best);
        ReadOrWrite(ref hideOtherBodyEffect, KEY_HIDE_OTHER_BODY_EFFECT, worst);
        ReadOrWrite(ref hideFlowerEffect, KEY_HIDE_FLOWER_EFFECT, worst);
        ReadOrWrite(ref hideSelfTtile, KEY_HIDE_SELF_TITLE, !best);
        // Unlike the others this stores no beginning; without a key the field stays as it is.
        Read(ref hideOtherRaiseDragonEffect, KEY_HIDE_RAISE_DRAGON_EFFECT);
    }

    /// <summary>What a new map hides; on some everybody wears a mask.</summary>
    public static void EnterMap(bool masked)
    {
        OtherSpecialName = masked ? Global.GetTip("Masked_men") : "";
        // Reads the key again instead of the field, so a map without masks brings back the
        // player's choice after one with them.
        hideOtherTitle = masked || IsOn(KEY_HIDE_OTHER_TITLE);
        hideOtherName = masked || IsOn(KEY_HIDE_OTHER_NAME);
        hideOtherCountry = masked;
    }

    private static void ShowLayer(int layer, bool show)
    {
        // Without a living camera only the caller's field has changed.
        if (CameraManager.MainCamera is not { Destroyed: false } camera) return;
        // Sets or clears just this bit, so the other layers keep their state.
        camera.CullingMask = show ? camera.CullingMask | layer : camera.CullingMask & ~layer;
    }

    private static void ReadOrWrite(ref float field, string key)
    {
        field = Preferences.GetFloat(key, field);
        Preferences.SetFloat(key, field);
    }
}
