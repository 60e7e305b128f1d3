namespace Lantern;

/// <summary>Ten floors of the dream.</summary>
public sealed partial class JingYanItemData : Component
{
    private const int Floors = 10, Pictures = 3;

    /// <param name="state">1 or 2: conquered.</param>
    public void SetData(int page, int nowPass, int state)
    {
        mTitle_lbl.Text = Global.GetTip("DREAM_FLOORS", Floors * page + 1, Floors * (page + 1));
        reached_lbl.Text = Global.GetTip("DREAM_REACHED", Math.Clamp(nowPass - Floors * page, 0, Floors), Floors);
        SetBg("img_llmap0" + (page < 0 ? Pictures + 1 : page / Pictures % Pictures + 1));
        if (state is 1 or 2) mGongGuanIcon_go.SetActive(true);
        var tooLow = JsonDB.Get_jyfb_configDB(1) is { } row && My.Character.mLevel < row._need_level;
        level_go.SetActive(tooLow);
        if (tooLow) level_lbl.Text = Global.GetTip("No_enough_level");
    }

    public void SetBg(string name) => CommonTexture.Change(bg_tex, name);

    public void PlaySound() => Global.OpenCloseSound();
}
