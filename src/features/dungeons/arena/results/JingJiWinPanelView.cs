namespace Lantern;

public sealed partial class JingJiWinPanelView : DuelResultView
{
    public const string panelName = "jingjiwinpanel";

    protected override string PanelName => panelName;

    protected override string Effect => "duijuejiesuan_shengli_effect";

    protected override Label TimeLabel => moveTime_lbl;

    /// <summary>For scripts: the rewards at once.</summary>
    public void CreatAwardItem(List<int> dataList) =>
        SetAwardItemList(itemParent_grid, Awards(dataList).FindAll(award => award.typeId > 0));

    public override void ClosePanel()
    {
        base.ClosePanel();
        ArenaPanelData.FightingIsWin = true;
    }

    protected override UtilItemParam Cell(CommonAwardInfo award)
    {
        var cell = base.Cell(award);
        if (InterItemDef.IsSpiritEquip(award.typeId)) cell.mItem = new InterItem { mTypeID = award.typeId };
        return cell;
    }
}
