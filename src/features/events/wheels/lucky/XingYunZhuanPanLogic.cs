using GameActivity;
using Lantern;

namespace LogicLibrary;

/// <summary>The lucky wheel: eight prizes, for jade, bound jade, or draws that were earned.</summary>
public sealed partial class XingYunZhuanPanLogic
{
    private const string Panel = "xingyunzhuanpanpanel";
    private const int Window = 61, WheelTalk = 9, UsesTalk = 10, ResultTalk = 13;
    private const int Counted = 1, ForBoundJade = 2, ForJade = 3, Silent = 4;
    private const int RechargePage = 2;
    private const int Slots = 8;
    private const string BesideMark = "       ";
    private const int Day = 86400, Hour = 3600, Minute = 60;

    public XingYunZhuanPanData? mData;
    public int mType, mHaveTimes;
    public int nFristTimes, nFristNeedMoney, nLastNeedtimes, nLastNeedMoney;
    public int mNeedDiamond, mTenTimesNeedDiamond;
    public string desStr = "";
    public int mCountDownTime;
    public Countdown? mCountDownCoroutine;
    public readonly List<int> itemId = [], itemCount = [], indexs = [];
    public readonly List<RecordInfo> recordList = [];
    public readonly List<Label> mLogItemList = [];
    public bool isStart, showGetTip;
    public int loopTimes = 3;
    public float duration = 2.5f;

    private readonly ListenerSet listeners;

    public XingYunZhuanPanLogic() => listeners = new()
    {
        { "XingYunZhuanPanLogic_Awake", view => mData = view as XingYunZhuanPanData },
        { "XingYunZhuanPanLogic_Start", Start },
        { "XingYunZhuanPanLogic_OnDestroy", OnDestroy },
        { "XingYunZhuanPanLogic_ClickButton", ClickButton },
        { "XingYunZhuanPanLogic_LabelEvent", LabelEvent },
        { "XingYunZhuanPanLogic_Close", Close },
        { "XingYunZhuanPanLogic_HelpClick", HelpClick },
        { InterProtocol.cResCommonLuaMsg, CommonLuaMsg },
        { InterProtocol.cNotifyGameMoneyChange, Process_GameMoneyChange },
    };

    private bool IsPaid => mType is ForBoundJade or ForJade;

    private int Money => mType == ForJade ? My.Character.mDiamond : My.Character.mDiamondBind;

    public void Start()
    {
        if (mData) ToServer.GameActivity.LuckyWheel(mData.iconId.ToString());
    }

    public void OnDestroy()
    {
        mData = null;
        listeners.End();
        // Whoever closes the page before the hand stands hears of his prizes all the same.
        if (isStart) AniEnd();
    }

    public void CommonLuaMsg(object? param)
    {
        if (!mData || BusParam.Get<int>(param, "windowid") != Window || BusParam.Get(param, "msg") is not Stream message) return;
        switch (BusParam.Get<int>(param, "talkid"))
        {
            case WheelTalk: ShowWheel(mData, Global.ProtoDeserialize<LuckWheelInfo>(message)!); break;
            case UsesTalk when mType is not (ForJade or Silent): ShowTimes(Global.ProtoDeserialize<UseInfo>(message)); break;
            case ResultTalk: ShowResult(mData, Global.ProtoDeserialize<SingleInfo>(message)!); break;
        }
    }

    public void Process_GameMoneyChange(object? param)
    {
        if (mData && IsPaid) mData.mTimesLab.Text = Global.GetTip(mType == ForJade ? "TIP_CJZP_TIP_8" : "TIP_CJZP_TIP_9", Money);
    }

    public void ClickButton(object? param)
    {
        if (isStart)
        {
            Global.Alert(Global.GetTip("TIP_CJZP_TIP_2"));
            return;
        }
        if (!mData) return;
        var button = (param as string ?? "").QXToInt();
        if (!IsPaid)
        {
            if (mHaveTimes > 0) Draw(button);
            else if (mType == Counted) Offer("TIP_XYZP_BUY_3", GotoCharge);
            else Offer(null, null);
            return;
        }
        var price = button switch { 1 => mNeedDiamond, 2 => mTenTimesNeedDiamond, _ => 0 };
        if (Money < price) Offer(mType == ForJade ? "TIP_CJZP_TIP_1" : "TIP_XYZP_BUY_2", GotoCharge);
        else if (Global.uiMsgReceive.OrNull()?.mIfShowZhuanPanTips != true) Draw(button);
        else
        {
            var text = mType == ForJade
                ? DrawQuestion.PriceText(Lantern.Money.Jade, price)
                : Global.GetTip("TIP_XYZP_BUY_1", price);
            var question = DrawQuestion.Make(text, () => Draw(button));
            (question.Width, question.Height, question.Title) = (590, 370, "");
            Confirm.Show(question, SetShowTipsFlag);
        }
    }

