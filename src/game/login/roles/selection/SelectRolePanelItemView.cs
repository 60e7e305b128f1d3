using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>One character of the account, or a place for another one.</summary>
public sealed partial class SelectRolePanelItemView : Component
{
    public InterChar? mInfo;

    private Action<SelectRolePanelItemView>? pressed;

    public InterChar? GetInfo() => mInfo;

    public void SetInfo(InterChar? info, Action<SelectRolePanelItemView> onPress)
    {
        (mInfo, pressed) = (info, onPress);
        content_go.SetActive(info is not null);
        add_go.SetActive(info is null);
        if (info is null) return;
        job_spr.SpriteName = Global.GetPlayerHeadIconName(0, info.mGender, info.mJob);
        country_spr.SpriteName = Global.SetCardNationIcon(info.country);
        name_lbl.Text = StringHelper.GetShortName(info.mName) ?? "";
        lv_lbl.Text = Global.GetTip("G_10437") + " " + Global.GetTotalLevelString(info.mLevel, false);
    }

    private void BgOnClick()
    {
        Global.OpenCloseSound();
        pressed?.Invoke(this);
    }
}
