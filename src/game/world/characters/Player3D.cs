using Lantern.Engine;

namespace Lantern;

/// <summary>A person, monster or summon in the scene.</summary>
public partial class Player3D : DisplayPixesObject
{
    public bool isSwim;
    public Player3DLoadRenderComponent mPlayer3DRenderComponent = new();

    /// <summary>Has a figure that shows.</summary>
    public bool CanBeHidden => mPlayer3DRenderComponent is { playerModelTransform: { Destroyed: false }, Hidden: false };

    /// <summary>Whether the animation is in a state with that mark.</summary>
    public virtual bool IsState(int tag) => false;

    public virtual bool IsDoubleMountMode() => false;

    public virtual void SetMainMoveSpeed(float value) { }
}

/// <summary>The player's own.</summary>
public partial class Player3DMain : Player3D
{
    public Player3D? AttackTarget;

    public virtual void StopAutoMove() { }

    /// <summary>The road to where he is going begins at his present place.</summary>
    public void ResetAutoMeshFindRoad() { }
}

public partial class Player3DLoadRenderComponent
{
    public Node? playerModelTransform;

    public bool Hidden { get; private set; }

    public void HideModel(bool show_substitute)
    {
        Hidden = true;
        playerModelTransform.QXHide();
    }
}

public static partial class Player3DAnimator
{
    public const int STATE_IDLE_TAG = 1;
    public const int STATE_MOUNT_IDLE_TAG = 2;
}
