using System.Numerics;

namespace Lantern;

/// <summary>
/// Puts the figure of a character together: his body and all that he wears, each a model of its own that comes when it is loaded.
/// </summary>
public partial class Player3DLoadRenderComponent : Component
{
    private const float CatchUpRate = 6;

    public Player3D mPlayer3d = null!;

    // Nodes of the character's template, each below the one before

    /// <summary>Everything that can be seen of him.</summary>
    public Node? playerRoot;

    /// <summary>Carries his mount and what lies on the ground.</summary>
    public Node? playerModelTransform;

    /// <summary>Carries his body, and rides.</summary>
    public Node? playerMountTf;

    /// <summary>The second rider.</summary>
    public Node? playerMountTf2;

    public Player3DAnimator? playerAnimator;
    public Player3DWeapon? playerWeapon;
    public CapsuleCollider? capCollider;

    /// <summary>Stands for him until his body has come.</summary>
    public Node? objSubstitute;

    private bool Main => mPlayer3d.mIsMain;

    private int Job => mPlayer3d.mGhostJob;

    public void Init(Player3D player)
    {
        mPlayer3d = player;
        MakeParts();
    }

    /// <summary>After any change of his state: everything that he wears shows or not, as that state demands.</summary>
    internal void RefreshParts()
    {
        ShowWeaponActive(true);
        foreach (var part in parts) part.Refresh();
        if (!playerMirrorAnimator) return;
        OnSettingMirrorPlayerActive();
        OnSettingMirrorWingActive();
        OnSettingMirrorWeaponActive();
    }

    /// <summary>He was put a little further; his figure follows without a jerk.</summary>
    internal void CatchUp(Vector3 by)
    {
        if (playerRoot) playerRoot.LocalPosition -= by;
    }

    protected override void OnCreate() => AddSettingListener();

    protected override void OnFirstFrame()
    {
        InitObjSubstitute();
        InitCollider();
    }

    protected override void OnLateUpdate()
    {
        // After the animators, so that the seat is where it is seen.
        UpdateMountPos();
        if (playerRoot && playerRoot.LocalPosition is var lag && lag != Vector3.Zero)
        {
            playerRoot.LocalPosition = lag.Length() < 0.002f ? Vector3.Zero : lag * MathF.Exp(-CatchUpRate * Clock.Delta);
        }
    }

    protected override void OnDestroy()
    {
        ResetSkillBone();
        RecycleEffects();
        RecycleObjSubstitute();
        // Those that go beside him are not below his node.
        foreach (var part in parts) part.Remove();
    }
}
