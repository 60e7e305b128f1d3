using Skillupgrade;

namespace Lantern;

/// <summary>A place of the skill bar, which is the same as that of the main screen.</summary>
public sealed partial class JiNengLan : Component
{
    public enum SkillLanType
    {
        Lock,
        Canequip,
        Aldyeqip,
    }

    /// <summary>Takes a skill off the bar.</summary>
    public const int Nowhere = 0;

    public int skillid;
    public bool isZhuangbei;
    public SkillLanType lanType;

    /// <summary>From 0; the server counts from 1.</summary>
    public int lanId;

    public SkillPanel3DData Panel { get; private set; } = null!;

    public static string GetSkillIcon(int skillID) => SkillUtil.IconOf(skillID);

    public void Init(SkillPanel3DData panel, int place)
    {
        (Panel, lanId) = (panel, place);
        key_lbl.Text = (place + 1).ToString();
    }

    /// <summary>Asks the server for it; the answer shows it.</summary>
    public void SetJiNengLan(int Skillid, bool isZ)
    {
        (skillid, isZhuangbei) = (Skillid, isZ);
        Send((Skillid, lanId + 1));
    }

    public void SetIcon(int skillTypeID, bool iszhu)
    {
        isZhuangbei = iszhu;
        if (Panel.rotary) Panel.rotary.ChangeSkill(skillid, lanId, iszhu);
        // The wheel keeps a skill also in a place that is closed.
        RotaryContrillerView.skillLists[lanId] = iszhu ? skillid : 0;
        lanType = !iszhu ? SkillLanType.Lock : skillid < 1 ? SkillLanType.Canequip : SkillLanType.Aldyeqip;
        Icon.Set(skillIcon, GetSkillIcon(skillTypeID));
        skillIcon.Node.SetActive(lanType == SkillLanType.Aldyeqip);
        objLock1.SetActive(lanType == SkillLanType.Lock);
        canZhuangbei.SetActive(lanType == SkillLanType.Canequip);
        label_canZhuangbei.Text = Global.GetTip("Skill_KeZhuangBei", lanId + 1);
    }

    /// <summary>One request may move several.</summary>
    public static void Send(params (int Skill, int Place)[] cells) => ToServer.SkillUpgrade.PlaceSkillsOnSkillBar(new()
    {
        list = [.. cells.Select(cell => new SkillCell { skillTypeId = cell.Skill, pos = cell.Place })],
    });
}