    public void SetShowTipsFlag(bool selected) => Global.uiMsgReceive!.mIfShowZhuanPanTips = !selected;

    public void Close()
    {
        if (mData) UIManager.GetInstance().Close(Panel);
    }

    public void GotoCharge()
    {
        Close();
        if (mType is Counted or ForBoundJade or ForJade) SystemOpenUtil.OpenPanel(Functions.Recharge, RechargePage);
    }

    public void GotoShop()
    {
        Close();
        SystemOpenUtil.OpenPanel(Functions.Goods);
    }

    public void HelpClick() => MsgDispatch.SendMsg("PubHelp_ShowHelp", desStr.QXToInt(), true);

    /// <summary>Names in the log may be links.</summary>
    public void LabelEvent(object? param)
    {
        if ((param as Node).OrNull()?.Get<Label>().OrNull()?.GetUrlAtPosition(Touch.LastWorldPlace) is not { } link) return;
        if (link.Contains("local_treasuredig")) UIManager.GetInstance().Close("chatpanel");
        XmlDataParse.mInstance.OrNull()?.ParseLinkText(link, "", false, 0, false);
    }

    /// <param name="index">The slot from 1; the last one is the uppermost.</param>
    public void DoAni(int index)
    {
        if (!mData) return;
        (showGetTip, isStart) = (false, true);
        var wheel = PointerWheel.On(mData.mHand, [.. Enumerable.Range(0, Slots + 1).Select(slot => (slot - Slots) * 360f / Slots)]);
        (wheel.Turns, wheel.Seconds) = (loopTimes, duration);
        if (!wheel.Spin(index, AniEnd)) AniEnd();
    }

    public void AniEnd()
    {
        if (!showGetTip)
        {
            foreach (var (item, count) in itemId.Zip(itemCount)) WinnerLines.Announce(item, count);
            if (mData)
            {
                foreach (var (i, frame) in mData.itemsFrame.Index()) frame.Node.SetActive(indexs.Contains(i + 1));
                ShowLog(mData, recordList);
                mData.mMask.SetActive(false);
            }
        }
        (isStart, showGetTip) = (false, true);
    }

    public void StartCountDown()
    {
        if (mData) Countdown.Start(mData.mActivityTimeLab, mCountDownTime, format: GetTimeStr);
    }

    /// <summary>1D01H01M, in minutes begun.</summary>
    public string GetTimeStr(int seconds)
    {
        var text = seconds >= Day ? $"{seconds / Day}D" : "";
        if (seconds > Hour || text.Length > 0) text += $"{seconds % Day / Hour:00}H";
        if (seconds > Minute || text.Length > 0) text += $"{seconds % Hour / Minute + 1:00}M";
        return text;
    }

    public void TweenEvent()
    {
        if (mData is { } view) view.After(1.5f, () => view.mMoveEndEffect.Node.SetActive(false));
    }

    public void CreateLog(string roleName, int item, int count)
    {
        if (!mData) return;
        var text = Global.GetTip("X_Y_Z_P_L_11141", roleName, JsonDB.Get_itemdefDB(item)?._name ?? "", count);
        WinnerLines.Add(mData.mLogItemGrid, mData.mLogPrefab, text);
        mData.mLogItemGrid.Reposition();
    }

    private static void Offer(string? text, Action? yes)
    {
        var question = DrawQuestion.Make(text is null ? "" : Global.GetTip(text), yes);
        (question.Width, question.Height, question.Title) = (468, 330, Global.GetTip("A_U_G_P_L_10119"));
        Confirm.Show(question);
    }

    private void Draw(int button)
    {
        if (mData) ToServer.GameActivity.SpinLuckyWheel(new() { nButtonIndex = button, nIconId = mData.iconId });
    }

