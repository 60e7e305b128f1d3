using HousePet;

namespace Lantern;

// Food and stars.
public sealed partial class PetSystemPanelView
{
    public mountUseTipView? useTipData;

    /// <summary>Its level, or the first one for a pet that is not there yet.</summary>
    private static housePet_levelDB? LevelRow(UtilPetParam pet) => JsonDB.Get_housePet_levelDB(Math.Max(1, pet.info.level));

    private static string OfNeeded(int have, int needed) =>
        ColorFormatHelper.ChangeSingleUIColor(have.ToString(), UtilUIColor.Orange)
        + ColorFormatHelper.GetUIColorStr(UtilUIColor.Brown_Light, true) + "/" + needed;

    /// <summary>None of its buttons does anything for a pet that the player does not own.</summary>
    private UtilPetParam? Owned()
    {
        if (Chosen is { IsOwned: false } pet) Global.Alert(Global.GetTip("PET_U_A_T", pet.db?._name ?? ""));
        return Chosen is { IsOwned: true } ? Chosen : null;
    }

    private void SetLvBar(UtilPetParam pet)
    {
        lv_lbl.Text = Global.GetTip("PET_LV", Math.Max(1, pet.info.level));
        if (LevelRow(pet) is not { } row) return;
        var need = PetRules.Experience(row, pet.db!._quality);
        var have = pet.info.level >= PetRules.LevelCap ? need : pet.info.exp;
        expBar_spr.FillAmount = need > 0 ? (float)have / need : 1;
        expBar_lbl.Text = OfNeeded(have, need);
    }

    /// <param name="washed">What a wash proposes for each.</param>
    private void CreateBar(Grid grid, PetBaseItemView cell, List<Qqualification>? washed)
    {
        var pet = cell.param;
        var aptitudes = pet.IsOwned ? pet.info.tab : PetRules.Groups(pet.db!._qualification).Select(AtFirst);
        Rows.Fill<PetBaseBarItemView, (int Index, Qqualification Now)>(grid, PetBaseBarItem_pref, aptitudes.Index(), (bar, aptitude) =>
        {
            var most = cell.nowDb?._qua_max_limit.ElementAtOrDefault(aptitude.Index)._value ?? 0;
            bar.SetInfo(aptitude.Now, most, washed?.ElementAtOrDefault(aptitude.Index));
        });

        static Qqualification AtFirst(double[] entry) => new() { attrId = (int)entry[0], value = (float)entry[1] };
    }

    private void AddClick()
    {
        if (Owned() is { } pet) OnClickAddBtn(pet);
    }

    private void OnClickAddBtn(UtilPetParam pet)
    {
        if (!useTipData)
        {
            useTipData = Global.AddWidget<mountUseTipView>(popupPanel_tf, mountUseTip_pref)!;
            useTipData.Node.SetActive(true);
            useTipData.useAll_lbl.Text = Global.GetTip("ONE_KEY_USE");
            useTipData.downTip_go.SetActive(false);
            useTipData.SetInfo(LevelRow(pet)?._upgrade_cost ?? "");
            useTipData.callback = () =>
            {
                if (Chosen is { } hungry) Data.Send_LvUp(hungry.id, 1, 0);
            };
        }
        useTipData.Open();
    }

    private void OnClickUseItem(UtilItemParam food)
    {
        if (useTipData.OrNull()?.Owns(food) == true && Chosen is { } pet) Data.Send_LvUp(pet.id, 0, food.mTypeID);
    }

    private void SetStarUI(PetBaseItemView cell)
    {
        PetStageView.ShowStars(myStar_tf, cell.param.starNum);
        var next = cell.nextDb;
        full_go.SetActive(next is null);
        upGo_go.SetActive(next is not null);
        var (values, then) = (CellPair.WholeOf(cell.nowDb?._attr), CellPair.WholeOf(next?._attr));
        Rows.Fill<petAttriItemView, (int Index, CellPair Now)>(starAttri_grid, petAttriItem_pref, values.Index(), (row, value) =>
        {
            row.SetInfo(value.Now.Id, value.Now.Amount, then.ElementAtOrDefault(value.Index).Amount);
            row.EndsLine(next is null);
        });
        if (next is null) return;
        ItemCell.Show(item_tf, cell.itemId);
        SetStarNum(cell, next);
    }

    /// <summary>What the next star takes: the material, and a grown pet.</summary>
    private void SetStarNum(PetBaseItemView cell, housePet_starDB next)
    {
        starItem_lbl.Text = ItemName.Of(cell.itemId);
        var have = InterItemDef.GetItemNumInBag(cell.itemId);
        starBar_lbl.Text = OfNeeded(have, cell.need);
        starBar_spr.FillAmount = cell.need > 0 ? (float)have / cell.need : 1;
        var young = cell.param.lv < next._level_limit;
        var reached = Global.GetTip("PET_STARUP_T", next._level_limit, Global.GetTip("W_S_T_D_11570"));
        starDownTip_lbl.Text = young
            ? ColorFormatHelper.GetUIColorStr(UtilUIColor.Red, true) + Global.GetTip("PET_DOWN_TIP") + "\n" + reached
            : ColorFormatHelper.GetUIColorStr(UtilUIColor.Green, true) + Global.GetTip("REACH_T");
        Global.SetGrey(starUp_go.Get<Sprite>(), up_lbl, young);
    }

    private void StarUpClick()
    {
        if (Owned() is { } pet) Data.Send_StarUp(pet.id);
    }
}
