using DataLibrary;
using LogicLibrary;

namespace Lantern;

/// <summary>One of the wines, and how much of it he has.</summary>
public sealed partial class BonfireItemView : Component
{
    /// <summary>From 1; also its quality.</summary>
    public int item_index;

    public int item_num;
    public int itemID;
    public BonfireOnePanelView? panelData;

    public void Init(int _index, int _id, BonfireOnePanelView _panelData)
    {
        (item_index, itemID, panelData) = (_index, _id, _panelData);
        wupBg_spr.SpriteName = BonfireAndDuiJiuLogic.GetQualityBg(_index);
        wupIcon_spr.Node.Name = _id.ToString();
        BonfireAndDuiJiuLogic.ShowWine(wupIcon_spr, _id);
        ShowCount();
    }

    public void ShowSelect(bool _isShow) => selectspr_spr.Node.SetActive(_isShow);

    public void Process_Item_Change(ItemChange change)
    {
        if (change.MayConcern(itemID)) ShowCount();
    }

    /// <summary>What he lacks shows where to get it.</summary>
    public void ClickItemBg()
    {
        if (item_num < 1)
        {
            Global.ShowItemTips(itemID);
            return;
        }
        BonfireAndDuiJiuLogic.BeginDrinking();
        BonfireAndDuiJiuLogic.index = item_index;
        ModelManager.Instance.Get<DuiJiuDangGeViewData>().Send_Drink(itemID);
    }

    protected override void OnCreate()
    {
        click_go.OnClick(ClickItemBg);
        this.Listen<ItemChange>(InterProtocol.cNotifyItemChange, Process_Item_Change);
    }

    private void ShowCount()
    {
        item_num = InterItemDef.GetItemNumInBag(itemID);
        jiuNum_lbl.Text = item_num.ToString();
        Global.SetGrey(wupIcon_spr, item_num < 1);
        Global.SetGrey(wupBg_spr, item_num < 1);
    }
}
