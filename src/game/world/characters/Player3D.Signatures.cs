using System.Numerics;
using InterMsg;
using Lantern.Engine;

namespace Lantern;

public partial class Player3D
{
    public bool mFinding;
    public float moveSpeed = 1;
    public float moveTargetPixelX, moveTargetPixelZ;
    public bool IsLeap, leapNext;
    public bool mIsSitting, onMount, isOnMounting;
    public DoubleMountFollowInfo mDoubleMountFollowInfo = new();
    public Player3D? mDoubleMountMain;
    public int mControlMainPlayerId;

    /// <summary>Walks at most.</summary>
    public bool mDisableRun;
    public bool isSwim, mIsCollect;
    public int collectingPlantId;
    public long mCurHp, mMaxHp;
    public HPBarColor hpBarColor;
    public bool ShowName_Hp, isMainAttacker, isTempShowHp;

    public void ServerAttack(Eff eff_param) { }
    public void ServerMagic(Eff eff_param) { }
    public void ServerAutomaticMagic(Eff eff_param) { }
    public void ServerLeap(object param) { }
    public void SkillForceAdjustAngle(float toX, float toY) { }
    public void CheckMainBuffState() { }
    public bool CanBuffMove() => true;
    public bool CanBuffSkill() => true;
    public bool CanBuffAttack() => true;
    public bool CanBuffJump() => true;
    public bool CheckBuffNoInjureAction() => false;
    public bool NoAnimator() => true;
    public bool IsState(int state) => false;
    public bool CanUseSkill() => false;
    public bool CanAnimatorMove(bool isCheckSkill) => true;
    public bool CanMove() => true;
    public bool IsComboSkill() => true;
    public bool IsBoss() => (mTeXiao & 1) != 0;
    public void Dress(int type, int id, bool yabiao_change = false) { }
    public void AddBuffEffect(int buffID) { }
    public void RemoveBuffEffect(int buffID) { }
    public void PlayReflectionBuff() { }

    public virtual void Walk(int dir, float newX, float newY) { }
    public virtual void Run(int dir, int nx, int ny) { }
    public void MoveLogic(float x, float z) { }
    public void MovePixel(float x, float z) { }
    public void StopMove() { }
    public void QuickMoveToLogic(float logicX, float logicZ, float speed) { }
    public void DelayQuickMoveToLogic(float logicX, float logicY, float speed, float delayTime) { }
    public void StopQuickMove() { }
    public void ForceIdle(int dir, float logicX, float logicY, bool doubleMountNoRotate = false) { }
    public void SetMoveSpeed(float value) { }
    public void SetMainMoveSpeed(float value) { }
    public void SetLastRecMoveInfo(float nPosX, float nPosY) { }
    public float ConvertMoveSpeedByLastRec(float nPosX, float nPosY, float nWalkSpeedGap) => nWalkSpeedGap;
    public int Direction { get; set; }
    public void Turn8(int dir) { }
    public void CheckTurn(int dir) { }
    public void AdjustAngle() { }
    public void Turn3D(float playerAngleY) { }
    public void TurnLook(Vector3 targetPos) { }
    public void TurnLookPlayer(Player3D target) { }
    public float GetAngleForServer() => 0;
    public Vector3 GetDirForPlayer(bool forward) => default;
    public bool CheckIfBlockArea(int x, int y) => false;
    public void TryTriggerGhostItem() { }

    public bool CheckIsLeapState() => !IsLeap && !leapNext;

    public void Die() { }
    public void QuickDie() { }
    public void Relive() { }
    public void Injury() { }
    public void SetHP(long cur_hp, long max_hp) { }
    public void RefreshHpBar(bool autoChange) { }
    public void MarkMainAttacker() { }
    public void ShowHpInTime(int second) { }
    public bool CheckNeedShowHPBar() => false;
    public bool OnMount => onMount;
    public bool IsOnMount() => onMount;
    public bool CheckCanMount() => false;
    public bool UpMount3D() => false;
    public void DownMount3D() { }
    public void SetDoubleMount() { }
    public bool IsDoubleMountMode() => mDoubleMountFollowInfo.nState is 1 or 2;
    public bool IsDoubleMountFollow(bool showBox) => mDoubleMountFollowInfo.nState == 2;
    public bool IsWeddingPartyMode(bool showBox) => mDoubleMountFollowInfo.nType == 1;
    public bool CheckInSwim() => false;
    public void CheckDressShip() { }
    public void BeginSitting() { }
    public void CanelSitting() { }
    public void BeginCollect() { }
    public void EndCollect() { }
    public void AutoGreet() { }
    public void ShowDropEffect(int mCloth) { }

    public override void AwakePlayer()
    {
        mPlayer3DRenderComponent = Node.Need<Player3DLoadRenderComponent>();
        mPlayer3DRenderComponent.Init(this);
    }
}

/// <summary>Red for whoever may be fought.</summary>
public enum HPBarColor
{
    Red,
    Green,
}
