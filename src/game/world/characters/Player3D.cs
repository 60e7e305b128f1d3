using System.Numerics;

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
    private mondefDB? kind;
    private string? kindOf;

    public int CurrentAction
    {
        get => mCurrentAction;
        set => mCurrentAction = value is >= 0 and < PLAYER_ACTION_COUNT ? value : PLAYER_ACTION_IDLE;
    }

    /// <summary>Has a figure that shows.</summary>
    public bool CanBeHidden => mPlayer3DRenderComponent && mPlayer3DRenderComponent.playerModelTransform && !isHide;

    /// <summary>Drives a merchant's cart and looks like it.</summary>
    public bool IsEscorting => Record is { escortCarStatus: CartStatus.Driving };

    /// <summary>What the server has told of it.</summary>
    public InterGhost? Record => mIsMain ? Own : UtilPlayer3DHelper.RecordOf(mID == 0 ? mParam : mID);

    /// <summary>Of monsters, what all of their kind have in common.</summary>
    internal mondefDB? Kind
    {
        get
        {
            if (mObjectType != InterGhost.GHOST_TYPE_MONSTER) return null;
            if (!ReferenceEquals(kindOf, mUniqueID)) (kindOf, kind) = (mUniqueID, JsonDB.Get_mondefDB(mUniqueID.QXToInt()));
            return kind;
        }
    }

    /// <summary>None until the model has come.</summary>
    public Player3DAnimator? Body => mPlayer3DRenderComponent.OrNull()?.playerAnimator.OrNull();

    /// <summary>The record of the player's own character.</summary>
    private protected static InterCharacter? Own => Global.mInterClient.OrNull()?.mMainCharacter;

    public override void AwakePlayer()
    {
        mPlayer3DRenderComponent = Node.Need<Player3DLoadRenderComponent>();
        mPlayer3DRenderComponent.Init(this);
        playerTextManager.Init(this);
        playerBuffManager.Init(this);
        mNeedUpdate = mNeedPostRender = true;
        AddAttackOrNameChangeListener();
    }

    public override void UpdatePlayer()
    {
        DrawSlide();
        MoveImpl();
        CheckInSwim();
    }

    public override void FixedUpdatePlayer()
    {
        if (isOnMounting) return;
        if (quickMoveType != 0) QuickMoveLeapImpl();
        else QuickMoveImpl();
    }

    public override void OnDestroyPlayer()
    {
        MsgDispatch.SendMsg(LocalMsgType.DESTROY_SCENE_PLAYER_HEAD_INFO, Node.InstanceId);
        // Somebody who had to stay without a figure may have one now.
        if (DisplayMap.mLayerMid?.showPlayer3D.Remove(mParam) == true) MsgDispatch.SendMsg(LocalMsgType.SETTING_PLAYER_ACTIVE);
    }

    public override void forceUpdateTf() => mPlayer3DRenderComponent.forceUpdateTf();
}
