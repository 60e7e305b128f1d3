/*
 * Turns the server's answers to the player's own lines into ChatLine objects, each sent under the
 * event of its answer. Most go through Echo, which enters the player as the speaker; private
 * answers and GM lines build their own. Nothing here calls Spoken, so these lines get no channel
 * name and don't enter the history from here.
 */
namespace Lantern;

/// <summary>The server's echo of the player's own lines.</summary>
public sealed partial class InterClient
{
    /// <summary>
    /// Carries uid and targetname, for which Echo has no parameters, and leaves ullRoleID at its
    /// default.
    /// </summary>
    [Incoming]
    private void netResPrivateChat(cResPrivateChat msg) => dispatchMsg(InterProtocol.cResPrivateChat, new ChatLine
    {
        title = msg.title, uid = msg.uid, targetname = msg.targetname, msg = msg.msg, countryId = msg.countryId, office = msg.office,
    });

    [Incoming]
    private void netResGuildChat(cResGuildChat msg) => Echo(InterProtocol.cResGuildChat, msg.title, msg.msg, msg.countryId, 0);

    [Incoming]
    private void netResGroupChat(cResGroupChat msg) => Echo(InterProtocol.cResGroupChat, msg.title, msg.msg, msg.countryId, msg.office);

    [Incoming]
    private void netResNormalChat(cResNormalChat msg) => Echo(InterProtocol.cResNormalChat, msg.title, msg.msg, msg.countryId, msg.office);

    [Incoming]
    private void netResWorldChat(cResWorldChat msg) =>
        Echo(InterProtocol.cResWorldChat, msg.title, msg.msg, msg.countryId, msg.office, msg.flag);

    /// <summary>
    /// Title is passed as 0, and the country is the player's own.
    /// </summary>
    [Incoming]
    private void netResCountryChat(cResCountryChat msg)
    {
        LoggerHelper.Debug("主界面聊天==消息返回==国家频道");
        Echo(InterProtocol.cResCountryChat, 0, msg.msg, mMainCharacter.mNation, msg.office);
    }

    [Incoming]
    private void netResCountryAllyChat(cResCountryAllyChat msg)
    {
        LoggerHelper.Debug("主界面聊天==消息返回==盟国频道");
        Echo(InterProtocol.cResCountryAllyChat, 0, msg.msg, msg.countryId, msg.office);
    }

    /// <summary>
    /// Marked by GM and without a speaker's ID.
    /// </summary>
    [Incoming]
    private void netS_CGM_Chat_Ntfy(S_C_GM_Chat_Ntfy msg) =>
        dispatchMsg(InterProtocol.S_C_GM_Chat_Ntfy, new ChatLine { time = msg.time, msg = msg.msg, GM = true });

    private void Echo(int channel, int title, string text, int country, int office, int flag = 0) => dispatchMsg(channel, new ChatLine
    {
        title = title, ullRoleID = mMainCharacter.roleID, msg = text, countryId = country, office = office, flag = flag,
    });
}
