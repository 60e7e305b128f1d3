using SelfCommonBoss;
using ServerInfoProto;

namespace Lantern;

/// <summary>Fills both lists as a script would.</summary>
public sealed partial class BossListsSheetView : CustomBehavior
{
    private const int Away = 95;

    public override void Init(object? param)
    {
        var own = JsonDB.SelfCommonBossCfgDBDict.Keys.Take(3)
            .Select((key, index) => new BossInfoStu { nBossID = key, nIsRefresh = index % 2, nReliveTime = Away });
        mount.FreshPanel(new S_C_LeadPanleInfo { nCurWeary = 12, nMaxWeary = 20, leadPanleInfo = [.. own] });

        var far = JsonDB.bosswindowDBDict.Values.Where(row => row._mondefId > 0).Take(3).Select((row, index) => new LeftBossInfo
        {
            sBossName = row._name, iLevel = row._level, iState = index % 2, iReliveSec = Away, bossDefId = row._mondefId,
        }).ToList();
        var back = Engine.Clock.Wall.GetUtcNow().AddSeconds(Away);
        world.FreshCrossServerBossPanel(new() { LeftBossInfoList = far }, far.ToDictionary(boss => boss.sBossName!, _ => back));
    }
}
