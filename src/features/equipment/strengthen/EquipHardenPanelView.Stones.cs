namespace Lantern;

// Which stone is used, and how many of it for one blow.
public sealed partial class EquipHardenPanelView
{
    private const int StonesInSight = 5;
    private const float ScrollStep = 200;

    private readonly List<EquipHardenMatItemView> hardenStoneItemList = [];

    private UtilEquipHardenConsumeParam? selectMatItemParam;
    private int selectNum = 1;

    private long Held => selectMatItemParam is { } stone ? InterItemDef.GetItemNumInBag(stone.id) : 0;

    /// <summary>The chosen stone stays while the step takes it; else the first that the player has is chosen.</summary>
    private void LoadHardenStone()
    {
        if (Piece is not { } piece) return;
        var stones = HardenRules.Stones(State.nLevel, State.nProgress, EquipUtil.IsDressedInHorse(piece.mPosition))
            .Where(stone => !stone.IsPerfect || IsHeld(stone)).ToList();
        hardenStoneItemList.Clear();
        Rows.Fill<EquipHardenMatItemView, UtilEquipHardenConsumeParam>(consumeMat_grid, EquipHardenMatItem_pref, stones, (cell, stone) =>
        {
            hardenStoneItemList.Add(cell);
            cell.InitData(stone);
        });
        var scrolls = stones.Count > StonesInSight;
        leftMatSel_go.SetActive(scrolls);
        rightMatSel_go.SetActive(scrolls);
        consumeMat_sv.ContentPivot = scrolls ? Pivot.Left : Pivot.Centre;
        consumeMat_sv.ResetPosition();

        var kept = stones.Find(stone => stone.id == selectMatItemParam?.id);
        if (kept is null) selectNum = 1;
        ChooseStone(kept ?? stones.Find(IsHeld) ?? stones.FirstOrDefault());

        static bool IsHeld(UtilEquipHardenConsumeParam stone) => InterItemDef.GetItemNumInBag(stone.id) > 0;
    }

    private void ChooseStone(UtilEquipHardenConsumeParam? stone)
    {
        selectMatItemParam = stone;
        // Perfect stones are rare: they go one at a time, and by the player's own hand.
        var perfect = stone is { IsPerfect: true };
        if (perfect) selectNum = 1;
        if (perfect || stone is null) CancelAutoHarden();
        autoHarden_go.SetActive(!perfect);
        var row = JsonDB.Get_itemdefDB(stone?.id ?? 0);
        stoneName_lbl.Text = row?._name ?? "";
        perfectItemDesp_lbl.Text = perfect ? row?._desp ?? "" : "";
        foreach (var cell in hardenStoneItemList) cell.ShowChosen(cell.Stone == stone);
        RefreshSuccessRate();
        ShowHeld();
    }

    private void NumClick(Node button)
    {
        if (IsIdle()) ChangeNumBtn(button.Name);
    }

    private void ChangeNumBtn(string name)
    {
        selectNum = name.QXToInt();
        RefreshSuccessRate();
    }

    private void RefreshSuccessRate()
    {
        foreach (var button in numSelect_tf.Children)
        {
            var count = button.Name.QXToInt();
            button.SetActive(selectMatItemParam?.RateOf(count) is not null);
            button.Part("on").SetActive(count == selectNum);
        }
        successRate_lbl.Text = selectMatItemParam?.RateOf(selectNum) is { } rate ? Global.GetTip("P&E_H_P&4", $"{rate / 100f:0.#}") : "";
    }

    private void ShowHeld()
    {
        hasMatNum_lbl.Text = Global.GetTip("P&E_H_P&6", Held);
        foreach (var cell in hardenStoneItemList) cell.RefreshItemNum();
    }

    private void LeftMatSelClick() => Global.SetScroll(consumeMat_sv, UtilScrollDic.Down, ScrollStep);

    private void RightMatSelClick() => Global.SetScroll(consumeMat_sv, UtilScrollDic.Up, ScrollStep);
}
