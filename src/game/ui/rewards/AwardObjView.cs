namespace Lantern;

/// <summary>A small window that lists awards.</summary>
public sealed partial class AwardObjView : Component
{
    public readonly Dictionary<int, int> awardDic = [];
    public List<PubItemView> Item_list = [];

    /// <summary>Takes the window back when it closes.</summary>
    public Component? panelData;

    /// <param name="_award"><c>1001;5|1002;3</c>; what is named twice is added up.</param>
    public void SetData(string _award, Component? _helpThreeItem)
    {
        panelData = _helpThreeItem;
        awardDic.Clear();
        foreach (var award in CellPair.WholeOf(_award)) awardDic[award.Id] = awardDic.GetValueOrDefault(award.Id) + award.Amount;
        Item_list = ItemCell.Fill(item_grid, awardDic.Select(award => new UtilItemParam
        {
            mTypeID = award.Key, mZipNum = award.Value, mLocalScale = new(0.85f),
        }));
        awardItemSv.ResetPosition();
    }

    public void ClickClose(Node? go)
    {
        if (!Node.Active) return;
        if (panelData) Node.SetParent(panelData.Node);
        Node.QXHide();
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => bg_btn.OnClick(ClickClose);
}
