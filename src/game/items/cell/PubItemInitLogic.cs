/*
 * Turns a UtilItemParam into what one item cell shows. Bind hooks this logic into the callbacks
 * and messages of a PubItemView and has to run first, since the other methods reach the cell
 * through pubItemInit. The view then calls Create, which keeps the param in mParam, places the
 * cell and fills it step by step; a type below 1 ends in Reset instead. Later item and money
 * notices redraw the count from the same kept param.
 */
using System.Numerics;
using Lantern;

namespace LogicLibrary;

/// <summary>Decides what one item cell shows, and what a tap on it does.</summary>
public sealed partial class PubItemInitLogic
{
    private const int FrameSize = 68;

    /// <summary>A frame that does not show still takes touches.</summary>
    private static readonly Colour HardlyThere = Colour.White.WithAlpha(1 / 255f);
    /// <summary>
    /// Compared exactly with the param's mLocalScale: 0.1 on all three axes starts the pop-up, any
    /// other scale does not.
    /// </summary>
    private static readonly Vector3 PopUpFrom = new(0.1f, 0.1f, 0.1f);

    public UtilItemParam? mParam;
    public PubItemView? pubItemInit;

    private static InterCharacter? Me => Global.mInterClient.OrNull()?.mMainCharacter;

    /// <summary>
    /// An item handed over in the param wins over the one at mPos. It is looked up anew at each
    /// read, so after a change in the bag the same param can give another item or null.
    /// </summary>
    private InterItem? Shown => mParam?.mItem ?? Own(mParam?.mPos ?? UtilItemParam.NoPosition);

    private InterItemDef? Definition => InterClient.mItemDesp2.GetValueOrDefault(mParam?.mTypeID ?? 0);

    /// <summary>
    /// The callbacks ignore the view that they are given, because one logic serves one cell and
    /// already holds it.
    /// </summary>
    public void Bind(PubItemView cell)
    {
        pubItemInit = cell;
        cell.LogicCreate = param => Create((UtilItemParam)param!);
        cell.LogicOn_Click = _ => On_Click();
        cell.LogicOn_DoubleClick = _ => On_DoubleClick();
        cell.LogicClickSound = _ => Global.OpenCloseSound();
        cell.LogicScaleToMin = _ => ScaleToMin();
        cell.TryPlayEffect = _ => PlayEffect();
        cell.LogicCreateGodHoodEffect = _ => CreateGodHoodEffect();
        cell.LogicOnDestroy = _ => ReleaseGodHood();
        cell.Listen<ItemChange>((int)InterProtocol.cNotifyItemChange, Process_Item_Change);
        cell.Listen<object?>((int)InterProtocol.cNotifyGameMoneyChange, _ => Process_Money_Change());
        cell.Listen("pubItemInit_RefreshTag", RefreshTag);
    }

    public void Create(UtilItemParam param)
    {
        // A cell that is gone is left alone, and mParam stays as it was.
        if (pubItemInit is not { Destroyed: false } cell) return;
        // Runs while mParam is still that of the previous item, so it has to stay above the
        // assignment.
        ReleaseGodHood();
        mParam = param;
        ForgetTap();
        cell.Node.SetParent(param.mParent);
        cell.Node.PlaceLocally(param.mLocalPos, Vector3.Zero, param.mLocalScale);
        // The cell has been placed already, so an empty one still holds its spot. Reset turns
        // touches on, whatever CanClick says.
        if (param.mTypeID <= 0)
        {
            Reset();
            return;
        }
        cell.mCollider.Enabled = param.CanClick;
        // An empty string counts as given and replaces the count; null alone leads to SetNum.
        if (param.showText is { } text) ShowCount(text, true);
        else SetNum();
        var item = Shown;
        ShowHardening(item);
        ShowBind(item);
        ShowDressFlag(item);
        ShowUpgrade(item);
        ShowGodPowerEquipPhase(param.mTypeID);
        RefreshTag();
        if (Definition?._DB is { } row) ShowDefinition(cell, param, row);
        else LoggerHelper.Error("物品表不存在id：" + param.mTypeID);
        ShowQualityEffect(param);
        cell.otherTip1_go.SetActive(param.otherTipState1);
    }

