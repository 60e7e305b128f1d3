namespace Lantern;

/// <summary>A category in the left column of the advice window.</summary>
public sealed partial class ChangeStrongerTypeItemData : Component
{
    public const string Clicked = "ChangeStrongerTypeItemData_BgClick";

    public BecomeStrongTotalDB? mDB { get; private set; }

    public void SetInfo(BecomeStrongTotalDB row) => (mDB, name_lbl.Text) = (row, row._name);

    public void ShowChosen(bool chosen) => bg_spr.SpriteName = chosen ? "btn_jsjm_bq2" : "btn_jsjm_bq1";

    public void BgClick() => MsgDispatch.SendMsg(Clicked, this);
}
