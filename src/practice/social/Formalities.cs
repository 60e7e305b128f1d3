namespace Lantern.Practice;

/// <summary>What every client asks when it enters and what has a short answer or none, until a feature answers it.</summary>
[Placeholder]
public sealed class Formalities : Service
{
    private const int ServerWindow = 2009, VersionWindow = 78;

    [Answer]
    private void Ping(Client client, cReqPing ask) => client.Tell(new cResPing());

    [Answer]
    private void SaveSettings(Player player, cReqSaveSetting ask) => player.Role.Settings = ask.value;

    /// <summary>Reports that a game of this kind sends; there is nothing to say to them.</summary>
    [Answer]
    private void Minor(Player player, cReqUpdateChinaLimit ask)
    {
    }

    [Answer("plugin", 104)]
    [Answer("flower", 106)]
    [Answer("misc", 101)]
    [Answer("misc", 104)]
    private void Nothing(Player player)
    {
    }

    [Answer("misc", 117)]
    private void LeaveBattle(Player player) => player.Place?.Tell(new cNotifyLimitBattleState { id = player.Id });

    protected internal override void Greet(Player player)
    {
        player.Tell(new cNotifyGameParam
        {
            mAddDepotPrice = Rules.SlotPrice, mMaxWarEmailNum = Rules.WarMails,
            mPlayerNameHeight = Rules.NameHeight, mNpcNameHeight = Rules.NameHeight,
        });
        player.Tell(new cNotLoadSetting { value = player.Role.Settings });
        player.Tell(ServerWindow, 4, new Misc.Msg_S_C_PlayerMaxLevel { nMaxLevel = Starter.Levels.Keys.Max() });
        player.Tell(VersionWindow, 1, new SendVersion.S2C_SendVersion { nVersion = 1 });
    }
}
