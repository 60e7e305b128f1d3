namespace Lantern;

/// <summary>News of the court beyond the border.</summary>
public sealed partial class InterServiceNoticeData : CustomBehavior
{
    private const int Text = 3;

    public void Close()
    {
        Global.OpenCloseSound();
        UIManager.GetInstance().Close("interservicenotice");
    }

    protected override void OnFirstFrame()
    {
        if (JsonDB.Get_special_noticeDB(Text) is { } notice) content_lbl.Text = notice._desp_in.Replace("#", "\n\n");
    }
}
