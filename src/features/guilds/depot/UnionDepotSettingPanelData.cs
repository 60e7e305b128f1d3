using guildpack;
using static LogicLibrary.UnionSystemLogic;

namespace Lantern;

/// <summary>What the depot keeps. Officers set three marks; whatever lies below them is thrown away.</summary>
public sealed partial class UnionDepotSettingPanelData : CustomBehavior
{
    private const int Gear = 1, ForGenerals = 2;
    private const int Width = 610, Height = 400;

    private readonly Dictionary<UnionDepotDestroyCategory, DropDown> lists = [];
    private readonly Dictionary<UnionDepotDestroyCategory, (int Low, int High)> ranges = [];

    public int currentRolePhase, currentRoleQuality, currentPetQuality;

    public override void Init(object? param) => PopupFrame.Show(bg_tf, Global.GetTip("U_D_P_1"), Close, Width, Height);

    /// <summary>The three ranges, as <c>low;high|low;high|low;high</c>.</summary>
    public void ReadAutoDestroyConfig()
    {
        foreach (var (i, piece) in Global.GetGlobalConfig("GUILD_DEPOT_DESTROY_SETTING").Split('|').Take(3).Index())
        {
            if (piece.Split(';') is [var low, var high, ..]) ranges[(UnionDepotDestroyCategory)(i + 1)] = (low.QXToInt(), high.QXToInt());
        }
    }

    public void UpdateDepotSettingData(S_C_Depot_Auto_Destroy_Set_Res? news)
    {
        foreach (var set in news?.setList ?? [])
        {
            if (set.nType == ForGenerals) Choose(UnionDepotDestroyCategory.PetQuality, set.nQuality);
            if (set.nType != Gear) continue;
            Choose(UnionDepotDestroyCategory.RolePhase, set.nStage);
            Choose(UnionDepotDestroyCategory.RoleQuality, set.nQuality);
        }
    }

    public void OnDepotSettingItemSelect(object? param)
    {
        if (param is not UnionDepotSettingItemData option) return;
        Choose(option.category, option.level);
        lists[option.category].IsOpen = false;
    }

    public void ConfirmClick()
    {
        ToServer.guild.SetAutomaticDestruction(new()
        {
            info =
            [
                new ItemSet { nType = Gear, nStage = currentRolePhase, nQuality = currentRoleQuality },
                new ItemSet { nType = ForGenerals, nQuality = currentPetQuality },
            ],
        });
        Close();
    }

    public void CancelClick() => Close();

    public void Close() => UIManager.GetInstance().Close("uniondepotsettingpanel");

    protected override void OnCreate()
    {
        ReadAutoDestroyConfig();
        Offer(
            UnionDepotDestroyCategory.RolePhase, phaseItem_grid, phaseItem_sv,
            DropDown.On(phase_btn, phaseSelector_go, phaseArrow_spr));
        Offer(
            UnionDepotDestroyCategory.RoleQuality, roleQualityItem_grid, roleQualityItem_sv,
            DropDown.On(roleQuality_btn, roleQualitySelector_go, roleQualityArrow_spr));
        Offer(
            UnionDepotDestroyCategory.PetQuality, petQualityItem_grid, petQualityItem_sv,
            DropDown.On(petQuality_btn, petQualitySelector_go, petQualityArrow_spr));
        this.Listen<S_C_Depot_Auto_Destroy_Set_Res?>(UPDATE_DEPOT_SETTING_DATA, UpdateDepotSettingData);
        this.Listen<object?>(CLICK_SELECT_ITEM, OnDepotSettingItemSelect);
        ToServer.guild.AutomaticDestructionSettings();
    }

    /// <summary>From the highest down, and last no mark at all.</summary>
    private void Offer(UnionDepotDestroyCategory category, Grid grid, ScrollView view, DropDown list)
    {
        lists[category] = list;
        list.Changed = open =>
        {
            if (!open) return;
            var (low, high) = ranges.GetValueOrDefault(category);
            int[] levels = low > 0 && high >= low ? [.. Enumerable.Range(low, high - low + 1).Reverse(), 0] : [0];
            Rows.Fill<UnionDepotSettingItemData, int>(
                grid, unionDepotSettingItem_pref, levels, (option, level) => option.SetData(category, level));
            view.ResetPosition();
        };
    }

    private void Choose(UnionDepotDestroyCategory category, int level)
    {
        switch (category)
        {
            case UnionDepotDestroyCategory.RolePhase:
                currentRolePhase = level;
                Show(phaseNum_lbl, Global.GetTip("E_S_D_11311", level));
                break;
            case UnionDepotDestroyCategory.RoleQuality:
                currentRoleQuality = level;
                Show(roleQualityNum_lbl, ColorFormatHelper.GetColorNameByQuality(level) + Global.GetTip("U_D_S_P_D_11743"));
                break;
            case UnionDepotDestroyCategory.PetQuality:
                currentPetQuality = level;
                Show(petQualityNum_lbl, ColorFormatHelper.GetColorNameByQuality(level) + Global.GetTip("U_D_S_P_D_11742"));
                break;
        }

        void Show(Label chosen, string mark) => chosen.Text = level == 0 ? UnionDepotSettingItemData.NoMark(category) : mark;
    }
}
