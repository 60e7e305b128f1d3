using DataLibrary;

namespace Lantern;

/// <summary>The lairs of the player's own server.</summary>
public sealed class ThisServerBossPanelData : BossHostView
{
    protected override string Pages => NewBossViewData.THISSERVERBOSS_PANELPAGE_SET;

    public override void ClosePanel() => UIManager.GetInstance().CloseAll();

    /// <summary>A page, or a page and a floor that counts from 1: <c>123602;3</c>.</summary>
    protected override void ReadParam(object? param)
    {
        if (param is int page) openUidParam = page;
        else if (param is string { Length: > 0 } text)
        {
            var parts = text.Split(';');
            openUidParam = parts[0].QXToInt();
            if (parts.Length > 1) AskedLayer = parts[1].QXToInt() - 1;
        }
    }

    protected override int LoadPage(int uid)
    {
        var layer = AskedLayer;
        BossPageView? page = uid switch
        {
            1103 => Page<WorldBossPanelData>(uid, "Bosses/WorldBossPanel", made => made.SetLayer(layer)),
            1104 => Page<SecretBossPanelData>(uid, "Bosses/SecretBossPanel", made => made.SetLayer(layer)),
            1107 => Page<VIPBossPanelData>(uid, "Bosses/VIPBossPanel"),
            1179 => Page<PersonalBossPanelData>(uid, "Bosses/PersonalBossPanel"),
            1302 => Page<PowerBossPanelData>(uid, "Bosses/PowerBossPanel", made => made.SetLayer(layer)),
            123602 => Page<SupremeBossPanelData>(uid, "Bosses/SupremeBossPanel", made => made.SetLayer(layer)),
            _ => null,
        };
        if (page) page.SendPanelMsg();
        else LuaLoadPanel();
        AskedLayer = -1;
        return uid;
    }

    protected override void OnCreate()
    {
        base.OnCreate();
        this.Listen<object?>("ThisServerBossItemData_ClickItem", OnClickItem);
    }
}

public sealed class ThisServerBossItemData : BossTabView;
