/*
 * Shows the levels of the track in a list, the next great prize beside it, and an offer once
 * prizes run out. The first frame asks the server for the track; ShowTrack keeps the answer in
 * panelData and starts ShowReward, which builds the entries over several frames. ShowClaim later
 * changes single bits in that same answer and updates one entry. Meanwhile OnUpdate compares
 * positions in the list to choose the great prize. Entries are reused by place through
 * priviItemList and found by level through priviItemDic.
 */
using System.Collections;
using BossTarget;

namespace Lantern;

/// <summary>The track of the boss hunters: its levels side by side, the next great prize, and the licence for the other half.</summary>
public sealed partial class BossPrivilegePanelData : CustomBehavior
{
    public const string ShowSkillTips = "BossPrivilegePanelData_ShowSkillTips";

    /// <summary>
    /// A word of claim flags covers 32 levels, although it is held in a long.
    /// </summary>
    private const int FlagsInWord = 32, EntriesAFrame = 5;
    private const float CheckEvery = 0.1f;

    public S_C_PrivilegeAwardsPanel? panelData;
    public readonly List<BossPrivilegeItemData> priviItemList = [];
    /// <summary>
    /// The levels built so far for the present track. It is emptied before each build, so LookAhead
    /// skips levels that are not there yet.
    /// </summary>
    public readonly Dictionary<int, BossPrivilegeItemData> priviItemDic = [];
    public readonly List<int> bigAwardLevelList = [];
    /// <summary>
    /// The level shown as the great prize. Levels count from 1, so 0 means none yet.
    /// </summary>
    public int curBigPriviLevel;
    public float checkTime = CheckEvery;
    /// <summary>
    /// True until the list has been built once; later builds do not set it back to its start.
    /// </summary>
    public bool firstInit = true;

    /// <summary>
    /// Both are made in OnCreate before the listeners are added, so the handlers can use them
    /// without a check.
    /// </summary>
    private TrackAwards greatAwards = null!;
    private TrackAwards licenceAwards = null!;

    /// <summary>
    /// Null before the first answer, and for a track without a row, so callers have to check it.
    /// </summary>
    private BossTargetPrivilegeDB? Row => panelData is { } track ? JsonDB.Get_BossTargetPrivilegeDB(track.nPrivilegeId) : null;

    /// <summary>Buys the licence.</summary>
    public void LockClick()
    {
        // The pattern fails on a missing row and on a type of 0 or less, and then no payment is
        // started.
        if (Row is { _nRechargeType: > 0 } row) GameSdkManager.instance.SDK_Pay(row._nRechargeType, "");
    }

    public void BuySpecialClick() => LockClick();

    /// <summary>On to the next track, when this one has nothing left.</summary>
    public void OpenClick()
    {
        // The list goes back to its start here, because ShowReward does so just for its first
        // build.
        priviItem_sv.ResetPosition();
        ToServer.BossTarget.NextPrivilegeTrack();
    }

