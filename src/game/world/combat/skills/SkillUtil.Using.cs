using System.Numerics;

namespace Lantern;

/// <summary>The moment in which a skill is really used.</summary>
public static partial class SkillUtil
{
    /// <summary>The skill that carries its user forward.</summary>
    public const int Dash = 6;

    /// <summary>
    /// Asks the server for the blow that the character's movement has just reached, for (<paramref name="paramX"/>, <paramref
    /// name="paramY"/>) on the ground or somebody who stands there. Without mana, too early or on a cart nothing happens.
    /// </summary>
    public static void UseSkill(int skill_type, float paramX, float paramY, uint paramID, int iAngle)
    {
        if (Own is not { } own || own.escortCarStatus == CartStatus.Driving) return;
        if (!IsEnoughMp(skill_type) || SkillCDManager.IsCoolingDown(skill_type)) return;
        if (own.mBattleState == 1)
        {
            AskToLeaveBattle();
            return;
        }
        var end = skill_type == Dash ? EndOfDash() : new Vector2(paramX, paramY);
        if (!Global.mInterClient!.UseSkill(skill_type, paramX, paramY, paramID, end.X, end.Y, iAngle)) return;
        MsgDispatch.SendMsg(LocalMsgType.PLAY_SOUND, "skill_" + skill_type, true);
        if (SkillCDManager.Instance) SkillCDManager.Instance.OnSkillEnterCd(skill_type);
        CameraShakeEffectManager.Instance.DoShake(skill_type, "MainGame");
    }

    /// <summary>Nobody who is in such a fight casts or stops by himself before he has left it.</summary>
    public static void AskToLeaveBattle() => Confirm.Ask(Global.GetTip("BattleState_2"), () => ToServer.misc.LeaveBattleState());

    /// <summary>Where so many steps lead, as far as the ground goes; backwards with a negative number.</summary>
    public static Vector3 Ahead(Player3DMain player, int steps)
    {
        var way = player.GetDirForPlayer(steps > 0);
        var end = player.GetTransformXYZ() + way * player.FreeSteps(way, Math.Abs(steps));
        return DisplayMap.GetSkill3Point(end.X, end.Z);
    }

    private static Vector2 EndOfDash()
    {
        if (!DisplayMap.mTarget) return default;
        var end = Ahead(DisplayMap.mTarget, Math.Abs(GetDefByIDAndLevel(Dash, 1)?._t_pos_change ?? 0));
        return new Vector2(end.X, end.Z);
    }
}
