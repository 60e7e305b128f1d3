using DataLibrary;
using InterMsg;
using Lantern.Engine;

namespace Lantern;

/// <summary>The tip of a piece of equipment, with what it has over the piece that is worn.</summary>
public sealed partial class RoleEquipTipsView : Component
{
    private const int AttackMin = 2;
    private const int AttackMax = 3;

    public int mPos;
    public PubItemView? itemInitData;

    private static InterCharacter? Own => Global.mInterClient.OrNull()?.mMainCharacter;

    public void InitItemData(UtilRoleEquipTipsData? tips_data)
    {
        if (tips_data is null || JsonDB.Get_itemdefDB(tips_data.itemId) is not { } row) return;
        mPos = tips_data.pos;
        var item = tips_data.interItem ?? Own?.mItems.GetValueOrDefault(mPos);
        mybg_go.Get<Sprite>()!.SpriteName = TipParts.Ground(row._quality);
        otherBg_go.Get<Sprite>()!.SpriteName = TipParts.Ground(row._quality);
        itemName_lbl.Text = ColorFormatHelper.GetHexColorByQuality(row._quality, false, true) + row._name;
        condition_lbl.Text = Global.GetTip("P&R_E_T&6", Job(row._need_job) ?? Global.GetTip("P&R_E_T&7"));
        needLv_lbl.Text = row._need_level < 1 ? "" : ColorFormatHelper.GetDefaultColorHex() + Global.GetTip("P&N_I_T&2",
            ColorFormatHelper.GetEnoughColorHex((Own?.mLevel ?? 0) >= row._need_level, true) + Global.GetTotalLevelString(row._need_level, true, false, false));
        bind_go.SetActive(TipParts.IsBound(item));
        power_lbl.Text = Global.GetTip("P&R_E_T&1", Power(row, item));
        TipParts.ShowCell(ref itemInitData, new UtilItemParam
        {
            otherIg = tips_data.otherIg, mTypeID = tips_data.itemId, CanClick = false, showUpgradeLevel = false, mItem = item, mParent = item_tf,
        });
        ShowSellPrice(row);
        ShowEventBtnItems(tips_data.btnList);
        var below = ShowBasicAttr(row, mPos, item);
        itemDesc_lbl.Node.QXSetY(-below);
        itemDesc_lbl.Text = row._desp.Length > 0 ? ColorFormatHelper.GetDefaultColorHex() + row._desp : "";
        attrPanel_sv.ResetPosition();
    }

    /// <summary>The piece in the middle, or the one beside what is worn.</summary>
    public void ShowCenterLine(bool isUse)
    {
        mybg_go.SetActive(isUse);
        otherBg_go.SetActive(!isUse);
    }

    public void CloseClick(Node? go) => MsgDispatch.SendMsg(ItemTipsViewData.CloseTips, null, true);

    public void ShowSellPrice(itemdefDB item_db) => TipParts.ShowYield(item_db, sellPrice_lbl, sellIcon_spr);

    public void ShowEventBtnItems(List<UtilButtonParam> buttons) =>
        TipParts.ShowButtons(buttons, eventBtn_grid, destroyBtn_tf, ItemTipsEventBtn_pref);

    /// <summary>Answers how high the section is.</summary>
    public int ShowBasicAttr(itemdefDB item_db, int pos, InterItem? itOther)
    {
        var attributes = Global.GetBasicAttribute(item_db._item_id);
        var worn = pos >= 0 ? Own?.mItems.GetValueOrDefault(InterItemDef.GetEquipPosition(item_db._item_id)) : null;
        var compared = worn is null ? [] : Global.GetBasicAttribute(worn.mTypeID);
        var attack = attributes.ContainsKey(AttackMin) && attributes.ContainsKey(AttackMax);
        var rows = attributes.Where(attribute => !attack || attribute.Key != AttackMax).ToList();
        basicAttr_go.SetActive(rows.Count > 0);
        Rows.Fill<RoleEquipTipsAttrView, KeyValuePair<int, long>>(basicAttr_grid, RoleEquipTipsAttr_pref, rows, (view, attribute) =>
        {
            var (key, value) = attribute;
            var best = attack && key == AttackMin ? AttackMax : key;
            var more = compared.TryGetValue(best, out var before) ? attributes[best] - before : 0;
            view.InitData(key, value, more, 0, item_db._need_job);
            if (best != key) view.SetValue($"{value} - {attributes[best]}");
        });
        return rows.Count == 0 ? 0 : 40 + (int)basicAttr_grid.CellHeight * rows.Count;
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => close_go.OnClick(CloseClick);

    private static long Power(itemdefDB row, InterItem? item) => item switch
    {
        { serverEquipCE: >= 1 } => item.serverEquipCE,
        { mComat_effectiveness: >= 1 } => item.mComat_effectiveness,
        _ => row._combat_effectiveness >= 1 ? row._combat_effectiveness : Global.ComputeFightByAttri(Global.GetBasicAttribute(row._item_id)),
    };

    private static string? Job(int job) => job == 0 ? null : Global.GetGlobalConfig("Job_Name").Split('|')
        .Select(entry => entry.Split(';')).FirstOrDefault(parts => parts.Length > 1 && parts[0].QXToInt() == job)?[1];
}
