using Lantern.Engine;

namespace Lantern;

/// <summary>Moves one model of a character.</summary>
public partial class Player3DAnimator : Component
{
    public static readonly int STATE_IDLE_TAG = NameHash.Of("idle");
    public static readonly int STATE_RUN_TAG = NameHash.Of("run");
    public static readonly int STATE_DIE_TAG = NameHash.Of("die");
    public static readonly int STATE_MOUNT_IDLE_TAG = NameHash.Of("mountidle");
    public static readonly int STATE_MOUNT_RUN_TAG = NameHash.Of("mountrun");

    public Renderer?[] renders = [];
    public Animator? animator;
}
