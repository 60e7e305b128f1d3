using System.Collections;
using DataLibrary;
using DragonGodTarget;

namespace Lantern;

/// <summary>The dragon gods: each has chapters of tasks with a track of rewards, gifts for his favour, and a pass.</summary>
public sealed partial class DragonTargetPanelView : CustomBehavior
{
    public const string panelName = "dragontargetpanel";

    private const int Models = 1351;
    private const int Chapter = 0, Gifts = 1, Pass = 2;
    private const int Ready = 1, AllClaimed = 3;
    private const int AboveAll = 3000;
    private const float PauseBeforeGliding = 0.1f;

    /// <summary>From the middle of a task to its button.</summary>
    private static readonly System.Numerics.Vector2 FingerPlace = new(248, -28);

    public S_C_OpenDragonGodTargetPanel? OpenInfo;
    public dragonTypeItemView? selectTypeItem;
    public int btnType;

    private readonly List<dragonTypeItemView> types = [];
    private readonly List<dragonTargetGiftItemView> giftList = [];
    private Choice pages = null!;
    private UI3DModel? model;
    private Routine? dragCo;
    private bool hasShowFinger;

    private static DragonGodTargetViewData Data => ModelManager.Instance.Get<DragonGodTargetViewData>();

    private DragonGodTargerNode? Shown => selectTypeItem is { } type ? NodeOf(type.DB._dragon_type) : null;

    public void CloseClick() => UIManager.GetInstance().Close(panelName);

    public void LongshenClick() => Global.ShowItemTips(UtilCurrencyItemID.DragonGod);

    public void JintiaoClick() => Global.ShowItemTips(UtilCurrencyItemID.DiamondBind);

    public void YuanbaoClick() => Global.ShowItemTips(UtilCurrencyItemID.Diamond);

    /// <summary>Offers the golden pass, with what it would bring at once.</summary>
    public void ActiveClick()
    {
        if (Shown?.battlePass is not { nActHigh: 0 } pass || selectTypeItem is not { } type) return;
        var rows = pass.list.Select(level => JsonDB.Get_DragonGodBattlePassDB(level.nId)).OfType<DragonGodBattlePassDB>().ToList();
        UIManager.GetInstance().Open(dragonGodActivePanelView.panelName, new Dictionary<string, object>
        {
            ["canGet"] = rows.Where(row => row._level > 0 && row._level <= pass.nLevel).SelectMany(row => row._high_reward).ToList(),
            ["allGet"] = rows.SelectMany(row => row._high_reward).ToList(),
            ["recharge_id"] = type.DB._recharge_id,
        }, AboveAll);
    }

    protected override void OnCreate()
    {
        model = UI3DModelMgr.Pool(modle_spr.Node);
        this.Listen<object?>(DragonGodTargetViewData.DGT_OpenInfo, Result_OpenInfo);
        this.Listen<S_C_ReqGetExpReward>(DragonGodTargetViewData.DGT_GetExpReward, Result_GetExpReward);
        this.Listen<S_C_ReqGetTaskReward>(DragonGodTargetViewData.DGT_GetTaskReward, Result_GetTaskReward);
        this.Listen<S_C_ReqBuyGift>(DragonGodTargetViewData.DGT_BuyGift, Result_GetBuyGift);
        this.Listen<S_C_ReqGetBattlePassRwd>(DragonGodTargetViewData.DGT_GetBattlePassRwd, Result_GetBattlePassRwd);
        this.Listen(DragonGodTargetViewData.DGT_HideFinger, HideFinger);
        this.Listen(InterProtocol.cNotifyGameMoneyChange, GameMoneyChange);
        GameMoneyChange();
        pages = new Choice([chapter_go, gift_go, shop_go], ChangePage);
        var gods = JsonDB.DragonGodTargetDBDict.Values;
        Rows.Fill<dragonTypeItemView, DragonGodTargetDB>(dragonItem_grid, dragonTypeItem_pref, gods, (cell, row) =>
        {
            cell.SetDB(row, () => OnClickTypeItem(cell));
            cell.ShowChosen(false);
            types.Add(cell);
        });
        foreach (var type in types.TakeWhile(_ => !selectTypeItem)) OnClickTypeItem(type);
        pages.Choose(Chapter);
        Data.Send_OpenInfo();
    }

    private static int RankOf(TaskDataNode task) => task.nState switch { Ready => 0, 0 => 1, _ => 2 };

    private DragonGodTargerNode? NodeOf(int type) => OpenInfo?.list.Find(node => node.nDragonTypeId == type);

