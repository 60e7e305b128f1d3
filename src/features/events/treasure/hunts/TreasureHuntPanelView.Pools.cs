namespace Lantern;

// The prizes of a pool, and the choice of one.
public sealed partial class TreasureHuntPanelView
{
    public void SetDB(int key)
    {
        if (!IsGear)
        {
            if (JsonDB.Get_DiamondTreasureHuntDB(key) is not { } jade) return;
            Show(jade._pond, jade._award, jade._normal_award, pubDb?._diaHuntConsume);
        }
        else if (JsonDB.Get_EquipTreasureHuntDB(key) is { } gear) Show(gear._pond, gear._award, gear._normal_award, pubDb?._eqpHuntConsume);
    }

    /// <summary>The highest pool first; those above his level are left out.</summary>
    public void CreateType()
    {
        var open = JsonDB.EquipTreasureHuntDBDict.Reverse().Where(pool => pool.Value._needLevel <= My.Character.mLevel);
        Rows.Fill(type_tf, typeItem_go, open, (entry, pool, i) =>
        {
            if (i == typeList.Count) typeList.Add(entry);
            entry.Name = pool.Key.ToString();
            entry.Part("typeItem_lbl").Need<Label>().Text = pool.Value._name;
            entry.OnClick(() => OnClickTypeItem(entry));
        });
    }

    public void TypeClick() => OpenTypes(true);

    public void DropDownMaskClick() => OpenTypes(false);

    public void OnClickTypeItem(Node entry)
    {
        Global.OpenCloseSound();
        selectEquipType = entry.Name.QXToInt();
        viewData.Send_ChangePond(nType, selectEquipType);
        type_lbl.Text = JsonDB.Get_EquipTreasureHuntDB(selectEquipType)?._name ?? "";
        OpenTypes(false);
    }

    private void OpenTypes(bool open)
    {
        dropDown_go.SetActive(open);
        if (open) type_sv.ResetPosition();
        arrow_spr.Flip = open ? Flip.Vertical : Flip.None;
    }

    private void Show(string pond, DBVector2[] great, DBVector2[] others, string? prices)
    {
        SetPondDic(pond);
        Fill(awardArr, great);
        foreach (var (i, place) in awardArr.Index()) place.Parent!.SetActive(i < great.Length);
        bigAward_grid.Reposition();
        Fill([.. award_tf.Children], others);
        SetPrice(prices ?? "");
    }

    /// <summary>Keeps the prizes of pools that were shown before: a draw from one may still be on its way.</summary>
    private void SetPondDic(string pond)
    {
        foreach (var prize in pond.Split('|').Select(prize => prize.Split(';')).Where(prize => prize.Length > 5))
        {
            pondDic[prize[0].QXToInt()] = (prize[1].QXToInt(), prize[2].QXToInt(), prize[5].QXToInt());
        }
    }

    private static void Fill(IReadOnlyList<Node> places, DBVector2[] prizes)
    {
        for (var i = 0; i < places.Count; i++)
        {
            if (i < prizes.Length) ItemCell.Show(places[i], prizes[i]._key, prizes[i]._value);
            else foreach (var cell in places[i].Children) cell.SetActive(false);
        }
    }
}
