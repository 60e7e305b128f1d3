using CommonSpace;
using GameActivity;
using GameActivity2;
using Lantern;

namespace LogicLibrary;

/// <summary>Golden eggs: what the server says of them, and what breaks one.</summary>
public sealed partial class EggBreakPanelLogic
{
    private const string Whole = "img_zjd_dan", Broken = "img_zjd_danzk", Struck = "img_zjddi03";
    private const int Window = 61, EggsTalk = 21, ResultTalk = 22, GiftTalk = 148;
    private const int IsBroken = 1, CanTake = 1;

    public readonly Dictionary<int, int> mStateDic = [];

    /// <summary>The mark "obtained" of the first prize with that item.</summary>
    public readonly Dictionary<int, Node> mGetTipDic = [];
    public EggBreakPanelData? mData;
    public int mSelectIndex;
    public Node? mSelectEggTran;
    public S_2_C_SmashGoldEgg_Action_Res? mEggAwardRes;
    public bool mIsClickingEgg;
    public string mHelpDesc = "";
    public Countdown? mCountTimeCor;

    private readonly ListenerSet listeners;
    private readonly DayQuestion smash;

    public EggBreakPanelLogic()
    {
        smash = new("EggBreakDate", ClickSureBtn);
        listeners = new()
        {
            { "EggBreakPanelLogic_Awake", Bind },
            { InterProtocol.cResCommonLuaMsg, CommonLuaMsg },
        };
    }

    public bool mIsGouSelect
    {
        get => smash.Select;
        set => smash.Select = value;
    }

    public void ClickEgg(object? param)
    {
        if (param is not Node egg || mIsClickingEgg) return;
        mSelectIndex = egg.Name.QXToInt();
        if (mStateDic.GetValueOrDefault(mSelectIndex) == IsBroken) return;
        var question = DrawQuestion.Make(Global.GetTip("E_B_P_L_10603", mSelectIndex), yes: null);
        (question.Title, question.GouFont) = (Global.GetTip("A_U_G_P_L_10119"), Global.GetTip("C_no_tip_today"));
        smash.Ask(question);
    }

    public void ClickSureBtn()
    {
        smash.Save();
        ToServer.GameActivity.SmashGoldenEgg(new() { nIndex = mSelectIndex });
    }

    public void CommonLuaMsg(object? param)
    {
        if (!mData) return;
        if (BusParam.Get<int>(param, "windowid") == Window && BusParam.Get(param, "msg") is Stream message)
        {
            switch (BusParam.Get<int>(param, "talkid"))
            {
                case EggsTalk: ShowEggs(mData, Global.ProtoDeserialize<S_2_C_SmashGoldEgg_Base_Data>(message)!); break;
                case ResultTalk: ShowResult(mData, Global.ProtoDeserialize<S_2_C_SmashGoldEgg_Action_Res>(message)!); break;
                case GiftTalk: ShowGift(mData, Global.ProtoDeserialize<S_C_GetActivityFreeAwardsSucc>(message)!); break;
            }
        }
        mData.needGetDia_lbl.SetPivotInPlace(Pivot.Left);
        mData.reward_sv.ResetPosition();
    }

    private static void ShowGift(EggBreakPanelData view, S_C_GetActivityFreeAwardsSucc gift)
    {
        if (gift.nIconId == view.iconId) view.getRp_go.SetActive(gift.nPanelAwardFlag == CanTake);
    }

    private void Bind(object? panel)
    {
        if (mData || panel is not EggBreakPanelData view) return;
        mData = view;
        view.LogicStart = _ => AskForEggs();
        view.LogicOnDestroy = _ => End();
        view.LogicClickEgg = ClickEgg;
        view.LogicClose = _ => UIManager.GetInstance().Close("eggbreakpanel");
        view.LogicShowHelp = _ => Global.ShowHelp(mHelpDesc);
        view.LogicHideHammer = _ => view.hammer_ta.Node.SetActive(false);
        view.LogicAnimEvent_1 = _ => ShowCrack(view);
        view.LogicAnimEvent_2 = _ =>
        {
            if (mSelectEggTran) view.StartRoutine(DelayShowAward(view));
        };
        foreach (var icons in My.Session.iconEnterIdDic.Values)
        {
            if (icons.TryGetValue(view.iconId, out var icon)) view.getRp_go.SetActive(icon.nPanelAwardFlag == CanTake);
        }
    }