    private void ChangePage(int page)
    {
        btnType = page;
        chapterInfo_go.SetActive(page != Pass);
        tagetChapter_sv.Node.SetActive(page != Pass);
        chapter_grid.Node.SetActive(page == Chapter);
        gift_grid.Node.SetActive(page == Gifts);
        shopInfo_go.SetActive(page == Pass);
        RefreshChangeTypeUI();
        tagetChapter_sv.ResetPosition();
    }

    private void OnClickTypeItem(dragonTypeItemView type)
    {
        if (My.Character.mLevel < type.DB._open_level)
        {
            Global.Alert("TIP_DAILYPANEL_LEVELTIP", true, Global.GetTotalLevelString(type.DB._open_level, true));
            return;
        }
        if (selectTypeItem == type) return;
        selectTypeItem = type;
        types.ForEach(each => each.ShowChosen(each == type));
        if (JsonDB.Get_RechargeGradeDB(type.DB._recharge_id) is { } grade)
        {
            ative_lbl.Text = $"{Global.GetTip("DGT_Tip1")} {GameSdkManager.instance.GetAmountShow(grade._rechargePrice)}";
        }
        model.OrNull()?.SetRotateStatus(false);
        var god = new PlayerSculptParam { systemUId = Models, instanceID = type.DB._model_id, centerSprite = modle_spr };
        model.OrNull()?.LoadOtherModel(god);
        RefreshChangeTypeUI();
    }

    /// <summary>All that depends on the chosen god and on what the server has told of him.</summary>
    private void RefreshChangeTypeUI()
    {
        CheckAllRp();
        if (selectTypeItem is not { } type || Shown is not { } node) return;
        chapter_lbl.Text = Global.GetTip("P&D_T_P&6", node.nChapter);
        active_go.SetActive(node.battlePass is { nActHigh: 0 });
        if (btnType != Pass) CreateActiveItem(type.DB, node);
        if (btnType == Chapter) CreateTaskItem(node.taskList);
        if (btnType == Gifts) CreateGift(node.giftList);
        if (btnType == Pass && node.battlePass is { } pass) CreateBattlePassItem(type.DB._dragon_type, pass);
    }

    /// <summary>What can be claimed comes first, what was claimed last.</summary>
    private void CreateTaskItem(List<TaskDataNode> tasks)
    {
        var order = tasks.OrderBy(RankOf).ThenBy(task => task.nTaskId);
        Rows.Fill<dragonTargetChapterItmeView, TaskDataNode>(
            chapter_grid, dragonTargetChapterItme_pref, order, (row, task) => row.SetInfo(task));
        var needsFinger = My.Character.mLevel <= Global.GetGlobalConfig("DragonTargetPanelGuideLevel").QXToInt();
        if (hasShowFinger || tasks.Count == 0 || !needsFinger) return;
        hasShowFinger = true;
        finger_go.SetParent(chapter_grid.GetChildList()[0]);
        finger_go.LocalPosition = new(FingerPlace, 0);
        finger_go.SetActive(true);
    }

    private void HideFinger() => finger_go.SetActive(false);

    private void CreateGift(List<GiftNode> gifts)
    {
        giftList.Clear();
        var order = gifts.OrderBy(gift => gift.nCanBuyNum == 0).ThenBy(gift => gift.nId);
        Rows.Fill<dragonTargetGiftItemView, GiftNode>(gift_grid, dragonTargetGiftItem_pref, order, (row, gift) =>
        {
            row.SetInfo(gift);
            giftList.Add(row);
        });
    }

    private void CreateBattlePassItem(int type, BattlePassData pass)
    {
        var levels = pass.list.Where(level => JsonDB.Get_DragonGodBattlePassDB(level.nId) is { _level: > 0 });
        Node? ready = null;
        Rows.Fill<dragonTargetShopItemView, BattlePassAwdNode>(shop_grid, dragonTargetShopItem_pref, levels, (row, level) =>
        {
            row.SetInfo(level, pass.nActHigh);
            if (level.nState == Ready && !ready) ready = row.Node;
        });
        level_lbl.Text = $"{pass.nLevel}";
        var needed = JsonDB.Get_DragonGodBattlePassDB(type * 100 + pass.nLevel)?._exp ?? 0;
        shopExp_lbl.Text = needed > 0 ? $"{pass.nExp}/{needed}" : Global.GetTip("TIP_GODSKILL_MAXLEVEL");
        shopBar_spr.FillAmount = needed > 0 ? (float)pass.nExp / needed : 1;
        dragCo?.Stop();
        if (ready is { } first) dragCo = StartRoutine(DragSv(first));
    }

    /// <summary>The list knows its length a little later.</summary>
    private IEnumerator DragSv(Node row)
    {
        yield return Wait.Seconds(PauseBeforeGliding);
        Global.CenterOnScrollView(shop_sv, row);
    }

