using ServerInfoProto;

namespace Lantern;

/// <summary>A list for the maps of world bosses. A script puts it on the screen.</summary>
public sealed partial class WorldBossLeftPanelData : FieldBossListView
{
    /// <summary>Set by whoever brings the list there.</summary>
    public bool isInWorldBossScene;

    public void FreshCrossServerBossPanel(SC_LeftBossWindow msg, Dictionary<string, DateTimeOffset> dateTimeDic)
    {
        isInWorldBossScene = false;
        FillFar(msg, dateTimeDic);
    }

    protected override ref int Wanted(BossAttertionNoticeTipData notice) => ref notice.cachedWorldBossId;

    protected override string MonsterState() => Global.GetTip("TIP_WorldBossLEFTPANEL_NORAMALMONSTER");

    protected override void OnCreate() => this.Listen<object?>("WorldBossLeftPanelItemData_ClickLabel", OnClickLabel);

    protected override void OnEnable()
    {
        if (isInWorldBossScene) ToServer.WorldBoss.DataOfWorldBossScene();
    }
}

public sealed class WorldBossLeftPanelItemData : FieldBossItemView;
