/*
 * Forwards server messages as events without changing any state of the session. A handler takes
 * one message type and gives it to Pass, which reads the event's number and payload from the
 * message itself, so no handler has to name them. A few also write a debug line. Handlers do not
 * wait for each other and can be changed one at a time. A handler that has to store something
 * before its listeners run must do so ahead of its call to Pass.
 */
namespace Lantern;

/// <summary>Messages that the session hands on as they are. Each has its method all the same, for scripts that want to step in.</summary>
public sealed partial class InterClient
{
    [Incoming]
    private void netNotifyItemTalk(cNotifyItemTalk msg) => Pass(msg);

    [Incoming]
    private void netNotifyWorldLevelEffect(cNotifyWorldLevelEffectExp msg) => Pass(msg);

    [Incoming]
    private void netNotifyPlayEffect(cNotifyPlayEffect msg) => Pass(msg);

    [Incoming]
    private void netNotifyPlayerTalk(cNotifyPlayerTalk msg) => Pass(msg);

    [Incoming]
    private void netNotifyAutoFight(cNotifyAutoFight msg) => Pass(msg);

    [Incoming]
    private void netNotifyFBCountDown(cNotifyFBCountDown msg) => Pass(msg);

    [Incoming]
    private void netNotifyMainPlayerLocalPosition(cResMainPlayerLocalPosition msg) => Pass(msg);

    [Incoming]
    private void netNotifyChartPlayerFacade(cResChartPlayerFacade msg) => Pass(msg);

    [Incoming]
    private void netNotifyPickUpEffect(cNtyPickUpEffect msg) => Pass(msg);

    [Incoming]
    private void S_C_OnlineLoadJson(S_C_Online_Load_Json msg) => Pass(msg);

    [Incoming]
    private void ReceiveBrokenSetting(cNtyAutoBrokenSetting msg) => Pass(msg);

    [Incoming]
    private void netNotifyEscortCarInfo(cNtyEscortCarInfo msg) => Pass(msg);

    [Incoming]
    private void netResMapChat(cResMapChat msg) => Pass(msg);

    [Incoming]
    private void netResHornChat(cResHornChat msg) => Pass(msg);

    [Incoming]
    private void netNotifyNewMail(cNotifyNewMail msg) => Pass(msg);

    [Incoming]
    private void netNotifyMail(cResMail msg) => Pass(msg);

    [Incoming]
    private void netNotifyMailTitle(cResMailTitle msg) => Pass(msg);

    [Incoming]
    private void netNotifyMailData(cResMailData msg)
    {
        // Logs only that an answer came, not what the mail says.
        LoggerHelper.Debug("邮件内容==返回数据");
        Pass(msg);
    }

    [Incoming]
    private void netNotifyMailItem(cResMailItem msg) => Pass(msg);

    [Incoming]
    private void netNotifyEmailItemStrongInfo(S_C_EmailItem_StrongInfo_Ntfy msg) => Pass(msg);

    [Incoming]
    private void netNotifyEmailItemWashPrayInfo(S_C_EmailItem_WashPrayInfo_Ntfy msg) => Pass(msg);

    [Incoming]
    private void netNotifyEmailItemRefineInfo(S_C_EmailItem_RefineInfo_Ntfy msg) => Pass(msg);

    [Incoming]
    private void netNotifyEmailItemPurifyInfo(S_C_EmailItem_PurifyInfo_Ntfy msg) => Pass(msg);

    /// <summary>
    /// Like several handlers below, this one bears the name of its message type. That compiles
    /// because a parameter's position asks for a type, so the method is not considered there.
    /// Inside the body the bare name would mean the method, so keep that in mind when adding code
    /// that needs the type in an expression.
    /// </summary>
    [Incoming]
    private void S_C_Be_Invite_Group(S_C_Be_Invite_Group msg) => Pass(msg);

    [Incoming]
    private void S_C_Group_GET_SET_INFO(S_C_Group_GET_SET_INFO msg) => Pass(msg);

    [Incoming]
    private void S_C_Group_Get_Can_Join_Player(S_C_Group_Get_Can_Join_Player msg) => Pass(msg);

    [Incoming]
    private void S_C_Group_Get_Group_List_By_Type(S_C_Group_Get_Group_List_By_Type msg) => Pass(msg);

    [Incoming]
    private void S_C_Group_Get_Invite_List(S_C_Group_Get_Invite_List msg) => Pass(msg);

    [Incoming]
    private void S_C_Someone_Want_To_Join_Group(S_C_Someone_Want_To_Join_Group msg) => Pass(msg);

    [Incoming]
    private void S_C_Want_To_Join_List_Group(S_C_Want_To_Join_List_Group msg) => Pass(msg);

    [Incoming]
    private void S_C_Team_Member_Change(S_C_Team_Member_Change msg) => Pass(msg);

    [Incoming]
    private void S_C_Scene_Line_Map_Info(S_C_Scene_Line_Map_Info msg) => Pass(msg);

    [Incoming]
    private void cNotifyEveryDayWindowid(cNotifyEveryDayWindowid msg) => Pass(msg);

    [Incoming]
    private void SkillAnswered(cResUseSkill msg)
    {
        Pass(msg);
        // The id logged is the player's own, taken from mMainCharacter and not from the message.
        // The line comes after the event, so it is missing if Pass throws.
        LoggerHelper.Debug($"cResUseSkill id-->mainID: {mMainCharacter.mID}  skill_param: {msg.skill_param}");
    }

    [Incoming]
    private void TaskForbidden(cRes_Task_Forbit_Staus msg)
    {
        // Logged ahead of the event, so the line is there even if a listener fails.
        LoggerHelper.Debug($"对话==NPC==请求任务前往返回==TaskId=={msg.TaskId}==TaskState=={msg.State}");
        Pass(msg);
    }

    [Incoming]
    private void Befriended(S_C_Been_Friend_By msg)
    {
        LoggerHelper.Debug($"countryId==1=={msg.countryId}");
        Pass(msg);
    }

    /// <summary>
    /// The message decides both halves: MessageType picks the listeners and AsEvent is what they
    /// are given. A new message to be forwarded thus needs only a one-line handler, provided these
    /// two are right for it.
    /// </summary>
    private void Pass(BinaryMessage message) => dispatchMsg(message.MessageType, message.AsEvent);
}
