namespace Lantern;

// The chosen beauty.
public sealed partial class MeiRenPanelDataView
{
    private static readonly Colour Bound = QXUtil.BuildColor(7, 135, 7), Unbound = QXUtil.BuildColor(132, 103, 93);

    /// <param name="from">What the bar of her regard has shown.</param>
    private void ShowChosen(MeiRenData beauty, float from)
    {
        var row = beauty._beautyDb;
        label_unlockTerm.Text = row._unlock;
        RefreshPoints();
        ShowActions(beauty);
        var (item, count) = CellPair.WholeOf(row._consume).FirstOrDefault();
        item_tf.SetActive(item > 0);
        if (item > 0) ItemCell.ShowCost(item_tf, item, count);
        ShowRegard(beauty, from);
        CommonTexture.Change(meirenTex, row._picture_id);
        label_Introduction.Text = row._desc;
        ShowValues(beauty);
        ShowFates(beauty);
        ShowSkill(beauty);
        label_ZhanLi.Text = beauty.t_zhanVlue.ToString();
    }

    /// <summary>She can be won, given presents, or has had all there are.</summary>
    private void ShowActions(MeiRenData beauty)
    {
        var isTop = beauty.IsActive && beauty.IsAtTop;
        weiyongyPanel.SetActive(!beauty.IsActive);
        PeiYangPanel.SetActive(beauty.IsActive && !isTop);
        YiManjiPanel.SetActive(isTop);
        label_intimacyLv.Text = label_intimacyLv1.Text = beauty.t_lv.ToString();
        var isReady = beauty.CanBeWon;
        buttonType = isReady ? Activate : beauty._beautyDb._uid < 1 ? NoWay : GoThere;
        btnTxt_lbl.Text = Global.GetTip(buttonType switch { Activate => "MeiRen_KeJiHuo", NoWay => "P_F_S_I_D_11782", _ => "P&P_T_P&4" });
        Global.SetGrey(button_JiHuoBtn, buttonType == NoWay);
        // Whoever can be won needs no hint; price and button stand in the middle then.
        label_unlockTerm.Node.SetActive(!isReady);
        btnUpTxtBg_spr.SetActive(!isReady);
        weiyongyPanel.QXSetY(isReady ? 30 : 0);
    }

    private void ShowRegard(MeiRenData beauty, float from)
    {
        moving?.Stop();
        moving = StartRoutine(PlayExpChange(Math.Min(from, beauty.t_exp), beauty.t_exp, BeautyRules.Need(beauty.t_id, beauty.t_lv)));
        sprite_intimacyBar1.FillAmount = 1;
    }

    private void ShowValues(MeiRenData beauty)
    {
        var values = CellPair.WholeOf(BeautyRules.Attributes(beauty.t_id, beauty.t_lv));
        Write(list_meirenAttNames, values.Select(value => value.AttributeName));
        Write(list_meirenAttValues, values.Select(value => Global.GetAttributeNum(value.Id, value.Amount, false, 2)));
        // Their order is that of her own values.
        var shares = curSelectItemData!.MeiRenJiHuoCyValue.SelectMany(cell => CellPair.WholeOf(cell)).GroupBy(share => share.Id);
        Write(list_CyAddAttValue, shares.Select(same =>
        {
            var added = same.Sum(share => (long)share.Amount) / (float)BeautyRules.Whole * BeautyRules.FirstValue(beauty.t_id, same.Key);
            return ColorFormatHelper.GetAttrAddValueColorHex() + Global.GetTip("MeiRen_AddChenYuan", added);
        }));
    }

    /// <summary>One who has no level yet shows what the first will bring.</summary>
    private void ShowSkill(MeiRenData beauty)
    {
        var level = Math.Max(1, beauty.t_lv);
        label_skilllv.Text = Global.GetTip("JiShouHang_LevelTip", level);
        var skill = BeautyRules.Step(beauty.t_id, level)?._skill_id ?? 0;
        UITextureManager.Instance.LoadTexture(new UITextureParam(jinengIcon_tex.Node)
        {
            texturePath = AssetsManager.data_GoodIconPath + JsonDB.Get_itemdefDB(skill)?._icon_id, texture = jinengIcon_tex,
        }, true);
    }

    private void ShowFates(MeiRenData beauty)
    {
        var fates = BeautyRules.FatesOf(beauty.t_id).ToArray();
        Write(list_CyItems, fates.Select(fate => fate._name));
        foreach (var (label, fate) in list_CyItems.Zip(fates)) label.Colour = beauty.firendList.Contains(fate._id) ? Bound : Unbound;
    }

    /// <summary>Somebody in the list has a red point when something can be done for her.</summary>
    private void RefreshPoints()
    {
        foreach (var cell in AllMeiRenItemLists)
        {
            var beauty = cell.mData;
            cell.SetPointShow(beauty.IsActive ? HasPresent(beauty) || beauty.CanBind() : beauty.CanBeWon);
        }
        if (curSelectItemData.OrNull()?.mData is not { } chosen) return;
        JiHuoRedPoint.SetActive(chosen.CanBeWon);
        peiyangredPoint.Node.SetActive(HasPresent(chosen));
        chenyuanredPoint.Node.SetActive(chosen.CanBind());

        static bool HasPresent(MeiRenData beauty) => !beauty.IsAtTop && beauty.HasGift();
    }

    /// <summary>Labels without a text are hidden.</summary>
    private static void Write(List<Label> labels, IEnumerable<string> texts)
    {
        var all = texts.ToArray();
        foreach (var (i, label) in labels.Index())
        {
            label.Node.SetActive(i < all.Length);
            if (i < all.Length) label.Text = all[i];
        }
    }
}
