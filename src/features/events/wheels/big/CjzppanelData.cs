using System.Numerics;
using CommonSpace;
using GameActivity2;

namespace Lantern;

/// <summary>The big wheel: a light runs round the ring of prizes. One, ten or fifty turns at once.</summary>
public sealed partial class CjzppanelData : CustomBehavior
{
    private const string Panel = "cjzppanel";
    private const int Window = 61, WheelTalk = 170, ResultTalk = 171;
    private const int RechargePage = 2;
    private const int RecordWidth = 614, RecordHeight = 354;

    private static readonly Vector3 FromTheSide = new(0, 122, 0);

    public int finalIndex = -1;

    /// <summary>The light runs to a prize.</summary>
    public bool isStart;
    public int diamond = 100;
    public string? helpDes;
    public int nFristTimes, nFristNeedMoney, nFristNeedMoneyType;
    public int nMidNeedtimes, nMidNeedMoney, nMidNeedMoneyType;
    public int nLastNeedtimes, nLastNeedMoney, nLastNeedMoneyType;
    public readonly List<PubItemView> rwList = [];

    /// <summary>Won places, from 1.</summary>
    public readonly List<int> indexs = [];
    public readonly List<int> itemId = [], itemCount = [];
    public int iconId;
    public UI3DModel? ui3DModel2;
    public bool dontPlayAnim;

    private RunningLight light = null!;

    public List<int> rollList => light.Fast;

    public List<int> rollListLast => light.Slow;

    public int lastCount => light.SlowSteps;

    public override void Init(object? param)
    {
        if (param is int id) iconId = id;
    }

    public void Btn1Click() => ClickButton(1);

    public void Btn10Click() => ClickButton(10);

    public void Btn50Click() => ClickButton(50);

    public void ClickButton(int times)
    {
        if (isStart)
        {
            Global.Alert(Global.GetTip("TIP_CJZP_TIP_2"));
            return;
        }
        var (price, money) = times switch
        {
            1 => (nFristNeedMoney, nFristNeedMoneyType),
            10 => (nMidNeedMoney, nMidNeedMoneyType),
            50 => (nLastNeedMoney, nLastNeedMoneyType),
            _ => (diamond, nLastNeedMoneyType),
        };
        diamond = price;
        if (InterItemDef.GetItemNum(money) < diamond) Global.ShowItemTips(money);
        else if (Global.uiMsgReceive.OrNull()?.mIfShowBigZhuanPanTips != true) Draw(times);
        else Confirm.Show(DrawQuestion.Make(DrawQuestion.PriceText(money, price), () => Draw(times)), SetShowTipsFlag);
    }

    public void SetShowTipsFlag(bool selected) => Global.uiMsgReceive!.mIfShowBigZhuanPanTips = !selected;

    public void OnClickDontPlayAnim()
    {
        if (isStart) return;
        dontPlayAnim = !dontPlayAnim;
        tickSpr.SetActive(dontPlayAnim);
    }

    public void ClickHelpBtn() => Global.ShowHelp(helpDes ?? "");

    public void PlaySound() => Global.OpenCloseSound();

    public void GotoCharge()
    {
        Close_Click();
        SystemOpenUtil.OpenPanel(Functions.Recharge, RechargePage);
    }

    public void Close_Click() => UIManager.GetInstance().Close(Panel);

    public void CommonLuaMsg(object? param)
    {
        if (BusParam.Get<int>(param, "windowid") != Window || BusParam.Get(param, "msg") is not Stream message) return;
        switch (BusParam.Get<int>(param, "talkid"))
        {
            case WheelTalk: ShowWheel(Global.ProtoDeserialize<S_C_InfiniteTurnplatePanel>(message)!); break;
            case ResultTalk: ShowResult(Global.ProtoDeserialize<S_C_InfiniteTurnplateLottryResult>(message)!); break;
        }
    }

    protected override void OnCreate()
    {
        light = new RunningLight(this, select_Light_spr.Node, GoList);
        this.Listen<object?>(InterProtocol.cResCommonLuaMsg, CommonLuaMsg);
        this.Listen((int)InterProtocol.cNotifyItemChange, ShowOwned);
        ui3DModel2 = UI3DModelMgr.Still(uimodelspr.Node);
        tickSpr.SetActive(dontPlayAnim);
    }

    protected override void OnFirstFrame()
    {
        select_Light_spr.Node.SetActive(false);
        ToServer.GameActivity.InfiniteTurntable();
    }

    /// <summary>Whoever closes the page before the light stands hears of his prize all the same.</summary>
    protected override void OnDisable()
    {
        if (isStart) TellWon();
        isStart = false;
    }

