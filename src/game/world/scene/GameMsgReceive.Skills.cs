using System.Numerics;

namespace Lantern;

/// <summary>Everybody's skills, and the great ones of bosses.</summary>
public partial class GameMsgReceive
{
    private const int LevelUp = 602;
    private const string PickUpPool = "PickUpItemEffectPool";
    private const float PickUpTime = 0.4f;

    /// <summary>One for each boss.</summary>
    public Dictionary<uint, Node> mBossUseSkillEffectDic = [];

    public void processUseSkill(cNotifyUseSkill use)
    {
        if (Figure(use.srcid) is not { } user) return;
        var eff = new Eff
        {
            ownerID = use.srcid, skill_type = use.skill_type, skill_name = use.skill_name, paramX = use.paramX, paramY = use.paramY,
            paramID = use.paramID, resID = use.skill_id, godSkillAppearType = use.godSkillAppearType,
        };
        if (InterSkill.IsServerTrigger(use.skill_type)) user.ServerAutomaticMagic(eff);
        else if (InterSkill.IsAttack(use.skill_type)) user.ServerAttack(eff);
        else user.ServerMagic(eff);
    }

    public void processUseLeap(S_C_TriggerJump leap)
    {
        if (Figure((uint)leap.srcid) is { } leaper) leaper.ServerLeap(leap);
    }

    /// <summary>A boss gathers its strength, and strikes.</summary>
    public void BossUseSkill(cNotifyBossUseSkill use)
    {
        const int Begins = 1, Strikes = 2;
        if (Figure((uint)use.srcId) is not { } boss) return;
        if (use.type == Strikes) EndBigSkill(boss, (uint)use.srcId);
        if (use.type != Begins) return;
        var param = new Dictionary<string, object> { ["player"] = boss, ["srcId"] = (uint)use.srcId };
        SkillEffect3DLoader.LoadEffect("bossbigskill_effect", LoadBossSkillEffectDone, param, false);
    }

    /// <param name="param">"player", "srcId" and perhaps "size".</param>
    public void LoadBossSkillEffectDone(object? retValue, object? param)
    {
        if (retValue is not Node template || BusParam.Get<Player3D>(param, "player") is not { } boss)
        {
            Global.Alert(Global.GetTip("G_M_R_10382"));
            return;
        }
        // He fell, or was left behind, while it was on its way.
        if (boss.Destroyed) return;
        var id = BusParam.Get<uint>(param, "srcId");
        var effect = template.Copy(boss.mPlayer3DRenderComponent.playerModelTransform);
        (effect.LocalScale, effect.LocalPosition) = (Vector3.One, Vector3.Zero);
        if (BusParam.Get(param, "size") is { } size) effect.Get<bossbigskilleffectData>().OrNull()?.InitSize(size);
        if (mBossUseSkillEffectDic.Remove(id, out var before)) before.Destroy();
        mBossUseSkillEffectDic[id] = effect;
        boss.mPlayer3DRenderComponent.SetBossEffectShow(false);
    }

    public void RemoveBossBigSkillEffect(Player3D? player, uint srcId)
    {
        if (player && mBossUseSkillEffectDic.ContainsKey(srcId)) EndBigSkill(player, srcId);
    }

    /// <summary>Of all these effects, only that of a new level on the player himself.</summary>
    public void processPlay_Effect(object? effect)
    {
        if (BusParam.Get<int>(effect, "skill_type") != LevelUp || Player is not { } player) return;
        if (BusParam.Get<uint>(effect, "ownerID") != player.mParam) return;
        MsgDispatch.SendMsg(LocalMsgType.LEVELUP);
        LeftTopControllerView.Instance.OrNull()?.UpdateLevelAndName();
        player.PlayLevelUpEffect();
        GameSdkManager.instance.ReportLevelUp();
    }

    public void processSkillBuffPicture(SkillBuffFlyPicture picture)
    {
        if (Player is not { } player) return;
        switch (JsonDB.Get_skill_fly_pictureDB(picture.nTypeId)?._type)
        {
            case 1: player.playerTextManager.AddCombatUISkillFlyPicture(picture); break;
            case 2: player.playerTextManager.AddPaneSkillFlyPicture(picture); break;
        }
    }

    /// <summary>A spark flies from what was picked up to whoever took it.</summary>
    public void processPickUpEffect(cNtyPickUpEffect effect)
    {
        if (Find(effect.srcID) is not { } thing || Find(effect.toSrcID) is not { } taker) return;
        if (PoolManager.Instance().Spawn(PickUpPool) is not { } spark) return;
        spark.Position = thing.Node.Position;
        Motion.Move(spark, taker.Node.Position + Vector3.UnitY, PickUpTime).Then(() => PoolManager.Instance().Recycle(PickUpPool, spark));
    }

    private void EndBigSkill(Player3D boss, uint id)
    {
        if (mBossUseSkillEffectDic.Remove(id, out var effect)) effect.Destroy();
        if (boss.mPlayer3DRenderComponent.playerAnimator.OrNull()?.animator.OrNull() is { } animator) animator.Speed = 1;
        if (boss.mObjectType == InterGhost.GHOST_TYPE_MONSTER && boss.IsBoss()) boss.mPlayer3DRenderComponent.SetBossEffectShow(true);
    }

    private void ClearBossUseSkillEffect()
    {
        foreach (var effect in mBossUseSkillEffectDic.Values) effect.Destroy();
        mBossUseSkillEffectDic.Clear();
    }
}