    /// <summary>The same, without the licence.</summary>
    public void OpenPriviClick() => OpenClick();

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        greatAwards = new(bigItem_grid, bigSkillIcon_go, Explain);
        licenceAwards = new(buyItem_grid, bigSkillIcon_go, Explain);
        this.ListenRecord<S_C_PrivilegeAwardsPanel>(1009, 1, ShowTrack);
        this.ListenRecord<S_C_GetPrivilegeAwardsResult>(1009, 2, ShowClaim);
        // A recharge message makes the panel ask for the track again, which brings a fresh
        // nBuyFlag.
        this.ListenRecord<RechargePanelNamespace.RechargePanel>(65, 1, _ => Ask());
        this.Listen<CommonSkillTipsData>(ShowSkillTips, Explain);
    }

    protected override void OnFirstFrame()
    {
        Ask();
        UIManager.GetInstance().ChangeInternalLayer(bigAward_go, 30, 0);
        UIManager.GetInstance().ChangeInternalLayer(getAllTips_go, 80, 0);
        UIManager.GetInstance().ChangeInternalLayer(buyTips_go, 80, 0);
        Global.LoadEffect("teqjies_effect", lockSpr);
        Global.LoadEffect("tequan_effect", lockSpr2);
    }

    protected override void OnUpdate()
    {
        // The time is taken off inside the condition, so the countdown does not run before a track
        // has come.
        if (panelData is null || (checkTime -= Clock.Delta) > 0) return;
        checkTime = CheckEvery;
        LookAhead();
    }

    /// <summary>The great prize beside the list is the next one that is still hidden there.</summary>
    private void LookAhead()
    {
        var edge = bigAward_go.Position.X;
        // A loop, since a search would cost memory each time.
        foreach (var level in bigAwardLevelList)
        {
            // Levels not built yet, or left of the edge, are passed over, and the first at or
            // beyond it is taken. This needs the levels in rising order: with 10, 20 and 30, and
            // the edge between 10 and 20, it is 20. If none qualifies, the prize shown last
            // remains.
            if (!priviItemDic.TryGetValue(level, out var entry) || entry.Node.Position.X < edge) continue;
            // The cells are filled again just when the level changes, not at each check.
            if (level != curBigPriviLevel) ShowGreat(level);
            return;
        }
    }

    private static void Ask() => ToServer.BossTarget.PrivilegeTrack();

    private static void Explain(CommonSkillTipsData blessing) => UIManager.GetInstance().Open("commonskilldescpanel", blessing);

    /// <summary>
    /// Gives 1 for a claimed level and 0 otherwise. Level 32 is bit 31 of word 0, and level 33 is
    /// bit 0 of word 1.
    /// </summary>
    private static int Claimed(List<long> words, int level)
    {
        var word = (level - 1) / FlagsInWord;
        // A word that did not come counts as unclaimed. The remainder is taken before the shift,
        // and the shift before the mask.
        return word < words.Count ? (int)(words[word] >> (level - 1) % FlagsInWord & 1) : 0;
    }

    private void ShowTrack(S_C_PrivilegeAwardsPanel track)
    {
        panelData = track;
        bigAwardLevelList.Clear();
        // Without this, a new track whose next great prize has the same level as the old one would
        // keep the old picture.
        curBigPriviLevel = 0;
        if (Row is { } row)
        {
            bigAwardLevelList.AddRange(row._bigAwardLevel.Split(';').Select(level => level.QXToInt()));
            var price = GameSdkManager.instance.GetAmountShow(row._price);
            price_lbl.Text = price;
            buy_lbl.Text = Global.GetTip("P&B_P_P&5", price);
        }
        lock_go.SetActive(track.nBuyFlag != 1);
        lockSpr.SpriteName = track.nBuyFlag == 1 ? "lock-open" : "lock";
        // This replaces the price written above, so it has to come after it.
        if (track.nBuyFlag == 1) price_lbl.Text = Global.GetTip("P&B_P_T_P&7");
        StartRoutine(ShowReward());
        CheckIfHasGetAllAward();
    }

    /// <summary>Builds the list over several frames, then scrolls to the first prize that waits.</summary>
    private IEnumerator ShowReward()
    {
        // The answer is taken once, so the build keeps to one track even if panelData is replaced
        // between frames.
        if (panelData is not { } track) yield break;
        priviItemDic.Clear();
        if (Row is not { } row)
        {
            yield return null;
            yield break;
        }
        var (free, paid) = (row._freeAwards.Split('#'), row._payAwards.Split('#'));
        var (firstFree, firstPaid) = (-1, -1);
        // The shorter of the two lists sets the number of levels built.
        for (var i = 0; i < free.Length && i < paid.Length; i++)
        {
            var (level, entry) = (i + 1, Entry(i));
            priviItemDic[level] = entry;
            var (freeState, paidState) = (Claimed(track.nFreeAwardState, level), Claimed(track.nPayAwardState, level));
            // The first unclaimed place on each side is noted whether or not its level is reached;
            // -1 means there is none.
            if (freeState == 0 && firstFree < 0) firstFree = i;
            if (paidState == 0 && firstPaid < 0) firstPaid = i;
            entry.InitData(level, track.nLevel, track.nBuyFlag, freeState, paidState, free[i], paid[i], priviItem_sv);
            priviItem_grid.RepositionNow = true;
            // The build pauses after places 0, 5, 10 and so on, so the first entry stands alone
            // and then five follow in a frame.
            if (i % EntriesAFrame == 0) yield return null;
        }
        if (firstInit)
        {
            firstInit = false;
            priviItem_sv.ResetPosition();
        }
        // Entries left from a longer track are hidden, not destroyed; Entry shows them again when
        // their place is needed.
        foreach (var surplus in priviItemList.Skip(free.Length)) surplus.Node.SetActive(false);
        // The scroll value is measured from the entries, so a frame is left after the last one was
        // added.
        yield return null;
        var focus = firstFree < firstPaid || track.nBuyFlag == 0 ? firstFree : firstPaid;
        if (focus >= 0 && focus < priviItemList.Count)
        {
            priviItem_sbar.Value = Global.GetScrollBarValue(priviItem_grid, priviItem_sv, priviItemList[focus].Node);
        }
    }

    private BossPrivilegeItemData Entry(int place)
    {
        // Places must be asked for in order from 0, since one entry is made at a time and a
        // skipped place would fall outside the list.
        if (place == priviItemList.Count)
        {
            var made = BossPrivilegeItem_pref.Copy(priviItem_grid.Node);
            made.SetActive(true);
            UIManager.GetInstance().ChangeInternalLayer(made, 10, 0);
            priviItemList.Add(made.Get<BossPrivilegeItemData>()!);
        }
        priviItemList[place].Node.SetActive(true);
        return priviItemList[place];
    }

    private void ShowClaim(S_C_GetPrivilegeAwardsResult claim)
    {
        if (panelData is not { } track) return;
        if (priviItemList.Find(entry => entry.privilegeLevel == claim.nLevel) is { } entry)
        {
            var isFree = claim.nAwardsType == 1;
            var (words, word) = (isFree ? track.nFreeAwardState : track.nPayAwardState, (claim.nLevel - 1) / FlagsInWord);
            // The 1 is a long so that level 32 gives 2147483648. As an int that bit would be
            // negative, and would set the upper half of the word as well.
            var flag = 1L << (claim.nLevel - 1) % FlagsInWord;
            // Level 3 has flag 4, so a word of 3 becomes 7 when claimed and goes back to 3 when
            // not.
            if (word < words.Count) words[word] = claim.nState != 0 ? words[word] | flag : words[word] & ~flag;
            // The side that was claimed takes its state from the message, the other from the
            // stored words.
            entry.SetState(
                track.nLevel, isFree ? claim.nState : Claimed(track.nFreeAwardState, claim.nLevel),
                isFree ? Claimed(track.nPayAwardState, claim.nLevel) : claim.nState, track.nBuyFlag);
        }
        // This comes after the bit is written, so the last claim on a track can bring up the offer
        // at once.
        CheckIfHasGetAllAward();
    }

    /// <summary>Whoever has all that is free is offered the licence, and whoever has everything the next track.</summary>
    private void CheckIfHasGetAllAward()
    {
        // Both offers are hidden first, so that each early return leaves neither on show.
        getAllTips_go.SetActive(false);
        buyTips_go.SetActive(false);
        if (panelData is not { } track || Row is not { } row) return;
        var levels = row._freeAwards.Split('#').Length;
        // The free words must reach the last level: 40 levels need two words, and with one no
        // offer is made. After that, unclaimed free prizes hold back both offers.
        if ((levels - 1) / FlagsInWord >= track.nFreeAwardState.Count || !HasAll(track.nFreeAwardState)) return;
        if (HasAll(track.nPayAwardState)) getAllTips_go.SetActive(true);
        else if (track.nBuyFlag == 0) ShowLicence(row);

        // Levels beyond the words that came count as claimed.
        bool HasAll(List<long> words) =>
            Enumerable.Range(1, Math.Min(levels, words.Count * FlagsInWord)).All(level => Claimed(words, level) != 0);
    }

    private void ShowLicence(BossTargetPrivilegeDB row)
    {
        buyTips_go.SetActive(true);
        var awards = row._payAwards.Split('#').SelectMany(TrackAward.ReadAll).Select(one => one.Award).ToList();
        // Blessings with the same id become one, the last of them, while things with the same id
        // are added up: 2 and 3 make one cell of 5.
        var blessings = awards.Where(award => award.IsBlessing).GroupBy(award => award.Id).Select(same => same.Last());
        var things = awards.Where(award => !award.IsBlessing).GroupBy(award => award.Id)
            .Select(same => same.First() with { Count = same.Sum(award => award.Count) })
            .OrderByDescending(award => JsonDB.Get_itemdefDB(award.Id)?._quality ?? 0);
        // The leading 0 or 1 keeps the names of a blessing and a thing apart when they share an
        // id.
        licenceAwards.Fill(
            [.. blessings.Select(award => ($"0_{award.Id}_{award.Count}", award)), .. things.Select(award => ("1_" + award.Id, award))]);
        buyItem_sv.ResetPosition();
    }

    private void ShowGreat(int level)
    {
        // Noted at once, so LookAhead does not ask for this level again at its next check.
        curBigPriviLevel = level;
        bigLevel_lbl.Text = Global.GetTip("P&B_P_I&1", level);
        if (Row is not { } row) return;
        // Level 1 is at index 0. ElementAtOrDefault keeps a level beyond the end of the list from
        // throwing.
        if (TrackAward.Read(row._freeAwards.Split('#').ElementAtOrDefault(level - 1) ?? "") is { } free)
        {
            bigItem_go.SetActive(!free.IsBlessing);
            bigSkillIcon_go.SetActive(free.IsBlessing);
            if (free.IsBlessing) free.ShowBlessing(bigSkillIcon_go, Explain);
            else ItemCell.Show(bigItem_go, free.Id, free.Count);
        }
        greatAwards.Fill(TrackAward.ReadAll(row._payAwards.Split('#').ElementAtOrDefault(level - 1) ?? "")
            .Select(one => ($"{one.Place}_{one.Award.Id}_{one.Award.Count}", one.Award)));
        bigItem_sv.ResetPosition();
    }
}