    private void End()
    {
        mData = null;
        listeners.End();
    }

    private static void AskForEggs() => ToServer.GameActivity.GoldenEggs();

    private void ShowEggs(EggBreakPanelData view, S_2_C_SmashGoldEgg_Base_Data eggs)
    {
        var earned = eggs.nSingleRecharge < 1
            ? Global.GetTip("TIP_EGGBREAK_4")
            : Global.GetTip("TIP_EGGBREAK_6", eggs.nRechargeSum, eggs.nSingleRecharge);
        view.breakNum_lbl.Text = Global.GetTip("TIP_EGGBREAK_5", eggs.nRemainCount) + earned;
        mHelpDesc = eggs.strDesc ?? "";
        mCountTimeCor.OrNull()?.Stop();
        if (eggs.nRemainTime < 1) view.countTime_lbl.Text = "[F1F0D6]" + Global.GetTip("E_B_P_L_10604");
        else
        {
            mCountTimeCor = Countdown.Start(view.countTime_lbl, eggs.nRemainTime, AskForEggs, left =>
                Global.GetTip("P&S_P&1", TimeFormatHelper.ConvertTime(left, false, false)));
        }
        ShowPool(view, eggs.awards);
        mStateDic.Clear();
        foreach (var (i, egg) in eggs.eggList.Take(view.eggList.Count).Index())
        {
            view.eggList[i].Node.Name = egg.nIndex.ToString();
            mStateDic[egg.nIndex] = egg.nState;
            Show(view.eggList[i], egg.nState == IsBroken ? Broken : Whole);
            if (view.eggAwardParentList.ElementAtOrDefault(i) is not { } slot) continue;
            slot.SetActive(egg is { nState: IsBroken, award: not null });
            if (egg is { nState: IsBroken, award: { } award }) ShowAward(slot, award);
        }
        view.hasGet_grid.Reposition();
    }

    /// <summary>Prizes of an older answer are replaced, with their marks.</summary>
    private void ShowPool(EggBreakPanelData view, IReadOnlyList<ItemNode> awards)
    {
        mGetTipDic.Clear();
        var prizes = awards.Select(award => new UtilItemParam { mTypeID = award.nItemID, mZipNum = award.nCount });
        var cells = ItemCell.Fill(view.reward_grid, prizes);
        foreach (var (cell, award) in cells.Zip(awards))
        {
            var mark = cell.Node.Find(view.getPrefab_go.Name).OrNull() ?? view.getPrefab_go.Copy(cell.Node);
            mark.Name = view.getPrefab_go.Name;
            mark.SetActive(false);
            mGetTipDic.TryAdd(award.nItemID, mark);
        }
    }

    private void ShowResult(EggBreakPanelData view, S_2_C_SmashGoldEgg_Action_Res result)
    {
        if (mIsClickingEgg) OpenAtOnce(view);
        (mIsClickingEgg, mEggAwardRes) = (true, result);
        if (result.nSingleRecharge < 1)
        {
            view.needGetDia_lbl.SetPivotInPlace(Pivot.Centre);
            view.needGetDia_lbl.Text = Global.GetTip("TIP_EGGBREAK_4");
        }
        else view.needGetDia_lbl.Text = Global.GetTip("TIP_EGGBREAK_2", result.nSingleRecharge);
        view.breakNum_lbl.Text = $"{Global.GetTip("TIP_EGGBREAK_1", result.nRemainCount)}({view.needGetDia_lbl.Text})";
        // Without its egg no strike would come to an end, and nothing could be pressed any more.
        if (view.eggList.Find(egg => egg.Node.Name.QXToInt() == result.nIndex) is { } struck) DoClickEggAnim(view, struck.Node);
        else mIsClickingEgg = false;
    }

    private static void Show(Sprite egg, string picture)
    {
        egg.SpriteName = picture;
        egg.MakePixelPerfect();
    }

    private void ShowAward(Node slot, ItemNode award)
    {
        ItemCell.Show(slot, award.nItemID, award.nCount);
        if (mGetTipDic.TryGetValue(award.nItemID, out var mark)) mark.SetActive(true);
    }
}
