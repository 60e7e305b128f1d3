using Arena;
using Lantern;

namespace LogicLibrary;

/// <summary>Fills a card of the ladder. Each serves the one that was made with it.</summary>
public sealed class ArenaChallengeItemLogic
{
    private const string Stronger = "[FF8A70]", Weaker = "[8FDC9A]";

    public UI3DModel? ui3DModel;
    public sArenaPlayerInfo? arenaPlayerInfo;
    public PubPowerData? pubPowerData;

    private readonly HostMessages<ArenaChallengeItemData> host;

    public ArenaChallengeItemLogic()
    {
        host = new("ArenaChallengeItem", Bind);
        host.Hear("Start", _ => Card.ChallengeButton.Node.OnClick(ChallengeButtonHandle));
        host.Hear("Update", UpdateInfo);
    }

    public ArenaChallengeItemData? ArenaChallengeItemMono => host.Host;

    private ArenaChallengeItemData Card => ArenaChallengeItemMono!;

    public void UpdateInfo(object? param)
    {
        if (BusParam.Get(param, "param") is sArenaPlayerInfo player) SetInfo(player);
    }

    public void SetInfo(sArenaPlayerInfo? param)
    {
        arenaPlayerInfo = param;
        Card.Rank.Text = Card.rankeUp.Text = param is null ? "" : StringHelper.GetShortNum(param.nRank);
        Card.Name.Text = StringHelper.GetShortName(param?.strName) ?? "";
        if (param is null) return;
        Card.Power.Text = Global.GetTip("ArenaPanel_ItemPower", StringHelper.GetShortNum(param.nFightPower));
        pubPowerData.OrNull()?.SetPower((param.nFightPower > My.Character.mAllce ? Stronger : Weaker) + param.nFightPower);
        SettingCountryIcon(param.nCountry);
        LoadModel();
    }

    public void SettingCountryIcon(int countryId) => Card.countryIcon_spr.SpriteName = Global.GetCountryIconName(countryId);

    public void LoadModel()
    {
        if (arenaPlayerInfo is not { } player) return;
        ui3DModel.OrNull()?.LoadClothModel(new PlayerSculptParam
        {
            job = player.nJob, gender = player.nGender, clothID = player.nCloth, lWeaponID = player.nWeapon, wingID = player.nWing,
            scale = 0.7f, pos = new(0, 0, -450), systemUId = Functions.Arena, centerSprite = Card.ModelParentTf.Get<Sprite>(),
        });
    }

    public void ChallengeButtonHandle()
    {
        if (arenaPlayerInfo is null) LoggerHelper.Error("arenaRankInfo is null!");
        else MsgDispatch.SendMsg("ArenaChangeItemLogic_ChallengeClick", arenaPlayerInfo, true);
    }

    private void Bind(ArenaChallengeItemData card)
    {
        ui3DModel = UI3DModelMgr.Still(card.ModelParentTf);
        pubPowerData = Global.uiMsgReceive.OrNull()?.AddPubPower(card.power_tf, 0);
    }
}
