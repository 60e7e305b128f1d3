using LogicLibrary;
using static LogicLibrary.QuickSellLogic;

namespace Lantern;

/// <summary>The quick sale beside the bag: its buttons, the mark for selling by itself, and what is within the limits.</summary>
public sealed partial class QuickSellView : Component
{
    /// <summary>The view that a logic is bound to.</summary>
    public static QuickSellView? instance;

    /// <summary>The limits have come and the list is shown.</summary>
    public bool isDecomposeOpen;

    /// <summary>None when a script is the logic.</summary>
    public QuickSellLogic? equipShopLogic;

    public DataCallLogic? LogicStart;
    public DataCallLogic? LogicOnDestroy;
    public DataCallLogic? LogicBuy_Click;
    public DataCallLogic? LogicDecompose_Click;
    public DataCallLogic? LogicPreView_Click;
    public DataCallLogic? LogicDecomposeAll_Click;
    public DataCallLogic? LogicSet_Click;

    private static int AutoSellRank => Global.GetGlobalConfig("AutoSellEquip_VipLevel") is { Length: > 0 } rank ? rank.QXToInt() : 1;

    private static string AutoSellPreference => My.Character.roleID + "_EquipAutoSell";

    /// <summary>Whether a thing is within the limits. Of the two that apply to it, one at least must be set.</summary>
    public static bool CheckDecomposeCondition(InterItem? interItem)
    {
        if (Sellable(interItem) is not { } row) return false;
        if (!InterItemDef.IsNormalEquip(row._item_id) && !CheckDecomposeCondition_Other(interItem)) return false;
        return InterItemDef.IsGodPowerEquip(row._item_id)
            ? Within(row._phase, LimitOf(EquipShopCategory.Phase), LimitOf(EquipShopCategory.GodPowerQuality))
            : Within(row._need_level, LimitOf(EquipShopCategory.Level), LimitOf(EquipShopCategory.Quality));

        bool Within(int rank, int mostRank, int mostQuality) => (mostRank >= 0 || mostQuality >= 0)
            && (mostRank == NoLimit || rank <= mostRank) && (mostQuality == NoLimit || row._quality <= mostQuality);
    }

    public static bool CheckDecomposeCondition_Other(InterItem? interItem) => Sellable(interItem)?._item_id is >= 22000 and <= 220264;

    public static bool CheckDecomposeCondition_GodPower(InterItem? interItem) => Sellable(interItem)?._item_id is >= 180000 and <= 189999;

    /// <summary>What lies at this position of the bag is going to be sold.</summary>
    public static bool IsListed(int position) => instance.OrNull()?.equipShopLogic?.allCanBreakItems.ContainsKey(position) == true;

    public void Buy_Click() => LogicBuy_Click?.Invoke(this);

    /// <summary>For scripts.</summary>
    public void PreView_Click() => LogicPreView_Click?.Invoke(this);

    public void DecomposeAll_Click() => LogicDecomposeAll_Click?.Invoke(this);

    public void Set_Click() => LogicSet_Click?.Invoke(this);

    public void RequestBrokenSetting() =>
        My.Session.SendByteArrayMsg(InterClient.BuildByteArray((int)InterProtocol.cReqAutoBrokenSetting));

    public void AutoSellClick()
    {
        var on = !autoSellFlag_go.ActiveSelf;
        if (on && My.Character.mVipLevel < AutoSellRank)
        {
            Global.Alert(Global.GetTip("SELLING_AUTO_RANK", AutoSellRank));
            return;
        }
        if (on && clientBrokenSetting.Values.All(limit => limit.v == NoLimit)) Global.Alert("SELLING_AUTO_LIMIT", true);
        ShowAutoSell(on);
        My.Session.ReqAutoDecomQualitySet([new setInfo { k = AutoSellKey, v = on ? 1 : 0 }]);
    }

    /// <summary>As it was left on this machine, until the server says how it is.</summary>
    public void RestoreAutoSell() => ShowAutoSell(Preferences.GetInt(AutoSellPreference, 0) == 1);

    public void ShowAutoSell(bool wanted)
    {
        var on = wanted && My.Character.mVipLevel >= AutoSellRank;
        autoSellFlag_go.SetActive(on);
        Preferences.SetInt(AutoSellPreference, on ? 1 : 0);
    }

    protected override void OnCreate()
    {
        ReadAutoDestroyConfig();
        MakeSelectors();
        set_go.SetActive(SystemOpenUtil.Exists(SettingsWindow));
        equipShopLogic = HotInterface.InitObject("LogicLibrary.QuickSellLogic") as QuickSellLogic;
        equipShopLogic?.Bind(this);
        // A logic of scripts binds itself on hearing this.
        MsgDispatch.SendMsg("EquipShop_Awake", this, true);
        this.Listen<EquipShopSettingItemView>(EquipShopSettingItemView.Chosen, OnSettingItemSelect);
    }

    protected override void OnFirstFrame() => LogicStart?.Invoke(this);

    protected override void OnDestroy() => LogicOnDestroy?.Invoke(this);

    private static itemdefDB? Sellable(InterItem? item) => item?._DB is { _decompose: not ("-1" or "") } row ? row : null;
}
