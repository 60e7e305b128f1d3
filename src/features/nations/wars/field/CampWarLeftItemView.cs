/*
 * Draws the bosses of one side and sends the player on the way to the one he touches. InitNode is
 * the entry: its first call ties the widgets into two routes and loads the positions, and each
 * call redraws health, locks and guides from the server's record. The locks double as memory,
 * since one still showing from the last call tells that a boss has only now been freed. Clicks
 * lead nowhere before InitNode, as bossPosDic is empty until then.
 */
using System.Globalization;
using CampWar;

namespace Lantern;

/// <summary>
/// The bosses of one side: two on each of two ways, and the last one. A touch leads there; those of the enemy fall in their order.
/// </summary>
public sealed partial class CampWarLeftItemView : Component
{
    private const int RouteA = 0, RouteB = 1, Final = 2, Routes = 2;
    /// <summary>
    /// Health is counted in ten-thousandths: 10000 is full, and 2500 fills a quarter of the icon
    /// and reads 25%.
    /// </summary>
    private const float Whole = 10000, GuideSeconds = 3, LoadingPause = 0.1f;
    private const int MostPauses = 100;

    // Of the side that declared the war, and of the other one
    public string xzSmallIconName = "img_zy_zdwf1", xzBigIconName = "img_zy_zdwfdjj";
    public string beSmallIconName = "img_zy_zddf1", beBigIconName = "img_zy_zddfdjj";

    /// <summary>Where the bosses stand, by way.</summary>
    public readonly Dictionary<int, DBVector3[]> bossPosDic = [];

    /// <summary>Ways on which the second boss has fallen.</summary>
    public int killLoadNum;
    public bool isMine;

    private bool firstInit = true;
    private Route up = null!, down = null!;

    public void InitNode(LeftPanelNode node, bool isXuanZhan)
    {
        // Prepare sets all three keys even when the config row is missing, so it runs once, and
        // isXuanZhan counts on the first call alone.
        if (bossPosDic.Count == 0) Prepare(isXuanZhan);
        isMine = node.nCountryId == My.Character.mNation || node.nAllyCountryId == My.Character.mNation;
        ShowRoute(up, node.ARouteBoss);
        ShowRoute(down, node.BRouteBoss);
        // A way with fewer than two bosses adds nothing here, so it neither locks nor frees the
        // last boss. isMine must already be set, as the lock depends on it.
        ShowFinalLock([.. node.ARouteBoss.Skip(1).Take(1), .. node.BRouteBoss.Skip(1).Take(1)]);
        if (node.finalBoss is { } last)
        {
            bigBossClick_go.Name = last.nBossDefId.ToString();
            bigBossBlood_spr.FillAmount = last.nRemainHpPer / Whole;
            bigBossBlood_lbl.Text = Percent(last);
        }
        // Cleared last, because both ShowRoute and ShowFinalLock treat the first call differently.
        firstInit = false;
    }

    public void UpBoss1Click() => GoTo(RouteA, 0, upBoss1Click_go);

    public void UpBoss2Click() => GoTo(RouteA, 1, upBoss2Click_go, upBoss2Lock_go);

    public void DownBoss1Click() => GoTo(RouteB, 0, downBoss1Click_go);

    public void DownBoss2Click() => GoTo(RouteB, 1, downBoss2Click_go, downBoss2Lock_go);

    public void BigBossClick()
    {
        // One cleared way is enough to reach the last boss. This only tells the player that fewer
        // than two are cleared, and GoTo is called all the same; while the lock shows, GoTo gives
        // its own notice instead.
        if (!bigBossLock_go.ActiveSelf && !isMine && killLoadNum < Routes) Global.Alert("P&C_W_L_P&4", true);
        GoTo(Final, 0, bigBossClick_go, bigBossLock_go);
    }

    /// <summary>It points at the boss for a moment, once the map can be seen.</summary>
    public void DelayHideGuide(Node go, int pauses = 0)
    {
        // Looks again every 0.1 seconds while the map loads, for about ten seconds at most; then
        // the three seconds start in any case, so the guide can't wait forever.
        if (MapLoading.IsActiveLoading && pauses <= MostPauses) this.After(LoadingPause, () => DelayHideGuide(go, pauses + 1));
        else this.After(GuideSeconds, () => go.SetActive(false));
    }

    private static bool Stands(BossData boss) => boss.nRemainHpPer > 0;

    private static string Percent(BossData boss)
    {
        // Dividing by 100f keeps the fraction: 2550 becomes "25.5%" and 2500 becomes "25%". Values
        // below zero count as 0.
        var percent = Math.Max(0, boss.nRemainHpPer / 100f);
        return percent.ToString(percent % 1 > 0 ? "f1" : "f0", CultureInfo.InvariantCulture) + "%";
    }

