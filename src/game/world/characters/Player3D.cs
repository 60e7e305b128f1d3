using System.Numerics;
using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>
/// Somebody in the scene: a player, a person, a monster, a summon, a plant. The scene tells it what its original on the server
/// does; it moves, turns and animates accordingly.
/// </summary>
public partial class Player3D : DisplayPixesObject
{
    public const int PLAYER_ACTION_IDLE = 0;
    public const int PLAYER_ACTION_WALK = 1;
    public const int PLAYER_ACTION_RUN = 2;
    public const int PLAYER_ACTION_PREPARE = 3;
    public const int PLAYER_ACTION_ATTACK = 4;
    public const int PLAYER_ACTION_MAGIC = 5;
    public const int PLAYER_ACTION_INJURY = 6;
    public const int PLAYER_ACTION_DIE = 7;
    public const int PLAYER_ACTION_MOUNT_IDLE = 8;
    public const int PLAYER_ACTION_MOUNT_RUN = 9;
    public const int PLAYER_ACTION_SPECIAL_ATTACK = 10;
    public const int PLAYER_ACTION_COUNT = 11;

    public readonly Player3DTextManager playerTextManager = new();
    public readonly Player3DBuffManager playerBuffManager = new();

    /// <summary>Effects of blessings and ailments hang here.</summary>
    public Node? buffParent;

    /// <summary>What the camera looks at.</summary>
    public Node? CameraTarget;
    public Player3DLoadRenderComponent mPlayer3DRenderComponent = null!;

    public bool isRelive;

    /// <summary>Its record on the map has this number.</summary>
    public uint mID;
    public int mGender;
    public int mGhostJob;
    public int mLevel;

    /// <summary>The boat that carries it over water; none below 1.</summary>
    public int mShipId;

    /// <summary>Where the plate with its name floats, in hundredths.</summary>
    public Vector3 mPlayerTitlePos = new(26.59f, 108, -1.5f);
    public int mSittingState;

    /// <summary>Some figures always face one way; 0 for free.</summary>
    public int ClothModleForceAngel;

    private int mCurrentAction;

    public int CurrentAction
    {
        get => mCurrentAction;
        set => mCurrentAction = value is >= 0 and < PLAYER_ACTION_COUNT ? value : PLAYER_ACTION_IDLE;
    }

    /// <summary>Has a figure that shows.</summary>
    public bool CanBeHidden => mPlayer3DRenderComponent && mPlayer3DRenderComponent.playerModelTransform && !isHide;
}