    private void Draw(int times)
    {
        // Until the answer comes the light makes its last way once more, and then tells nothing.
        if (!dontPlayAnim) light.Run();
        ToServer.GameActivity.SpinInfiniteTurntable(new() { nTimes = times });
    }

    private void ShowWheel(S_C_InfiniteTurnplatePanel wheel)
    {
        ItemNode At(int i) => wheel.lotryCon.ElementAtOrDefault(i) ?? new ItemNode();
        (nFristTimes, nFristNeedMoney, nFristNeedMoneyType) = Read(At(0), CJ_times1, Label_xianbi1, xianbi_spr1);
        (nMidNeedtimes, nMidNeedMoney, nMidNeedMoneyType) = Read(At(1), CJ_times2, Label_xianbi2, xianbi_spr2);
        (nLastNeedtimes, nLastNeedMoney, nLastNeedMoneyType) = Read(At(2), CJ_times3, Label_xianbi3, xianbi_spr3);
        SetIcon(allXianbi_spr, nLastNeedMoneyType);
        ShowOwned();
        helpDes = wheel.sPlayDesc;
        rwList.Clear();
        foreach (var (place, prize) in GoList.Zip(wheel.PondList))
        {
            var cell = ItemCell.Show(place, new UtilItemParam { mTypeID = prize.nItemID, mZipNum = prize.nCount, CanClick = true });
            if (cell) rwList.Add(cell);
        }
        ShowGreatPrize(wheel.PondList);
        Countdown.Start(mActivityTimeLab, wheel.nCountDown, format: left =>
            "[F1F0D6]" + Global.GetTip("TIP_CJZP_TIP_5", "[-][2FE61F]" + TimeFormatHelper.ConvertTime(left, true, false)));
        AddLines(mygrid_grid, wheel.plyRecord, first: false);
        AddLines(pubgrid_grid, wheel.svRecord, first: false);
    }

    private static (int Times, int Price, int Money) Read(ItemNode button, Label times, Label price, Sprite coin)
    {
        times.Text = Global.GetTip("C_D_11385", button.nParam1);
        price.Text = button.nCount.ToString();
        SetIcon(coin, button.nItemID);
        return (button.nParam1, button.nCount, button.nItemID);
    }

    private static void SetIcon(Sprite coin, int item) => Icon.Set(coin, $"{JsonDB.Get_itemdefDB(item)?._icon_id ?? item}");

    private void ShowOwned() => mXianyuLab.Text = InterItemDef.GetItemNum(nLastNeedMoneyType).ToString();

    /// <summary>The first prize that has a figure stands in the middle.</summary>
    private void ShowGreatPrize(IReadOnlyList<ItemNode> prizes)
    {
        if (prizes.Select(prize => JsonDB.Get_itemdefDB(prize.nItemID)).FirstOrDefault(row => row?._avatar_id > 0) is not { } great) return;
        greatPrize_lbl.Text = great._name;
        ui3DModel2.OrNull()?.LoadOtherModel(new PlayerSculptParam
        {
            instanceID = great._avatar_id, centerSprite = uimodelspr, _modelRotate = FromTheSide,
        });
    }

    private void ShowResult(S_C_InfiniteTurnplateLottryResult result)
    {
        // Whoever pressed twice before the first answer hears of both prizes.
        if (isStart) TellWon();
        select_Light_spr.Node.SetActive(false);
        foreach (var mark in SelectList) mark.Node.SetActive(false);
        itemId.Clear();
        itemCount.Clear();
        indexs.Clear();
        ShowOwned();
        indexs.AddRange(result.nIndex.Distinct());
        if (result.nIndex is [var only] && rwList.ElementAtOrDefault(only - 1) is { } cell)
        {
            itemId.Add(cell.itemParam!.mTypeID);
            itemCount.Add((int)cell.itemParam!.mZipNum);
        }
        finalIndex = result.nIndex.LastOrDefault();
        AddLines(pubgrid_grid, result.svRecord, first: true);
        AddLines(mygrid_grid, result.plyRecord, first: true);
        if (dontPlayAnim)
        {
            light.Stop();
            ShowWon();
            return;
        }
        light.Aim(finalIndex);
        isStart = true;
        light.Run(() =>
        {
            isStart = false;
            ShowWon();
        });
    }

    private void ShowWon()
    {
        foreach (var slot in indexs.Where(slot => slot >= 1 && slot <= SelectList.Count)) SelectList[slot - 1].Node.SetActive(true);
        TellWon();
    }

    private void TellWon()
    {
        foreach (var (item, count) in itemId.Zip(itemCount)) WinnerLines.Announce(item, count);
    }
}
