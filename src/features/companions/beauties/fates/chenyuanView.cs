using BeautySystem;
using DataLibrary;

namespace Lantern;

/// <summary>A fate of a beauty: what it adds, the cards that it takes, and its button.</summary>
public sealed partial class chenyuanView : Component
{
    private const string selectSpr = "img_mr_cyd", UnselectSpr = "img_mr_cyd2";
    private const int Hundredth = 100;

    public List<Label> addNameAtrs = [];

    /// <summary>It is active.</summary>
    public bool islock;

    /// <summary>It could be activated now.</summary>
    public bool isCanlock;

    public JiangHuCYView panelData = null!;
    public MeiRenItemDataView curSelectItemData = null!;
    public Beauty_FateDB cyDB = null!;

    private readonly EffectSet effects = new();

    /// <summary>This cell has asked for what is answered next.</summary>
    private bool isSelf;

    public void Init(Beauty_FateDB row, bool islock, MeiRenItemDataView item, JiangHuCYView view)
    {
        (cyDB, this.islock, curSelectItemData, panelData) = (row, islock, item, view);
        cyname_lbl.Text = row._name;
        ShowValues();
        Rows.Fill<CyWuPinItemDataView, CellPair>(
            cards_grid, CyWuPItem, CellPair.WholeOf(row._cy_card), (slot, card) => slot.Init(card.Id, card.Amount, islock));
        isCanlock = item.mData.CanActivate(row);
        sprite_Bg.SpriteName = islock ? selectSpr : UnselectSpr;
        yiJihuo_go.SetActive(islock);
        sprite_JihuoBtn.Node.SetActive(!islock);
        Global.SetGrey(sprite_JihuoBtn, !isCanlock);
        redPoint_spr.SetActive(isCanlock);
    }

    public void ClickActivate()
    {
        isSelf = isCanlock;
        if (isCanlock) ToServer.BeautySystem.UnlockFateOfBeauty(new() { nFriendId = cyDB._id });
        else if (islock) Global.Alert(Global.GetTip("MeiRen_TipsDaoJu"));
        else Global.Alert(Global.GetTip(
            BeautyRules.Covers(cyDB._cy_card, InterItemDef.GetItemNumInBag) ? "MeiRen_TipsJiHuo" : "NoItem_tips"));
    }

    protected override void OnCreate() => this.Listen<S_C_reqBeautyMsg>(MeiRenViewData.ActivationMeiRenItem, Receive_JiHuoCy);

    /// <summary>The panel has taken the news already. The cells are dealt anew, so the light goes where the fate is now.</summary>
    private void Receive_JiHuoCy(S_C_reqBeautyMsg answer)
    {
        if (!panelData || !panelData.Node.Active || !isSelf) return;
        isSelf = false;
        if (!answer.bSuccess) return;
        var fate = cyDB;
        panelData.Show();
        panelData.chenyuanItems.Find(cell => cell.cyDB == fate).OrNull()?.Shine();
    }

    private void Shine() => effects.Play("meiren_chenyuan_effect", effect_tf);

    private void ShowValues()
    {
        var values = CellPair.WholeOf(cyDB._cy_attribute);
        foreach (var (i, label) in addNameAtrs.Index())
        {
            label.Node.SetActive(i < values.Count);
            if (i >= values.Count) continue;
            var name = ColorFormatHelper.GetAttrTypeColorHex() + Global.GetDBAttriTypeName(values[i].Id, false);
            label.Text = $"{name}+{(float)values[i].Amount / Hundredth}%";
        }
    }
}
