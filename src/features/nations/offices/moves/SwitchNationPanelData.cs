using Country;
using DataLibrary;

namespace Lantern;

/// <summary>Leaves the player's nation for another one. What it costs depends on how strong that one is.</summary>
public sealed partial class SwitchNationPanelData : CustomBehavior
{
    private const int SwitchHelp = 217;

    /// <summary>By their numbers, from 1 on.</summary>
    public List<NationItemData> nationList = [];

    public NationItemData? selectData;
    public country_miscDB? DB;

    /// <summary>The player's own nation, as it was told last.</summary>
    public ChangeCountryNode? mNode;

    public string moneyType = "19017";
    public int price;

    /// <summary>By the state of a nation: the state, a money and an amount.</summary>
    public readonly Dictionary<int, string> priceDic = [];

    private static NationSystemPanelViewData Hub => ModelManager.Instance.Get<NationSystemPanelViewData>();

    private static int OwnNation => My.Character.mNation;

    public void SetPrice()
    {
        foreach (var entry in (DB?._change_country_cost ?? "").Split('|', StringSplitOptions.RemoveEmptyEntries))
        {
            if (entry.Split(';') is not [var state, var money, _]) continue;
            if (priceDic.Count == 0) topMoneyIcon_spr.SpriteName = money;
            priceDic[state.QXToInt()] = entry;
        }
        GameMoneyChange();
    }

    public void GameMoneyChange() => haveMoney_lbl.Text = StringHelper.GetMoneyShortNum(My.Character.mDiamond, 0);

    public void Update_Change(s_c_country_change_ui_data? news)
    {
        foreach (var nation in news?.countryList ?? [])
        {
            if (nation.cid == OwnNation) mNode = nation;
            if (nationList.ElementAtOrDefault(nation.cid - 1) is { } card) card.SetInfo(nation);
        }
        // After a move the chosen nation is the player's own.
        if (selectData) SetUI(selectData.GetInfo());
    }

    public void OnSelectNationItem(NationItemData item)
    {
        if (item == selectData) return;
        if (item.GetLock())
        {
            Global.Alert("LOCK_Nation_Tip", true);
            return;
        }
        if (selectData) selectData.UnSelectBg();
        selectData = item;
        item.SelectBg();
        SetUI(item.GetInfo());
    }

    public void SwitchClick()
    {
        Global.OpenCloseSound();
        if (!selectData) return;
        var nation = selectData.GetInfo();
        if (nation.cid == OwnNation) Global.Alert("C_N_M_TIP", true);
        else if (selectData.GetLock()) Global.Alert("LOCK_Nation_Tip", true);
        else if (nation.state == CountryState.enStateSuper) Hub.Send_Change(nation.cid);
        else AskToMove(nation.cid);
    }

    public void CloseClick() => UIManager.GetInstance().Close("switchnationpanel");

    protected override void OnCreate()
    {
        DB = JsonDB.Get_country_miscDB(1);
        SetPrice();
        this.Listen<NationItemData>(NationItemData.Clicked, OnSelectNationItem);
        this.Listen<s_c_country_change_ui_data?>(NationSystemPanelViewData.Nation_ChangeOpen, Update_Change);
        this.Listen(InterProtocol.cNotifyGameMoneyChange, GameMoneyChange);
        Hub.Send_OpenChangeNation();
    }

    private static string Count(int now, int most) => $"{now}/{most}";

    private void AskToMove(int nation) => Confirm.Show(new TipParam
    {
        Text = Global.GetTip("C_NA_TIP", Nations.NameOf(OwnNation), Nations.NameOf(nation)),
        otherTip = ColorFormatHelper.ChangeSingleUIColor(Global.GetTip("CHANGESEX_OTHER_TIP"), UtilUIColor.Orange),
        otherIconName = moneyType,
        otherNum = price,
        RCallBack = () => Hub.Send_Change(nation),
    });

    private void SetUI(ChangeCountryNode nation)
    {
        Global.SetGreyRecursively(switch_go, nation.cid == OwnNation);
        downTip_lbl.Text = Global.GetTip("C_N_I", Nations.NameOf(nation.cid), Count(nation.dailyInNum, DB?._daily_in_num ?? 0));
        quitNum_lbl.Text = Global.GetTip("C_N_O", Count(mNode?.dailyOutNum ?? 0, DB?._daily_out_num ?? 0));
        var entry = nation.cid == OwnNation ? null : priceDic.GetValueOrDefault((int)nation.state);
        priceIcon_spr.Node.SetActive(entry is not null);
        price_lbl.Text = "";
        if (entry?.Split(';') is not [_, var money, var amount]) return;
        (moneyType, price) = (money, amount.QXToInt());
        (priceIcon_spr.SpriteName, price_lbl.Text) = (money, amount);
    }

    private void HelpClick()
    {
        Global.OpenCloseSound();
        Global.ShowHelp(SwitchHelp);
    }
}
