/*
 * Holds the numbers by which the class reads and drives its animator: tags to compare, states to
 * play, parameters to set, and the row of triggers for blows and skills. Names are hashed once,
 * when the class is initialised, and many fields only copy one from further up. Static
 * initialisers run from top to bottom, so a copy must stand below its source, or it would silently
 * be 0. The texts have to match those in the controllers, so change both together.
 */
namespace Lantern;

// What controllers call their states, tags and parameters. Equal texts are equal numbers, whatever they name.
public partial class Player3DAnimator
{
    public static readonly int STATE_IDLE_TAG = NameHash.Of("idle");
    public static readonly int STATE_RUN_TAG = NameHash.Of("run");
    public static readonly int STATE_ATTACK1_TAG = NameHash.Of("attack1");
    public static readonly int STATE_ATTACK2_TAG = NameHash.Of("attack2");
    public static readonly int STATE_ATTACK3_TAG = NameHash.Of("attack3");
    public static readonly int STATE_ATTACK4_TAG = NameHash.Of("attack4");
    public static readonly int STATE_SKILL1_TAG = NameHash.Of("skill1");
    public static readonly int STATE_SKILL2_TAG = NameHash.Of("skill2");
    public static readonly int STATE_SKILL3_TAG = NameHash.Of("skill3");
    public static readonly int STATE_SKILL4_TAG = NameHash.Of("skill4");
    public static readonly int STATE_SKILL5_TAG = NameHash.Of("skill5");
    public static readonly int STATE_SKILL6_TAG = NameHash.Of("skill6");
    public static readonly int STATE_SKILL7_TAG = NameHash.Of("skill7");
    public static readonly int STATE_SKILL8_TAG = NameHash.Of("skill8");
    public static readonly int STATE_COLLECT_TAG = NameHash.Of("collect");
    /// <summary>
    /// Leap looks for this state to learn whether the model can leap at all, even for the second
    /// kind.
    /// </summary>
    public static readonly int STATE_LEAP1 = NameHash.Of("leap");
    public static readonly int STATE_LEAP2 = NameHash.Of("leap2");
    public static readonly int STATE_DIE_TAG = NameHash.Of("die");
    public static readonly int STATE_MOUNT_IDLE_TAG = NameHash.Of("mountidle");
    public static readonly int STATE_MOUNT_RUN_TAG = NameHash.Of("mountrun");
    public static readonly int STATE_FIGHT_IDLE_TAG = NameHash.Of("fightidle");
    public static readonly int STATE_SITDOWN_TAG = NameHash.Of("sitdown");
    public static readonly int STATE_SWIM_IDLE_TAG = NameHash.Of("swimidle");
    public static readonly int STATE_SWIM_RUN_TAG = NameHash.Of("swimrun");
    public static readonly int STATE_SIT_FLYING = NameHash.Of("sit_flying");
    public static readonly int STATE_SIT_LANDING = NameHash.Of("sit_landing");
    public static readonly int STATE_INJURE = NameHash.Of("injure");

    /// <summary>
    /// From here on most fields are second names for the numbers above, used as parameters or for
    /// playing a state. Moved above STATE_IDLE_TAG, this one would be 0.
    /// </summary>
    public static readonly int IDLE_HASH = STATE_IDLE_TAG;
    /// <summary>
    /// Serves in two ways: AttackOrSkill sets it as a trigger after preparing the state, while
    /// UIShowAttack plays it directly as a state, without a request.
    /// </summary>
    public static readonly int ATTACK_HASH1 = STATE_ATTACK1_TAG;
    public static readonly int ATTACK_HASH2 = STATE_ATTACK2_TAG;
    public static readonly int ATTACK_HASH3 = STATE_ATTACK3_TAG;
    public static readonly int ATTACK_HASH4 = STATE_ATTACK4_TAG;
    /// <summary>
    /// Besides being the trigger of Skill1, it is set by PetUseSkill, which prepares no state and
    /// leaves nextHASH alone.
    /// </summary>
    public static readonly int SKILL_1_HASH = STATE_SKILL1_TAG;
    public static readonly int SKILL_2_HASH = STATE_SKILL2_TAG;
    public static readonly int SKILL_3_HASH = STATE_SKILL3_TAG;
    public static readonly int SKILL_4_HASH = STATE_SKILL4_TAG;
    public static readonly int SKILL_5_HASH = STATE_SKILL5_TAG;
    public static readonly int SKILL_6_HASH = STATE_SKILL6_TAG;
    public static readonly int SKILL_7_HASH = STATE_SKILL7_TAG;
    public static readonly int SKILL_8_HASH = STATE_SKILL8_TAG;
    public static readonly int RUN_HASH = STATE_RUN_TAG;
    /// <summary>
    /// ResetToIdle plays this only if the model has no idle parameter.
    /// </summary>
    public static readonly int MOUNT_IDLE_HASH = STATE_MOUNT_IDLE_TAG;
    public static readonly int MOUNT_HASH = NameHash.Of("mount");

