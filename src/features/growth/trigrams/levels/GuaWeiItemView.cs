using LogicLibrary;

namespace Lantern;

/// <summary>A trigram in the list.</summary>
public partial class GuaWeiItemView : Component
{
    /// <summary>Of the three signs of a trigram. Whether it is open, the ground and the words tell.</summary>
    private const int Lit = 2;

    public TrigramEntry? selfItemData;

    private Node pieceTemplate = null!;

    protected virtual TrigramArrayLogic Array => ModelManager.Instance.Get<WingLianLingPanelLogic>();

    public void InitShow(TrigramEntry entry, Node piece)
    {
        (selfItemData, pieceTemplate) = (entry, piece);
        RefreshShowInfo();
    }

    public void RefreshShowInfo()
    {
        if (selfItemData is not { } entry || Array.RowOf(entry) is not { } row) return;
        var open = Array.IsOpen(row);
        name_lbl.Text = row.Name;
        guaIcon_spr.SpriteName = row.Icons.Split(';').ElementAtOrDefault(Lit) ?? "";
        tipLab1_lbl.Text = open
            ? Global.GetTip("WingLianLing_Tip_8", entry.Level)
            : Global.GetTip("WingLianLing_Tip_7", Global.GetTotalLevelString(row.OpenLevel, false, false, false));
        Global.SetGrey(bg_spr, !open);
        redPoint_spr.Node.SetActive(Array.GuaItemIsCanUpLevel(entry) || Array.GuaItemIsCanUpExp(entry));
        ShowItemInfo(Array.GetBaGuaItemDataDic().GetValueOrDefault(entry.guaItemId));
    }

    public void SelelctEvent(TrigramEntry chosen)
    {
        selectBg_spr.Node.SetActive(chosen == selfItemData);
        if (chosen != selfItemData) return;
        chosen.expRefreshType = 1;
        MsgDispatch.SendMsg(Array.ListEvents.Shown, chosen);
    }

    protected override void OnCreate() => this.Listen<TrigramEntry>(Array.ListEvents.Chosen, SelelctEvent);

    /// <summary>A trigram that is locked can be looked at all the same.</summary>
    private void BgSprOnClick()
    {
        if (selfItemData is not { } entry) return;
        if (Array.RowOf(entry) is { } row && !Array.IsOpen(row)) Global.Alert(Global.GetTip("WingLianLing_Tip_25", row.Name));
        MsgDispatch.SendMsg(Array.ListEvents.Chosen, entry);
    }

    /// <summary>The piece that lies there.</summary>
    private void ShowItemInfo(LianLingItemData? piece)
    {
        item_tf.SetActive(piece is not null);
        if (piece is null) return;
        if (piece is ShenBingLianLingItemData symbol) symbol.showIsGuaNum = 1;
        var cell = item_tf.ChildCount > 0 ? item_tf.Children[0] : pieceTemplate.Copy(item_tf);
        cell.SetActive(true);
        cell.Get<WingLianLingRItemView>()!.InitShow(piece, false, null);
    }
}

public sealed class ShenBingGuaWeiItemView : GuaWeiItemView
{
    protected override TrigramArrayLogic Array => ModelManager.Instance.Get<ShenBingPracticeSpiritPanelLogic>();
}

/// <summary>One kind of experience, and how much of it the level has.</summary>
public partial class GuaExpInfoItemView : Component
{
    private const string nameIcon1 = "btn_gwsj_yang", nameIcon2 = "btn_gwsj_yin";
    private const float Seconds = 0.5f;

    public void ShowInfo(int expType, int needExp, int curExp, int expRefreshType)
    {
        var yang = expType == TrigramLevel.Yang;
        qgIcon_spr.SpriteName = yang ? nameIcon1 : nameIcon2;
        qgTipLab_lbl.Text = Global.GetTip(yang ? "P&G_U_L_P&4" : "P&G_U_L_P&5");
        Motion.Kill(jinDuTiao1_spr);
        var (before, now) = (jinDuTiao1_spr.FillAmount, needExp < 1 ? 1 : Math.Clamp((float)curExp / needExp, 0, 1));
        jinDuTiao1_lbl.Text = needExp < 1 ? "" : Global.GetTip("WingLianLing_Tip_6", curExp, needExp);
        if (needExp < 1 || expRefreshType != 2) jinDuTiao1_spr.FillAmount = now;
        // The bar was filled and begins anew.
        else if (now < before) Move(before, 1).Then(() => Move(0, now));
        else Move(before, now);
    }

    private Motion Move(float from, float to) =>
        Motion.Value(jinDuTiao1_spr, from, to, Seconds, share => jinDuTiao1_spr.FillAmount = share);
}

public sealed class ShenBingGuaExpInfoItemView : GuaExpInfoItemView;
