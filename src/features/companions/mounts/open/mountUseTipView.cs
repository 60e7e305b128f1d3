namespace Lantern;

/// <summary>Things that raise a level: a tap feeds all of one kind, the button feeds everything. Mounts and house pets use it.</summary>
public sealed partial class mountUseTipView : Component
{
    /// <summary>Feeds everything.</summary>
    public delegate void AllBtnCallBack();

    public readonly List<mountItemView> itemList = [];
    public AllBtnCallBack? callback;

    /// <summary>For scripts.</summary>
    public MountPublicCfgDB? db;

    public void SetInfo(MountPublicCfgDB row) => SetInfo(row._expItemAddExp);

    /// <param name="str">Things and the experience of each: <c>4601;10|4602;50</c>.</param>
    public void SetInfo(string str) => CreateItem(StringHelper.SplitString(str, '|'));

    public void CreateItem(IReadOnlyList<string> entries)
    {
        for (var i = 0; i < entries.Count; i++)
        {
            if (i == itemList.Count) itemList.Add(Global.AddWidget<mountItemView>(item_grid.Node, item_pref)!);
            itemList[i].Node.SetActive(true);
            itemList[i].SetInfo(entries[i]);
        }
        item_grid.Reposition();
    }

    /// <summary>Whether a tapped item, as the event tells it, lies in this tip: several pages may hear of it.</summary>
    public bool Owns(object? tapped) => itemList.Exists(row => row.itemParam == tapped);

    public void UseClick() => callback?.Invoke();

    public void MashClick() => OnClickClose();

    /// <summary>It is only hidden: whoever opened it shows it again with <see cref="Open"/>.</summary>
    public void OnClickClose() => Node.QXSetScaleAll(0);

    public void Open() => Node.QXSetScaleAll(1);

    /// <summary>For scripts: the page has a button of its own.</summary>
    public void OnClickAllUse() => ModelManager.Instance.Get<DataLibrary.MountBasePanelViewData>().Send_AllUse();

    protected override void OnEnable() => UIManager.GetInstance().AddInternalPanelLayer(Node, true, 1000);

    protected override void OnDisable() => UIManager.GetInstance().RemoveInternalPanelLayer(Node);
}

/// <summary>One of them, with what it adds and how many the player has.</summary>
public sealed partial class mountItemView : Component
{
    public int itemId;
    public int addExp;
    public UtilItemParam itemParam = new();

    public void SetInfo(string str)
    {
        if (CellPair.WholeOf(str) is not [var food, ..]) return;
        (itemId, addExp) = food;
        SetUI();
    }

    public void SetUI()
    {
        itemParam = new UtilItemParam
        {
            mTypeID = itemId, ShowNumInBag = true, freshNum = true, mAlwaysShowNum = true, IsFreshGrey = true,
            // A tap on what is there belongs to the row, which feeds it.
            CanClick = false,
        };
        ItemCell.Show(item_tf, itemParam);
        name_lbl.Text = ItemName.Of(itemId);
        exp_lbl.Text = $"+{addExp}";
    }

    public void BgClick() => OnUseBtn();

    public void OnUseBtn()
    {
        if (InterItemDef.GetItemNumInBag(itemId) == 0) return;
        MsgDispatch.SendMsg(DataLibrary.MountBasePanelViewData.MountBase_ClickUseItem, itemParam);
    }
}
