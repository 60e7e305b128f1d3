/*
 * Hands out skill effects by name, from the stack of finished ones if that holds a live one,
 * otherwise by loading the asset and copying it. GetSkill gives the callback and the use along in
 * a LoadSkillParam, so that OnLoaded can finish the request. OnLoaded writes the name into the
 * copy, and RecycleSkill files the effect under that name when it is over, where GetSkillFromCache
 * finds it again.
 */
using static InterSource.StaticData;

namespace Lantern;

/// <summary>Brings the effects of skills, and keeps those that are over for the next use.</summary>
public sealed partial class SkillEffect3DLoader : Component
{
    public static SkillEffect3DLoader? Instance;

    public readonly Dictionary<string, Stack<SkillEffect3D>> skillEffectCache = [];

    /// <summary>Hands over the effect of that name; one from the cache plays already.</summary>
    public static void GetSkill(string skillID, LoadCallback callBack, UtilUseSkillParam usp, bool DontDestroy)
    {
        // Without a name nothing is loaded and the callback is not called.
        if (skillID.Length == 0) return;
        if (Instance.OrNull()?.GetSkillFromCache(skillID) is { } kept)
        {
            kept.Node.QXHideShow();
            if (usp.eff is { } eff)
            {
                // Init goes first because it may place the effect and change the playTime that
                // Play reads. A fresh copy gets neither call here before its callback.
                kept.Init(eff);
                kept.Play();
            }
            callBack(kept.Node, usp);
            return;
        }
        var load = new LoadSkillParam { callBack = callBack, skillID = skillID, useSkillParam = usp };
        Global.netload.LoadGameAsset(skillID, OnLoaded, load, "skill3d", DontDestroy, true, SourceLoderType.QXASSET);
    }

    /// <summary>Any other effect.</summary>
    /// <param name="always">The caller also hears of a failure, with none.</param>
    public static void LoadEffect(string url, LoadCallback callBack, object? param, bool DontDestroy, bool always = false) =>
        Global.netload.LoadGameAsset(
            url, callBack, param, DontDestroy: DontDestroy, sourceLoderType: SourceLoderType.QXASSET, always: always);

    public SkillEffect3D? GetSkillFromCache(string skillID)
    {
        if (!skillEffectCache.TryGetValue(skillID, out var kept)) return null;
        // Destroyed effects are dropped on the way: with a dead one on top of a live one, the
        // first pop is thrown away and the second returned.
        while (kept.TryPop(out var effect))
        {
            if (effect) return effect;
        }
        return null;
    }

    public void RecycleSkill(SkillEffect3D effect)
    {
        // Under the loader it no longer hangs from a figure, with which it would be destroyed.
        effect.Node.SetParent(Node);
        effect.Node.QXHide();
        if (!skillEffectCache.TryGetValue(effect.skillID, out var kept)) skillEffectCache[effect.skillID] = kept = new();
        // An effect that lay here twice would be handed to two skills at once.
        if (!kept.Contains(effect)) kept.Push(effect);
    }

    protected override void OnCreate() => Instance = this;

    private static void OnLoaded(object? asset, object? param)
    {
        if (asset is not Node { Destroyed: false } template || param is not LoadSkillParam load) return;
        var copy = template.Copy(Global.mGameReceive);
        // Play destroys an effect without a name after its time instead of recycling it, so the
        // name has to be set before the callback.
        if (copy.Get<SkillEffect3D>() is { } effect) effect.skillID = load.skillID;
        load.callBack(copy, load.useSkillParam);
    }

    private sealed class LoadSkillParam
    {
        public required LoadCallback callBack;
        public required string skillID;
        public required UtilUseSkillParam useSkillParam;
    }
}
