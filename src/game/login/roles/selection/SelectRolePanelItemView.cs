namespace Lantern;

/// <summary>One character of the account, or a place for another one.</summary>
public sealed partial class SelectRolePanelItemView : Component
{
    public const string Pressed = "SelectRolePanelItem_ClickBg";

    public InterChar? mInfo;

    public InterChar? GetInfo() => mInfo;

    public void SetInfo(InterChar? info)
    {
        mInfo = info;
        Fresh();
    }

    public void Fresh()
    {
        content_go.SetActive(mInfo is not null);
        add_go.SetActive(mInfo is null);
        if (mInfo is null) return;
        job_spr.SpriteName = Global.GetPlayerHeadIconName(0, mInfo.mGender, mInfo.mJob);
        country_spr.SpriteName = Global.SetCardNationIcon(mInfo.country);
        name_lbl.Text = StringHelper.GetShortName(mInfo.mName) ?? "";
        lv_lbl.Text = Global.GetTotalLevelString(mInfo.mLevel, false);
    }

    public void BgOnClick() => MsgDispatch.SendMsg(Pressed, this);

    private void BgClick()
    {
        Global.OpenCloseSound();
        BgOnClick();
    }
}
