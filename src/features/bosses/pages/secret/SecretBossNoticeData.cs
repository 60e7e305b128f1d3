namespace Lantern;

/// <summary>A word about the secret lairs for whoever comes near their level.</summary>
public partial class SecretBossNoticeData : QXBaseData
{
    private const int Notice = 4;

    public void ClickBtn()
    {
        if (JsonDB.Get_special_noticeDB(Notice) is { _open_uid: > 0 } row) SystemOpenUtil.OpenPanel(row._open_uid);
    }

    public void Close() => UIManager.GetInstance().Close("secretbossnotice");

    public void PlaySound() => Global.OpenCloseSound();
}

/// <summary>The same for the supreme bosses, in editions that announce them.</summary>
public sealed class SupremeBossNoticeData : SecretBossNoticeData;
