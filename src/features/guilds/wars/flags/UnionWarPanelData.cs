using CommonSpace;
using GuildWar;
using LogicLibrary;

namespace Lantern;

/// <summary>The war for three flags: when it is, who holds its title, and the way there.</summary>
public sealed partial class UnionWarPanelData : CustomBehavior
{
    private const int Event = 14, RulesHelp = 124, Slots = 3;

    public List<Label> memberNameList = [];
    public List<Node> memberModelList = [], memberModelWaitList = [];

    /// <summary>Wings overlap; a finger turns the one whose body it is on.</summary>
    public List<Node> turnAreaList = [];
    public List<UI3DModel?> ui3DModelMemList = [];

    public void UpdateWarInfoData(Msg_S2C_GuildWar_Answer_Main_Info? news)
    {
        if (news is null) return;
        unionName_lbl.Text = string.IsNullOrEmpty(news.strOwnerGuild)
            ? Global.GetTip("U_A_D_11732")
            : Global.GetTip("U_A_D_11733") + StringHelper.GetShortName(news.strOwnerGuild);
        ShowMemberData(news.facadeList);
    }

    public void ShowMemberData(List<PlayerFacadeInfo> facadeList)
    {
        for (var i = 0; i < Slots; i++)
        {
            var member = facadeList.ElementAtOrDefault(i);
            memberModelWaitList[i].SetActive(member is null);
            memberNameList[i].Text = StringHelper.GetShortName(member?.strRoleName) ?? "";
            if (member is null) continue;
            ui3DModelMemList.ElementAtOrDefault(i).OrNull()?.LoadClothModel(new PlayerSculptParam
            {
                systemUId = Functions.GuildWar, clothID = member.nCloth, lWeaponID = member.nWeapon, wingID = member.nWing,
                job = member.nJob, gender = member.nGender, centerSprite = memberModelList[i].Get<Sprite>(),
            });
        }
    }

    public void SetTime() => activityTime_lbl.Text = JsonDB.Get_bigdealDB(Event)?._time ?? "";

    public void HelpClick() => Global.ShowHelp(RulesHelp);

    public void OpenFightRuleClick() => UIManager.OpenPanel("unionwarcapablepanel");

    public void OpenFightAwardClick() => UIManager.OpenPanel("unionwarrewardpanel");

    /// <summary>On foot, through the gate that leads to the battlefield.</summary>
    public void GotoFightClick()
    {
        const string Gate = "GUILD_BOSS_MAP_CONNECT_ID";
        var gate = Global.GetGlobalConfig(Gate);
        if (string.IsNullOrEmpty(gate))
        {
            LoggerHelper.Debug("UnionWarPanelData.GotoFightClick，地图表连接点ID读取不到");
            return;
        }
        if (JsonDB.Get_mapconnectDB(gate.QXToInt()) is not { } way)
        {
            LoggerHelper.Debug("UnionWarPanelData.GotoFightClick，地图表连接点读取不到，key:" + gate);
            return;
        }
        UIManager.GetInstance().CloseAll();
        var link = $"event:local_goto_{way._srcmapid}_{way._srcmapx}_{way._srcmapy}_anymonster_100";
        XmlDataParse.mInstance.OrNull()?.ParseLinkText(link, "", false, 0, false);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() =>
        this.Listen<Msg_S2C_GuildWar_Answer_Main_Info?>(UnionSystemLogic.UPDATE_WAR_INFO_DATA, UpdateWarInfoData);

    protected override void OnFirstFrame()
    {
        SetTime();
        unionName_lbl.Text = "";
        ToServer.guild_war.GuildWarMainPage();
        for (var i = 0; i < Slots; i++)
        {
            var model = UI3DModelMgr.Pool(memberModelList[i]);
            turnAreaList[i].OnDrag((_, by) => model.OrNull()?.Turn(by.X));
            ui3DModelMemList.Add(model);
            memberNameList[i].Text = "";
            memberModelWaitList[i].SetActive(false);
        }
    }
}
