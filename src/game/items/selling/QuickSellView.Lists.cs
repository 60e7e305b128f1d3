using static LogicLibrary.QuickSellLogic;

namespace Lantern;

// Opening and closing the list of each limit.
public sealed partial class QuickSellView
{
    public bool LevelPanelOpenStatus { set => selectors[EquipShopCategory.Level].List.IsOpen = value; }

    public bool QualityPanelOpenStatus { set => selectors[EquipShopCategory.Quality].List.IsOpen = value; }

    public bool PhasePanelOpenStatus { set => selectors[EquipShopCategory.Phase].List.IsOpen = value; }

    public bool GodPowerQualityPanelOpenStatus { set => selectors[EquipShopCategory.GodPowerQuality].List.IsOpen = value; }

    public void LevelClick()
    {
        LevelPanelOpenStatus = true;
        GenerateSelectItems(EquipShopCategory.Level, levelList, levelItem_grid, levelItem_sv);
    }

    public void QualityClick()
    {
        QualityPanelOpenStatus = true;
        GenerateSelectItems(EquipShopCategory.Quality, qualityList, qualityItem_grid, qualityItem_sv);
    }

    public void PhaseClick()
    {
        PhasePanelOpenStatus = true;
        GenerateSelectItems(EquipShopCategory.Phase, phaseList, phaseItem_grid, phaseItem_sv);
    }

    public void GodPowerQualityClick()
    {
        GodPowerQualityPanelOpenStatus = true;
        GenerateSelectItems(EquipShopCategory.GodPowerQuality, godPowerQualityList, godPowerQualityItem_grid, godPowerQualityItem_sv);
    }

    public void LevelMaskClick() => LevelPanelOpenStatus = false;

    public void QualityMaskClick() => QualityPanelOpenStatus = false;

    public void PhaseMaskClick() => PhasePanelOpenStatus = false;

    public void GodPowerQualityMaskClick() => GodPowerQualityPanelOpenStatus = false;

    private void MakeSelectors()
    {
        Make(EquipShopCategory.Level, levelNum_lbl, levelArrow_spr, levelSelector_go, LevelClick, LevelMaskClick);
        Make(EquipShopCategory.Quality, qualityNum_lbl, qualityArrow_spr, qualitySelector_go, QualityClick, QualityMaskClick);
        Make(EquipShopCategory.Phase, phaseNum_lbl, phaseArrow_spr, phaseSelector_go, PhaseClick, PhaseMaskClick);
        Make(EquipShopCategory.GodPowerQuality, godPowerQualityNum_lbl, godPowerQualityArrow_spr, godPowerQualitySelector_go,
            GodPowerQualityClick, GodPowerQualityMaskClick);
        Reset();

        void Make(EquipShopCategory category, Label value, Sprite arrow, Node list, Action open, Action close)
        {
            var opener = value.Node.Parent!;
            selectors[category] = (value, DropDown.On(opener, list, arrow));
            opener.OnClick(() => (list.ActiveSelf ? close : open)());
            CloseOutside.On(list, opener, close);
        }
    }
}
