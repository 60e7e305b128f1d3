using System.Numerics;

namespace Lantern;

/// <summary>A small card that tells what a skill, a skill item or a buff does, beside whatever was touched.</summary>
public sealed partial class SkillTipsView : CustomBehavior
{
    private const int Buff = 3;

    private static readonly Vector2[] AboveButtons = [new(-28, -245), new(53, -148), new(130, -245), new(214, -148), new(293, -245)];

    public override void Init(object? param)
    {
        mObj.SetActive(true);
        LoggerHelper.Debug("打开技能详情页面");
        if (param is not IReadOnlyDictionary<string, object?> values) return;
        int Number(string key) => values.GetValueOrDefault(key) is { } number ? number.ToString().QXToInt() : 0;
        string Text(string key) => values.GetValueOrDefault(key) as string ?? "";
        SetPanel(
            Number("SkillID"), Number("SkillLv"), values.GetValueOrDefault("SkillValue"), Number("SkillType"), Number("SkillCount"),
            Text("SkillName"), Text("SkillDesc"));
    }

    /// <param name="skillType">Which screen asks, 3 for a buff.</param>
    /// <param name="skillCount">The place of the touched picture in its row.</param>
    public void SetPanel(int skillId, int lv, object? value, int skillType, int skillCount, string skillName, string skillDesc)
    {
        if (skillType == Buff) ShowBuff(skillId);
        else ShowSkill(skillId, lv, value as string[], skillName, skillDesc);
        if (PlaceOf(skillType, skillCount) is { } place) mObj.QXSetXY(place.X, place.Y);
    }

    public void PlaySound() => Global.OpenCloseSound();

    public void Close()
    {
        PlaySound();
        UIManager.GetInstance().Close("skilltips");
    }

    private static Vector2? PlaceOf(int kind, int index) => kind switch
    {
        0 => new(288, -143),
        1 when index >= 0 && index < AboveButtons.Length => AboveButtons[index],
        2 => new(77 * index - 17, -246),
        Buff => new(-130, 130),
        _ => null,
    };

    private void ShowBuff(int id)
    {
        skillLv_lbl.Text = "";
        if (JsonDB.Get_buff_msgDB(id) is not { } buff) return;
        Icon.Set(skillIcon_spr, buff._icon.ToString());
        skillName_lbl.Text = buff._name;
        skillDes_lbl.Text = buff._desc;
    }

    private void ShowSkill(int id, int level, string[]? values, string name, string text)
    {
        var item = JsonDB.Get_itemdefDB(id);
        if (item is { _name.Length: > 0 }) name = item._name;
        if (item is { _desp.Length: > 0 }) text = item._desp;
        Icon.Set(skillIcon_spr, (item?._icon_id ?? id).ToString());
        skillName_lbl.Text = name;
        skillDes_lbl.Text = values is null ? text : StringHelper.ReplaceDesc(text, values);
        skillLv_lbl.Text = Global.GetTip("TIP_GODSKILL_ATTRLEVEL", level == 0 ? item?._need_level ?? 0 : level);
    }
}
