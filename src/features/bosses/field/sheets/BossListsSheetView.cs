using SelfCommonBoss;
using ServerInfoProto;

namespace Lantern;

/// <summary>Fills both lists as a script would.</summary>
public sealed partial class BossListsSheetView : CustomBehavior
{
    public override void Init(object? param)
    {
        var own = new S_C_LeadPanleInfo { nCurWeary = 12, nMaxWeary = 20 };
        own.leadPanleInfo.AddRange(JsonDB.SelfCommonBossCfgDBDict.Keys.Take(3).Select((key, index) =>
            new BossInfoStu { nBossID = key, nIsRefresh = index % 2, nReliveTime = 95 }));
        mount.FreshPanel(own);
        var far = new SC_LeftBossWindow();
        far.LeftBossInfoList.AddRange(JsonDB.bosswindowDBDict.Values.Where(row => row._mondefId > 0).Take(3).Select((row, index) =>
            new LeftBossInfo { sBossName = row._name, iLevel = row._level, iState = index % 2, iReliveSec = 95, bossDefId = row._mondefId }));
        var back = Engine.Clock.Wall.GetUtcNow().AddSeconds(95);
        world.FreshCrossServerBossPanel(far, far.LeftBossInfoList.ToDictionary(boss => boss.sBossName!, _ => back));
    }
}
