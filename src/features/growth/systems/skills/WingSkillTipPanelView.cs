using System.Numerics;
using funcsystem;
using LogicLibrary;

namespace Lantern;

/// <summary>What a skill does now and at its next level, what that takes, and the button that learns or raises it.</summary>
public sealed partial class WingSkillTipPanelView : Component
{
    private const string ListEvent = "WingSystemLogic_UPDATE_SKILL_LIST";
    private const int Raise = 108;

    public WingSkillItemView? skillItemData;

    /// <summary>The thing that the next level takes.</summary>
    public DBVector2 itemInfo;

    private int systemID;

    public enum ESkillStatus
    {
        UnactiveSkill = 0,
        ActiveSkill = 1,
        UnactiveBuff = 2,
        ActiveBuff = 3,
        MaxLevel = 4,
    }

    /// <summary>None while the tip is closed.</summary>
    public S_C_SystemSkill? SystemSkill { get; private set; }

    private SkilledSystem? System => SkilledSystem.Of(systemID);

    public void SetData(int systemID, S_C_SystemSkill skill)
    {
        (this.systemID, SystemSkill) = (systemID, skill);
        var (level, learned) = (Math.Max(1, skill.nLevel), skill.nLevel > 0);
        if ((InterSkill.ESkillType)skill.nType == InterSkill.ESkillType.Active)
        {
            Arrange(learned ? ESkillStatus.ActiveSkill : ESkillStatus.UnactiveSkill);
            ShowSkill(skill, level);
        }
        else if ((InterSkill.ESkillType)skill.nType == InterSkill.ESkillType.Buff)
        {
            Arrange(learned ? ESkillStatus.ActiveBuff : ESkillStatus.UnactiveBuff);
            ShowBuff(skill, level);
        }
        skillItemData.OrNull()?.SetData(0, skill, null, false, false);
    }

    public void OnCloseClick()
    {
        SystemSkill = null;
        Node.SetActive(false);
        shadowLine_go.SetActive(false);
    }

    public void OnLevelUpClick()
    {
        if (SystemSkill is not { } skill) return;
        Global.SendLuaMsg(System?.Request ?? "", Raise, new C_S_UpgradeSkill { nSkillTypeID = skill.nSkillTypeID });
    }

    public void OnItemClick()
    {
        if (itemInfo._key > 0) Global.ShowItemTips(itemInfo._key);
    }

    protected override void OnCreate()
    {
        maxLevel_go.SetActive(false);
        foreach (var label in new[] { condition1_label, condition2_label, condition3_label }) label.Text = "";
        skillItemData = Global.AddWidget<WingSkillItemView>(skillItem_transform, skillItem_prefab);
        skillItemData.OrNull()?.Node.SetActive(true);
        this.Listen<S_C_SystemSkillInfo?>(ListEvent, Follow);
        this.Listen(InterProtocol.cNotifyItemChange, () =>
        {
            if (SystemSkill is { } shown) SetData(systemID, shown);
        });
    }

    protected override void OnEnable() => UIManager.GetInstance().AddInternalPanelLayer(Node, true, 1000);

    protected override void OnDisable() => UIManager.GetInstance().RemoveInternalPanelLayer(Node);

    /// <summary>Lists come after every change; the skill that is open stays open.</summary>
    private void Follow(S_C_SystemSkillInfo? list)
    {
        if (SystemSkill is not { } shown || list is not { Size: > 0, skillList: [var first, ..] }) return;
        SetData(systemID, list.skillList.Find(skill => skill.nSkillTypeID == shown.nSkillTypeID) ?? first);
    }

    private void Arrange(ESkillStatus status)
    {
        var learned = status is ESkillStatus.ActiveSkill or ESkillStatus.ActiveBuff;
        var buff = status is ESkillStatus.ActiveBuff or ESkillStatus.UnactiveBuff;
        var last = status == ESkillStatus.MaxLevel;
        maxLevel_go.SetActive(last);
        levelUpButton_transform.SetActive(buff);
        levelUpButton_transform.LocalPosition = new Vector3(73, learned ? -270 : -125, 0);
        levelUpButton_label.Text = Global.GetTip(learned ? "I_R_upgrade" : "W_S_T_D_11571");
        Next_go.SetActive(learned);
        condition_transform.SetActive(!last);
        condition_transform.LocalPosition = new Vector3(0, learned ? -183 : -20, 0);
        shadowLine_go.SetActive(!last);
        shadowLine_go.QXSetY(learned ? -180 : -20);
        bg_sprite.Height = status switch
        {
            ESkillStatus.ActiveSkill => 501,
            ESkillStatus.ActiveBuff => 545,
            ESkillStatus.MaxLevel => 345,
            _ => 395,
        };
    }

