namespace Lantern;

public sealed partial class FriendlyTipsItemData : Component
{
    private string mGotoEvent = "";

    public void InitData(int key, string times)
    {
        if (JsonDB.Get_auto_push_functionDB(key) is not { } row) return;
        (mNameLab.Text, mTImesLab.Text, mGotoEvent) = (row._t_name, times, row._t_event);
        Icon.Set(mIconSpr, mIconTex, row._icon_id);
    }

    public void ClickGoTo()
    {
        Global.OpenCloseSound();
        if (mGotoEvent.Length == 0) return;
        MsgDispatch.SendMsg("FriendlyTips_ClickGoToEvent", null, true);
        XmlDataParse.mInstance.OrNull()?.ParseLinkText(mGotoEvent, "", false, 0, false);
    }
}
