namespace Lantern;

/// <summary>Blows land, life comes and goes.</summary>
public partial class GameMsgReceive
{
    private const int Critical = 0x2;
    private const int Reflected = 0x4;
    private const int Blocked = 0x8;
    private const int Quiet = 0x20;
    private const int Pierced = 0x20000;
    private const int AttackerShown = 4;

    public long LastMainCharacterHP;

    public void ProcessInjury(cNotifyInjury blow)
    {
        if (Player is not { } player || Figure(blow.srcid) is not { } struck) return;
        if (Record(blow.srcid) is not { } ghost) return;
        var alive = ghost.mDead == 0;
        struck.SetHP(alive ? blow.newhp : 0, alive ? ghost.mMaxHp : 0);
        var attacker = Figure((uint)blow.attacker);
        if ((blow.flags & Quiet) == 0)
        {
            struck.Injury();
            if (struck == player && attacker && attacker.mObjectType != InterGhost.GHOST_TYPE_MONSTER) player.CancelFly();
        }
        if (!Concerns(struck, attacker)) return;
        ShowDamage(struck, attacker, blow);
        if (attacker == player && (blow.flags & Quiet) == 0) EffectInjure.Show(struck, attacker);
        if (struck != player || !attacker || attacker.mObjectType != InterGhost.GHOST_TYPE_PLAYER) return;
        Global.uiMsgReceive.OrNull()?._LessLifeWarn.OrNull()?.TellGetHurt();
        attacker.MarkMainAttacker();
        attacker.ShowHpInTime(AttackerShown);
    }

    public void processHpMpChange(cNotifyHPMPChange change)
    {
        if (Record(change.id) is not { } ghost || Figure(change.id) is not { } somebody) return;
        ghost.mHp = change.hp;
        ShowLife(somebody, ghost);
        if (change.id == Me!.mID)
        {
            Me.mHp = change.hp;
            Heal(somebody, change.hp_change);
            LeftTopControllerView.Instance.OrNull()?.UpdateHpMp();
            MsgDispatch.SendMsg(LocalMsgType.MAIN_CHARACTER_HP_CHANGE, change.hp < LastMainCharacterHP);
            LastMainCharacterHP = change.hp;
        }
        else if (somebody.mIsMainSlave) Heal(somebody, change.hp_change);
    }

    public void processActiveObjAttChange(uint id)
    {
        if (Record(id) is { } ghost && Figure(id) is { } somebody) ShowLife(somebody, ghost);
    }

    private static void ShowLife(Player3D somebody, InterGhost ghost) =>
        somebody.SetHP(ghost.mDead == 0 ? ghost.mHp : 0, ghost.mDead == 0 ? ghost.mMaxHp : 0);

    private static void Heal(Player3D somebody, long? won)
    {
        if (won > 0) somebody.playerTextManager.AddHPChangeText(won.Value);
    }

    /// <summary>The player or his summon is one of the two.</summary>
    private static bool Concerns(Player3D one, Player3D? other) =>
        one.mIsMain || one.mIsMainSlave || other && (other.mIsMain || other.mIsMainSlave);

    private static void ShowDamage(Player3D struck, Player3D? attacker, cNotifyInjury blow)
    {
        void Show(int style, int attackerType) =>
            struck.playerTextManager.AddInjuryTextList(blow.change, (uint)blow.attacker, false, style, attackerType);

        if ((blow.flags & Quiet) != 0) Show(Quiet, blow.nAttackerType);
        else if (blow.nAttackerType == InterGhost.GHOST_TYPE_SLAVE) Show(0, blow.nAttackerType);
        else
        {
            var critical = (blow.flags & Critical) != 0;
            if (critical) Show(Critical, blow.nAttackerType);
            if ((blow.flags & Reflected) != 0 && attacker) attacker.PlayReflectionBuff();
            if ((blow.flags & Blocked) != 0) Show(Blocked, blow.nAttackerType);
            else if ((blow.flags & Pierced) != 0) Show(Pierced, blow.nAttackerType);
            else if (!critical) Show(0, blow.nAttackerType);
        }
    }
}
