using System.Collections;
using LogicLibrary;
using Misc;
using static LogicLibrary.FunctionPreviewPanelLogic;

namespace Lantern;

/// <summary>What opens when, a lantern each; those that are lit hold a reward.</summary>
public sealed partial class FunctionPreviewPanelData : CustomBehavior
{
    public const string panelName = "functionpreviewpanel";
    public const string bgEffectName = "gongneng_yugao_effect";
    public const string ReceiveFunPreAwardState = NewFunctionPreviewData.RefreshPanel;
    public const string ReceiveFunPreItemConState = "ReceiveFunPreItemConState";
    public const string GetBtnState = "GetBtnState";

    public int locateIndex;
    public readonly Dictionary<int, FunctionPreviewItemData> funcItemDict = [];
    public readonly Dictionary<int, SystemOpenAwardState> configKey_states_pairs = [];
    public FunctionPreviewItemData? currentFuncItemData;
    public FunctionPreviewItemData? selectItemData;
    public FunctionPreviewItemData? selectItemDataInit;
    public int CanGetIndex = -1;
    public bool scrollBarInitIs;
    public float scrollBarOffset = 0.01f;
    public float scrollBarTargetPos;
    public bool startIsMove;
    public bool addIs;

    private readonly EffectSet effects = new();

    private static FunctionPreviewPanelLogic Logic => ModelManager.Instance.Get<FunctionPreviewPanelLogic>();

    public override void Init(object? param) => locateIndex = param as int? ?? 0;

    public void InitFuncItems()
    {
        foreach (var (key, row) in JsonDB.level_noticeDBDict)
        {
            var card = funcItem_pref.Copy(func_grid.Node).Get<FunctionPreviewItemData>()!;
            card.Node.SetActive(true);
            card.SetData(row, key, func_sv);
            funcItemDict[key] = card;
            if (row._open_level == locateIndex) selectItemData = card;
        }
        func_grid.Reposition();
    }

    public void OnRefreshItems(List<SystemOpenAwardState> list)
    {
        if (funcItemDict.Count == 0) return;
        foreach (var state in list) configKey_states_pairs[state.id] = state;
        var waits = false;
        foreach (var (key, card) in funcItemDict)
        {
            if (!configKey_states_pairs.TryGetValue(key, out var state))
            {
                LoggerHelper.Error($"前后端level_notice表配置不同，前端表缺少Key为：{key}的配置!");
                continue;
            }
            if (state.state == (int)SystemOpenAwardsGetStates.HasGot && !waits) selectItemDataInit = card;
            if (state.state == (int)SystemOpenAwardsGetStates.CanGet && CanGetIndex == -1)
            {
                (CanGetIndex, waits) = (key, true);
                selectItemData = selectItemDataInit = card;
            }
            card.SetServerInfo(state);
        }
        if (selectItemData) selectItemData.BgClick();
        if (scrollBarInitIs) return;
        scrollBarInitIs = true;
        if (!selectItemDataInit) selectItemDataInit = funcItemDict.Values.First();
        StartRoutine(InitScrollBarValue());
    }

    public void OnItemSelect(object? param)
    {
        if (param is not FunctionPreviewItemData card || card == currentFuncItemData) return;
        currentFuncItemData.OrNull()?.SetSelectStatus(false);
        currentFuncItemData = card;
        card.SetSelectStatus(true);
    }

    public IEnumerator InitScrollBarValue()
    {
        yield return null;
        func_sbar.Value = ScrollValue;
    }

    public void LoadEffect(string name, Node? holder) => effects.Play(name, holder);

    public void GetClick(Node button) => PlaySound();

    public void CloseClick() => UIManager.GetInstance().Close(panelName);

    /// <summary>For scripts: the player drags the row.</summary>
    public void ClickLeft() => func_sbar.Value = Math.Clamp(func_sbar.Value - scrollBarOffset, 0, 1);

    /// <summary>For scripts.</summary>
    public void ClickRight() => func_sbar.Value = Math.Clamp(func_sbar.Value + scrollBarOffset, 0, 1);

    /// <summary>For scripts that glide there with <see cref="ScrollBarMoveAnim"/>.</summary>
    public void SettingScrollBarInitValue()
    {
        scrollBarTargetPos = ScrollValue;
        Logic.MyDebugLog("ScollValue==" + scrollBarTargetPos);
        (startIsMove, addIs) = (true, scrollBarTargetPos > func_sbar.Value);
    }

    public void ScrollBarMoveAnim()
    {
        if (!startIsMove) return;
        var next = func_sbar.Value + (addIs ? scrollBarOffset : -scrollBarOffset);
        startIsMove = addIs ? next < scrollBarTargetPos : next > scrollBarTargetPos;
        func_sbar.Value = startIsMove ? next : scrollBarTargetPos;
    }

    public void PlaySound() => Global.OpenCloseSound();

    private float ScrollValue =>
        selectItemDataInit ? Math.Clamp(Global.GetScrollBarValue(func_grid, func_sv, selectItemDataInit.Node), 0, 1) : 0;

    protected override void OnCreate()
    {
        this.Listen<List<SystemOpenAwardState>>(ReceiveFunPreAwardState, OnRefreshItems);
        this.Listen<object?>("PetSystemLogic_CLICK_INFO_ITEM", OnItemSelect);
        // He may rise while it is open, and another lantern with him.
        this.Listen(InterProtocol.cNotifyLevelChange, () => Logic.SendMsg(msgId_1));
    }

    protected override void OnFirstFrame()
    {
        InitFuncItems();
        StartRoutine(InitScrollBarValue());
        Logic.SendMsg(msgId_1);
        LoadEffect(bgEffectName, bgEffect_tf);
    }
}
