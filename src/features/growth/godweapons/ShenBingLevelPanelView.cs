using DataLibrary;
using GodWeapon;

namespace Lantern;

/// <summary>A weapon that is awake: its values now and at the next level, what that takes, and the sum of its refined slots.</summary>
public sealed partial class ShenBingLevelPanelView : Component
{
    public ShenBingWashPanelView ShenBingWashPanel = null!;
    public GodWeaponInfo? selfDataInfo;
    public int mItemID;
    public int level;

    private List<CellPair> cost = [];

    private static ShenBingPanelViewDataLogic Logic => ModelManager.Instance.Get<ShenBingPanelViewDataLogic>();

    public GodWeaponInfo? GetSelfDataInfo { get => selfDataInfo; set => selfDataInfo = value; }

    /// <param name="isResetBool">The server has answered; otherwise the player has chosen this weapon.</param>
    public void SetViewPanel(GodWeaponInfo weaponInfo, bool isResetBool)
    {
        selfDataInfo = weaponInfo;
        back_go.SetActive(weaponInfo.lockState);
        if (!weaponInfo.lockState)
        {
            ShenBingWashPanel.Close();
            return;
        }
        if (!isResetBool && mItemID != weaponInfo.id) ShenBingWashPanel.Close();
        (mItemID, level) = (weaponInfo.id, weaponInfo.strengthenLv);
        ShenBingWashPanel.ShowPanel(weaponInfo, isResetBool);
        SetIntensifySX(weaponInfo);
        UpRefineFight(weaponInfo);
        auto_go.SetActive(Logic.GetBuyAutoDic(mItemID, false));
    }

    public void UpItem()
    {
        if (!back_go.ActiveSelf) return;
        ItemCell.Fill(cost_grid, cost.Select(each => new UtilItemParam
        {
            mTypeID = each.Id,
            mZipNum = each.Amount,
            ShowNumInBag = true,
            freshNum = true,
            IsSetGrey = InterItemDef.GetItemNumInBag(each.Id) == 0,
        }));
        redPoint_spr.Node.SetActive(cost.Count > 0 && cost.TrueForAll(each => each.InBag));
    }

    private void SetIntensifySX(GodWeaponInfo weapon)
    {
        var now = WeaponRules.Step(weapon.id, level);
        var next = now?._next_lv > 0 ? WeaponRules.Step(weapon.id, now._next_lv) : null;
        var after = next is null ? [] : WeaponRules.Own(weapon.id, now!._next_lv);
        title_lbl.Text = next is null
            ? Global.GetTip("P_F_S_I_D_11783", level)
            : Global.GetTip("ARMOURY_LEVELS", level, next._strengthen_level);
        AttributeLines.Fill(intensifysx_grid, WeaponRules.Own(weapon.id, level).Select((pair, i) => new AttributeLine(
            Global.GetAttributeName(pair.Type, show_selfName: true), WeaponRows.Text(weapon, pair.Type, pair.Value),
            i < after.Count ? WeaponRows.Text(weapon, pair.Type, after[i].Value) : null)));
        successRate_lbl.Text = next is null ? "" : Global.GetTip("ARMOURY_CHANCE", next._prob / 100);
        qianghua_go.SetActive(next is not null);
        intensifyBtn_go.SetActive(next is not null);
        fullLevel_go.SetActive(next is null);
        cost = next is null ? [] : WeaponRows.Cost(weapon);
        UpItem();
    }

    /// <summary>The kinds of value that its first slot offers, with what all slots give of each; then the power of everything.</summary>
    private void UpRefineFight(GodWeaponInfo weapon)
    {
        var refined = WeaponRows.Refined(weapon).ToList();
        var kinds = WeaponRows.Slots(weapon.id).Take(1).SelectMany(slot => WeaponRules.Options(slot.Row)).Select(option => option.Type);
        AttributeLines.Fill(wash_grid, kinds.Select(kind => new AttributeLine(Global.GetAttributeName(kind, show_selfName: true),
            WeaponRows.Text(weapon, kind, refined.Where(pair => pair.Type == kind).Sum(pair => pair.Value)))));
        var own = WeaponRules.Own(weapon.id, level);
        battleNum_lbl.Text = WeaponRows.Power(weapon, own.Concat(refined)).ToString();
    }

    private void SelBtnClick() => Logic.SendLevelMsg(mItemID);

    private void autoBtnClick()
    {
        Logic.SetBuyAutoDic(mItemID, false);
        auto_go.SetActive(Logic.GetBuyAutoDic(mItemID, false));
    }

    private void RefineBtnClick() => ShenBingWashPanel.Open();
}
