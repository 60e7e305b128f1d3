using System.Collections;
using LogicLibrary;
using ServerInfoProto;

namespace Lantern;

/// <summary>The fortress of this server and its six guards.</summary>
public sealed partial class InterServerFortPanelData : CustomBehavior
{
    private const int GuildRanking = 1082, HelpText = 1006, Guards = 6;
    private const int Step = 50;

    public List<InterRoleItemData> RoleItemDataList = [];

    /// <summary>By guard, its rows from level 0 on.</summary>
    public Dictionary<int, List<cross_play_guardDB>> YaoSaiJsonDic =
        Enumerable.Range(1, Guards).ToDictionary(guard => guard, _ => new List<cross_play_guardDB>());

    private Routine? filling;

    public void UpdateGuardLevelUpInfo(SC_GuardLevelUpInfo? msg)
    {
        if (msg is null) return;
        mShengWang_lbl.Text = StringHelper.GetShortNum(msg.iPrestige);
        // A later list takes the place of the first.
        filling?.Stop();
        foreach (var item in RoleItemDataList) item.Node.Destroy();
        RoleItemDataList.Clear();
        filling = StartRoutine(CreateBossMsg(msg));
    }

    public void UpdateGuardLevelChange(SC_GuardLevelChange? msg)
    {
        if (msg is null || YaoSaiJsonDic.GetValueOrDefault(msg.iGuardIndex)?.ElementAtOrDefault(msg.iGuardLevel) is not { } row) return;
        foreach (var item in RoleItemDataList.Where(item => item.mIndex.QXToInt() == msg.iGuardIndex))
        {
            item.GetJsonData(row, msg.iGuardLevel, msg.iGuardExp);
        }
    }

    public void FortressPrestigeChagne(SC_FortressPrestigeChage? msg)
    {
        if (msg is not null) mShengWang_lbl.Text = StringHelper.GetShortNum(msg.iPrestige);
    }

    public void CreateRole(cross_play_guardDB json, SC_GuardInfo GurdInfo)
    {
        if (Global.AddWidget<InterRoleItemData>(roleParent_grid.Node, interRoleItem_pref) is not { } item) return;
        item.Node.SetActive(true);
        RoleItemDataList.Add(item);
        item.GetJsonData(json, GurdInfo.iLevel, GurdInfo.iExp);
    }

    /// <summary>Figures take their time: a few in each frame.</summary>
    public IEnumerator CreateBossMsg(SC_GuardLevelUpInfo msg)
    {
        foreach (var (i, guard) in msg.aGuardInfos.Index())
        {
            if (YaoSaiJsonDic.GetValueOrDefault(i + 1)?.ElementAtOrDefault(guard.iLevel) is { } row) CreateRole(row, guard);
            else LoggerHelper.Error($"cross_play_guard has no row for guard {i + 1} at level {guard.iLevel}.");
            if (i > 0 && i % 2 == 0) yield return null;
        }
        roleParent_grid.Reposition();
    }

    public void ShengWangClick() => SystemOpenUtil.OpenPanel(GuildRanking);

    public void HelpClick() => Global.ShowHelp(HelpText);

    public void PlaySound() => Global.OpenCloseSound();

    public void GetYaoSaiJson() => LoadYaiSaoJson();

    public void LoadYaiSaoJson()
    {
        foreach (var row in JsonDB.cross_play_guardDBDict.Values) YaoSaiJsonDic.GetValueOrDefault(row._index)?.Add(row);
    }

    protected override void OnCreate()
    {
        this.Listen<SC_GuardLevelUpInfo?>(InterServicePanelLogic.UPDATEGUARDLEVELUPINFO, UpdateGuardLevelUpInfo);
        this.Listen<SC_GuardLevelChange?>(InterServicePanelLogic.UPDATEGUARDLEVELCHANGE, UpdateGuardLevelChange);
        this.Listen<SC_FortressPrestigeChage?>(InterServicePanelLogic.FORTRESSPRESTIGECHANGE, FortressPrestigeChagne);
        GetYaoSaiJson();
        ItemCell.ShowCost(cost_tf, Money.Prestige, Step);
        ToServer.cross_play.GuardsOfFortress();
    }
}
