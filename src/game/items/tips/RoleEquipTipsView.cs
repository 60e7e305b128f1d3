using DataLibrary;
using static Lantern.TipParts;

namespace Lantern;

/// <summary>The tip of a piece of equipment, with what it has over the piece that is worn.</summary>
public sealed partial class RoleEquipTipsView : Component
{
    public int mPos;
    public PubItemView? itemInitData;

    private InterGhost? otherIg;

    /// <summary>Another player wears it: what was done to the player's own places says nothing of it.</summary>
    private bool IsForeign => otherIg is not null;

    public void InitItemData(UtilRoleEquipTipsData? tips_data)
    {
        LoggerHelper.Debug("装备提示弹窗==111");
        if (tips_data is null || JsonDB.Get_itemdefDB(tips_data.itemId) is not { } row) return;
        (mPos, otherIg) = (tips_data.pos, tips_data.otherIg);
        var item = tips_data.interItem ?? Own?.mItems.GetValueOrDefault(mPos);
        ShowHead(row, item);
        itemInitData = ItemCell.Show(item_tf, new UtilItemParam
        {
            otherIg = tips_data.otherIg,
            mTypeID = tips_data.itemId,
            CanClick = false,
            showUpgradeLevel = false,
            mItem = item,
        });
        ShowSellPrice(row);
        ShowEventBtnItems(tips_data.btnList);
        var content = Stack(
            (stars_go, ShowStars(row, item)),
            (basicAttr_go, ShowBasicAttr(row, mPos, item)),
            (specialAttr_go, ShowSpecialAttr(item, row._item_id)),
            (washAttr_go, ShowWashAttr(item)),
            (signatureAttr_go, ShowSignatureAttr(row, mPos)),
            (suitAttr_go, ShowSuitAttr(row, mPos)),
            (gemAttr_go, ShowGemAttr(row, mPos)),
            (godPowerSuit_go, SetGodPowerEquipSuitAttr(row, item)),
            (itemDesc_go, ShowText(itemDesc_lbl, InterItemDef.IsGodPowerEquip(row._item_id) ? "" : row._desp)));
        bg_spr.Height = Fit(card_tf, attrPanel_sv, content, foot_tf, sellPrice_lbl.Node, destroyBtn_tf, eventBtn_grid);
    }

    /// <summary>Two cards beside each other begin at the same height.</summary>
    public void AlignWith(RoleEquipTipsView other)
    {
        var top = Math.Max(bg_spr.Height, other.bg_spr.Height) / 2;
        card_tf.QXSetY(top);
        other.card_tf.QXSetY(top);
    }

    /// <summary>Marks the card that is only there to be compared with.</summary>
    public void ShowWorn(bool worn)
    {
        worn_go.SetActive(worn);
        close_go.SetActive(!worn);
    }

    public void CloseClick(Node? go) => MsgDispatch.SendMsg(ItemTipsViewData.CloseTips, null, true);

    public void ShowSellPrice(itemdefDB item_db) => ShowYield(item_db, sellPrice_lbl, sellIcon_spr);

    public void ShowEventBtnItems(List<UtilButtonParam>? buttons) => ShowButtons(
        buttons, eventBtn_grid, destroyBtn_tf, ItemTipsEventBtn_pref,
        ModelManager.Instance.Get<EquipUpgradeViewData>().equipRpDic.GetValueOrDefault(mPos));

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => close_go.OnClick(CloseClick);

    private void ShowHead(itemdefDB row, InterItem? item)
    {
        bg_spr.SpriteName = Ground(row._quality);
        itemName_lbl.Text = NameOf(row) + item switch
        {
            { mCapeDataParam.level: > 0 and var level } when InterItemDef.IsCape(row._item_id) => $"(Lv {level})",
            not null when InterItemDef.IsGodPowerEquip(row._item_id) && GodPowerAt(item.mPosition) is { } place => $" +{place.nLevel}",
            _ => "",
        };
        var fits = row._need_job == 0 || row._need_job == Own?.mJob || IsForeign;
        condition_lbl.Text = InterItemDef.IsHorseEquip(row._item_id)
            ? Global.GetTip("D_C_L_10775")
            : Global.GetTip("P&R_E_T&6", (fits ? "" : Bad) + (row._need_job == 0 ? Global.GetTip("P&R_E_T&7") : Job(row._need_job)));
        needLv_lbl.Text = row._need_level < 1
            ? ""
            : LevelText("P&N_I_T&2", Own?.mLevel >= row._need_level, Global.GetTotalLevelString(row._need_level, false));
        bind_go.SetActive(IsBound(item));
        power_lbl.Text = Global.GetTip("P&R_E_T&1", Power(row, item));
    }

    /// <summary>How far its place is strengthened. God power, or the tier of the aura that may wear it, stands there instead.</summary>
    private int ShowStars(itemdefDB row, InterItem? item)
    {
        const int Line = 28;
        var god = InterItemDef.IsGodPowerEquip(row._item_id);
        var aura = InterItemDef.IsFourSystemEquip(row._item_id) && !InterItemDef.IsCape(row._item_id);
        var level = god || aura || item is null ? 0 : Hardening(item.mPosition)[0];
        if (IsForeign) LoggerHelper.Debug($"查看玩家装备等级-->{level}");
        InterItemDef.SetHardenLevel(starList, level);
        noStarTips_go.SetActive(!god && !aura && level == 0);
        godPowerValue_lbl.Text = god ? GodPowerText(row) : aura ? TierText(row) : "";
        return Line;
    }

    private static string GodPowerText(itemdefDB row) => JsonDB.Get_GodPowerEquipConfigDB(row._item_id) is { } config
        ? Global.GetTip("P&R_E_T&10") + Good + config._godPowerVal
        : "";

    private string TierText(itemdefDB row) =>
        LevelText("TIP_GEAR_TIER", IsForeign || TierOf(row._item_id) >= row._need_param, row._need_param);

    private static int TierOf(int gear) => Own?.mPlayerSystemLevelDic.GetValueOrDefault(InterItemDef.GrowthSystemOf(gear)) ?? 0;

    private int[] Hardening(int pos) =>
        IsForeign ? EquipUtil.GetOtherPlayerEquipHardenLvAndProgress(pos) : EquipUtil.GetEquipHardenLvAndProgress(pos);

    private static long Power(itemdefDB row, InterItem? item) => item switch
    {
        { serverEquipCE: >= 1 } => item.serverEquipCE,
        { mComat_effectiveness: >= 1 } => item.mComat_effectiveness,
        _ when row._combat_effectiveness >= 1 => row._combat_effectiveness,
        _ => Global.ComputeFightByAttri(Global.GetBasicAttribute(row._item_id)),
    };

    private static string Job(int job) => Global.GetGlobalConfig("Job_Name").Split('|').Select(entry => entry.Split(';'))
        .FirstOrDefault(parts => parts.Length > 1 && parts[0].QXToInt() == job)?[1] ?? Global.GetJobString(job);
}