    /// <summary>The track: a reward after so many tasks of all chapters.</summary>
    private void CreateActiveItem(DragonGodTargetDB row, DragonGodTargerNode node)
    {
        var steps = row._exp_reward;
        Node? ready = null;
        Rows.Fill<targetAwardItemView, (DBVector3 Step, AwardNode? Told)>(
            award_grid, targetAwardItem_pref, steps.Select((step, i) => (step, node.expRewardList.ElementAtOrDefault(i))), (cell, reward) =>
            {
                cell.SetDbInfo(reward.Step, row._dragon_type, node.nFinTaskAllNum);
                if (reward.Told is not { } told) return;
                cell.SetInfo(told);
                if (told.nState == Ready && !ready) ready = cell.Node;
            });
        activeNum_lbl.Text = $"{node.nFinTaskAllNum}";
        barDi_spr.Height = bar_spr.Height = (int)(award_grid.CellHeight * steps.Length);
        bar_spr.FillAmount = CellsReached(steps, node.nFinTaskAllNum) / Math.Max(1, steps.Length);
        if (ready is { } first) Global.CenterOnScrollView(award_sv, first);
    }

    /// <summary>The bar comes to the middle of a reward with the last of its tasks.</summary>
    private static float CellsReached(DBVector3[] steps, int done)
    {
        var reached = steps.Count(step => step._value_x <= done);
        if (reached == steps.Length) return reached;
        var before = reached == 0 ? 0 : steps[reached - 1]._value_x;
        var share = (float)(done - before) / (steps[reached]._value_x - before);
        return reached == 0 ? share / 2 : reached - 0.5f + share;
    }

    private void CheckAllRp()
    {
        foreach (var type in types)
        {
            type.SetRp(NodeOf(type.DB._dragon_type) is { } each && (HasTask(each) || HasGift(each) || HasPass(each)));
        }
        if (Shown is not { } node) return;
        chapterRp_go.SetActive(HasTask(node));
        giftRp_go.SetActive(HasGift(node));
        shopRp_go.SetActive(HasPass(node));

        static bool HasTask(DragonGodTargerNode node) =>
            node.taskList.Exists(task => task.nState == Ready) || node.expRewardList.Exists(step => step.nState == Ready);

        static bool HasGift(DragonGodTargerNode node) => node.giftList.Exists(gift =>
            gift.nCanBuyNum > 0 && JsonDB.Get_DragonGodGiftDB(gift.nId)?._consume is [var price, ..]
            && dragonTargetGiftItemView.CanPay((price._key, price._value)));

        static bool HasPass(DragonGodTargerNode node) => node.battlePass is { } pass
            && pass.list.Exists(level => level.nState == Ready || pass.nActHigh == 1 && level.nState is not (0 or AllClaimed));
    }

    private void GameMoneyChange()
    {
        longshen_lbl.Text = Short(My.Character.mDragonGodValue);
        jintiao_lbl.Text = Short(My.Character.mDiamondBind);
        yuanbao_lbl.Text = Short(My.Character.mDiamond);
        giftList.ForEach(gift => gift.RefreshBtn());

        static string Short(long amount) => StringHelper.GetMoneyShortNum(amount, 1_000_000);
    }

    private void Result_OpenInfo(object? answer)
    {
        OpenInfo = answer as S_C_OpenDragonGodTargetPanel;
        RefreshChangeTypeUI();
    }

    private void Result_GetExpReward(S_C_ReqGetExpReward answer)
    {
        if (NodeOf(answer.nDragonTypeId)?.expRewardList.Find(step => step.nId == answer.nId) is { } step) step.nState = answer.nState;
        RefreshChangeTypeUI();
    }

    private void Result_GetTaskReward(S_C_ReqGetTaskReward answer)
    {
        if (answer.dragonNode is { } told) Replace(OpenInfo?.list, told, node => node.nDragonTypeId == told.nDragonTypeId);
        RefreshChangeTypeUI();
    }

    private void Result_GetBuyGift(S_C_ReqBuyGift answer)
    {
        if (answer.singleGift is { } told) OpenInfo?.list.ForEach(god => Replace(god.giftList, told, gift => gift.nId == told.nId));
        RefreshChangeTypeUI();
    }

    private void Result_GetBattlePassRwd(S_C_ReqGetBattlePassRwd answer)
    {
        if (answer.singleBattlePass is { } told)
        {
            OpenInfo?.list.ForEach(god => Replace(god.battlePass?.list, told, level => level.nId == told.nId));
        }
        RefreshChangeTypeUI();
    }

    private static void Replace<T>(List<T>? list, T told, Predicate<T> same)
    {
        if (list?.FindIndex(same) is >= 0 and var place) list[place] = told;
    }
}
