namespace Lantern;

/// <summary>Explains a skill or a blessing: what it does now, what the next level will bring, and what that takes.</summary>
public sealed partial class PubSkillTipPanelData : CustomBehavior
{
    public SkillTipParam? tipParam;

    public enum ESkillStatus
    {
        UnactiveSkill = 0,
        ActiveSkill = 1,
        UnactiveBuff = 2,
        ActiveBuff = 3,
        MaxLevel = 4,
    }

    public override void Init(object? param)
    {
        tipParam = param as SkillTipParam;
        if (tipParam is null)
        {
            LoggerHelper.Debug("PubSkillTipPanelData.Init，初始化参数类型不对，param:" + param);
            return;
        }
        use_btn.SetActive(tipParam.callBack is not null);
        if (tipParam.qualityBgName is { } ground) quality_spr.SpriteName = ground;
        var learned = tipParam.skillLevel != 0;
        if (tipParam.skillType == InterSkill.ESkillType.Buff)
        {
            SetUIStatus(learned ? ESkillStatus.ActiveBuff : ESkillStatus.UnactiveBuff);
            ShowBuffData(tipParam.skillID, tipParam.skillLevel);
        }
        else if (tipParam.skillType == InterSkill.ESkillType.Active)
        {
            SetUIStatus(learned ? ESkillStatus.ActiveSkill : ESkillStatus.UnactiveSkill);
            ShowSkillData(tipParam.skillID, tipParam.skillLevel);
        }
        ShowConditionData();
        Arrange();
    }

    public void SetUIStatus(ESkillStatus status)
    {
        maxLevel_go.SetActive(status == ESkillStatus.MaxLevel);
        next_go.SetActive(status is ESkillStatus.ActiveSkill or ESkillStatus.ActiveBuff);
        condition_tf.SetActive(status != ESkillStatus.MaxLevel);
        if (status is not (ESkillStatus.UnactiveBuff or ESkillStatus.ActiveBuff)) use_btn.QXHide();
    }

    public void ShowSkillData(int skillID, int skillLevel)
    {
        Fill(skillLevel, RowOf, "");

        (string, string, string)? RowOf(int level) => SkillUtil.GetDefByIDAndLevel(skillID, level) is { } row
            ? (row._t_name, row._t_icon, SkillUtil.GetSkillDesc(skillID, row._t_dec))
            : null;
    }

    public void ShowBuffData(int skillID, int skillLevel)
    {
        Fill(skillLevel, RowOf, ColorFormatHelper.GetDefaultColorHex());

        (string, string, string)? RowOf(int level) => DisplayGround.GetBufftriggerDB(skillID, level) is { } row
            ? (row._name, row._icon, Global.GetBuffDesc(skillID, row._desc))
            : null;
    }

    public void ShowConditionData()
    {
        if (tipParam is null) return;
        title_lbl.Text = tipParam.titleText;
        Condition(condition1_lbl, tipParam.condition1Text);
        Condition(condition2_lbl, tipParam.condition2Text);
        Condition(condition3_lbl, tipParam.condition3Text);
        conditionText_grid.Reposition();
    }

    public void Reset()
    {
        maxLevel_go.QXHide();
        next_go.QXHide();
        use_btn.QXHide();
        condition_tf.QXHide();
        Icon.Clear(skillIcon_spr);
        Label[] texts =
            [skillName_lbl, skillLevel_lbl, skillDesc_lbl, nextSkillDesc_lbl, condition1_lbl, condition2_lbl, condition3_lbl];
        foreach (var label in texts) label.Text = "";
    }

    public void UseClick() => tipParam?.callBack?.Invoke();

    public void CloseClick() => UIManager.GetInstance().Close("pubskilltippanel");

    public void MaskClick() => CloseClick();

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        Reset();
        Arrange();
    }

    /// <summary>What is shown stands one below the other, and the card ends with it.</summary>
    private void Arrange()
    {
        const int Apart = 16;
        var conditions = conditionText_grid.GetChildList().Count;
        if (conditions == 0) condition_tf.QXHide();
        condition_spr.Height = conditions * (int)conditionText_grid.CellHeight + Apart;
        var bottom = Areas.Of(skillDesc_lbl.Node, card_tf).Bottom - Apart;
        foreach (var part in new[] { next_go, condition_tf, use_btn }.Where(part => part.ActiveSelf))
        {
            var area = Areas.Of(part);
            part.QXSetY(bottom - area.Top);
            bottom -= area.Height + Apart;
        }
        bg_spr.Height = 8 - (int)bottom;
        card_tf.QXSetY(bg_spr.Height / 2);
    }

    /// <param name="rowOf">Name, icon and description of a level, where there is one.</param>
    private void Fill(int level, Func<int, (string Name, string Icon, string Text)?> rowOf, string colour)
    {
        if (rowOf(Math.Max(1, level)) is { } now)
        {
            skillName_lbl.Text = now.Name;
            Icon.Set(skillIcon_spr, now.Icon);
            skillLevel_lbl.Text = level > 0 ? $"[078707]Lv {level}[-]" : "[CB0A05]" + Global.GetTip("W_S_T_D_11566");
            skillDesc_lbl.Text = Describe(level, now.Text);
        }
        if (rowOf(level + 1) is { } next) nextSkillDesc_lbl.Text = Describe(level + 1, next.Text);
        else if (level > 0) SetUIStatus(ESkillStatus.MaxLevel);

        string Describe(int of, string text)
        {
            // Greens for dark ground, on paper.
            var onPaper = Global.ChangeWhiteToMyColor(text, null).Replace("[66FF00]", "[078707]").Replace("[23F323]", "[078707]");
            return $"{colour}[FF5501][Lv {of}][-] {onPaper}";
        }
    }

    private static void Condition(Label label, string text)
    {
        label.Node.SetActive(text.Length > 0);
        label.Text = text;
    }
}