    private void ShowWheel(XingYunZhuanPanData view, LuckWheelInfo wheel)
    {
        var buttons = wheel.listButtonInfo;
        if (buttons.Count > 0) (nFristTimes, nFristNeedMoney) = (buttons[0].nTimes, buttons[0].nNeedMoney);
        if (buttons.Count > 1) (nLastNeedtimes, nLastNeedMoney) = (buttons[1].nTimes, buttons[1].nNeedMoney);
        (desStr, mType, mNeedDiamond, mTenTimesNeedDiamond) = (wheel.strDes ?? "", wheel.nLuckWheelType, nFristNeedMoney, nLastNeedMoney);
        view.mOneDiamondLab.Node.SetActive(IsPaid);
        view.mTenDiamondLab.Node.SetActive(IsPaid);
        view.mOneDiamondIcon.Node.SetActive(IsPaid);
        view.mTenDiamondIcon.Node.SetActive(IsPaid);
        if (IsPaid)
        {
            Process_GameMoneyChange(null);
            var coin = mType == ForJade ? Lantern.Money.Jade : Lantern.Money.BoundJade;
            foreach (var icon in new[] { view.mOneDiamondIcon, view.mTenDiamondIcon }) Icon.Set(icon, $"{coin}");
            (view.mOneDiamondLab.Text, view.mTenDiamondLab.Text) = (mNeedDiamond.ToString(), mTenTimesNeedDiamond.ToString());
        }
        else ShowTimes(wheel.mNum);
        view.leftBtnLab.Text = Global.GetTip("X_Y_Z_P_L_11139", nFristTimes);
        view.rightBtnLab.Text = Global.GetTip("X_Y_Z_P_L_11139", nLastNeedtimes);
        foreach (var (place, prize) in view.itemsParent.Zip(wheel.ListRewardInfo))
        {
            ItemCell.Show(place, new UtilItemParam { mTypeID = prize.nRewardID, mZipNum = prize.nRewardCount, CanClick = true });
        }
        ShowLog(view, wheel.ListRecord);
        mCountDownTime = wheel.nCountDown;
        mCountDownCoroutine = Countdown.Start(view.mActivityTimeLab, mCountDownTime, format: TimeText);
    }

    private void ShowTimes(UseInfo? uses)
    {
        mHaveTimes = uses?.nCanUse ?? 0;
        if (mData) mData.mTimesLab.Text = Global.GetTip("TIP_CJZP_TIP_10", mHaveTimes);
    }

    private void ShowResult(XingYunZhuanPanData view, SingleInfo result)
    {
        // Whoever pressed twice before the first answer hears of the prizes of both.
        Motion.Kill(view.mHand, complete: true);
        foreach (var frame in view.itemsFrame) frame.Node.SetActive(false);
        itemId.Clear();
        itemCount.Clear();
        indexs.Clear();
        recordList.Clear();
        if (mType == Counted) ShowTimes(result.mNum);
        foreach (var prize in result.ListReward)
        {
            itemId.Add(prize.nRewardID);
            itemCount.Add(prize.nRewardCount);
            if (!indexs.Contains(prize.nRewardItem)) indexs.Add(prize.nRewardItem);
        }
        recordList.AddRange(result.ListRecord);
        DoAni(result.ListReward.LastOrDefault()?.nRewardItem ?? 0);
    }

    private void ShowLog(XingYunZhuanPanData view, IReadOnlyList<RecordInfo> records)
    {
        for (var i = 0; i < Math.Max(records.Count, mLogItemList.Count); i++)
        {
            if (i == mLogItemList.Count) mLogItemList.Add(WinnerLines.Add(view.mLogItemGrid, view.mLogPrefab, ""));
            mLogItemList[i].Node.SetActive(i < records.Count);
            if (i >= records.Count) continue;
            var (won, prize) = (records[i], WinnerLines.Prize(records[i].nReward));
            mLogItemList[i].Text = BesideMark + Global.GetTip("X_Y_Z_P_L_11141", won.strName, prize, won.nCount);
        }
        view.mLogItemGrid.Reposition();
    }

    private static string TimeText(int left)
    {
        var days = Part(left / Day, "p_10161");
        var hours = Part(left % Day / Hour, "T_F_H_10534");
        var minutes = Part(left % Hour / Minute, "P_S_10284");
        return Global.GetTip("TIP_XYZP_BUY_4", days, hours, minutes, left % Minute);

        static string Part(int count, string unit) => count > 0 ? count + Global.GetTip(unit) : "";
    }
}
