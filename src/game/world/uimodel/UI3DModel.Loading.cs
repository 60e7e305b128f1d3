/*
 * Brings the body of a figure, either a dressed character or any model by its number. Both load
 * methods apply the panel's settings, keep the wish in GetCacheUIModelData and send for the model
 * with a tag. The callback clones the template only if the tag still fits the present wish and no
 * body stands yet. A character then goes through Stand, which dresses, scales and poses him; other
 * models are scaled and posed without parts.
 */
using static Lantern.AniStateMachineEnum;

namespace Lantern;

public partial class UI3DModel
{
    /// <summary>Shows a character. One who only changes his things stays, and keeps those that are the same.</summary>
    public void LoadClothModel(PlayerSculptParam? param)
    {
        if (param is null)
        {
            LoggerHelper.Debug("UI3DModel.LoadClothModel，param为空)");
            return;
        }
        // Has to come before ResetRotateStatus, since a row of settings overwrites the
        // param._modelRotate that is applied there.
        SetPanelDbInfo(param);
        ResetRotateStatus(param);
        // Read before the new wish replaces it, as the comparisons below need both.
        var before = GetCacheUIModelData;
        GetCacheUIModelData = param;
        var isSameBody = before is not null && (before.clothID, before.gender, before.job) == (param.clothID, param.gender, param.job);
        if (isSameBody && modelInstance)
        {
            for (var kind = 0; kind < Kinds.Length; kind++)
            {
                // The old wish already holds the weapon that Dress settled on, so the new one is
                // settled in the same way first. If 0 stands for weapon 501, a second wish with 0
                // compares 501 with 501 and the weapon stays; the bare 0 would throw it away.
                var wanted = (Part)kind == Part.Weapon ? WeaponOf(param) : Kinds[kind].Id(param);
                if (Kinds[kind].Id(before!) != wanted) Release((Part)kind);
            }
            Stand(param);
            return;
        }
        // Also empties modelInstance, without which OnLoadClothDone would turn the new body away.
        ReleaseAll();
        Model3DLoader.Instance.LoadCloth(
            param.clothID, param.job, param.gender, param.objlayer, OnLoadClothDone, TagOf(param),
            createAniPre: param.createAniPre, sourceLoderType: param.sourceLoderType);
    }

    public void OnLoadClothDone(Node? template, object? tag)
    {
        // Answers may come late: if clothes A are asked for and then B, A arrives with a tag that
        // no longer equals TagOf(wish) and is dropped. The last test keeps a second answer with
        // the same tag from making a second body.
        if (GetCacheUIModelData is not { } wish || !Equals(tag, TagOf(wish)) || modelInstance) return;
        modelInstance = Model3DLoader.Clone(template, wish.objlayer, modelScaleObj);
        if (modelInstance) Stand(wish);
    }

    /// <summary>Shows any model by its number.</summary>
    public void LoadOtherModel(PlayerSculptParam? param)
    {
        if (param is null)
        {
            LoggerHelper.Debug("UI3DModel.LoadOtherModel，param为空)");
            return;
        }
        SetPanelDbInfo(param);
        ResetRotateStatus(param);
        ReleaseAll();
        GetCacheUIModelData = param;
        var (loader, id, source) = (Model3DLoader.Instance, param.instanceID, param.sourceLoderType);
        // The type of the number picks the loader; in each case the number itself is the tag that
        // OnLoadOtherDoneLua compares.
        switch (UtilGameHelper.GetModelType(id))
        {
            case 0: loader.LoadCloth(id, param.job, param.gender, param.objlayer, OnLoadOtherDone, id, sourceLoderType: source); break;
            case 1: loader.LoadWeapon(id, param.job, param.objlayer, OnLoadOtherDone, id, sourceLoderType: source); break;
            default: loader.LoadOther(id, param.objlayer, OnLoadOtherDone, id, sourceLoderType: source); break;
        }
    }

    public void OnLoadOtherDone(Node? template, object? param)
    {
        if (modelInstance || !template || !OnLoadOtherDoneLua(template, param) || GetCacheUIModelData is not { } wish) return;
        modelInstance = Model3DLoader.Clone(template, wish.objlayer, modelScaleObj)!;
        SetEffectScale(finalScale);
        FitSoon();
        ForceRenderQueue();
        wish.modelLoadAction?.Invoke(wish.instanceID);
        PlayDefaultAni();
    }

    /// <summary>For scripts too: whether this is the model that is still wanted.</summary>
    public bool OnLoadOtherDoneLua(Node model, object? param) => GetCacheUIModelData is { } wish && Equals(param, wish.instanceID);

    public void PlayDefaultIdleAni() => Pose(model => model.ResetToIdle());

    /// <summary>The pose that the panel or its settings want.</summary>
    public void PlayDefaultAni()
    {
        switch (GetCacheUIModelData?._defaultAni)
        {
            case 2: Pose(model => model.Greet()); break;
            case 3: Pose(model => model.SitDown()); break;
            case 4: Pose(model => model.UIAniShow()); break;
            case 5: Pose(model => model.UIShowAttack()); break;
            // The skill index is one less than the setting: 6 gives 5 and 13 gives 12.
            case >= 6 and <= 13 and var skill: Pose(model => model.AttackOrSkill(null, null, (AniStateSkillIndex)(skill - 1))); break;
            case 14: Pose(model => model.Run()); break;
            default: PlayDefaultIdleAni(); break;
        }
    }

    /// <summary>The usual clothes are other ones in each school.</summary>
    private static int TagOf(PlayerSculptParam wish)
    {
        var clothes = wish.clothID is 0 or -1 ? UtilPlayer3DHelper.GetJobBaseClothID(wish.job) : wish.clothID;
        return Model3DLoader.GetClothResID(clothes, wish.gender, 0);
    }

    /// <summary>
    /// Runs for a new body and for one that stayed. The caller's action gets the resource number of
    /// the clothes from TagOf, not the instanceID that OnLoadOtherDone passes.
    /// </summary>
    private void Stand(PlayerSculptParam wish)
    {
        Dress(wish);
        SetEffectScale(finalScale);
        FitSoon();
        ForceRenderQueue();
        wish.modelLoadAction?.Invoke(TagOf(wish));
        PlayDefaultAni();
    }

    /// <summary>
    /// Does nothing while no body stands or when the body has no Player3DAnimator, so poses may be
    /// asked for at any time.
    /// </summary>
    private void Pose(Action<Player3DAnimator> take)
    {
        if (modelInstance && modelInstance.Get<Player3DAnimator>() is { } model) take(model);
    }
}
