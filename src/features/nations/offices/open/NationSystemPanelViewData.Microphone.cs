using Lantern;

namespace DataLibrary;

public sealed partial class NationSystemPanelViewData
{
    private const int GuildChannel = 2, NationChannel = 9;

    // Who speaks for the guild and for the nation
    public static ulong GuildMcId;
    public static string GuildMcName = "";
    public static ulong NationMcId;
    public static string NationMcName = "";

    /// <summary>The voice room that the player has chosen: 9 nation, 1 anchor, 2 guild, 0 none.</summary>
    public static int channelId;

    /// <summary>Takes the word with 1, gives it back with 0.</summary>
    public void Send_GrabMic(int channel, int tp)
    {
        AnchorSystemViewData.isMineGrabMic = tp == 1;
        ToServer.Country.TakeOrReleaseMicrophone(new() { channel = channel, tp = tp });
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
        Post(Nation_GrabMicrophone, news);
    }

    /// <summary>His office or his title in the guild is another one: whoever may no longer speak gives the microphone back.</summary>
    public void ChangeOffice()
    {
        var me = (ulong)My.Character.roleID;
        if (me == 0) return;
        if (NationMcId == me && !IsCanGrabMicrophone()) Send_GrabMic(NationChannel, 0);
        else if (GuildMcId == me && !ModelManager.Instance.Get<GuildSystemViewData>().isCanGrabMicrophone()) Send_GrabMic(GuildChannel, 0);
        MsgDispatch.SendMsg(Nation_ChangOffice, "", true);
    }
}
