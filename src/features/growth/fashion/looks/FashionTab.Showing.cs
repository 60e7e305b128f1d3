using fashion;
using LogicLibrary;

namespace Lantern;

// What stands beside the chosen look.
public abstract partial class FashionTab
{
    private const int NoEnd = -1;

    /// <summary>The row's look and all that depends on it.</summary>
    public virtual void UpdateWearIcon(fashionsystemDB row)
    {
        if (GetFashionData(row._id) is { } look) UpdateFashionAttrInfos(look, look.nStar);
    }

    public void UpdateFashionAttrInfos(FashionData fashionData, int stars)
    {
        if (JsonDB.Get_fashionsystem_attri_csv_jsonDB(FashionSystemPanelLogic.FashionGetAttrConfigId(fashionData.nID, stars)) is { } star)
        {
            var isPromised = fashionData.nState != Missing && star._next_id >= 1;
            ShowGains(star, isPromised ? JsonDB.Get_fashionsystem_attri_csv_jsonDB(star._id + 1) : null);
        }
        if (GetFashionsystemDB(fashionData.nID) is not { } look) return;
        UpdateTipInfos(look);
        UpdateWearBtnState(look);
    }

    /// <summary>What it takes to activate or raise the look; or how long it lasts, or that it has all its stars.</summary>
    public void UpdateTipInfos(fashionsystemDB row)
    {
        if (GetFashionData(row._id) is not { } look) return;
        var isGiven = row._fashionType == FashionSystemPanelLogic.fashionType_1;
        var star = StarRowOf(look);
        if (look.nState == Missing)
        {
            ShowNeed("P&F_S_P&3", "P&F_S_P&5", row, isGiven ? null : row._material_id);
        }
        else if (row._time > 0)
        {
            ShowState("");
            SetTime(look.nState, fashionDurTime.GetValueOrDefault(row._id));
        }
        else if (isGiven)
        {
            ShowNeed("", "", row, null);
        }
        else if (star is { _next_id: >= 1 })
        {
            ShowNeed("P&F_S_P&8", "P&F_S_P&9", row, star._add_star_consume);
        }
        else
        {
            ShowState(Global.GetTip("P&F_S_P&10"));
        }
    }

    public void UpdateWearBtnState(fashionsystemDB row)
    {
        if (GetFashionData(row._id) is not { } look) return;
        wear_go.SetActive(look.nState > Missing);
        wearTxt_lbl.Text = look.nState > Missing ? Global.GetTip(look.nState == 2 ? "P&F_S_P&7" : "P&F_S_P&6") : "";
        UpDateXinXinShow(look);
    }

    /// <summary>Stars go in tiers of five, each with its own colour. A look that runs out has none.</summary>
    public void UpDateXinXinShow(FashionData fashionData)
    {
        curUIEffTran = null;
        if (GetFashionsystemDB(fashionData.nID) is not { } row) return;
        xinGrid_grid.Node.SetActive(row._time < 1);
        if (row._time >= 1) return;
        var lit = FashionSystemPanelLogic.GetStarShowNum(fashionData.nStar);
        var picture = ModelManager.Instance.Get<FashionSystemPanelLogic>().GetStarIconLevelName(fashionData.nStar);
        StarRow.Show(xinGrid_grid.Node, lit);
        foreach (var star in xinGrid_grid.Node.Children.Take(lit).Select(slot => slot.Children[0]))
        {
            star.Need<Sprite>().SpriteName = picture;
            curUIEffTran = star;
        }
    }

    public void SettingActiveBtnRpState(bool state) => activeBtnRp_spr.Node.SetActive(state);

    public void NotifyItemChange(object? param)
    {
        if (Shown is not { } look || curFashionsystemDB is not { _fashionType: <= 0 } row) return;
        if (look.nState == Missing) SettingActiveBtnRpState(Covers(row._material_id));
        else if (row._time <= 0 && StarRowOf(look) is { _next_id: >= 1 } star) SettingActiveBtnRpState(Covers(star._add_star_consume));
    }

    /// <summary>Each second. A look whose time is over is no longer his, whatever the server says a moment later.</summary>
    public void RefreshFashionDurTime()
    {
        durTimer = fashionDurTime.Count == 0 ? 0 : durTimer + Clock.Delta;
        if (durTimer < 1) return;
        durTimer = 0;
        foreach (var look in FashionDataList_RoleFashion.Where(look => fashionDurTime.ContainsKey(look.nID)).ToArray())
        {
            var left = --fashionDurTime[look.nID];
            if (look.nID != curShowFashionId) continue;
            SetTime(look.nState, left);
            if (left > 0 || look.nState == Missing) continue;
            look.nState = Missing;
            RefreshShowRoleFashion(false);
        }
    }

    public void SetTime(int state, float duringTime)
    {
        if (duringTime <= NoEnd) getTip_lbl.Text = Global.GetTip("F_I_P_D_11363");
        else if (state >= 1) CountDown((int)duringTime);
        else getTip_lbl.Text = Global.GetTip("F_I_P_D_11364") + TimeFormatHelper.Second2Display2((int)duringTime);
    }

    public void CountDown(int countTime) => getTip_lbl.Text =
        countTime < 1 ? Global.GetTip("F_I_P_D_11365") : Global.GetTip("Remain_time") + TimeFormatHelper.Second2Display2(countTime);

    private static IEnumerable<Gain> Gains(DBVector2[] now, DBVector2[]? next, bool isRate) =>
        now.Select((pair, i) => new Gain(pair, next?.Length > i ? next[i] : null, isRate));

    private void ShowGains(fashionsystem_attri_csv_jsonDB star, fashionsystem_attri_csv_jsonDB? next)
    {
        var own = Gains(star._attributecolumn, next?._attributecolumn, false);
        var ofMount = Gains(FashionRules.MountRates(star), next is null ? null : FashionRules.MountRates(next), true);
        Rows.Fill<Fashion_AttrItemView, Gain>(attrItemGrid_grid, attrItem, own.Concat(ofMount), (row, gain) =>
        {
            if (gain.Next is { } more) row.InitShowInfo(gain.Now, more, "", "", gain.IsRate);
            else row.InitShowInfo(gain.Now, "", gain.IsRate);
        });
    }

    private void ShowState(string text)
    {
        tip1_go.SetActive(true);
        tip2_go.SetActive(false);
        active_go.SetActive(false);
        getTip_lbl.Text = text;
    }

    /// <param name="material">None: the look is given, and the words say how.</param>
    private void ShowNeed(string title, string button, fashionsystemDB row, DBVector2? material)
    {
        tip1_go.SetActive(false);
        tip2_go.SetActive(true);
        tipTitle_lbl.Text = title.Length > 0 ? Global.GetTip(title) : "";
        activeTxt_lbl.Text = button.Length > 0 ? Global.GetTip(button) : "";
        (activeItemTip_lbl.Text, activeItemTip2_lbl.Text) = material is null ? ("", row._get_desp) : (row._get_desp, "");
        active_go.SetActive(material is not null);
        activeItem_tf.SetActive(material is not null);
        if (material is not { } need) return;
        ItemCell.ShowCost(activeItem_tf, need._key, need._value);
        SettingActiveBtnRpState(Covers(need));
    }

    /// <summary>What an attribute is worth, and with the next star.</summary>
    private readonly record struct Gain(DBVector2 Now, DBVector2? Next, bool IsRate);
}
