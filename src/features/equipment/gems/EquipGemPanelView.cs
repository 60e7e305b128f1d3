using System.Collections;
using DataLibrary;
using StoneInlay;

namespace Lantern;

/// <summary>The holes of a worn piece beside the gems in the bag that fit them.</summary>
public sealed partial class EquipGemPanelView : EquipPageView
{
    private const float RefreshDelay = 0.3f;
    private const int GemShop = 102604;

    private readonly List<EquipGemItemView> dressGemItemList = [];
    private Msg_S2C_StoneInlay_Update_Main_Info? mainInfo;
    private Routine? refreshBagGemCor;

    protected override EquipUpgradeItemShowType ShowType => EquipUpgradeItemShowType.Gem;

    /// <summary>The kinds of gem that the chosen piece takes.</summary>
    private List<int> gemList => EntryOf(Piece)?.nStoneType ?? [];

    /// <summary>The list waits for the server's first word on the holes.</summary>
    public override void Init(object? param)
    {
        defaultPos = param as int? ?? defaultPos;
        ToServer.stone_inlay.GemsOfAllEquipment();
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Listen<InterItem>(EquipUpgradeViewData.EquipAutoStoneInlay, EquipAutoStoneInlay);
        this.Listen<Msg_S2C_StoneInlay_Update_Main_Info>(EquipUpgradeViewData.EquipUpdateStoneInlayMainInfo, EquipUpdateStoneInlayMainInfo);
        this.Listen<Msg_S2C_StoneInlay_Answer_Dummy_Auto_Fusion_Result>(
            EquipUpgradeViewData.OneKeyComposeStoneResult, OneKeyComposeStoneResult);
        this.Listen(InterProtocol.cNotifyItemChange, NotifyItemChange);
    }

    /// <summary>Gems may have been merged or bought while the page was hidden.</summary>
    protected override void OnEnable() => ShowAgain();

    protected override IEnumerable<InterItem> Pieces() => Worn(EquipRules.GemPositions);

    protected override void FillCell(EquipUpgradeEQItemView cell, InterItem piece) => cell.InitItem(piece, ShowType, EntryOf(piece));

    protected override void ShowPiece(InterItem piece, bool same)
    {
        ItemCell.Show(piece_tf, new UtilItemParam { mItem = piece, mTypeID = piece.mTypeID });
        ShowDressGemInfo(piece);
        ShowBagGemInfo();
        if (same) return;
        dressGem_sv.ResetPosition();
        bagGem_sv.ResetPosition();
    }

    private static IEnumerable<string> NamesOf(List<int> kinds) =>
        from kind in kinds
        from entry in EquipRules.Row?._gemSubtypeName ?? []
        let parts = entry.Split(';')
        where parts.Length > 1 && parts[0].QXToInt() == kind
        select parts[1];

    private sStoneInlayEquipInfo? EntryOf(InterItem? piece) => mainInfo?.posList.Find(entry => entry.nPos == piece?.mPosition);

    private void EquipUpdateStoneInlayMainInfo(Msg_S2C_StoneInlay_Update_Main_Info info)
    {
        var first = mainInfo is null;
        mainInfo = info;
        if (first) InitEquipItem();
        else ShowAgain();
    }

    private void ShowDressGemInfo(InterItem piece)
    {
        var (entry, quality) = (EntryOf(piece), JsonDB.Get_itemdefDB(piece.mTypeID)?._quality ?? 0);
        dressGemItemList.Clear();
        Rows.Fill<EquipGemItemView, sStoneInlayStoneInfo>(dressGem_grid, hole_pref, entry?.stoneList ?? [], (cell, hole) =>
        {
            var needed = EquipRules.QualityFor(hole.nStonePos);
            dressGemItemList.Add(cell);
            cell.InitData(entry!, hole, quality < needed, needed);
        });
    }

    private void ShowBagGemInfo()
    {
        var kinds = gemList;
        var gems = My.Session.BagItemDic.Values
            .Where(item => JsonDB.Get_itemdefDB(item.mTypeID) is { } row && kinds.Contains(row._sub_type)).ToList();
        Rows.Fill<EquipGemItemView, InterItem>(bagGem_grid, EquipGemItem_pref, gems, (cell, gem) => cell.InitData(gem));
        getGem_go.SetActive(gems.Count == 0 && EntryOf(Piece) is not null);
        canDressGem_lbl.Text = Global.GetTip("P&E_G_P&7", string.Join(Global.GetTip("GEM_KINDS_JOINED"), NamesOf(kinds)));
    }

    private void EquipAutoStoneInlay(InterItem gem)
    {
        if (EntryOf(Piece) is not { } entry || entry.stoneList.Find(hole => hole.nItemID == 0) is not { nStonePos: >= 0 } empty) return;
        ToServer.stone_inlay.InsertGem(new() { nPos = entry.nPos, nStonePos = empty.nStonePos, nBagStonePos = gem.mPosition });
    }

    private void NotifyItemChange()
    {
        refreshBagGemCor?.Stop();
        if (Node.Active) refreshBagGemCor = StartRoutine(RefreshBagGems());
    }

    private IEnumerator RefreshBagGems()
    {
        yield return Wait.Seconds(RefreshDelay);
        if (Piece is not null) ShowBagGemInfo();
        dressGemItemList.ForEach(cell => cell.CheckBetterStone(cell.IsLocked));
        list.Cells.ForEach(cell => cell.CheckRedPoint());
    }

    private void OneKeyComposeClick()
    {
        if (Piece is { } piece) ToServer.stone_inlay.PreviewOfOneKeyComposition(new() { nPos = piece.mPosition });
    }

    private void OneKeyComposeStoneResult(Msg_S2C_StoneInlay_Answer_Dummy_Auto_Fusion_Result? result)
    {
        if (result is not { stoneList.Count: > 0 })
        {
            Global.Alert(Global.GetTip("P&G_O_K_C_P&6"));
        }
        else if (Piece is { } piece)
        {
            var param = new Dictionary<string, object> { ["result"] = result, ["equioPos"] = piece.mPosition, ["gemList"] = gemList };
            UIManager.OpenPanel("gemonekeycomposepanel", param);
        }
    }

    private void GetGemClick() => SystemOpenUtil.OpenPanel(GemShop);
}
