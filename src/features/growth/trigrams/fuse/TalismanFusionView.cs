using LogicLibrary;

namespace Lantern;

/// <summary>Takes one attribute out of a piece of the bag, which is used up, and puts it into another.</summary>
public abstract partial class TalismanFusionView : CustomBehavior
{
    protected const int Width = 900, Height = 560;

    protected LianLingItemData? leftItemData, rightItemData;

    protected abstract TrigramArrayLogic Array { get; }

    protected abstract int Help { get; }

    /// <summary>How many attributes can be kept at once.</summary>
    protected abstract int MostLocked { get; }

    /// <summary>Whether the locks stay for the next fusion.</summary>
    protected abstract bool KeepsLocks { get; }

    protected IEnumerable<int> Locked => Chosen(leftAttr_grid);

    protected int Picked => Chosen(rightAttr_grid).FirstOrDefault();

    protected bool IsBuying => autoBuyGou_spr.Node.ActiveSelf;

    /// <param name="param">The item that receives.</param>
    public override void Init(object? param)
    {
        PopupFrame.Around(this, Global.GetTip("TRIGRAM_FUSE_TITLE"), Width, Height);
        autoBuyGou_spr.Node.SetActive(false);
        if (param is InterItem item) ShowPanelInfo(item.mPosition, []);
    }

    /// <summary>The second piece was chosen from the bag.</summary>
    public void SelectLingFuRefreshShow(int position)
    {
        rightItemData = Array.GetLianLingItemData(position);
        ShowRightPanelInfo();
    }

    /// <summary>What it takes with so many locks: for the fusion, and for the locks.</summary>
    protected abstract ((int Item, int Count) Fusion, (int Item, int Count) Locks) CostOf(int type, int locks);

    /// <summary>What belongs to each attribute that was added: a picture, and a number where there is one.</summary>
    protected abstract IEnumerable<(int Attribute, long Value, string Sign, int Number)> PartsOf(LianLingItemData piece);

    protected abstract void OpenChoice(LianLingItemData target);

    protected abstract void Send(int target, int assist);

    protected void Fused()
    {
        rightItemData = null;
        ShowPanelInfo(leftItemData?.mPosition ?? 0, KeepsLocks ? [.. Locked] : []);
    }

    private void ShowPanelInfo(int position, int[] locks)
    {
        leftItemData = Array.GetLianLingItemData(position) ?? leftItemData;
        if (leftItemData is null) return;
        ShowPiece(item1_tf, leftItemData, null);
        nameItem1_lbl.Text = ItemName.Of(leftItemData.dataItem?.mTypeID ?? 0);
        ShowParts(leftAttr_grid, leftAttrPrefab, leftItemData, locks, SelectLockRefreshShow);
        ShowRightPanelInfo();
        ShowDownInfo();
    }

    private void ShowRightPanelInfo()
    {
        item2_tf.SetActive(rightItemData is not null);
        addIconBg_go.SetActive(rightItemData is null);
        empty_lbl.Node.SetActive(rightItemData is null);
        nameItem2_lbl.Text = Global.GetTip("WingLianLing_Tip_10");
        ShowParts(rightAttr_grid, rightAttrPrefab, rightItemData, [1], SelectGouRefreshShow);
        if (rightItemData is null) return;
        nameItem2_lbl.Text = ItemName.Of(rightItemData.dataItem?.mTypeID ?? 0);
        ShowPiece(item2_tf, rightItemData, AddIconBgClick);
    }

    private void ShowDownInfo()
    {
        var (fusion, locks) = CostOf(leftItemData?.dataItem?.mTypeID ?? 0, Locked.Count());
        leftCost.Show(fusion.Item, fusion.Count, IsBuying, atLeastOne: true);
        rightCost.Show(locks.Item, locks.Count, IsBuying, atLeastOne: true);
    }

    private void ShowPiece(Node place, LianLingItemData piece, Action? click)
    {
        var cell = place.ChildCount > 0 ? place.Children[0] : fuItem.Copy(place);
        cell.SetActive(true);
        cell.Get<WingLianLingRItemView>()!.InitShow(piece, false, click);
    }

    private void ShowParts(Grid grid, Node template, LianLingItemData? piece, int[] chosen, Action<FusionRowView> press) =>
        Rows.Fill(grid, template, piece is null ? [] : PartsOf(piece), (node, part, i) =>
        {
            node.Name = (i + 1).ToString();
            node.Get<FusionRowView>()!.InitShowInfo(part, chosen.Contains(i + 1), press);
        });

    private static IEnumerable<FusionRowView> RowsOf(Grid grid) =>
        grid.GetChildList().Select(row => row.Get<FusionRowView>()).OfType<FusionRowView>();

    private static IEnumerable<int> Chosen(Grid grid) => RowsOf(grid).Where(row => row.State).Select(row => row.Node.Name.QXToInt());

    /// <summary>Where only one can be kept, a new lock opens the old one.</summary>
    private void SelectLockRefreshShow(FusionRowView row)
    {
        if (!row.State && Locked.Count() >= MostLocked)
        {
            if (MostLocked > 1)
            {
                Global.Alert(Global.GetTip("TRIGRAM_MOST_LOCKS", MostLocked));
                return;
            }
            foreach (var other in RowsOf(leftAttr_grid)) other.State = false;
        }
        row.State = !row.State;
        if (row.State && RowsOf(leftAttr_grid).Count() <= MostLocked) Global.Alert("TRIGRAM_LOCKS_NOTHING", true);
        ShowDownInfo();
    }

    private void SelectGouRefreshShow(FusionRowView row)
    {
        foreach (var other in RowsOf(rightAttr_grid)) other.State = other == row;
    }

    private void AutoBuyClick()
    {
        autoBuyGou_spr.Node.SetActive(!IsBuying);
        ShowDownInfo();
    }

    private void AddIconBgClick()
    {
        if (leftItemData is { } target) OpenChoice(target);
    }

    private void RongHeClick()
    {
        if (rightItemData is null) Global.Alert(Global.GetTip("WingLianLing_Tip_24"));
        else if (leftItemData is not null) Send(leftItemData.mPosition, rightItemData.mPosition);
    }

    private void HelpClick() => Global.ShowHelp(Help);
}

/// <summary>An attribute that can be locked or chosen.</summary>
public partial class FusionRowView : Component
{
    /// <summary>Pictures of the box.</summary>
    public string On = "", Off = "";

    private Action<FusionRowView> pressed = _ => { };
    private bool state;

    public bool State
    {
        get => state;
        set
        {
            state = value;
            box_spr.SpriteName = value ? On : Off;
        }
    }

    public void InitShowInfo((int Attribute, long Value, string Sign, int Number) part, bool chosen, Action<FusionRowView> press)
    {
        (pressed, State) = (press, chosen);
        attrName_lbl.Text = Global.GetTip(
            "WingLianLing_Tip_9", Global.GetAttributeName(part.Attribute), Global.GetAttributeNum(part.Attribute, part.Value));
        guaIcon_spr.Node.SetActive(part.Sign.Length > 0);
        guaIcon_spr.SpriteName = part.Sign;
        num_spr.Node.SetActive(part.Number > 0);
        if (part.Number > 0) num_spr.SpriteName = "word_×" + part.Number;
    }

    private void Press() => pressed(this);
}

public sealed class ShenBingLingFuRhItemLView : FusionRowView
{
    public bool GetLockState { get => State; set => State = value; }
}

public sealed class ShenBingLingFuRhItemRView : FusionRowView
{
    public bool GetGouState { get => State; set => State = value; }
}
