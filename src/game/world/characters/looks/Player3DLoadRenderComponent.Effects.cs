using System.Numerics;

namespace Lantern;

// Effects of what a character does: gathering, sitting, leaping, swimming.
public partial class Player3DLoadRenderComponent
{
    private const string TrailPool = "JumpTrailEffectPool";
    private const string SwimPool = "SwimEffectPool";
    private const float TrailDelay = 0.4f;

    /// <summary>Gathering hands are a little deeper in the water.</summary>
    private static readonly Vector3 InWater = new(0, -0.68f, -0.12f);

    private HeldEffect? gathering, gathered, landing, sitting, bowl;
    private Player3DHandPointBase? Player3DHandPointBaseScript;
    private bool isFirstLoadTrailEffect = true;
    private bool isNeedShowTrailEffect;
    private SwimEffectControl? swimEffectControl;

    public Node? collectingEffect => gathering?.Model;
    public Node? collectingPlantEffect => gathered?.Model;
    public Node? jumpDownEffect => landing?.Model;
    public Node? sitEffect => sitting?.Model;
    public Node? drinkWan => bowl?.Model;
    public Node? LeapTrailEffectObj => Player3DHandPointBaseScript.OrNull()?.Node;
    public Node? SwimEffectObj => swimEffectControl.OrNull()?.Node;

    public void LoadCollectEffectDone(object? retVal, object? param) => gathering?.Arrive(retVal);
    public void LoadCollectingEffectDone(object? retVal, object? param) => gathered?.Arrive(retVal);
    public void LoadJumpDownEffectDone(object? retVal, object? param) => landing?.Arrive(retVal);
    public void LoadSitEffectDone(object? retVal, object? param) => sitting?.Arrive(retVal);
    public void LoadDrinkWanDone(object? retVal, object? param) => bowl?.Arrive(retVal);

    /// <summary>Around the hands of one who gathers.</summary>
    public void ShowCollectingEffect(bool isShow) => (gathering ??= new HeldEffect(LoadCollectEffectDone, effect =>
    {
        Below(effect, playerAnimator && playerAnimator.weaponLPoint ? playerAnimator.weaponLPoint : playerModelTransform);
        if (mPlayer3d.isSwim) effect.LocalPosition = InWater;
    })).Show(isShow, "playercollect_effect");

    /// <summary>On the plant that is being gathered.</summary>
    public void ShowPlantCollectingEffect(bool isShow) => (gathered ??= new HeldEffect(LoadCollectingEffectDone, effect =>
    {
        Below(effect, playerModelTransform);
        effect.LocalPosition = UtilPlayer3DHelper.GetModelForceHeight(mPlayer3d.mParam);
        effect.LocalAngles = new Vector3(0, UtilPlayer3DHelper.GetModelForceAngle(mPlayer3d.mParam), 0);
        effect.LocalScale = UtilPlayer3DHelper.GetMonsterClothScale(mPlayer3d.mParam);
    })).Show(isShow, UtilPlayer3DHelper.GetModelPlantCollectingEffectName(mPlayer3d.mParam));

    /// <summary>What tells plants from grass.</summary>
    public void ShowPlantEffect() => LoadPlantEffect("collectitem_effect");

    public void ShowSpecialPlantEffect() => LoadPlantEffect("scene_orange");

    public void OnLoadCollectItemEffectDone(object? retVal, object? param)
    {
        if (retVal is not Node { Destroyed: false } effect || Destroyed) return;
        var copy = effect.Copy(playerModelTransform ? playerModelTransform : Node);
        copy.QXReset();
        var size = Global.GetPlantIDByName(mPlayer3d.mUniqueID.QXToInt()) / 100f;
        if (size <= 0) return;
        foreach (var part in copy.Children) part.LocalScale = new Vector3(size);
    }

    public void ShowLeapDownEffect() =>
        (landing ??= new HeldEffect(LoadJumpDownEffectDone, effect => Below(effect, playerModelTransform))).Replay("jumpdown_effect");

    /// <summary>Sits, rests, drinks.</summary>
    public void Drink(bool drink)
    {
        if (!playerAnimator) return;
        ShowWeaponActive(true);
        playerAnimator.Drink(drink);
        bowl ??= new HeldEffect(LoadDrinkWanDone, effect => Below(effect, playerAnimator.OrNull()?.weaponRPoint));
        bowl.Show(drink, "z3_drink_wan");
        sitting ??= new HeldEffect(LoadSitEffectDone, effect => Below(effect, playerRoot)) { Hidden = mPlayer3d.isHide };
        sitting.Show(drink, "dazuo_effect");
    }

    public bool IsDrinking() => playerAnimator && playerAnimator.IsDrinking();

    // Leaps

    /// <summary>A trail behind hands and body; companions and name stay behind.</summary>
    public void SetLeapTrailEffect(bool isShow)
    {
        isNeedShowTrailEffect = isShow;
        if (isShow) BeginTrail();
        else if (Player3DHandPointBaseScript) Player3DHandPointBaseScript.ToHide();
        RefreshParts();
        SetNameInfoShow(!isShow);
    }

    public void ActivateLeapTrailEffect()
    {
        if (Player3DHandPointBaseScript && isNeedShowTrailEffect) Player3DHandPointBaseScript.ToShow();
    }

    public void RelycleLeapTrailEffect()
    {
        if (!Player3DHandPointBaseScript) return;
        Player3DHandPointBaseScript.ResetHand();
        Node? taken = Player3DHandPointBaseScript.Node;
        GiveBack(TrailPool, ref taken);
        Player3DHandPointBaseScript = null;
    }

    private void BeginTrail()
    {
        if (!Player3DHandPointBaseScript && PoolManager.Instance().Spawn(TrailPool, Node) is { } effect)
        {
            Player3DHandPointBaseScript = effect.Get<Player3DHandPointBase>();
            Player3DModelUtil.SetLeapTrailEffect(effect, playerAnimator);
            if (Player3DHandPointBaseScript) Player3DHandPointBaseScript.ToHide();
        }
        // The first time the figure has yet to leave the ground.
        if (isFirstLoadTrailEffect) After(TrailDelay, ActivateLeapTrailEffect);
        else ActivateLeapTrailEffect();
        isFirstLoadTrailEffect = false;
    }

    // Water

    /// <param name="aniIndex">1 for a wake, 0 for rings.</param>
    public void SetSwimEffect(bool isShow, int aniIndex)
    {
        if (!isShow || !mPlayer3d.isSwim || mPlayer3d.onMount)
        {
            if (swimEffectControl) swimEffectControl.ToHide();
            return;
        }
        if (!swimEffectControl && playerAnimator && PoolManager.Instance().Spawn(SwimPool, Node) is { } effect)
        {
            swimEffectControl = effect.Get<SwimEffectControl>();
            if (swimEffectControl) swimEffectControl.BindBone(playerAnimator);
        }
        if (swimEffectControl) swimEffectControl.ToShow(aniIndex);
    }

    public void RelycleSwimEffect()
    {
        if (swimEffectControl) swimEffectControl.Relycle();
        swimEffectControl = null;
    }

    private void LoadPlantEffect(string name)
    {
        if (mPlayer3d.mObjectType != InterGhost.GHOST_TYPE_PLANT) return;
        SkillEffect3DLoader.LoadEffect(name, OnLoadCollectItemEffectDone, null, false);
    }
}
