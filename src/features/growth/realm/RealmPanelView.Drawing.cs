using Realm;

namespace Lantern;

// What the page shows of a position.
public sealed partial class RealmPanelView
{
    private const string Plenty = "[DECEB4]", Lacking = "[dc4a62]", Needed = "[927A71]";

    /// <summary>A point has a lasting light and one that flares up.</summary>
    private const int PointEffects = 2;

    public List<Sprite> pointArr = [], effTfArr = [];
    public List<Label> pointNameArr = [];

    /// <summary>Practice against what the step needs; it can be above 1.</summary>
    public float mBarValue;
    public bool isCanBreck, isCanUp;

    public void SetUpMoney()
    {
        if (CellPair.WholeOf(curLevelDB?._practice_item) is not [var (money, price), var (essence, needed), ..]) return;
        var (affordable, held) = (CheckNum(money, price), InterItemDef.GetItemNumInBag(Money.Insight));
        Icon.Set(priceIcon_spr, priceIcon_tex, money.ToString());
        Icon.Set(price2Icon_spr, price2Icon_tex, essence.ToString());
        priceNum_lbl.Text = (affordable ? Plenty : Lacking) + price;
        havePrice_lbl.Text = $"{(held < needed ? Lacking : Plenty)}{held}[-]{Needed}/{needed}";
        isCanUp = affordable && mInfo?.zhenyuanNum >= needed;
    }

    private void ResInfo(S_C_OpenPanel info, realmDB row)
    {
        SetDefaultPoint(row);
        SetPointState(info.curPracticeState);
        SetBar(info.curPracticeValue, row);
        name_lbl.Text = row._small_realm_name + Global.GetTip("P_F_S_I_D_11783", row._small_realm_level);
        title_lbl.Text = $"{row._big_realm_name}({name_lbl.Text})";
        var values = CellPair.WholeOf(row._attributecolumn);
        ShowValues(attri_tf, values);
        SetNextAttri(info, row, values);
        attribute_table.Reposition();
        if (row._can_break > 0) breakRp_go.SetActive(isCanBreck);
        else if (row._can_instance > 0) breakRp_go.SetActive(info.ischallenge == 1);
        changeRp_go.SetActive(isCanUp);
        revoltRp_go.SetActive(isCanUp);
    }

    private void SetDefaultPoint(realmDB row)
    {
        foreach (var (label, point) in pointNameArr.Zip(CellPair.WholeOf(row._color_value)))
        {
            label.Text = $"{Global.GetTip("REALM_TIP")}+{point.Amount}";
        }
    }

    private void SetPointState(int state)
    {
        for (var number = 1; number <= pointArr.Count; number++)
        {
            var holder = effTfArr[number - 1].Node;
            Global.SetGrey(pointArr[number - 1], number != state);
            pointNameArr[number - 1].Node.SetActive(number == state || number == state + 1);
            holder.SetActive(false);
            holder.SetActive(number == state);
            if (holder.ChildCount < PointEffects) effects.Play($"jingjie_guangdian_effect{number}", holder);
            // One that is there already flares up again with its point.
            if (isShowEff) effects.Play($"jingjie_dianliang_effect{number}", holder);
            else if (!isPlayAnim) effects.Hide($"jingjie_dianliang_effect{number}");
        }
        isShowEff = false;
    }

    private void SetBar(int practice, realmDB row)
    {
        mBarValue = row._need_pravtice < 1 ? 1 : (float)practice / row._need_pravtice;
        bar_spr.FillAmount = row._next_id < 1 ? 1 : mBarValue;
        (change_lbl.Text, challenge_lbl.Text) = (Global.GetTip("P&R_P&5"), "");
        barNum_lbl.Text = Global.GetTip("REALM_NUM", practice, row._need_pravtice);
        var full = mBarValue >= 1;
        up_go.SetActive(!full);
        breakgo_go.SetActive(full);
        if (!full)
        {
            SetUpMoney();
        }
        else if (row._can_break >= 1)
        {
            break_lbl.Text = Global.GetTip("P&R_P&3");
            barNum_lbl.Text += Global.GetTip("R_BREAK");
            SetBreakMoney(row);
        }
        else if (row._can_instance >= 1)
        {
            (break_lbl.Text, challenge_lbl.Text) = (Global.GetTip("J_Y_P_2"), Global.GetTip("P&R_P&2"));
            breakPrice_go.SetActive(false);
        }
    }

    private void SetBreakMoney(realmDB row)
    {
        if (CellPair.WholeOf(row._break_item) is not [var (item, count), ..]) return;
        breakPrice_go.SetActive(true);
        ItemCell.ShowCost(price2_tf, item, count);
        isCanBreck = CheckNum(item, count) && mBarValue > 0;
    }

    private void SetNextAttri(S_C_OpenPanel info, realmDB row, List<CellPair> now)
    {
        var key = KeyAfter(info.nBigRealm, info.nSmallRealm, info.nSmallRealmLevel);
        if (row._next_id > 0) LoggerHelper.Debug($"命数==等级=={key}=={info.nSmallRealmLevel}");
        var next = row._next_id > 0 ? JsonDB.realmDBDict.GetValueOrDefault(key) : null;
        fullLv_go.SetActive(next is null);
        next_go.SetActive(next is not null);
        if (next is not null)
        {
            ShowValues(nextAttri_tf, CellPair.WholeOf(next._attributecolumn)
                .Select(pair => pair with { Amount = pair.Amount - now.FindLast(old => old.Id == pair.Id).Amount })
                .Where(gain => gain.Amount > 0));
            return;
        }
        if (row._next_id > 0) LoggerHelper.Info("realmDB 不存在key: " + key);
        breakgo_go.SetActive(false);
        challenge_lbl.Text = "";
    }

    private void ShowValues(Grid grid, IEnumerable<CellPair> values) =>
        Rows.Fill<attributeItemData, CellPair>(
            grid, baseAttributeItem_pref, values, (line, pair) => line.NumToStr(pair.Id, pair.Amount));

    private bool CheckNum(int item, int count) =>
        mBarValue >= 0 && CheckFuncHelper.CheckBagNumOrCurrencyIsEnough(item, count, false, false);
}
