using Lantern;

namespace DataLibrary;

public sealed partial class NationSystemPanelViewData : ModelBase
{
    private const int EveryonesOffice = 1000;
    private const int GuildChannel = 2, NationChannel = 9;

    // Who speaks for the guild and for the nation
    public static ulong GuildMcId;
    public static string GuildMcName = "";
    public static ulong NationMcId;
    public static string NationMcName = "";

    /// <summary>Wars and escorts that were declared; none until the server has told.</summary>
    public static Country.s_c_country_declareWar_list? warInfoList;

    /// <summary>The voice room that the player has chosen: 9 nation, 1 anchor, 2 guild, 0 none.</summary>
    public static int channelId;

    private static int Office => Global.mInterClient.OrNull()?.mMainCharacter.officeId ?? 0;

    public static bool IsCanGrabMicrophone() => JsonDB.Get_country_officeDB(Office) is { } row ? row._toSpeak == 1 : Office == EveryonesOffice;

    public static bool IsCanWar() => false;

    public static bool IsCanAlly() => false;

    /// <summary>Takes the word with 1, gives it back with 0.</summary>
    public static void Send_GrabMic(int channel, int tp)
    {
        AnchorSystemViewData.isMineGrabMic = tp == 1;
        Global.SendLuaMsg("Country", 162, new Country.c_s_open_microphone { channel = channel, tp = tp });
        GameVoxManager.instance.ChangeIdentity(tp != 1);
        if (tp == 1)
        {
            AnchorSystemViewData.ResetGrabMic = true;
            AnchorSystemViewData.SaveMonitor(AnchorSystemViewData.GetMonitor());
            AnchorSystemViewData.SaveVolume(AnchorSystemViewData.GetVolume());
            AnchorSystemViewData.SaveVoiceVolume(AnchorSystemViewData.GetVoiceVolume());
        }
        else if (AnchorSystemViewData.ResetGrabMic) GameVoxManager.instance.StopBackgroundMusic();
        else GameVoxManager.instance.PauseBackgroundMusic();
    }

    /// <summary>Whether players can belong to that nation.</summary>
    public static bool GetNationIDShow(int nation) => JsonDB.Get_country_baseDB(nation)?._country_show == 1;

    public void Update_MyOfficeId(Country.s_c_office_change news)
    {
        My.Character.officeId = news.newOffice;
        ChangeOffice();
    }

    /// <summary>Somebody has taken a microphone, or given it back.</summary>
    public void Update_GrabMicrophone(Country.s_c_open_microphone_broadcast news)
    {
        var (name, id) = news.tp == 1 ? (news.name ?? "", news.roleId) : ("", 0);
        if (news.channel != NationChannel) (GuildMcName, GuildMcId) = news.channel == GuildChannel ? (name, id) : ("", 0);
        if (news.channel != GuildChannel) (NationMcName, NationMcId) = news.channel == NationChannel ? (name, id) : ("", 0);
        if (AnchorSystemViewData.isMineGrabMic && news.channel == channelId && news.tp == 1 && news.roleId != (ulong)My.Character.roleID)
        {
            AnchorSystemViewData.isMineGrabMic = false;
            GameVoxManager.instance.StopBackgroundMusic();
        }
        MsgDispatch.SendMsg("Nation_GrabMicrophone", news);
    }

    /// <summary>Whoever may no longer speak gives the microphone back.</summary>
    public void ChangeOffice()
    {
        var me = (ulong)My.Character.roleID;
        if (me == 0) return;
        if (NationMcId == me && !IsCanGrabMicrophone()) Send_GrabMic(NationChannel, 0);
        else if (GuildMcId == me && !ModelManager.Instance.Get<GuildSystemViewData>().isCanGrabMicrophone()) Send_GrabMic(GuildChannel, 0);
        MsgDispatch.SendMsg("Nation_ChangOffice", "", true);
    }
}
