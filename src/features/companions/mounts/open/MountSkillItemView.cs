using System.Numerics;

namespace Lantern;

/// <summary>A skill of a mount, or the place for one. The template <c>mounts-skill</c>.</summary>
public sealed partial class MountSkillItemView : Component
{
    private const int Learning = 123502, TipOfMounts = 2;

    public Mount.skillNode? info;
    public int Skillcount;
    public bool isCanClick = true;

    public void SetInfo(Mount.skillNode? info, int count, bool isCanClick)
    {
        (this.info, Skillcount, this.isCanClick) = (info, count, isCanClick);
        SetAddGo(false);
        ShowSkill(info?.nSkillId ?? 0);
    }

    public void SetAddGo(bool isShow)
    {
        add_go.SetActive(isShow);
        name_lbl.Node.SetActive(!isShow && info is null);
    }

    public void AddClick()
    {
        if (isCanClick) SystemOpenUtil.OpenPanel(Learning);
    }

    private void ShowSkill(int skill)
    {
        var row = skill > 0 ? JsonDB.Get_MountSkillCfgDB(skill) : null;
        if (skill > 0 && row is null) LoggerHelper.Info("没有技能   -->" + skill);
        name_lbl.Node.SetActive(row is null);
        bg_tf.SetActive(row is not null);
        if (row is null || JsonDB.Get_itemdefDB(row._describe) is not { } item) return;
        ItemCell.Show(bg_tf, new UtilItemParam
        {
            mTypeID = item._item_id, mLocalScale = new Vector3(0.88f), Anim2Scale = new Vector3(0.88f),
            BgClick = _ => Global.OpenSkillTips(
                row._skillIcon.QXToInt(), TipOfMounts, Skillcount, row._level, [], row._skillName, row._skillDesc),
        });
    }
}
