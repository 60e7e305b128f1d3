/*
 * Shows what the hero on the detail panel costs and how far he is from his next step. RefreshCosts
 * chooses between calling him, his next star and the sign for the top, then updates food and red
 * points; ShowLevel fills the level page and moves its bar through Fill. Both work on the hero
 * fields that RefreshShowInfo sets, so that has to run first.
 */
namespace Lantern;

// What calling him, his next star and his next level take.
public sealed partial class XiaKeDetailPanelView
{
    private const float BarSeconds = 0.5f;

    /// <summary>The bar runs full once, although the level may have taken all that he had learned.</summary>
    private bool canIsUpLevel;

    /// <summary>
    /// Where the bar should end. It is a field so that a running motion picks up the newest value
    /// when it finishes.
    /// </summary>
    private float learned;
    private Motion? filling;

    /// <summary>
    /// A following row counts only if it has the same _id as the current one; otherwise he is at
    /// the top.
    /// </summary>
    private HeroUpStarDB? NextStar =>
        HeroRules.Star(selfHeroId, curStarNum + 1) is { } next && next._id == HeroRules.Star(selfHeroId, curStarNum)?._id ? next : null;

    private void RefreshCosts()
    {
        if (selfHeroCfgDb is not { } row) return;
        heCheng_go.SetActive(!IsActive);
        activeTip_go.SetActive(!IsActive);
        // A hero who has not been called is never at the top, so the way to call him stays
        // visible.
        var isTop = IsActive && NextStar is null;
        upStar_go.SetActive(IsActive && !isTop);
        curLevel_go.SetActive(!isTop);
        maxLevelIcon_go.SetActive(isTop);
        next_lbl.Text = isTop ? "" : Global.GetTip(IsActive ? "HEROES_NEXT_STAR" : "HEROES_ACTIVATE");
        // The price of the next star stands in the row of the star he has now. Without a row the
        // key is 0 and no new cost is drawn.
        var souls = IsActive ? HeroRules.Star(selfHeroId, curStarNum)?._needSoulStoneNum ?? default : row._actConsumeSoulStone;
        // A single card is enough to show the price in cards; with none, the price in soul stones
        // is shown.
        if (!IsActive && InterItemDef.GetItemNumInBag(row._actConsumeCard._key) is > 0 and var cards) ShowCost(row._actConsumeCard, cards);
        else if (souls._key != 0) ShowCost(souls, InterItemDef.GetItemNum(souls._key));
        ShowFood();
        ShowRedPoints();
    }

    private void ShowCost(DBVector2 cost, int held)
    {
        ItemCell.Show(costItemIcon_tf, cost._key);
        xiaKeCurJinDu_lbl.Text = Global.GetTip("XK_DetailJinDu", held, cost._value);
        // The cast keeps the fraction, so 30 of 40 gives 0.75, and Max prevents a division by
        // zero.
        jinDu_spr.FillAmount = (float)held / Math.Max(1, cost._value);
    }

    private void ShowRedPoints()
    {
        var (called, starred) = (Logic.IsCanActive(selfHeroId), Logic.IsCanUpStar(selfHeroData));
        var raised = Logic.IsCanUpOneLevel(selfHeroData);
        heChengBtnRedPoint_go.SetActive(called);
        activeBtnRedPoint_go.SetActive(called);
        upStarBtnRedPoint_go.SetActive(starred);
        menuUpStarBtnRedPoint_go.SetActive(starred);
        upLevel_HeChengBtnRedPoint_go.SetActive(raised);
        upLevelBtnRedPoint_go.SetActive(raised);
    }

    private void ShowFood()
    {
        if (HeroRules.Level(selfHeroId, Level) is not { } row) return;
        ItemCell.Show(upLevel_CostIcon_tex, row._consume._key);
        upLevel_Cost_lbl.Text = Global.GetTip("XK_UpLevelCost", InterItemDef.GetItemNumInBag(row._consume._key));
    }

    private void ShowLevel()
    {
        var row = HeroRules.Level(selfHeroId, Level);
        Rows.Fill<XK_UpLevelAttrItemView, DBVector2>(xK_UpLevelAttrItem_grid, upLevelAttrItem, row?._attr ?? [],
            (line, value) => line.RefreshShowInfo(value, selfHeroId, Level, curStarNum));
        var isTop = HeroRules.Level(selfHeroId, Level + 1) is null;
        upLevel_CurUpLvel_go.SetActive(!isTop);
        upLevel_MaxLevelIcon_go.SetActive(isTop);
        if (row is null || isTop) return;
        upLevel_JinDu_lbl.Text = Global.GetTip("Xk_UpLevel_JinDuTip", selfHeroData!.nLevelExp, row._needExp);
        Fill((float)selfHeroData.nLevelExp / Math.Max(1, row._needExp));
    }

    /// <summary>Past the end where a level was gained, and then to where he stands now.</summary>
    private void Fill(float share)
    {
        learned = share;
        // A second motion would fight over the same bar. The running one ends at the new value in
        // learned.
        if (filling is { IsRunning: true }) return;
        // A bar at 0.8 that should show 0.2 must have passed a level: it runs to 1 and is then set
        // to 0.2.
        var wraps = canIsUpLevel || upLevel_JinDu_spr.FillAmount > share;
        canIsUpLevel = false;
        var bar = upLevel_JinDu_spr;
        filling = Motion.Value(bar, bar.FillAmount, wraps ? 1 : share, BarSeconds, fill => bar.FillAmount = fill)
            .Then(() => bar.FillAmount = learned);
    }

    /// <summary>The bar of another hero says nothing about this one.</summary>
    private void ForgetExperience() => (upLevel_JinDu_spr.FillAmount, canIsUpLevel) = (0, false);
}
