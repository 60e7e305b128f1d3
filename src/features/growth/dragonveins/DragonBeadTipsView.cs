using DataLibrary;
using static Lantern.ColorFormatHelper;

namespace Lantern;

/// <summary>The tip of a bead: one that the player holds, with what he can do with it, or one of a kind, at level 1.</summary>
public sealed partial class DragonBeadTipsView : CustomBehavior
{
    public const string panelName = "dragonbeadtips";

    private const int attrOffset = 50, FullHeight = 428, Head = 88, Margin = 20;
    private const string HeadingColour = "[583E2C]";

    public InterItem? mInfo;
    public int typeId;

    private DelayedCall? refreshing;

    public override void Init(object? param)
    {
        mInfo = param as InterItem;
        typeId = mInfo?.mTypeID ?? param?.ToString().QXToInt() ?? 0;
        if (JsonDB.Get_itemdefDB(typeId) is not { } item) return;
        var (level, plain) = (mInfo?.mLevel ?? 1, GetDefaultColorHex());
        ItemCell.Show(item_tf, new UtilItemParam { mTypeID = typeId, CanClick = false, showUpgradeLevel = false });
        card_spr.SpriteName = $"tip-{item._quality}";
        itemName_lbl.Text = ItemName.Of(typeId);
        condition_lbl.Text = plain + item._type_desp;
        if (Bead.Row(typeId, level) is not { } row) return;
        power_lbl.Text = Global.GetTip("P&R_E_T&1", (long)row._dragonBallCe);
        if (mInfo is not null) ShowActions(mInfo, row);
        needLv_lbl.Text = $"{plain}{Global.GetTip("D_NOW_T")}{level}";
        itemDesc_lbl.Text = $"{HeadingColour}{Global.GetTip("D_DEDP_TIP")}[-]\n{plain}{item._desp}";
        full_go.SetActive(row._nextid == 0);
        resolveInfo_lbl.Node.SetActive(row._nextid != 0 && mInfo is not null);
        var down = CreatAttri([.. LinesOf(row)]);
        itemDesc_lbl.Node.QXSetY(-down);
        // Without actions it ends with its description.
        actions_spr.Node.SetActive(mInfo is not null);
        card_spr.Height = mInfo is not null ? FullHeight : Head + down + itemDesc_lbl.Height + Margin;
    }

    /// <summary>The tip stays, and shows the new level when it comes.</summary>
    public void OnClickUpClick()
    {
        if (mInfo is not null) Bead.Raise(mInfo);
    }

    public void DownClick() => CloseAfter(Bead.TakeOff);

    public void OnClickEquipBead() => CloseAfter(Bead.Inlay);

    public void OnClickResolve() => CloseAfter(Bead.Decompose);

    public void ShowEventBtnItems(List<UtilButtonParam> btn_list) =>
        Rows.Fill<ItemTipsEventBtnView, UtilButtonParam>(eventBtn_grid, ItemTipsEventBtn_pref, btn_list, (view, one) => view.InitData(one));

    public void OnClickCloseBtn()
    {
        UIManager.GetInstance().Close(panelName);
        Global.OpenCloseSound();
    }

    protected override void OnCreate() => this.Listen((int)InterProtocol.cNotifyItemChange, Process_Item_Change);

    /// <summary>A bead's level is read after its change is announced, so the tip waits for the frame's end.</summary>
    private void Process_Item_Change()
    {
        if (mInfo is not { } held) return;
        refreshing?.Cancel();
        refreshing = After(0, () => Init(InterItemDef.GetEquipDragonBeadDic().GetValueOrDefault(held.mPosition, held)));
    }

    private void ShowActions(InterItem bead, DragonBallCfgDB row)
    {
        var inlaid = InterItemDef.IsEquipDragBead(bead.mPosition);
        ShowEventBtnItems(inlaid
            ? [Button("P_S_P_3", OnClickUpClick), Button("F_I_P_2", DownClick)]
            : [Button("P&E_L_U_P&5", OnClickEquipBead), Button("R_BTN_T", OnClickResolve)]);
        var soul = CellPair.Of(inlaid ? row._need_item : row._base_dragonSoul);
        if (soul.Id > 0) Bead.ShowIcon(priceIcon_tex, soul.Id);
        resolveInfo_lbl.Text = GetDefaultColorHex() + Global.GetTip(inlaid ? "C_U_TIP" : "C_R_TIP");
        resolve_lbl.Text = soul.Amount > 0 ? GetDefaultColorHex() + soul.Amount : "";

        static UtilButtonParam Button(string word, Action act) => new() { ButtonFont = Global.GetTip(word), CallBack = act.Invoke };
    }

    private void CloseAfter(Action<InterItem> act)
    {
        if (mInfo is not null) act(mInfo);
        OnClickCloseBtn();
    }

    /// <summary>What it gives and what the next level adds; then the most that it can give this player.</summary>
    private IEnumerable<string> LinesOf(DragonBallCfgDB row)
    {
        var now = CellPair.Of(row._attributes);
        var line = $"{GetAttrTypeColorHex()}{now.AttributeName}  [-]{GetAttrValueColorHex()}{now.AttributeValue}[-]";
        if (JsonDB.Get_DragonBallCfgDB(row._nextid) is { } next)
        {
            line += $"{GetAttrAddValueColorHex()} +{Global.GetAttributeNum(now.Id, CellPair.Of(next._attributes).Amount - now.Amount)}[-]";
        }
        yield return line;
        var top = Math.Min(DragonVienSystemViewData.Instance.GetMaxLv(typeId), My.Character.mLevel);
        if (row._nextid < 1)
        {
            yield return ChangeSingleUIColor(Global.GetTip("DRAGON_MAX_TIP"), UtilUIColor.Red);
        }
        else if (Bead.Row(typeId, top) is { } best)
        {
            var most = CellPair.Of(best._attributes);
            yield return $"{GetAttrValueColorHex()}{Global.GetTip("DRAGON_TIP", top)}   {most.AttributeName} +{most.AttributeValue}";
        }
    }

    /// <summary>Answers how far down the description begins.</summary>
    private int CreatAttri(List<string> dragonList)
    {
        Rows.Fill<RoleEquipTipsAttrView, string>(basicAttr_grid, RoleEquipTipsAttr_pref, dragonList, (view, line) => view.InitData(line));
        return (int)(attrOffset + basicAttr_grid.CellHeight * dragonList.Count);
    }
}
