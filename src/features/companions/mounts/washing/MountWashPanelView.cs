using DataLibrary;
using Mount;

namespace Lantern;

/// <summary>Rolls anew how much of each attribute the owner of a mount gets. A roll waits until he keeps or discards it.</summary>
public sealed partial class MountWashPanelView : MountPageView
{
    private const int HelpText = 231, MostLocks = 4, RedPoint = 123504, Plenty = 5;

    public readonly List<mountBarItemView> itemList = [];

    /// <summary>The locked attributes, in the order in which they were locked.</summary>
    public readonly List<int> lockList = [];
    public List<WashingMarrowNode> myNodeList = [];

    /// <summary>1 buys what is missing.</summary>
    public int isAutoBuy;

    private static MountWashingMarrowCfgDB? DB => JsonDB.Get_MountWashingMarrowCfgDB(1);

    protected override string Scene => "scene-spirit";

    public void HelpClick() => Global.ShowHelp(HelpText);

    public void OnClickGou(bool on) => isAutoBuy = on ? 1 : 0;

    protected override void OnCreate()
    {
        base.OnCreate();
        if (mountShow)
        {
            change_go.SetParent(mountShow.foot_tf);
            change_go.LocalPosition = new(96, 0, 0);
        }
        buttons.On(() => logic.Send_WashBtn(materials.Item, lockList, isAutoBuy), OnClickSaveBtn, logic.Send_CancelWashSave);
        TickBox.On(gou_go, gouFlag_go, OnClickGou);
        this.Listen<S_C_WashingMarrowPanel>(MountBasePanelViewData.MountWash_OpenInfo, UpdateOpenInfo);
        this.Listen<S_C_WashingMarrow>(MountBasePanelViewData.MountWash_WashResult, ResultWashInfo);
        this.Listen<S_C_SaveWashingMarrowResult>(MountBasePanelViewData.MountWash_SaveResult, ResultSaveInfo);
        this.Listen<S_C_CancelWashingMarrowResult>(MountBasePanelViewData.MountWash_CancelSave, Result_CancelSave);
        this.Listen<mountBarItemView>(MountBasePanelViewData.MountWash_Locktem, BarItemClickLock);
        this.Listen<object?>(MountBasePanelViewData.MOUNST_INFO, _ => ShowMount());
        this.Listen(LocalMsgType.FRESH_RED_POINT, CheckRedPoint);
        ShowMount();
        logic.Send_WashOpenPanel();
    }

    private static List<(int Item, int Count)> Materials() =>
        [.. Global.SplitItemConfig(DB?._consume ?? "").Select(item => ((int)item.X, (int)item.Y))];

    private void ShowMount()
    {
        ShowPower();
        if (MountInfo is not { } mount) return;
        blood_lbl.Text = MountValues.MainLine(mount);
        StarRow.Show(stars_go, MountValues.RateStars(mount));
    }

    private void UpdateOpenInfo(S_C_WashingMarrowPanel page)
    {
        myNodeList = [.. page.list.OrderBy(rate => rate.nAttrType)];
        ShowRoll(page.lastWashResult, page.nCE);
        var choice = Materials();
        materials.Show(choice);
        // The best of those that he has
        var best = choice.Where(item => InterItemDef.GetItemNumInBag(item.Item) > 0).DefaultIfEmpty()
            .MaxBy(item => (JsonDB.Get_itemdefDB(item.Item)?._quality ?? 0, InterItemDef.GetItemNumInBag(item.Item)));
        materials.Choose(Math.Max(0, choice.IndexOf(best)));
        SetMoney();
        CheckRedPoint();
    }

    /// <param name="roll">Empty while nothing waits.</param>
    private void ShowRoll(List<WashingMarrowNode> roll, long power)
    {
        itemList.Clear();
        Rows.Fill<mountBarItemView, WashingMarrowNode>(rate_grid, rate_pref, myNodeList, (row, rate) =>
        {
            itemList.Add(row);
            row.SetInfo(rate, roll.Find(next => next.nAttrType == rate.nAttrType));
            row.IsLock = lockList.Contains(rate.nAttrType);
        });
        buttons.ShowPending(roll.Count > 0);
        help_go.SetActive(roll.Count == 0);
        SetPower(power);
    }

    /// <summary>The power that a roll would bring.</summary>
    private void SetPower(long power)
    {
        ShowPower();
        var now = MountInfo?.nCE ?? 0;
        change_go.SetActive(power > 0 && power != now);
        arrow_spr.SpriteName = power > now ? "img_jaintou4" : "img_jiantou4_hong";
        change_lbl.Text = (power > now ? "[8FDC9A]" : "[FF8A70]") + power;
    }

    private void ResultWashInfo(S_C_WashingMarrow roll) => ShowRoll(roll.list, roll.nCE);

    private void Result_CancelSave(S_C_CancelWashingMarrowResult result)
    {
        if (result.nSucc == 1) ShowRoll([], 0);
    }

    private void OnClickSaveBtn()
    {
        buttons.ShowPending(false);
        help_go.SetActive(true);
        logic.Send_WashSaveBtn();
    }

    private void ResultSaveInfo(S_C_SaveWashingMarrowResult result)
    {
        myNodeList = [.. result.list.OrderBy(rate => rate.nAttrType)];
        ShowMount();
        ShowRoll([], 0);
    }

    private void BarItemClickLock(mountBarItemView row)
    {
        if (!itemList.Contains(row) || row.Rate is not { nAttrType: var attribute }) return;
        if (!lockList.Remove(attribute))
        {
            if (lockList.Count >= MostLocks)
            {
                Global.Alert(Global.GetTip("MAX_LOCK"));
                return;
            }
            lockList.Add(attribute);
        }
        row.IsLock = !row.IsLock;
        SetMoney();
    }

    /// <summary>What the locks cost: their number, the money and the price.</summary>
    private void SetMoney()
    {
        var prices = StringHelper.SplitString(DB?._lockConsume ?? "", '|');
        var price = prices.ElementAtOrDefault(Math.Clamp(lockList.Count, 1, Math.Max(1, prices.Length)) - 1);
        if (price?.Split(';') is not [_, var money, var amount, ..]) return;
        PriceTag.ShowCost(lockPrice_go, money.QXToInt(), lockList.Count == 0 ? 0 : amount.QXToInt());
    }

    private void CheckRedPoint() => buttons.washRp_go.SetActive(
        RedPointTipsData.HasRedPoint(RedPoint) && Materials().Exists(item => InterItemDef.GetItemNumInBag(item.Item) >= Plenty));
}
