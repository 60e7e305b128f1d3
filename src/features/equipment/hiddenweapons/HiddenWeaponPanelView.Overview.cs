using DataLibrary;
using HiddenWeapon;

namespace Lantern;

// All hidden weapons: a ring of models, and what they give together.
public sealed partial class HiddenWeaponPanelView
{
    private const int Models = 5, StepAside = 200, NearHeight = 136, FarHeight = 52, StepBack = 300;
    private const float FrontScale = 1.1f, Smaller = 0.3f;
    private const int ValueAt = 312, TotalsHeight = 326, UsualTotals = 5;

    private readonly List<HiddenWeaponModelView> modelItemList = [];

    private int selectIndex;
    private PubPowerData? powerView;

    /// <summary>What stands in place of the values while there is no weapon.</summary>
    public Node noneView => mainNone_go;

    private void UpdateOpenInfo(S_C_HiddenWeaponPanel told)
    {
        if (!powerView)
        {
            powerView = Global.AddWidget<PubPowerData>(power_tf, PubPower_pref)!;
            powerView.Node.SetActive(true);
        }
        powerView.SetPower(told.nAllCe, false);
        if (mainItemList.Count == 0) InitMainItem();
        CreateOtherItem(told.list);
        CreateMainAllAttri(told.sAllAttr);
        noneView.SetActive(HiddenWeaponSystemViewData.canFree);
        attrTitle_go.SetActive(!HiddenWeaponSystemViewData.canFree);
        CheckBtnShowOrHide();
        RefreshMainCanActiveRp();
        ShowModel();
    }

    private void InitMainItem()
    {
        Rows.Fill<hiddenWeaponItemView, (int Index, hiddenWeapon_baseDB Row)>(
            mainItem_grid, hiddenWeaponItem_pref, JsonDB.hiddenWeapon_baseDBDict.Values.Index(), (cell, weapon) =>
            {
                cell.SetDB(weapon.Row, weapon.Index);
                cell.SetInfo(null);
                mainItemList.Add(cell);
            });
        mainItem_sv.ResetPosition();
    }

    private void CreateMainAllAttri(List<sAttribute> attriList)
    {
        attriList.Sort((one, other) => SortOf(one.key).CompareTo(SortOf(other.key)));
        Rows.Fill<attributeItemData, sAttribute>(
            attri_tf, baseAttributeItem_pref, attriList, (row, value) => row.SetInfo(value.key, value.value, ValueAt, 0));
        var more = attri_tf.CellHeight * Math.Max(0, attriList.Count - UsualTotals);
        attrBg_spr.Height = TotalsHeight + (int)more;
        attrPanel_go.LocalPosition = attrPanel_go.LocalPosition with { Y = more / 2 };

        static int SortOf(int type) => JsonDB.Get_character_attributeDB(type)?._sort ?? 0;
    }

    /// <summary>The chosen weapon stands in front, its neighbours to both sides behind it.</summary>
    private void ShowModel()
    {
        for (var slot = 0; slot < Math.Min(Models, mainItemList.Count); slot++)
        {
            var (behind, aside) = ((slot + 1) / 2, slot % 2 == 1 ? (slot + 1) / 2 : -(slot / 2));
            var index = (selectIndex + aside + mainItemList.Count) % mainItemList.Count;
            if (slot == modelItemList.Count) modelItemList.Add(MakeModel(slot, behind, aside));
            modelItemList[slot].InitData(mainItemList[index].GetDb(), index);
        }
        if (selectIndex < mainItemList.Count)
        {
            mainItemSelect_tf.SetParent(mainItemList[selectIndex].Node);
            mainItemSelect_tf.QXReset();
            mainItemSelect_tf.QXHideShow();
        }
        ShowCenterData();
    }

    private HiddenWeaponModelView MakeModel(int slot, int behind, int aside)
    {
        var model = HiddenWeaponModel_pref.Copy(model_tf);
        model.SetActive(true);
        model.LocalScale = new(slot == 0 ? FrontScale : 1 - Smaller * behind);
        if (slot > 0) model.LocalPosition = new(aside * StepAside, behind == 1 ? NearHeight : FarHeight, behind * StepBack);
        return model.Get<HiddenWeaponModelView>()!;
    }

    private void OnClickItem(int index)
    {
        if (index == selectIndex) return;
        selectIndex = index;
        ShowModel();
    }

    /// <summary>The name, power and button of the chosen weapon.</summary>
    private void ShowCenterData()
    {
        if (mainItemList.ElementAtOrDefault(selectIndex) is not { } cell || cell.GetDb() is not { } row) return;
        centerName_lbl.Text = row._name;
        var owned = cell.GetInfo();
        dazao_lbl.Text = Global.GetTip(owned is null ? "R_A_P_D_11283" : "HIDDEN_DETAILS");
        centerPower_lbl.Text = (owned?.nCe ?? PowerWhenNew(row)).ToString();
        dazaoRP_go.SetActive(owned is null && cell.rp_go.ActiveSelf);
    }

    private static long PowerWhenNew(hiddenWeapon_baseDB row)
    {
        const string LowestQuality = "1";
        var values = new Dictionary<int, long>();
        foreach (var (type, value) in LevelList.All(row._base_attr).FirstOrDefault(group => group.Head == LowestQuality).Entries ?? [])
        {
            values[type] = values.GetValueOrDefault(type) + value;
        }
        return Global.ComputeFightByAttri(values);
    }

    private void DazaoClick()
    {
        if (mainItemList.ElementAtOrDefault(selectIndex) is not { } cell) return;
        if (cell.GetInfo() is { } owned) UIManager.GetInstance().Open("hiddenweaponattripanel", owned);
        else UIManager.GetInstance().Open("unactivehiddenweaponpanel", cell.GetDb());
    }

    private void AttrShowClick() => attrPanel_go.SetActive(true);

    private void CloseAttrPanelClick() => attrPanel_go.SetActive(false);

    private void Result_Active(S_C_HiddenWeapon_Active answer)
    {
        if (answer.newInfo is not { } made) return;
        ShowOwned(made);
        if (viewData.openInfo is { } known) CreateOtherItem(known.list);
        CheckBtnShowOrHide();
        viewData.Send_OpenInfo();
        ShowCenterData();
    }
}
