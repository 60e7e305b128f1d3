/*
 * Counts down the rest of each used skill in cdDic. OnSkillEnterCd reads the length from the row
 * of the character's present level and starts it through BeginCD; OnUpdate then shortens each
 * entry and drops those that have run out. A skill rests exactly as long as it has an entry, which
 * is what IsCDIng asks. Going back to login or to character selection empties the list.
 */
namespace Lantern;

/// <summary>How long the player's skills still have to rest. Each for itself.</summary>
public sealed partial class SkillCDManager : Component
{
    public static SkillCDManager? Instance;

    public readonly Dictionary<int, CDEntry> cdDic = [];
    public readonly List<int> removeList = [];

    /// <summary>Nothing rests while there is no scene.</summary>
    public static bool IsCoolingDown(int skillID) => Instance && Instance.IsCDIng(skillID);

    /// <summary>A skill was just used.</summary>
    public void OnSkillEnterCd(int skillid)
    {
        if (SkillUtil.GetDefByIDAndLevel(skillid, -1) is not { _t_cd: > 0 } row) return;
        // Rows count in thousandths of a second, entries in seconds: 8000 becomes 8.
        BeginCD(skillid, row._t_cd / 1000);
        MsgDispatch.SendMsg(LocalMsgType.SKILL_ENTER_CD, skillid, true);
    }

    /// <summary>
    /// A skill that is still resting gets a new entry in place of the old one, so its time starts
    /// afresh and doesn't add up.
    /// </summary>
    public void BeginCD(int skillID, float time) => cdDic[skillID] = new CDEntry { skillID = skillID, time = time };

    public void RemoveCD(int skillID) => cdDic.Remove(skillID);

    public bool IsCDIng(int skillID) => cdDic.ContainsKey(skillID);

    /// <summary>Seconds; 0 for one that is ready.</summary>
    public float GetCD(int skillID) => Math.Max(0, cdDic.GetValueOrDefault(skillID)?.time ?? 0);

    public void Clear() => cdDic.Clear();

    protected override void OnCreate()
    {
        Instance = this;
        this.Listen(LocalMsgType.BACKLOGIN, Clear);
        this.Listen(LocalMsgType.BACKSELECTCHAR, Clear);
    }

    protected override void OnUpdate()
    {
        if (cdDic.Count == 0) return;
        removeList.Clear();
        foreach (var entry in cdDic.Values)
        {
            entry.time -= Clock.Delta;
            // Only noted here and taken out after the loop, so the dictionary isn't changed while
            // it is being walked.
            if (entry.time <= 0) removeList.Add(entry.skillID);
        }
        foreach (var skill in removeList) cdDic.Remove(skill);
    }

    public sealed class CDEntry
    {
        public int skillID;
        public float time;
    }
}
