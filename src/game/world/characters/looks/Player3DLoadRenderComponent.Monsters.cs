using System.Numerics;

namespace Lantern;

// Effects of monsters, which many share, and of skills that hang on somebody's body.
public partial class Player3DLoadRenderComponent
{
    private const string CirclePool = "BossFootCirclePool";
    private const string StonePool = "BossGravestonePool";
    private const string BurstPool = "BaoKaiEffPool";
    private const float SpawnSeconds = 2;

    private static readonly Vector3 SpawnPlace = new(0.2f, -0.16f, 0.04f);

    public readonly List<SkillEffectBoneBase> SkillBoneCache = [];

    public Node? bossEffect;
    public Node? objGravestone;
    public Node? baokaiEffect;
    public Node? refreshMonsterEffect;
    public string refreshMonsterPoolName = "";

    /// <summary>Under a boss who is about to do something.</summary>
    public void SetBossEffectShow(bool show)
    {
        if (mPlayer3d.mObjectType != InterGhost.GHOST_TYPE_MONSTER || !mPlayer3d.IsBoss()) return;
        if (show && !bossEffect) bossEffect = Take(CirclePool, playerModelTransform);
        if (bossEffect) bossEffect.SetActive(show);
    }

    public void ShowBossGravestone()
    {
        if (playerAnimator) playerAnimator.Node.SetActive(false);
        if (!objGravestone) objGravestone = Take(StonePool, playerRoot);
        if (objGravestone) Global.SetLayer(objGravestone, "Game");
    }

    /// <summary>Nothing but pieces remains.</summary>
    public void ShowBaokaiEffect()
    {
        playerModelTransform.QXHide();
        baokaiEffect = Take(BurstPool, Node);
    }

    /// <summary>Out of nothing, in the way of the map.</summary>
    public void PlayRefreshMonsterEffect()
    {
        RelycleRefershMonsterEff();
        if (mPlayer3d.IsBoss() || Global.MapRow?._refresh_monster_efffect_id is not { Length: > 0 } pool) return;
        refreshMonsterPoolName = pool;
        refreshMonsterEffect = Take(pool, Node);
        if (!refreshMonsterEffect) return;
        refreshMonsterEffect.LocalPosition = SpawnPlace;
        refreshMonsterEffect.Need<AutoRecyclePool>().SetAutoRecycle(pool, SpawnSeconds, RelycleRefMonCallback);
    }

    public void RelycleRefMonCallback() => refreshMonsterEffect = null;

    public void RelycleRefershMonsterEff() => GiveBack(refreshMonsterPoolName, ref refreshMonsterEffect);

    public void RelycleBossFootCricle() => GiveBack(CirclePool, ref bossEffect);

    public void RecycleBossGravestone() => GiveBack(StonePool, ref objGravestone);

    public void RelycleBaokaiEffect() => GiveBack(BurstPool, ref baokaiEffect);

    /// <summary>For scripts.</summary>
    public void ShowInjureEffect() { }

    // Skills

    public void AddSkillBoneCache(SkillEffectBoneBase? effect)
    {
        if (effect && !SkillBoneCache.Contains(effect)) SkillBoneCache.Add(effect);
    }

    public void RemoveSkillBoneCache(SkillEffectBoneBase effect) => SkillBoneCache.Remove(effect);

    /// <summary>Sends them home before the body goes that they hang on.</summary>
    public void ResetSkillBone()
    {
        foreach (var effect in SkillBoneCache)
        {
            if (!effect) continue;
            effect.ToHide();
            effect.ResetBone(false);
        }
        SkillBoneCache.Clear();
    }

    private void RecycleEffects()
    {
        RelycleLeapTrailEffect();
        RelycleSwimEffect();
        RelycleRefershMonsterEff();
        RelycleBossFootCricle();
        RecycleBossGravestone();
        RelycleBaokaiEffect();
        RecycleBanner();
    }

    private static Node? Take(string pool, Node? parent)
    {
        var taken = PoolManager.Instance().Spawn(pool, parent);
        if (taken) taken.QXReset();
        return taken;
    }

    private static void GiveBack(string pool, ref Node? taken)
    {
        // When the game ends the pool may be gone before, and its copies with it.
        if (taken && PoolManager.Instance().ContainsKey(pool)) PoolManager.Instance().Recycle(pool, taken);
        taken = null;
    }
}