    /// <summary>An empty cell.</summary>
    public void Reset()
    {
        if (pubItemInit is not { Destroyed: false } cell) return;
        cell.otherTip1_go.SetActive(false);
        cell.bind_go.SetActive(false);
        cell.dressFlag_go.SetActive(false);
        cell.itemName_lbl.Text = "";
        cell.num_go.SetActive(false);
        cell.tag_spr.Node.SetActive(false);
        cell.quaBg_spr.SpriteName = EquipUtil.GetQualityBgSprName(0);
        // Nothing of the item that was here before may stay to be seen.
        SetGrey(false);
        // Undoes HardlyThere, which an earlier param without a quality background may have left on
        // the frame.
        cell.quaBg_spr.Colour = Colour.White;
        cell.mCollider.Enabled = true;
        Icon.Clear(cell.icon_spr);
        foreach (var star in cell.star_grid.Node.Children) star.SetActive(false);
        HideEffects();
    }

    /// <summary>Back to its size of rest.</summary>
    public void ScaleToMin()
    {
        if (pubItemInit is { Destroyed: false } cell && mParam is { } param) Motion.Scale(cell.Node, param.Anim2Scale, 0.2f);
    }

    private static InterItem? Own(int position) => Me?.mItems.GetValueOrDefault(position);

    private void ShowDefinition(PubItemView cell, UtilItemParam param, itemdefDB row)
    {
        // Name and count below the cell share this label, so either wish turns it on, but the name
        // is written for ShowItemName alone.
        cell.itemName_lbl.Node.SetActive(param.ShowItemName || param.ShowNumInDown);
        if (param.ShowItemName) ShowItemName(cell.itemName_lbl, row);
        cell.quaBg_spr.Colour = param.ShowQualityBg ? Colour.White : HardlyThere;
        if (param.ShowQualityBg) EquipUtil.SetItemQua(cell.quaBg_spr, row._quality, FrameSize);
        // The default icon is written back into the param. Whoever reuses a param for another type
        // has to empty IconName first, or the old icon stays.
        if (param.IconName.Length == 0) param.IconName = row._icon_id.ToString();
        Icon.Set(cell.icon_spr, param.IconName);
        // IsSetGrey greys in any case; IsFreshGrey does so when the bag holds none of the type.
        SetGrey(param.IsSetGrey || param.IsFreshGrey && InterItemDef.GetItemNumInBag(param.mTypeID) < 1);
        if (param.secondScrollView) cell.quaBg_spr.Node.Need<SecondDrag>().ScrollView = param.secondScrollView;
        // With Anim2Scale at 1 the cell grows from 0.1 to 1.2 in 0.4 seconds, then ScaleToMin
        // settles it at 1 in another 0.2.
        if (param.mLocalScale == PopUpFrom)
        {
            Motion.Scale(cell.Node, param.Anim2Scale * 1.2f, 0.4f).Then(ScaleToMin);
        }
    }

    private void SetGrey(bool grey)
    {
        Global.SetGrey(pubItemInit!.icon_spr, grey);
        Global.SetGrey(pubItemInit.quaBg_spr, grey);
    }

    private void ShowItemName(Label label, itemdefDB row)
    {
        label.Text = EquipUtil.GetEffectLabelColor(row._quality) + row._name;
        label.FontSize = mParam!.mItemNameLabelFontSize;
        label.Pivot = mParam.mItemNameLabelPivot;
        label.Node.LocalPosition = mParam.mItemNamePos;
    }

    private void Process_Item_Change(ItemChange change)
    {
        // 1 marks what the client tells itself.
        if (change.clientmsg != 1 && mParam is { freshNum: true, mTypeID: > 0 }) SetNum();
    }

    private void Process_Money_Change()
    {
        // The brackets matter: "and" binds tighter than "or", so without them ShowNumInBag alone
        // would pass, even with freshNum off or no type.
        if (mParam is { freshNum: true, mTypeID: > 0 } and ({ ShowNumInDown: true } or { ShowNumInBag: true })) SetNum();
    }
}
