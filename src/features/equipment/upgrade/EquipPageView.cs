using DataLibrary;

namespace Lantern;

/// <summary>
/// A page of the forge: pieces to choose from at the left (<c>equip-list</c>, named <c>list</c>), and beside them what can be
/// done with the chosen one (<c>contentPanel_go</c>).
/// </summary>
public abstract class EquipPageView : CustomBehavior
{
    public const int NoPosition = int.MaxValue;

    public EquipListView list = null!;
    public Node contentPanel_go = null!;

    protected int defaultPos = NoPosition;

    private TickBox? bagTick;

    public EquipUpgradeEQItemView? selectEquipItem { get; private set; }

    /// <summary>What the chosen cell holds.</summary>
    protected InterItem? Piece => selectEquipItem.OrNull()?.ItemIt;

    protected bool isShowBagItem => list.showBagFlag_go.ActiveSelf;

    protected abstract EquipUpgradeItemShowType ShowType { get; }

    /// <param name="param">The position of the piece to begin with.</param>
    public override void Init(object? param)
    {
        defaultPos = param as int? ?? defaultPos;
        // Whoever comes with a piece of the bag sees it, whatever he ticked last.
        if (bagTick && My.Session.BagItemDic.ContainsKey(defaultPos)) bagTick.IsOn = true;
        InitEquipItem();
    }

    protected static IEnumerable<InterItem> Worn(IEnumerable<int> places) =>
        places.Select(place => My.Character.mItems.GetValueOrDefault(place)).OfType<InterItem>();

    /// <summary>The piece and its name on the template <c>equip-stage</c>.</summary>
    protected static void ShowTarget(Node place, Label name, InterItem piece)
    {
        ItemCell.Show(place, new UtilItemParam { mItem = piece, mTypeID = piece.mTypeID, ShowHardenLvEffect = true });
        if (JsonDB.Get_itemdefDB(piece.mTypeID) is not { } row) return;
        (name.Text, name.Colour) = (row._name, EquipUtil.GetLabelColor(row._quality, false));
    }

    /// <summary>What the list holds, in its order.</summary>
    protected abstract IEnumerable<InterItem> Pieces();

    /// <param name="same">It was chosen before, and is only shown again.</param>
    protected abstract void ShowPiece(InterItem piece, bool same);

    /// <summary>Asked before another piece is chosen.</summary>
    protected virtual bool MayChangePiece() => true;

    protected virtual void FillCell(EquipUpgradeEQItemView cell, InterItem piece) => cell.InitItem(piece, ShowType);

    protected override void OnCreate() =>
        this.Listen<EquipUpgradeEQItemView>(EquipUpgradeViewData.SelectUpgradeEquipItem, SelectUpgradeEquipItem);

    /// <summary>Builds the list and chooses the piece at <c>defaultPos</c>, else the one chosen before, else the first.</summary>
    protected void InitEquipItem()
    {
        var wanted = defaultPos != NoPosition ? defaultPos : Piece?.mPosition ?? NoPosition;
        (defaultPos, selectEquipItem) = (NoPosition, null);
        list.Fill(Pieces(), FillCell);
        contentPanel_go.SetActive(list.Cells.Count > 0);
        if ((list.At(wanted).OrNull() ?? list.Cells.FirstOrDefault()) is not { } cell) return;
        SelectUpgradeEquipItem(cell);
        list.ScrollTo(cell);
    }

    /// <summary>For <c>equip-list-bag</c>, from <c>OnCreate</c>: each character's tick is remembered, and set at first.</summary>
    /// <param name="setting">Follows his id in the name of the preference.</param>
    protected void OfferBagItems(string setting)
    {
        var showBagItemKey = My.Character.roleID + setting;
        if (!Preferences.HasKey(showBagItemKey)) Preferences.SetInt(showBagItemKey, 1);
        bagTick = TickBox.On(list.showBag_go, list.showBagFlag_go, shown =>
        {
            Preferences.SetInt(showBagItemKey, shown ? 1 : 0);
            InitEquipItem();
        });
        bagTick.IsOn = Preferences.GetInt(showBagItemKey) == 1;
    }

    /// <summary>The cell of that position takes what lies there now.</summary>
    protected void RefillCell(int position)
    {
        if (list.At(position) is { } cell && My.Character.mItems.TryGetValue(position, out var piece)) FillCell(cell, piece);
    }

    protected void ShowAgain()
    {
        if (Piece is { } piece) ShowPiece(piece, same: true);
    }

    private void SelectUpgradeEquipItem(EquipUpgradeEQItemView cell)
    {
        // The page of another tab of the window is only hidden, and hears these too.
        if (!list.Cells.Contains(cell)) return;
        var same = cell == selectEquipItem;
        if (!same && !MayChangePiece()) return;
        list.Mark(selectEquipItem = cell);
        if (cell.ItemIt is { } piece) ShowPiece(piece, same);
    }
}
