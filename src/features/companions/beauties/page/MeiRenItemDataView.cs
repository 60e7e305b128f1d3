namespace Lantern;

/// <summary>A beauty in the list.</summary>
public sealed partial class MeiRenItemDataView : Component
{
    public MeiRenData mData = null!;
    public MeiRenPanelDataView panelData = null!;

    /// <summary>What the bar of her regard has shown last.</summary>
    public float ChangeExpValue;

    /// <summary>What her active fates add.</summary>
    public List<string> MeiRenJiHuoCyValue = [];

    private int ItemLevel;

    public void InitData(MeiRenPanelDataView _data, MeiRenData _mdata, int _lv, int state)
    {
        (panelData, mData, ItemLevel) = (_data, _mdata, _lv);
        mData.t_state = state;
        Draw();
    }

    public void Refresh()
    {
        ItemLevel = mData.t_lv;
        Draw();
    }

    public void ClickMeiRenItem()
    {
        panelData.ClickMeiRenItem(this);
        Refresh();
    }

    public void SetPointShow(bool isShow) => redPoint.SetActive(isShow);

    public bool GetItemState() => mData.IsActive;

    public void SetLevel(int _count) => ItemLevel += _count;

    public int GetItemLevel() => ItemLevel;

    public void PlaySound() => Global.OpenCloseSound();

    public void Mark(bool chosen) => sprite_select.SetActive(chosen);

    private void Draw()
    {
        label_name.Text = mData._beautyDb._name;
        label_intimacyLv.Text = mData.IsActive ? ItemLevel.ToString() : "";
        Icon.Set(sprite_Icon, spirte_IconTex, mData._beautyDb._Head_id);
        sprite_Xin.SetActive(mData.IsActive);
        sprite_suo.SetActive(!mData.IsActive);
        var active = BeautyRules.FatesOf(mData.t_id).Where(fate => mData.firendList.Contains(fate._id));
        MeiRenJiHuoCyValue = [.. active.Select(fate => fate._cy_attribute)];
    }
}
