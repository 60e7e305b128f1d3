using Country;
using DataLibrary;

namespace Lantern;

/// <summary>The field of a war of nations while it is fought: who holds which place, and the ways there.</summary>
public sealed partial class WarIngPanelView : Component
{
    private const int FightMark = 68;

    /// <summary>By foot along the road, or at once.</summary>
    private const int Travel = 1, Teleport = 2;

    private const int NoHealing = -1;

    public readonly List<warCellItemView> itemList = [];
    public s_c_country_war_data_extra? info;
    public country_miscDB? DB = Hub.GetMiscDB();
    public warCellItemView? selectItem;
    public DelayedCall? co;

    private bool setsOut;

    private static NationSystemPanelViewData Hub => ModelManager.Instance.Get<NationSystemPanelViewData>();

    /// <summary>Whoever belongs to neither side stands with the defenders.</summary>
    private bool Attacks => info is { } war && My.Character.mNation is var own && (own == war.atkCid || own == war.atkAllyCid);

    public void SetInfo(s_c_country_war_data_extra war)
    {
        info = war;
        co?.Cancel();
        CountDown();
        SetNationIcon(war);
        SetAddNum();
        SetTeleportCount();
        CreateItem(war);
    }

    public static int CompareItem(CellInfo one, CellInfo other) => (one.cellId, one.line).CompareTo((other.cellId, other.line));

    public void AddBloodClick()
    {
        OnClickAddBtn();
        Global.OpenCloseSound();
    }

    /// <summary>Only the last place can be strengthened, and only while it is fought over.</summary>
    public void OnClickAddBtn()
    {
        if (info is null || !Hub.IsCanAddHp()) return;
        if (info.cellList.LastOrDefault() is not { state: not 0 }) Global.Alert("ADDHP_T1", true);
        else if (info.remainAddHpNum <= 0) Global.Alert("ADDHP_T2", true);
        else AskToRestore(info.remainAddHpNum);
    }

    public void OnSelectCellItem(warCellItemView? cell)
    {
        if (!cell || cell!.GetInfo() is not { } place || info is not { } war || !Node.Active) return;
        selectItem = cell;
        if (!Attacks) AskDefender();
        else if (!place.relive) Tell("FLY_WAR_TIP1");
        else if (place.state <= 1) Tell("FLY_WAR_TIP");
        else if (war.remainFreeFlyNum >= 1) Ask(new TipParam { Text = Global.GetTip("FLY_WAR_TIP2", war.remainFreeFlyNum) });
        else if (DB is null || war.usePayFlyNum > WarTerms.PaidFlights(DB)) Global.Alert("P&M_B_P&5", true);
        else AskForFare(WarTerms.FareAfter(DB, war.usePayFlyNum));
    }

    public void AutoFlyClick() => Fly(Travel);

    public void FlyClick() => Fly(Teleport);

    public void Result_FlyNum(s_c_country_war_convey? news)
    {
        if (news is null || info is null) return;
        (info.remainFreeFlyNum, info.usePayFlyNum) = (news.remainFreeFlyNum, news.usePayFlyNum);
        SetTeleportCount();
    }

    public void Result_AddHp(s_c_country_war_addHp? news)
    {
        if (news is null || info is null) return;
        var place = (news.cellId, news.line);
        if (itemList.Find(cell => cell.GetInfo() is { } shown && (shown.cellId, shown.line) == place) is not { } healed) return;
        healed.SetBar(news.curHp);
        info.remainAddHpNum = news.remainAddHpNum;
        SetAddNum();
    }

    protected override void OnCreate()
    {
        this.Listen<warCellItemView?>(NationSystemPanelViewData.SelectCellItem, OnSelectCellItem);
        this.Listen<s_c_country_war_convey?>(NationSystemPanelViewData.Nation_FlyRefresh, Result_FlyNum);
        this.Listen<s_c_country_war_addHp?>(NationSystemPanelViewData.Nation_AddHp, Result_AddHp);
        // On foot or through the air, whoever sets out sees the battle. One who follows his leader is sent on every second.
        foreach (var way in new EventId[] { InterProtocol.cNotifyFindRoadGotoNotify, NationSystemPanelViewData.Nation_FlyRefresh })
        {
            this.Listen(way, () =>
            {
                if (setsOut) UIManager.GetInstance().CloseAll();
            });
        }
    }

    private static string Colour(object text, UtilUIColor colour) => ColorFormatHelper.ChangeSingleUIColor(text.ToString()!, colour);

    private static UtilUIColor Left(int number) => number < 1 ? UtilUIColor.Red : UtilUIColor.Green;

