using HiddenWeapon;
using Lantern;

namespace DataLibrary;

/// <summary>The player's hidden weapons as the server last told, and what could be done for each. The panels hear of all answers.</summary>
public sealed class HiddenWeaponSystemViewData : ModelBase
{
    public const string ProtoName = "HiddenWeapon";

    public const string HiddenWeapon_OpenInfo = "HiddenWeapon_OpenInfo";
    public const string HiddenWeapon_Active = "HiddenWeapon_Active";
    public const string HiddenWeapon_Recast = "HiddenWeapon_Recast";
    public const string HiddenWeapon_Strengthen = "HiddenWeapon_Strengthen";
    public const string HiddenWeapon_Refine = "HiddenWeapon_Refine";

    public const string HiddenWeapon_ClickLeftItem = "HiddenWeapon_ClickLeftItem";
    public const string HiddenWeapon_ClickJump = "HiddenWeapon_ClickJump";
    public const string HiddenWeapon_ClickItem = "HiddenWeapon_ClickItem";

    /// <summary>The pages of the window.</summary>
    internal const int Overview = 222601, Strengthening = 222602, Recasting = 222603, Quenching = 222604;

    /// <summary>What recasting is asked for, and what quenching is.</summary>
    internal const int AskWaiting = 1, RollAnew = 2, TakeRolled = 3;
    internal const int Quench = 1, JoinSet = 2;

    private static readonly string[] Forces = ["", "img_bys", "img_fys", "img_hys", "img_lys"];

    /// <summary>Of all weapons together. Some can only be made from a certain power on.</summary>
    public static long allPower;

    /// <summary>He has none yet.</summary>
    public static bool canFree = true;

    public S_C_HiddenWeaponPanel? openInfo;

    /// <summary>How many weapons share a force; 0 counts those without.</summary>
    public Dictionary<int, int> typeDic = [];

    /// <summary>By weapon and page, whether there is something to do.</summary>
    public Dictionary<int, Dictionary<int, bool>> rpDic = [];

    /// <summary>What sets give: by force, number of weapons and attribute. The panel fills it.</summary>
    public Dictionary<int, Dictionary<int, Dictionary<int, int>>> suitAttriDic = [];

    public void Send_OpenInfo() => ToServer.HiddenWeapon.HiddenWeapons();

    public void Send_Active(int nId) => ToServer.HiddenWeapon.ActivateHiddenWeapon(new() { nId = nId });

    /// <param name="nType">1 asks for what waits, 2 rolls anew, 3 takes it.</param>
    public void Send_Recast(int nType, int nId) => ToServer.HiddenWeapon.RecastHiddenWeapon(new() { nType = nType, nId = nId });

    public void Send_Strengthen(int nId, int nAutoBuy) =>
        ToServer.HiddenWeapon.StrengthenHiddenWeapon(new() { nId = nId, nAutoBuy = nAutoBuy });

    /// <param name="nType">1 quenches, 2 joins the set that was rolled.</param>
    public void Send_Refine(int nType, int nId, int nAutoBuy) =>
        ToServer.HiddenWeapon.QuenchHiddenWeapon(new() { nType = nType, nId = nId, nAutoBuy = nAutoBuy });

    public void Result_OpenInfo(S_C_HiddenWeaponPanel told)
    {
        openInfo = told;
        CheckHWRedPoint();
        canFree = told.list.Count == 0;
        allPower = told.nAllCe;
        SetTypeNumDic();
        MsgDispatch.SendMsg(HiddenWeapon_OpenInfo, told);
    }

    public void Result_Active(S_C_HiddenWeapon_Active answer)
    {
        if (answer.newInfo is { } made) openInfo?.list.Add(made);
        canFree = openInfo is not { list.Count: > 0 };
        MsgDispatch.SendMsg(HiddenWeapon_Active, answer);
    }

    public void Result_Recast(S_C_HiddenWeapon_Recast answer)
    {
        if (answer.nType == TakeRolled)
        {
            Replace(answer.newInfo);
            CheckHWRedPoint();
        }
        MsgDispatch.SendMsg(HiddenWeapon_Recast, answer);
    }

    public void Result_Strengthen(S_C_HiddenWeapon_Strengthen answer)
    {
        Replace(answer.newInfo);
        MsgDispatch.SendMsg(HiddenWeapon_Strengthen, answer);
    }

    /// <summary>A refusal may carry no levels; then the weapon keeps its own.</summary>
    public void Result_Refine(S_C_HiddenWeapon_QuenChing answer)
    {
        foreach (var weapon in openInfo?.list.Where(weapon => weapon.nId == answer.nId) ?? [])
        {
            if (answer.nSuitExpSpecified) weapon.nSuitExp = answer.nSuitExp;
            if (answer.nSuitLvSpecified) weapon.nSuitLv = answer.nSuitLv;
            if (answer.nType == JoinSet && answer.nSuitTypeSpecified) weapon.nSuitType = answer.nSuitType;
        }
        if (answer.nType == JoinSet) CheckHWRedPoint();
        SetTypeNumDic();
        MsgDispatch.SendMsg(HiddenWeapon_Refine, answer);
    }

    public void CheckHWRedPoint()
    {
        foreach (var weapon in openInfo?.list ?? [])
        {
            if (JsonDB.Get_hiddenWeapon_baseDB(weapon.nId) is not { } row) continue;
            if (!rpDic.TryGetValue(weapon.nId, out var pages)) rpDic[weapon.nId] = pages = [];
            pages[Recasting] = row._recast_consume.All(cost => InterItemDef.GetItemNumInBag(cost._key) >= cost._value);
            pages[Quenching] = weapon.nSuitType == 0 && HasAll(weapon.nSuitLv, row._quenching_consume);
            var last = weapon.superAttrNode.Count > 0 ? HiddenWeaponRules.Slot(weapon.nId, weapon.superAttrNode[^1].nPos) : null;
            pages[Strengthening] = weapon.nLevel < (last?._active_level ?? 0) && HasAll(weapon.nLevel, row._strengthen_consume);
        }
    }

    public void SetTypeNumDic() => typeDic = (openInfo?.list ?? []).CountBy(weapon => weapon.nSuitType).ToDictionary();

    /// <summary>The entries of a level, null past the last one.</summary>
    public string[]? GetConsumeInfo(int lv, string str) => LevelList.Texts(lv, str);

    public string GetSuitType(int type) => Forces.ElementAtOrDefault(type) ?? "";

    public string GetSuitTypeBig(int type) => GetSuitType(type) is { Length: > 0 } name ? name + "_1" : "";

    private static bool HasAll(int level, string costs) => LevelList.Texts(level, costs) is not null
        && LevelList.At(level, costs).All(cost => InterItemDef.GetItemNumInBag(cost.Key) >= cost.Value);

    private void Replace(HiddenWeaponInfo? told)
    {
        if (told is null || openInfo is null) return;
        for (var i = 0; i < openInfo.list.Count; i++)
        {
            if (openInfo.list[i].nId == told.nId) openInfo.list[i] = told;
        }
    }
}
