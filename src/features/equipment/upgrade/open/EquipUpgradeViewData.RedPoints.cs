using System.Collections;
using Lantern;

namespace DataLibrary;

// The red points of the forge: for each place and function, and in total.
public sealed partial class EquipUpgradeViewData
{
    private const float RefreshDelay = 0.1f;

    public readonly int[] systemTypeArr =
        [EquipFunction.LevelUp, EquipFunction.Compose, EquipFunction.Harden, EquipFunction.Gem, EquipFunction.Signature];

    /// <summary>By place and function: whether it has something to do there.</summary>
    public readonly Dictionary<int, Dictionary<int, bool>> equipRpDic = [];

    public readonly Dictionary<int, bool> signatureRpDic = [];

    // The stones of strengthening, from the plainest on.

    public readonly int[] hardenConsume = new int[4];
    public readonly int[] MounthardenConsume = new int[4];

    public readonly List<int> canLvUpList = [];
    public readonly List<int> canHardenList = [];
    public readonly List<int> canSignaList = [];
    public readonly List<int> canInlayGemList = [];
    public readonly List<int> allPosList = [];

    /// <summary>What can be fused, from the bag and worn.</summary>
    public readonly List<InterItem> equipInBagList = [];

    public string[] hardenConsumeArr = [];
    public int[] posArr = [];
    public bool isCompoundRp;

    /// <summary>By place, the kinds of gem that it takes.</summary>
    public Dictionary<int, List<int>> genInfoList = [];

    private Routine? refresh;

    public EquipPublicDB? pubDB => field ??= EquipRules.Row;

    /// <summary>Keeps the red points up with money, level and bag for as long as the view lives.</summary>
    public static void WatchMeans(Component view)
    {
        view.Listen(InterProtocol.cNotifyGameMoneyChange, () => Instance.RefreshSoon());
        view.Listen(InterProtocol.cNotifyLevelChange, () => Instance.RefreshSoon());
        view.Listen<ItemChange>(InterProtocol.cNotifyItemChange, change =>
        {
            if (change.clientmsg != 1) Instance.RefreshSoon();
        });
        Instance.RefreshSoon();
    }

    /// <summary>A burst of changes ends in one refresh. It runs on the shell, since windows hide the main screen.</summary>
    public void RefreshSoon()
    {
        refresh?.Stop();
        refresh = Global.uiMsgReceive.OrNull()?.StartRoutine(InitSystemRp());
    }

    public IEnumerator InitSystemRp()
    {
        yield return Wait.Seconds(RefreshDelay);
        if (Global.mInterClient) InitRpDic();
    }

    public bool IsLit(int pos, int function) => equipRpDic.GetValueOrDefault(pos)?.GetValueOrDefault(function) == true;

    public void InitRpDic()
    {
        if (equipRpDic.Count == 0)
        {
            foreach (var pos in EquipUtil.roleEquipPos) equipRpDic[pos] = systemTypeArr.ToDictionary(function => function, _ => false);
        }
        SetSystemPos();
        CheckEquipSystemRp2();
    }

    public void SetSystemPos()
    {
        if (canLvUpList.Count > 0 || pubDB is null) return;
        canHardenList.AddRange(EquipRules.HardenPositions);
        canSignaList.AddRange(EquipRules.SignaturePositions);
        canInlayGemList.AddRange(EquipRules.GemPositions);
        canLvUpList.AddRange(EquipUtil.roleEquipPos);
        allPosList.AddRange(canHardenList.Union(canSignaList).Union(canInlayGemList).Union(canLvUpList));
        SetHardenConsum();
    }

    public void SetHardenConsum()
    {
        if (JsonDB.Get_EquipHardenDB(1) is not { } row) return;
        ReadStones(row._consume, hardenConsume);
        ReadStones(row._mountConsume, MounthardenConsume);
    }

    public void CheckEquipSystemRp2()
    {
        equipInBagList.Clear();
        if (hardenConsumeArr.Length == 0)
        {
            if (Global.GetGlobalConfig("HARDEN_CONSUME") is not { Length: > 0 } stones) return;
            ReadStones(hardenConsumeArr = stones.Split(';'), hardenConsume);
        }
        foreach (var (pos, points) in equipRpDic)
        {
            if (My.Character.mItems.ContainsKey(pos)) continue;
            foreach (var function in points.Keys) points[function] = false;
        }
        Light(EquipFunction.Gem, canInlayGemList, item => CanImproveGems(item));
        Light(EquipFunction.LevelUp, canLvUpList, CanLevelUp);
        Light(EquipFunction.Signature, canSignaList, item => CanSign(item));
        Light(EquipFunction.Harden, canHardenList, item => CanHarden(item));
        if (EquipFunction.IsOpen(EquipFunction.Compose))
        {
            equipInBagList.AddRange(My.Session.BagItemDic.Values.Where(item => InterItemDef.IsEquip(item.mTypeID) && CanBeFused(item)));
            CheckComposeRp();
        }
        MsgDispatch.SendMsg(LocalMsgType.FRESH_RED_POINT, null, true);
    }

    public void CheckGemRedPoint(InterItem item)
    {
        if (item.mPosition <= 0 && pubDB is not null) PointsAt(item.mPosition)[EquipFunction.Gem] = CanImproveGems(item);
    }

    public void CheckComposeRp()
    {
        equipInBagList.AddRange(Worn(EquipUtil.roleEquipPos.Concat(EquipUtil.horseEquipPos)).Where(CanBeFused));
        isCompoundRp = false;
        foreach (var item in equipInBagList) isCompoundRp |= PointsAt(item.mPosition)[EquipFunction.Compose] = HasFusingMates(item);
        My.Session.mRedPointDic[EquipFunction.Compose] = isCompoundRp ? 1 : 0;
    }

    public bool CheckSignRp(int pos) => My.Character.mItems.TryGetValue(pos, out var item) && CanSign(item);

    public void InitSignRpDic() => posArr = EquipRules.SignaturePositions;

    public Dictionary<int, bool> CheckAllSignRp()
    {
        if (signatureRpDic.Count == 0) InitSignRpDic();
        foreach (var pos in posArr) signatureRpDic[pos] = CheckSignRp(pos);
        return signatureRpDic;
    }

    private static void ReadStones(string[] entries, int[] stones)
    {
        foreach (var (slot, entry) in entries.Take(stones.Length).Index()) stones[slot] = entry.Split('*')[0].QXToInt();
    }

    private static IEnumerable<InterItem> Worn(IEnumerable<int> places) =>
        places.Select(pos => My.Character.mItems.GetValueOrDefault(pos)).OfType<InterItem>();

    /// <param name="rule">Without an answer the point of that place stays as it is, and does not count.</param>
    private void Light(int function, List<int> places, Func<InterItem, bool?> rule)
    {
        var any = false;
        foreach (var item in Worn(EquipFunction.IsOpen(function) ? places : []))
        {
            if (rule(item) is { } lit) any |= PointsAt(item.mPosition)[function] = lit;
        }
        My.Session.mRedPointDic[function] = any ? 1 : 0;
    }

    private Dictionary<int, bool> PointsAt(int pos) => equipRpDic.TryGetValue(pos, out var points) ? points : equipRpDic[pos] = [];
}
