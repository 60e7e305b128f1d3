using DataLibrary;
using GodWeapon;

namespace Lantern;

/// <summary>A sleeping weapon: what it will give, and the things that it is fed until it wakes.</summary>
public sealed partial class ShenBingLockPanelView : Component
{
    public const string effName_1 = "shenbing_saoguang_effect";

    public GodWeaponInfo? selfDataInfo;

    private readonly EffectSet effects = new();
    private List<CellPair> food = [];

    private static ShenBingPanelViewDataLogic Logic => ModelManager.Instance.Get<ShenBingPanelViewDataLogic>();

    public GodWeaponInfo? GetSelfDataInfo { get => selfDataInfo; set => selfDataInfo = value; }

    /// <param name="isResetBool">The server has answered; otherwise the player has chosen this weapon.</param>
    public void SetViewPanel(GodWeaponInfo weaponInfo, bool isResetBool)
    {
        selfDataInfo = weaponInfo;
        back_go.SetActive(!weaponInfo.lockState);
        if (weaponInfo.lockState) return;
        LoggerHelper.Debug($"神兵==神兵炼灵加成==hostAttrAdd-->{weaponInfo.hostAttrAdd}");
        food = WeaponRows.Cost(weaponInfo);
        var own = WeaponRules.Own(weaponInfo.id, 0);
        AttributeLines.Fill(attribute_grid, own.Select(pair => new AttributeLine(
            Global.GetAttributeName(pair.Type, show_selfName: true), WeaponRows.Text(weaponInfo, pair.Type, pair.Value))));
        battleNum_lbl.Text = WeaponRows.Power(weaponInfo, own).ToString();
        SetShowExp(weaponInfo.exp);
        auto_go.SetActive(Logic.GetBuyAutoDic(weaponInfo.id, false));
        UpItem();
        if (isResetBool) effects.Play(effName_1, saoGuangEff_tf, recentre: true);
    }

    public void UpItem()
    {
        if (!back_go.ActiveSelf || selfDataInfo is null) return;
        ItemCell.Fill(item_grid, food.Select(each => new UtilItemParam
        {
            mTypeID = each.Id,
            mZipNum = InterItemDef.GetItemNumInBag(each.Id),
            mAlwaysShowNum = true,
            IsSetGrey = InterItemDef.GetItemNumInBag(each.Id) == 0,
            BgClick = _ => Feed(each.Id),
        }));
        feedRp_go.SetActive(food.Exists(each => InterItemDef.GetItemNumInBag(each.Id) > 0));
    }

    protected override void OnDisable() => effects.HideAll();

    private void SetShowExp(int exp)
    {
        var most = JsonDB.Get_godWeapon_baseDB(selfDataInfo!.id)?._unlock_exp ?? 0;
        exp_spr.FillAmount = most > 0 ? (float)exp / most : 0;
        exp_lbl.Text = $"{exp} / {most}";
    }

    private void Feed(int item)
    {
        if (selfDataInfo is not { } weapon) return;
        if (InterItemDef.GetItemNumInBag(item) == 0 && !Logic.GetBuyAutoDic(weapon.id, false)) Global.ShowItemTips(item);
        else Logic.SendUnLockMsg(weapon.id, item);
    }

    /// <summary>With the first thing that he has.</summary>
    private void FeedClick()
    {
        if (food.Count > 0) Feed(food.Find(each => InterItemDef.GetItemNumInBag(each.Id) > 0) is { Id: > 0 } held ? held.Id : food[0].Id);
    }

    private void autoBtnClick()
    {
        if (selfDataInfo is not { } weapon) return;
        Logic.SetBuyAutoDic(weapon.id, false);
        auto_go.SetActive(Logic.GetBuyAutoDic(weapon.id, false));
    }
}
