using DataLibrary;
using System.Collections;

namespace Lantern;

/// <summary>The far lairs: bosses of all servers, and the beasts of the isles, whose eight types share a page.</summary>
public sealed class CrossServerPageBossPanelData : BossHostView
{
    private const int FarBosses = 1105, Isles = 1238, FirstType = 123800, LastType = 123807;

    protected override string Pages => NewBossViewData.CROSSSERVERPAGEBOSS_PANELPAGE_SET;

    public override void ClosePanel() => UIManager.GetInstance().Close("crossserverpagebosspanel");

    protected override void ReadParam(object? param)
    {
        var named = param as IDictionary;
        openUidParam = BusParam.Get<int?>(named, "panelUID") ?? openUidParam;
        AskedLayer = BusParam.Get<int?>(named, "panelLayer") ?? AskedLayer;
    }

    protected override int LoadPage(int uid)
    {
        switch (uid)
        {
            case FarBosses:
                Page<CrossServerBossPanelData>(uid, "Bosses/CrossServerBossPanel").SendPanelMsg();
                return uid;
            case >= FirstType and <= LastType:
                Page<MountBossPanelData>(Isles, "Bosses/MountBossPanel").SendPanelMsg(uid - FirstType + 1, AskedLayer);
                return Isles;
            default:
                LuaLoadPanel();
                return uid;
        }
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Listen<object?>("CrossServerPageBossItemData_ClickItem", OnClickItem);
    }
}

public sealed class CrossServerPageBossItemData : BossTabView;
