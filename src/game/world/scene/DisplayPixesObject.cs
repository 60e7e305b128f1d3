using System.Numerics;

namespace Lantern;

/// <summary>
/// Whatever stands somewhere on the map: characters of every kind, things on the ground, ways out. A place on the map (x, y) is
/// (x, height, y) in the scene; the height is that of the ground.
/// </summary>
public partial class DisplayPixesObject : Component
{
    public bool IsPlayerDebugLog;
    public bool isDie;
    public bool mNeedUpdate;
    public bool mNeedPostRender;
    public bool mSpecialMonster;

    /// <summary>The player's own character.</summary>
    public bool mIsMain;

    /// <summary>The player's own summon.</summary>
    public bool mIsMainSlave;

    /// <summary>One of the kinds of <see cref="InterMsg.InterGhost"/>.</summary>
    public int mObjectType;
    public int mBossDieCountDown;
    public int mNumber;
    public bool IsHookMonster;
    public bool IsCruiseMonster;

    /// <summary>Shown in place of the name; -1 leaves the colour as it is.</summary>
    public string? SpecialName;
    public int SpecialNameColor = -1;

    // What the plate over the head shows

    public bool ShowNameJointLv = true;
    public bool ShowRoleTitle = true;
    public bool ShowGuildName = true;
    public bool ShowRealmTitle = true;
    public bool ShowCoupleName = true;
    public bool ShowCountryIcon = true;

    public string mName = "";

    /// <summary>Its number on the map.</summary>
    public uint mParam;

    /// <summary>What it is one of: the number of a kind of people or monsters.</summary>
    public string mUniqueID = "";
    public bool isHide;

    /// <summary>The ground where it was last put is water.</summary>
    public bool checkIdSwim;

    /// <summary>
    /// Marks by bit: 1 a boss, 4 stays after it was gathered, 8 bursts when it dies, 16 isn't knocked back, 32 counts for no series.
    /// </summary>
    public int mTeXiao { get; set; }

    public virtual void AwakePlayer() { }

    public virtual void StartPlayer() { }

    public virtual void UpdatePlayer() { }

    public virtual void FixedUpdatePlayer() { }

    public virtual void OnDestroyPlayer() { }

    /// <summary>The ground under it is there now, and it was put upon it.</summary>
    public virtual void forceUpdateTf() { }

    public float GetTransformX() => Node.LocalPosition.X;

    public float GetTransformY() => Node.LocalPosition.Y;

    public float GetTransformZ() => Node.LocalPosition.Z;

    public Vector3 GetTransformXYZ() => Node.LocalPosition;

    /// <summary>Puts it on the ground there.</summary>
    public void SetPositionLogic(float x, float z)
    {
        Node.LocalPosition = GroundAt(x, z) ?? new Vector3(x, 0, z);
        if (mIsMain) MovedOwn(x, z);
    }

    public void PlayerDebugLog(string msg)
    {
        if (IsPlayerDebugLog) LoggerHelper.Debug(msg);
    }

    internal float DistanceTo(DisplayPixesObject other) =>
        DisplayMap.CalPointDistance(GetTransformX(), GetTransformZ(), other.GetTransformX(), other.GetTransformZ());

    /// <summary>None where nobody can stand. It also finds out whether there is water.</summary>
    private protected Vector3? GroundAt(float x, float z) => GameRecastManager._instance.Snap(new Vector3(x, 0, z), ref checkIdSwim);

    protected override void OnCreate() => AwakePlayer();

    protected override void OnFirstFrame() => StartPlayer();

    protected override void OnUpdate() => UpdatePlayer();

    protected override void OnFixed() => FixedUpdatePlayer();

    protected override void OnDestroy() => OnDestroyPlayer();

    /// <summary>Any road that he is on starts from the new place: a wall may lie between that and its next point.</summary>
    private static void MovedOwn(float x, float z)
    {
        LoggerHelper.Debug($"SetPositionLogic--->{x} {z}");
        if (DisplayMap.mTarget) DisplayMap.mTarget.ResetAutoMeshFindRoad();
    }
}
