using System.Numerics;

namespace Lantern;

/// <summary>One dungeon of advancement, as a place.</summary>
public sealed partial class JinJieItemData : Component
{
    private const float Chosen = 1.15f;

    public int ID;

    /// <summary>Its place in what the server says; -1 until that has come.</summary>
    public int selfInfoID = -1;

    public bool isLevelEnough, isPowerEnough;
    public string mname = "";
    public JinJiePanelData? mTarGet;

    public void GetData(jinjie_fb_configDB row, JinJiePanelData target)
    {
        (ID, mname, mName.Text, mTarGet) = (row._id, row._name, row._name, target);
        isLevelEnough = My.Character.mLevel >= row._need_level;
        isPowerEnough = My.Character.mAllce >= row._recommend_power;
        level_lbl.Text = ColorFormatHelper.GetEnoughColorHex(isLevelEnough, true)
            + Global.GetTip("DUNGEON_FROM", Global.GetTotalLevelString(row._need_level, true)) + "[-]";
        attackType.Text = Global.GetTip("P_I_D_11351", Global.GetJobAttackType(My.Character.mJob));
        power_lbl.Text = Global.GetTip("DUNGEON_POWER", GlodPanelView.Advised(My.Character.mAllce, row._recommend_power));
        sign_go.SetActive(PlacePictures.Show(icon_tex, sign_spr, row._bg_tex));
        lock_go.SetActive(!isLevelEnough);
        redPoint.SetActive(false);
        SetSelected(false);
    }

    public void SetSelected(bool chosen)
    {
        icon_tex.Node.LocalScale = new Vector3(chosen ? Chosen : 1);
        select.SetActive(chosen);
    }

    public void OnClickItem() => mTarGet.OrNull()?.Select(this);

    public void PlaySound() => Global.OpenCloseSound();
}
