using GodWeapon;
using Lantern;
using static Lantern.ShenBingPanelView.EnumTypeName;

namespace DataLibrary;

/// <summary>All divine weapons, those that are awake first, and the player's wish to buy what is missing for each.</summary>
public sealed class ShenBingPanelViewDataLogic : ModelBase
{
    /// <summary>What a <see cref="ShenBingUpNatureView"/> tells of: the first value of its parameter.</summary>
    public const int Unlocked = 1, Refined = 2, Strengthened = 3;

    public static string FinishRefineAnim = "ShenBingPanelViewDataLogic_FinishRefineAnim";

    public readonly string luaName = "GodWeapon";

    /// <summary>Feeding and strengthening share a switch, refining has its own.</summary>
    public readonly Dictionary<int, bool> LockAutoDic = [], RefineAutoDic = [];

    public List<GodWeaponInfo> weaponInfos = [];

    /// <summary>False while the light runs over the options of <see cref="refineItem"/>.</summary>
    public bool ShenBingRefreshIsOver = true;
    public refineItemView? refineItem;

    private ExpectedAnswer refining;

    public bool GetShenBingRefreshIsOver { get => ShenBingRefreshIsOver && !refining.IsDue; set => ShenBingRefreshIsOver = value; }

    public void InitReset() => ToServer.GodWeapon.AllDivineWeapons();

    public void SendUnLockMsg(int id, int args)
    {
        var ask = new c_s_godWeapon_unlock { id = id, autoBuy = LockAutoDic.GetValueOrDefault(id) };
        ask.itemList.Add(new UnockItem { itemId = args, itemNum = 1 });
        ToServer.GodWeapon.UnlockDivineWeapon(ask);
    }

    public void SendLevelMsg(int id) =>
        ToServer.GodWeapon.RaiseDivineWeapon(new() { id = id, autoBuy = LockAutoDic.GetValueOrDefault(id) });

    public void SendRefineMsg(int id, int refineIndex)
    {
        refining.Expect();
        ToServer.GodWeapon.RefineDivineWeapon(new() { id = id, refineIndex = refineIndex, autoBuy = RefineAutoDic.GetValueOrDefault(id) });
    }

    public void OnGodWeaponResult(s_c_godWeapon_base_data? all)
    {
        LoggerHelper.Debug("神兵==刷新数据返回");
        weaponInfos = Sorted(all?.list ?? []);
        foreach (var weapon in weaponInfos) MsgDispatch.SendMsg(ShenBingSetItem, weapon, true);
        MsgDispatch.SendMsg(ShenBingInitView, null, true);
    }

    public void GodWeaponUnLockResult(s_c_godWeapon_unlock? result) => UpNewInfoResult(result?.newInfo, Unlocked);

    public void GodWeaponLevelResult(s_c_godWeapon_strengthen? result) => UpNewInfoResult(result?.newInfo, Strengthened);

    public void GodWeaponRefineResult(s_c_godWeapon_refine? result)
    {
        refining.Came();
        UpNewInfoResult(result?.newInfo, Refined);
    }

    public void UpNewInfoResult(GodWeaponInfo? info, int type)
    {
        if (info is null) return;
        weaponInfos = Sorted(weaponInfos.Select(old => old.id == info.id ? info : old));
        MsgDispatch.SendMsg(ShenBingUpNatureView, new Dictionary<int, object> { [0] = type, [1] = info }, true);
    }

    public List<GodWeaponInfo> GetGodWeaponInfos() => weaponInfos;

    public bool GetBuyAutoDic(int id, bool isRefineBool)
    {
        Switches(isRefineBool).TryAdd(id, false);
        return Switches(isRefineBool)[id];
    }

    public void SetBuyAutoDic(int id, bool isRefineBool)
    {
        var switches = Switches(isRefineBool);
        switches[id] = switches.TryGetValue(id, out var on) && !on;
    }

    public int Compete(GodWeaponInfo left, GodWeaponInfo right) => right.lockState.CompareTo(left.lockState);

    private List<GodWeaponInfo> Sorted(IEnumerable<GodWeaponInfo> weapons) =>
        [.. weapons.Order(Comparer<GodWeaponInfo>.Create(Compete))];

    private Dictionary<int, bool> Switches(bool isRefineBool) => isRefineBool ? RefineAutoDic : LockAutoDic;
}