    private void CountDown()
    {
        if (info is not { remainTime: > 0 } war) return;
        time_lbl.Text = Global.GetTip("WAR_T_T", Colour(TimeFormatHelper.Second2Display(war.remainTime), UtilUIColor.Green));
        co = this.After(1, () =>
        {
            war.remainTime--;
            CountDown();
        });
    }

    private void CreateItem(s_c_country_war_data_extra war)
    {
        war.cellList.Sort(CompareItem);
        var slots = item_tf.Children.ToList();
        fight_tf.SetActive(false);
        for (var i = 0; i < Math.Min(war.cellList.Count, slots.Count); i++)
        {
            if (i == itemList.Count) itemList.Add(Global.AddWidget<warCellItemView>(slots[i], warCellItem_pref)!);
            itemList[i].Node.SetActive(true);
            itemList[i].SetInfo(war.cellList[i]);
            if (war.cellList[i].state != 1) continue;
            fight_tf.SetParent(itemList[i].Node);
            fight_tf.QXReset();
            fight_tf.LocalPosition = new(0, FightMark, 0);
            fight_tf.SetActive(true);
        }
        foreach (var old in itemList.Skip(war.cellList.Count)) old.Node.SetActive(false);
    }

    private void SetNationIcon(s_c_country_war_data_extra war)
    {
        ShowFlag(attack_spr, war.atkCid);
        ShowFlag(attackAlly_spr, war.atkAllyCid);
        ShowFlag(defend_spr, war.defCid);
        ShowFlag(defendAlly_spr, war.defAllyCid);
        attackAlly_spr.Node.SetActive(war.atkAllyCid > 0);
        defendAlly_spr.Node.SetActive(war.defAllyCid > 0);
        atk_grid.Reposition();
        def_grid.Reposition();
    }

    private static void ShowFlag(Sprite flag, int nation)
    {
        if (nation > 0) flag.SpriteName = Global.SetCardNationIcon(nation);
    }

    private void SetAddNum()
    {
        var left = info!.remainAddHpNum;
        var shown = left != NoHealing && info.defCid == My.Character.mNation && Hub.IsCanAddHp();
        addBlood_go.SetActive(shown);
        hp_go.SetActive(shown);
        addNum_lbl.Text = $"{Colour(left, Left(left))}/{DB?._war_addhp_num}";
    }

    private void SetTeleportCount() => teleportNum_lbl.Text = Colour(info!.remainFreeFlyNum, Left(info.remainFreeFlyNum));

    private void AskToRestore(int left)
    {
        var cost = (DB?._way_addhp_cost ?? "").Split(';');
        var share = (DB?._war_addhp_scale ?? 0) / 100f + "%";
        Confirm.Show(new TipParam
        {
            Text = Global.GetTip("ADDHP_T3", cost[0], share, cost[^1]),
            otherTip = Colour(Global.GetTip("WheelSurf_1", Colour(left, UtilUIColor.Orange)), UtilUIColor.Brown_Dark),
            RCallBack = Hub.Send_AddHp,
        });
    }

    private void AskForFare(int silver) => Ask(new TipParam
    {
        Text = Global.GetTip("P&M_T_I&1"),
        otherTip = Colour(Global.GetTip("Consume_tip"), UtilUIColor.Orange),
        otherIconName = $"{Money.Silver}",
        otherNum = silver,
    });

    /// <summary>A thing takes him there, or its price; officers have one of their own.</summary>
    private void AskDefender()
    {
        var things = (DB?._way_fly_def_cost ?? "").Split(';');
        var (officers, everybody) = (things[0].QXToInt(), things[^1].QXToInt());
        var name = ItemName.Of(everybody);
        if (My.Character.officeId >= 1)
        {
            name = $"{ItemName.Of(officers)} {Colour(Global.GetTip("J_Y_P_D_11651"), UtilUIColor.Brown_Dark)}{name}";
        }
        var price = CheckFuncHelper.GetShopPrice(Money.Silver, everybody, 0);
        Ask(new TipParam { Text = Global.GetTip("FLY_WAR_TIP4", name, price), itemType = everybody });
    }

    private void Tell(string text) => Confirm.Show(new TipParam
    {
        Text = Global.GetTip(text), isOneButton = true, MButtonFont = Global.GetTip("FLY_WAR1"), MCallBack = AutoFlyClick,
    });

    private void Ask(TipParam question)
    {
        (question.LButtonFont, question.RButtonFont) = (Global.GetTip("FLY_WAR1"), Global.GetTip("FLY_WAR2"));
        (question.LCallBack, question.RCallBack) = (AutoFlyClick, FlyClick);
        Confirm.Show(question);
    }

    private void Fly(int way)
    {
        if (!selectItem || selectItem!.GetInfo() is not { } place) return;
        setsOut = true;
        Hub.Send_Fly(place.mondefId, way);
    }
}
