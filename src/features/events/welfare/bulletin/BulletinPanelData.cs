using Bulletin;

namespace Lantern;

/// <summary>The bulletin of the week, with a gift for reading it.</summary>
public sealed partial class BulletinPanelData : Component
{
    private const int Window = 2011, Current = 1;

    /// <summary>The number that stands for no bulletin.</summary>
    private const int None = 1;

    private const int Ready = 0, Claimed = 1, Withheld = 2;

    public int id { get; private set; }

    public bulletinDB? mDB { get; private set; }

    public bool isNewBulletin { get; private set; }

    public void Click_lq() => ToServer.Bulletin.ClaimBulletinReward(new() { nBulletinid = id });

    public static void CreateReword(bulletinDB db, Grid parent) => ItemCell.Fill(parent, GiftList.Awards(db._awards));

    public void ShowContent(string str)
    {
        content_lbl.Text = str;
        content_sv.ResetPosition();
    }

    public void FreshState(int state)
    {
        if (state is < Ready or > Withheld) return;
        ylq_spr.Node.SetActive(state == Claimed);
        if (state != Withheld) lqbtn_spr.Node.SetActive(state == Ready);
        Global.SetGrey(lqLabel_lbl, state == Withheld);
    }

    protected override void OnCreate() => this.ListenRecord<Msg_S2C_Bulletin_SendBulletinInfo>(Window, Current, Show);

    protected override void OnFirstFrame() => ToServer.Bulletin.CurrentBulletin();

    private void Show(Msg_S2C_Bulletin_SendBulletinInfo news)
    {
        id = news.nBulletinid;
        isNewBulletin = id != None;
        obj_go.SetActive(isNewBulletin);
        wuGongGao_go.SetActive(!isNewBulletin);
        if (!isNewBulletin || (mDB = JsonDB.Get_bulletinDB(id)) is not { } row) return;
        CreateReword(row, reward_grid);
        ShowContent(row._content);
        FreshState(news.nIsGetAward);
    }
}
