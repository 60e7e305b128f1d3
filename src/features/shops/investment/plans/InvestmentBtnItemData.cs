namespace Lantern;

/// <summary>The tab of one plan, for lists that scripts fill. The name of its node is the number of its red point.</summary>
public sealed partial class InvestmentBtnItemData : QXBaseData
{
    public void InitData(string name)
    {
        name_lbl.Text = name;
        RefreshRedPoint(null);
    }

    public void RefreshRedPoint(object? param) => redpoint_spr.SetActive(RedPointTipsData.HasRedPoint(Node.Name.QXToInt()));

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => this.Listen<object?>(LocalMsgType.FRESH_RED_POINT, RefreshRedPoint);
}
