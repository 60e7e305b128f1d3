using System.Collections;
using System.Numerics;
using Lantern;

namespace LogicLibrary;

/// <summary>The quick sale beside the bag: it slides in, fetches the limits, and sells all that is marked with one request.</summary>
public sealed partial class QuickSellLogic
{
    /// <summary>A window that only scripts can bring; without it the sale has no button for settings.</summary>
    public const int SettingsWindow = 1280;

    private const int SortOfTheBag = 1000, SortByHand = 0;
    private const float SlideSeconds = 0.3f, SettleSeconds = 0.6f;

    private static readonly Vector3 Away = new(620, 0, 0), Beside = new(-450, 0, 0);

    public QuickSellView? quickSellData;

    /// <summary>One digit for each place of the bag, while the question about precious things stands.</summary>
    public string positionFlag = "";
    public bool inSorting;

    /// <summary>Until the stored limits have come, ours are only defaults and must not replace them.</summary>
    private bool hasStoredLimits;

    /// <summary>Until the answer comes, the bag shows things where they no longer lie.</summary>
    private bool sortAsked;

    private QuickSellView View => quickSellData!;

    /// <summary>Worth a question before it goes.</summary>
    public static bool IsShowDecomposeLimit(InterItem it, InterItemDef? def = null) =>
        it.mExcellentStar > 1 || it.mUpgradeCount > 0 || it.IsWashed;

    public void Bind(QuickSellView view)
    {
        if (quickSellData) return;
        QuickSellView.instance = quickSellData = view;
        (view.LogicOnDestroy, view.LogicDecomposeAll_Click, view.LogicSet_Click) = (OnDestroy, DecomposeAll_Click, Set_Click);
        view.Listen(EquipBagView.ShowShop, Open);
        view.Listen(EquipBagView.CloseShop, Close);
        view.Listen<int>(EquipBagView.AddItem, CreatItem);
        view.Listen<int>(EquipBagView.RemoveItem, DestroyItem);
        view.Listen<int>("EquipShop_SetShowType", SetShowType);
        view.Listen(EquipBagView.SortAsked, () =>
        {
            sortAsked = true;
            UnmarkAll();
        });
        view.Listen<ItemChange>(InterProtocol.cNotifyItemChange, ItemChanged);
        view.Listen<int>(InterProtocol.S_C_Sort_Item_Begin, code => inSorting |= code == SortOfTheBag);
        view.Listen<int>(InterProtocol.S_C_Sort_Item_End, SortEnded);
        view.Listen<IEnumerable<setInfo>>(InterProtocol.cNtyAutoBrokenSetting, LimitsArrived);
        Close();
        view.RestoreAutoSell();
    }

    /// <summary>The bag answers with its filter, which starts the full check.</summary>
    public void UpdateEquipCompose() => MsgDispatch.SendMsg("EquipBag_Update_DecomposeEquip", new Dictionary<string, int>
    {
        ["level"] = LimitOf(EquipShopCategory.Level),
        ["quality"] = LimitOf(EquipShopCategory.Quality),
        ["phase"] = LimitOf(EquipShopCategory.Phase),
    }, true);

    public void DecomposeAll_Click(object? param)
    {
        if (!ReferenceEquals(param, quickSellData)) return;
        Global.OpenCloseSound();
        if (sortAsked) UnmarkAll();
        var marked = allCanBreakItems.Keys.Where(My.Character.mItems.ContainsKey).ToHashSet();
        positionFlag = string.Concat(Enumerable.Range(0, InterItemDef.BagSize()).Select(position => marked.Contains(position) ? '1' : '0'));
        if (!marked.Any(position => IsShowDecomposeLimit(My.Character.mItems[position])))
        {
            SendDecomposeMsg();
            return;
        }
        Confirm.Show(new TipParam
        {
            Width = 468,
            Height = 360,
            Title = Global.GetTip("A_U_G_P_L_10119"),
            Text = Global.GetTip("TIP_BAG_DECOMPOSE_CONFIRM"),
            TextPivot = Pivot.Centre,
            LButtonFont = Global.GetTip("C_cancel2"),
            RButtonFont = Global.GetTip("Sure_tip2"),
            RCallBack = SendDecomposeMsg,
        });
    }

    public void SendDecomposeMsg()
    {
        LoggerHelper.Debug("背包==一键分解==positionFlag-->" + positionFlag);
        if (positionFlag.Length > 0) My.Session.OneKeyDecomposeEquip(0, positionFlag);
        positionFlag = "";
        UnmarkAll();
    }

    public void Set_Click(object? param)
    {
        if (ReferenceEquals(param, quickSellData)) SystemOpenUtil.OpenPanel(SettingsWindow, Functions.QuickSale); // may be absent
    }

    public void RefreshAutoBreakDown() => Global.mInterClient.OrNull()?.ReqAutoDecomQualitySet([.. clientBrokenSetting.Values]);

    private void Open()
    {
        sortAsked = false;
        View.RequestBrokenSetting();
        View.obj_go.SetActive(true);
        View.obj_go.LocalPosition = Vector3.Zero;
        TweenPosition.Begin(View.obj_go, SlideSeconds, Beside);
    }

    private void Close()
    {
        // Opening asks for the limits again, and would bring back those of before.
        if (View.isDecomposeOpen) RefreshAutoBreakDown();
        allCanBreakItems.Clear();
        ShowYield();
        View.obj_go.SetActive(false);
        View.obj_go.LocalPosition = Away;
        View.isDecomposeOpen = false;
    }

    private void LimitsArrived(IEnumerable<setInfo> settings)
    {
        hasStoredLimits = true;
        foreach (var setting in settings)
        {
            SetClientBrokenSetting(setting.k, setting);
            if (setting.k == AutoSellKey) View.ShowAutoSell(setting.v == 1);
        }
        View.Reset();
        // The answer may come when the sale has been closed again.
        if (!View.obj_go.ActiveSelf) return;
        View.isDecomposeOpen = true;
        View.down_go.SetActive(true);
        CheckAllItem();
    }

    private void SortEnded(int code)
    {
        sortAsked &= code != SortByHand;
        if (code != SortOfTheBag) return;
        inSorting = false;
        View.StartRoutine(CleanUp());
    }

    private IEnumerator CleanUp()
    {
        var moved = allCanBreakItems.Values.Where(listed => My.Session.BagItemDic.GetValueOrDefault(listed.pos)?.mTypeID != listed.itemID);
        foreach (var listed in moved.ToArray()) DestroyItem(listed.pos);
        yield return Wait.Seconds(SettleSeconds);
        yield return null;
        CheckAllItem();
    }

    private void OnDestroy(object? param)
    {
        if (!ReferenceEquals(param, quickSellData)) return;
        if (hasStoredLimits) RefreshAutoBreakDown();
        if (ReferenceEquals(QuickSellView.instance, param)) QuickSellView.instance = null;
    }
}
