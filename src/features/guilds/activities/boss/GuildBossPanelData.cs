/*
 * Fills the guild boss panel from two sources. OnCreate listens for boss news and asks the server
 * for it, while OnFirstFrame sets up the model and takes rewards, model and time from tables and
 * configuration. The kill label is written by both paths: by UpdateBossData when news comes and by
 * OnFirstFrame for a player without a guild.
 */
using GuildHunt;
using LogicLibrary;

namespace Lantern;

/// <summary>The beast that comes to the drill ground of the guilds.</summary>
public sealed partial class GuildBossPanelData : CustomBehavior
{
    private const int Help = 63, Shop = 1151, Row = 1, Event = 19;
    private const float Scale = 0.8f;

    /// <summary>Among what the server tells of it.</summary>
    private const int KillCount = 2;

    private UI3DModel? ui3DModelBoss;

    public void UpdateBossData(Guildboss? news)
    {
        // The pattern needs at least three parameters and takes the third; shorter or missing news
        // leaves the label unchanged.
        if (news?.windowparam is [_, _, var kills, ..]) killNum_lbl.Text = StringHelper.BuildString(Global.GetTip("U_A_2"), kills);
    }

    public void ShowBossRewardData()
    {
        if (JsonDB.Get_Guild_bossDB(Row) is not { } row)
        {
            LoggerHelper.Debug("UnionActivityData.ShowBossRewardData，仙盟Boss奖励读取不到");
            return;
        }
        ItemCell.Fill(rewardBoss_grid, row._dis_award.Select(award => new CommonAwardInfo { typeId = award._key, num = award._value }));
        reward_sv.ResetPosition();
    }

    public void ShowBossModel()
    {
        // The model holder is fetched in OnFirstFrame, so a call before that, or one after the
        // pool gave nothing, ends here.
        if (!ui3DModelBoss) return;
        var model = Global.GetGlobalConfig("GUILD_BOSS_MODEL_ID");
        if (string.IsNullOrEmpty(model))
        {
            LoggerHelper.Debug("UnionActivityData.ShowBossModel，仙盟Boss模型ID读取不到");
            return;
        }
        var look = new PlayerSculptParam { systemUId = Functions.GuildBoss, instanceID = model.QXToInt(), scale = Scale };
        ui3DModelBoss.LoadOtherModel(look);
    }

    public void SetTime() => activityTime_lbl.Text = JsonDB.Get_bigdealDB(Event)?._time ?? "";

    public void HelpClick() => Global.ShowHelp(Help);

    public void ShopClick() => SystemOpenUtil.OpenPanel(Shop);

    public void GotoBossClick()
    {
        UIManager.GetInstance().CloseAll();
        ToServer.guildboss.GoToGuildBoss();
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        // Listening starts before the request goes out, so the answer cannot come ahead of its
        // listener.
        this.Listen<Guildboss>(UnionSystemLogic.UPDATE_BOSS_DATA, UpdateBossData);
        ToServer.guildboss.StateOfGuildBoss();
    }

    protected override void OnFirstFrame()
    {
        ui3DModelBoss = UI3DModelMgr.Pool(bossModel_go);
        ui3DModelBoss.OrNull()?.SetRotateStatus(true);
        ShowBossRewardData();
        ShowBossModel();
        SetTime();
        // An empty guild name means no guild, and the notice then takes the place of a kill count.
        if (My.Character.mGuildName.Length == 0) killNum_lbl.Text = Global.GetTip("NONE_GUILD");
    }
}