    private void ShowSkill(S_C_SystemSkill skill, int level)
    {
        itemInfo = default;
        var learned = skill.nLevel > 0;
        var next = SkillUtil.GetDefByIDAndLevel(skill.nSkillTypeID, level + 1);
        if (SkillUtil.GetDefByIDAndLevel(skill.nSkillTypeID, level) is { } row)
        {
            if (learned && next is null) Arrange(ESkillStatus.MaxLevel);
            ShowHead(row._t_name, skill.nLevel, "[DECEB4]" + SkillUtil.GetSkillDesc(skill.nSkillTypeID, row._t_dec));
            var (tier, _) = SkilledSystemLogic.Needed(skill.nSkillTypeID, skill.nLevel, InterSkill.ESkillType.Active);
            ShowConditions([Tier(tier)]);
        }
        if (next is not null) nextSkillDesc_label.Text = "[d57222]" + SkillUtil.GetSkillDesc(skill.nSkillTypeID, next._t_dec);
    }

    private void ShowBuff(S_C_SystemSkill skill, int level)
    {
        itemInfo = default;
        var learned = skill.nLevel > 0;
        if (DisplayGround.GetBufftriggerDB(skill.nSkillTypeID, level) is { } row)
        {
            if (learned && row._next_level == 0) Arrange(ESkillStatus.MaxLevel);
            ShowHead(row._name, skill.nLevel, "[d57222]" + Global.GetBuffDesc(skill.nSkillTypeID, row._desc));
            (var tier, itemInfo) = SkilledSystemLogic.Needed(skill.nSkillTypeID, skill.nLevel, InterSkill.ESkillType.Buff);
            List<(bool Met, string Text)> conditions = [];
            if (tier > 0) conditions.Add(Tier(tier));
            if (InterClient.mItemDesp2.ContainsKey(itemInfo._key)) conditions.Add(Thing(itemInfo));
            ShowConditions(conditions);
        }
        if (DisplayGround.GetBufftriggerDB(skill.nSkillTypeID, level + 1) is { } next)
        {
            nextSkillDesc_label.Text = "[d57222]" + Global.GetBuffDesc(skill.nSkillTypeID, next._desc);
        }
    }

    private void ShowHead(string name, int level, string does)
    {
        skillName_label.Text = name;
        skillLevel_label.Text = level > 0 ? $"[43ba27]Lv {level}" : "[B73527]" + Global.GetTip("G_S_M_L_I_D_1");
        conditionTitle_label.Text = Global.GetTip(level > 0 ? "G_S_P_2" : "P&T_B_P&8");
        currentSkillDesc_label.Text = does;
    }

    /// <summary>They are numbered where there is more than one.</summary>
    private void ShowConditions(IReadOnlyList<(bool Met, string Text)> conditions)
    {
        foreach (var (i, label) in new[] { condition1_label, condition2_label, condition3_label }.Index())
        {
            label.Text = "";
            if (i >= conditions.Count) continue;
            var (met, text) = conditions[i];
            var number = conditions.Count > 1 ? $"{i + 1}. " : "";
            label.Text = $"{ColorFormatHelper.GetEnoughColorHex(met, true)}{number}{text}[-]";
        }
    }

    private (bool Met, string Text) Tier(int needed)
    {
        if (System is not { } system) return (false, "");
        var reached = system.Logic.Tier >= needed;
        return (reached, Global.GetTip(system.Condition, needed, Global.GetTip(reached ? "W_S_T_D_11569" : "W_S_T_D_11570")));
    }

    private static (bool Met, string Text) Thing(DBVector2 needed)
    {
        var held = InterItemDef.GetItemNumInBag(needed._key);
        return (held >= needed._value, $"{ItemName.Of(needed._key)} ({held}/{needed._value})");
    }
}