    private static void Show(Slot slot, BossData boss)
    {
        slot.Die.SetActive(!Stands(boss));
        slot.Icon.FillAmount = boss.nRemainHpPer / Whole;
        // The id travels in the node's name, which GoTo hands on as the target.
        slot.Click.Name = boss.nBossDefId.ToString();
        // Shown only for a boss that is hurt but alive, so it is hidden at 10000 and at 0.
        slot.Blood.Node.SetActive(Stands(boss) && boss.nRemainHpPer < Whole);
        slot.Blood.Text = Percent(boss);
    }

    private void Prepare(bool declared)
    {
        up = new(
            new(upBoss1Icon_spr, upBoss1Blood_lbl, upBoss1Die_go, upBoss1Guide_go, upBoss1Click_go),
            new(upBoss2Icon_spr, upBoss2Blood_lbl, upBoss2Die_go, upBoss2Guide_go, upBoss2Click_go),
            upBoss2Lock_go);
        down = new(
            new(downBoss1Icon_spr, downBoss1Blood_lbl, downBoss1Die_go, downBoss1Guide_go, downBoss1Click_go),
            new(downBoss2Icon_spr, downBoss2Blood_lbl, downBoss2Die_go, downBoss2Guide_go, downBoss2Click_go),
            downBoss2Lock_go);
        var terms = JsonDB.Get_CampWarPublicCfgDB(1);
        bossPosDic[RouteA] = (declared ? terms?._declareARouteBoss : terms?._beDeclaredARouteBoss) ?? [];
        bossPosDic[RouteB] = (declared ? terms?._declareBRouteBoss : terms?._beDeclaredBRouteBoss) ?? [];
        bossPosDic[Final] = (declared ? terms?._declareFinalBoss : terms?._beDeclaredFinalBoss) ?? [];
        foreach (var slot in new[] { up.First, up.Second, down.First, down.Second })
        {
            slot.Icon.SpriteName = declared ? xzSmallIconName : beSmallIconName;
        }
        bigBossIcon_spr.SpriteName = declared ? xzBigIconName : beBigIconName;
    }

    /// <summary>The enemy's second boss is locked while the first one stands.</summary>
    private void ShowRoute(Route route, List<BossData> bosses)
    {
        if (bosses.Count == 0) return;
        Show(route.First, bosses[0]);
        if (bosses.Count > 1) Show(route.Second, bosses[1]);
        // The old lock is read before it is set again below. If it was on and the first boss is
        // now at 0, the guide goes to the second; by the next call the lock is off, so the guide
        // isn't repeated.
        var (stands, wasLocked) = (Stands(bosses[0]), route.Lock.ActiveSelf);
        if (!isMine && stands && firstInit) Guide(route.First.Guide);
        if (!isMine && !stands && wasLocked) Guide(route.Second.Guide);
        route.Lock.SetActive(!isMine && stands);
    }

    /// <summary>The enemy's last boss is locked until a way to him is free.</summary>
    /// <param name="before">The second boss of each way that has one.</param>
    private void ShowFinalLock(List<BossData> before)
    {
        killLoadNum = before.Count(boss => !Stands(boss));
        // The first call counts as locked, so a player who arrives after a way was cleared is
        // still guided to the last boss.
        var wasLocked = firstInit || bigBossLock_go.ActiveSelf;
        if (!isMine && killLoadNum > 0 && wasLocked) Guide(bigBossGuide_go);
        // Second bosses at 0 and 4000 give a count of 1, which opens the lock; with both standing
        // it is shut. Without any second boss there is nothing to wait for, and it stays open.
        bigBossLock_go.SetActive(!isMine && before.Count > 0 && killLoadNum == 0);
    }

    private void Guide(Node guide)
    {
        guide.SetActive(true);
        DelayHideGuide(guide);
    }

    private void GoTo(int route, int boss, Node target, Node? locked = null)
    {
        if (locked && locked!.ActiveSelf)
        {
            Global.Alert("P&C_W_L_P&3", true);
            return;
        }
        if (bossPosDic.GetValueOrDefault(route)?.ElementAtOrDefault(boss) is not { } place) return;
        DisplayMap.CrossAutoFindRoad(Global.GetMapID(), place._value_y, place._value_z, target.Name, 1, FindCountryType.None, false, false);
    }

    private sealed record Slot(Sprite Icon, Label Blood, Node Die, Node Guide, Node Click);

    /// <param name="Lock">On the second boss.</param>
    private sealed record Route(Slot First, Slot Second, Node Lock);
}
