/*
 * Declares what other code may ask of the player's own character: kill counters, target, attack,
 * walking, flight and following. Most bodies here are empty or return a fixed neutral value, so
 * they change no state; Dead alone passes its call on, to QuickDie.
 */
using System.Numerics;
using Lantern.Engine;

namespace Lantern;

/// <summary>The player's own character.</summary>
public partial class Player3DMain : Player3D
{
    public uint continuousKillTime;
    public int continuousKillCount;
    public bool hasFirstKillInThisMap;
    public bool FindRoadAttack;
    public List<Vector3>? mNavPosArray = [];

    public DisplayPixesObject? AttackTarget { get; set; }
    public void SetTargetRing(Node ring) { }
    public void PlayerAttackAndSkill(UtilUseSkillParam usp) { }
    public bool autoAttack(bool isFind) => false;
    public void autoSkill() { }
    public Player3D? FindNearestTarget(string targetId) => null;
    /// <summary>
    /// Hides the method of the base class instead of overriding it: a call through a Player3D
    /// variable does not come here.
    /// </summary>
    public new int GetAngleForServer() => 0;
    public int GetAngleForClient() => 0;
    public void AutoGoToNavPos(Vector3 pos, float range) { }
    public void AutoGotoNavPosHasDis(float x, float z, float range) { }
    public void StopAutoGotoLogic() { }
    public void ResetAutoMeshFindRoad() { }
    public void MoveByDirection(Vector3 add) { }
    public void MovePixelAdd(Vector3 add) { }
    public void StopAutoMove() { }
    public void Dead() => QuickDie();
    public bool IsWeddingPartyFollowMode(bool showBox) => false;
    public void SetWeddingPartyFollow(bool isFollow) { }
    public void Fly(FlyParam param) { }
    public void CancelFly() { }
    public void PlayLevelUpEffect() { }
}
