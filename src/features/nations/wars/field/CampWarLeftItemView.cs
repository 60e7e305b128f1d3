using System.Globalization;
using CampWar;

namespace Lantern;

/// <summary>The bosses of one side: two on each of two ways, and the last one. A touch leads there; those of the enemy fall in their order.</summary>
public sealed partial class CampWarLeftItemView : Component
{
    private const int RouteA = 0, RouteB = 1, Final = 2, Routes = 2;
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

    public void InitNode(LeftPanelNode node, bool isXuanZhan)
    {
        if (bossPosDic.Count == 0) Prepare(isXuanZhan);
        isMine = node.nCountryId == My.Character.mNation || node.nAllyCountryId == My.Character.mNation;
        killLoadNum = 0;
        var (holds, guided) = (false, false);
        var wasLocked = bigBossLock_go.ActiveSelf;
        foreach (var (bosses, first, second, locked) in new[]
        {
            (node.ARouteBoss, new Slot(upBoss1Icon_spr, upBoss1Blood_lbl, upBoss1Die_go, upBoss1Guide_go, upBoss1Click_go), new Slot(upBoss2Icon_spr, upBoss2Blood_lbl, upBoss2Die_go, upBoss2Guide_go, upBoss2Click_go), upBoss2Lock_go),
            (node.BRouteBoss, new Slot(downBoss1Icon_spr, downBoss1Blood_lbl, downBoss1Die_go, downBoss1Guide_go, downBoss1Click_go), new Slot(downBoss2Icon_spr, downBoss2Blood_lbl, downBoss2Die_go, downBoss2Guide_go, downBoss2Click_go), downBoss2Lock_go),
        })
        {
            if (bosses.Count > 0)
            {
                var percent = Show(first, bosses[0]);
                if (!isMine && firstInit && percent > 0) Guide(first.Guide);
                else if (!isMine && percent == 0 && locked.ActiveSelf) Guide(second.Guide);
                locked.SetActive(!isMine && percent > 0);
            }
            if (bosses.Count < 2) continue;
            var left = Show(second, bosses[1]);
            holds |= left > 0;
            if (left > 0) continue;
            killLoadNum++;
            if (isMine || guided || !wasLocked && !firstInit) continue;
            guided = true;
            Guide(bigBossGuide_go);
        }
        bigBossLock_go.SetActive(!isMine && holds && killLoadNum == 0);
        if (node.finalBoss is { } last)
        {
            bigBossClick_go.Name = last.nBossDefId.ToString();
            bigBossBlood_spr.FillAmount = last.nRemainHpPer / Whole;
            bigBossBlood_lbl.Text = Percent(last) + "%";
        }
        firstInit = false;
    }

    public void UpBoss1Click() => GoTo(RouteA, 0, upBoss1Click_go);

    public void UpBoss2Click() => GoTo(RouteA, 1, upBoss2Click_go, upBoss2Lock_go);

    public void DownBoss1Click() => GoTo(RouteB, 0, downBoss1Click_go);

    public void DownBoss2Click() => GoTo(RouteB, 1, downBoss2Click_go, downBoss2Lock_go);

    public void BigBossClick()
    {
        if (!bigBossLock_go.ActiveSelf && !isMine && killLoadNum < Routes) Global.Alert("P&C_W_L_P&4", true);
        GoTo(Final, 0, bigBossClick_go, bigBossLock_go);
    }

    /// <summary>It points at the boss for a moment, once the map can be seen.</summary>
    public void DelayHideGuide(Node go, int pauses = 0)
    {
        if (MapLoading.IsActiveLoading && pauses <= MostPauses) this.After(LoadingPause, () => DelayHideGuide(go, pauses + 1));
        else this.After(GuideSeconds, () => go.SetActive(false));
    }

    private static string Percent(BossData boss)
    {
        var percent = Math.Max(0, boss.nRemainHpPer / 100f);
        return percent.ToString(percent % 1 > 0 ? "f1" : "f0", CultureInfo.InvariantCulture);
    }

    private static float Show(Slot slot, BossData boss)
    {
        var percent = Math.Max(0, boss.nRemainHpPer / 100f);
        slot.Die.SetActive(boss.nRemainHpPer < 1);
        slot.Icon.FillAmount = boss.nRemainHpPer / Whole;
        slot.Click.Name = boss.nBossDefId.ToString();
        slot.Blood.Node.SetActive(percent is > 0 and < 100);
        slot.Blood.Text = Percent(boss) + "%";
        return percent;
    }

    private void Prepare(bool declared)
    {
        var terms = JsonDB.Get_CampWarPublicCfgDB(1);
        bossPosDic[RouteA] = (declared ? terms?._declareARouteBoss : terms?._beDeclaredARouteBoss) ?? [];
        bossPosDic[RouteB] = (declared ? terms?._declareBRouteBoss : terms?._beDeclaredBRouteBoss) ?? [];
        bossPosDic[Final] = (declared ? terms?._declareFinalBoss : terms?._beDeclaredFinalBoss) ?? [];
        foreach (var icon in new[] { upBoss1Icon_spr, upBoss2Icon_spr, downBoss1Icon_spr, downBoss2Icon_spr }) icon.SpriteName = declared ? xzSmallIconName : beSmallIconName;
        bigBossIcon_spr.SpriteName = declared ? xzBigIconName : beBigIconName;
    }

    private void Guide(Node guide)
    {
        guide.SetActive(true);
        DelayHideGuide(guide);
    }

    private void GoTo(int route, int boss, Node target, Node? locked = null)
    {
        if (locked && locked!.ActiveSelf) Global.Alert("P&C_W_L_P&3", true);
        else if (bossPosDic.GetValueOrDefault(route)?.ElementAtOrDefault(boss) is { } place) DisplayMap.CrossAutoFindRoad(Global.GetMapID(), place._value_y, place._value_z, target.Name, 1, FindCountryType.None, false, false);
    }

    private sealed record Slot(Sprite Icon, Label Blood, Node Die, Node Guide, Node Click);
}