    /// <summary>How one rides, and how one gets up; -1 for at once.</summary>
    public static readonly int MOUNT_INDEX_HASH = NameHash.Of("mountindex");
    public static readonly int MOUNT_FLY_INDEX_HASH = NameHash.Of("mountflyindex");
    /// <summary>
    /// The same number as SITDOWN_HASH, so drinking and sitting are a single flag: Drink(false)
    /// ends both.
    /// </summary>
    public static readonly int DRINK_HASH = STATE_SITDOWN_TAG;
    public static readonly int COLLECT_HASH = STATE_COLLECT_TAG;
    /// <summary>
    /// A flag and not a trigger: Fall sets it, and it holds until Relive clears it together with
    /// QUICK_DIE_HASH.
    /// </summary>
    public static readonly int DIE_HASH = STATE_DIE_TAG;

    /// <summary>Lies there already, without a fall.</summary>
    public static readonly int QUICK_DIE_HASH = NameHash.Of("quickdie");
    public static readonly int SITDOWN_HASH = STATE_SITDOWN_TAG;
    public static readonly int SWIM_HASH = NameHash.Of("swim");
    public const string LEAP_HASH_STRING = "leap";
    /// <summary>
    /// One number for two things: the integer parameter that Landing sets, and the value that
    /// nextHASH takes for either kind of leap.
    /// </summary>
    public static readonly int LEAP_HASH = STATE_LEAP1;
    /// <summary>
    /// No hash, but a value for the parameter LEAP_HASH: Landing(1) writes 3 and Landing(2) writes
    /// 23, while other kinds write nothing. LandingStateExit and ForgetLeap put it back to 0.
    /// </summary>
    public const int LEAP_Landing_HASH1 = 3;
    public const int LEAP_Landing_HASH2 = 23;
    /// <summary>
    /// Set for a leap whose _jumpani is 1; 2 takes the trigger below. ForgetLeap resets both,
    /// whichever was set.
    /// </summary>
    public static readonly int LEAPTRIGGER_HASH1 = NameHash.Of("leapTrigger");
    public static readonly int LEAPTRIGGER_HASH2 = NameHash.Of("leapTrigger2");
    public static readonly int INJURE_HASH = STATE_INJURE;
    public static readonly int SHOW_IDLE_HASH = NameHash.Of("showidle");
    public static readonly int SHOW_ATTACk_HASH = NameHash.Of("showattack");
    public static readonly int GREET_HASH = NameHash.Of("greet");
    /// <summary>
    /// Names a state, so UIAniShow asks HasState before it plays this, and does nothing on models
    /// without it.
    /// </summary>
    public static readonly int SHOW_HASH = NameHash.Of("show");

    /// <summary>
    /// What starts a blow or skill, by its <see cref="AniStateMachineEnum.AniStateSkillIndex"/>. Last, since it needs the names above.
    /// </summary>
    private static readonly int[] TriggerHashes =
    [
        0, ATTACK_HASH1, ATTACK_HASH2, ATTACK_HASH3, ATTACK_HASH4,
        SKILL_1_HASH, SKILL_2_HASH, SKILL_3_HASH, SKILL_4_HASH, SKILL_5_HASH, SKILL_6_HASH, SKILL_7_HASH, SKILL_8_HASH,
    ];

    /// <summary>
    /// The place in the row is the enum's value: Attack3 is 3 and gives ATTACK_HASH3, Skill1 is 5
    /// and gives SKILL_1_HASH. Default gives 0, which stands for no trigger. The range is not
    /// checked, so a value beyond Skill8 throws; enum and row must keep the same order and length.
    /// </summary>
    internal static int TriggerOf(AniStateMachineEnum.AniStateSkillIndex index) => TriggerHashes[(int)index];
}
