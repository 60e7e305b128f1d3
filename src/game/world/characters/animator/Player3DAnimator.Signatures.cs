/*
 * Names of animator states are turned into hashes here, once per run, and the state checks such as
 * CanMove compare them with the tag that the animator reports.
 */
using Lantern.Engine;

namespace Lantern;

/// <summary>Moves one model of a character.</summary>
public partial class Player3DAnimator : Component
{
    public static readonly int STATE_IDLE_TAG = NameHash.Of("idle");
    public static readonly int STATE_RUN_TAG = NameHash.Of("run");
    public static readonly int STATE_ATTACK1_TAG = NameHash.Of("attack1");
    public static readonly int STATE_ATTACK2_TAG = NameHash.Of("attack2");
    public static readonly int STATE_ATTACK3_TAG = NameHash.Of("attack3");
    public static readonly int STATE_ATTACK4_TAG = NameHash.Of("attack4");
    public static readonly int STATE_SITDOWN_TAG = NameHash.Of("sitdown");
    public static readonly int STATE_DIE_TAG = NameHash.Of("die");
    public static readonly int STATE_MOUNT_IDLE_TAG = NameHash.Of("mountidle");
    public static readonly int STATE_MOUNT_RUN_TAG = NameHash.Of("mountrun");

    /// <summary>
    /// Places may be empty or destroyed, so loops test each one. For the player's own body the
    /// first place counts as the figure that keeps near detail.
    /// </summary>
    public Renderer?[] renders = [];
    public Animator? animator;
}
