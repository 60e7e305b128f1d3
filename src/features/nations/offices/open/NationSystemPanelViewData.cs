using Lantern.Engine;

namespace Lantern;

public static partial class NationSystemPanelViewData
{
    private const int EveryonesOffice = 1000;

    // Who speaks for the guild and for the nation
    public static ulong GuildMcId;
    public static string GuildMcName = "";
    public static ulong NationMcId;
    public static string NationMcName = "";

    /// <summary>Wars and escorts that were declared; none until the server has told.</summary>
    public static Country.s_c_country_declareWar_list? warInfoList;

    /// <summary>The voice room that the player has chosen: 9 nation, 1 anchor, 2 guild, 0 none.</summary>
    public static int channelId
    {
        get => AnchorSystemViewData.channelId;
        set => AnchorSystemViewData.channelId = value;
    }

    private static int Office => Global.mInterClient.OrNull()?.mMainCharacter.officeId ?? 0;

    public static bool IsCanGrabMicrophone() => JsonDB.Get_country_officeDB(Office) is { } row ? row._toSpeak == 1 : Office == EveryonesOffice;

    public static bool IsCanWar() => false;

    public static bool IsCanAlly() => false;

    /// <summary>Takes the word with 1, gives it back with 0.</summary>
    public static void Send_GrabMic(int channel, int tp)
    {
        Global.SendLuaMsg("Country", 162, new Country.c_s_open_microphone { channel = channel, tp = tp });
        GameVoxManager.instance.ChangeIdentity(tp == 0);
    }

    /// <summary>Whether players can belong to that nation.</summary>
    public static bool GetNationIDShow(int nation) => JsonDB.Get_country_baseDB(nation)?._country_show == 1;
}
