/*
 * Hands each server message on unchanged through MsgDispatch, under a key of its own, so that the
 * sender need not know which panels listen. It stores none of them, so a panel that starts to
 * listen later cannot fetch an earlier one here.
 */
using Lantern;
using WeddingParty;

namespace LogicLibrary;

/// <summary>Tells the panels of a party what the server says of it.</summary>
public partial class WeddingPanelLogic : ModelBase
{
    /// <summary>
    /// Its text differs from the field's name; senders and listeners meet on the text, so both
    /// should go through the constant.
    /// </summary>
    public const string UPDATE_WEDDING_DATA = "WeddingPanelLogic_UPDATE_WAR_DATA";
    public const string UPDATE_PROGRESS_DATA = "WeddingPanelLogic_UPDATE_PROGRESS_DATA";
    public const string UPDATE_PATROL_LEFT_DATA = "WeddingPanelLogic_UPDATE_PATROL_LEFT_DATA";
    public const string UPDATE_PATROL_DATA = "WeddingPanelLogic_UPDATE_PATROL_DATA";
    public const string END_PATROL_TIME = "WeddingPanelLogic_END_PATROL_TIME";
    public const string UPDATE_FOLLOW_DATA = "WeddingPanelLogic_UPDATE_FOLLOW_DATA";

    /// <summary>Coloured words are asked about before they are paid.</summary>
    public bool isPopWindow = true;

    public void UpdateWeddingData(S_C_LeftRankPanel ranking) => MsgDispatch.SendMsg(UPDATE_WEDDING_DATA, ranking);

    public void UpdateProgressData(S_C_TopInfo progress) => MsgDispatch.SendMsg(UPDATE_PROGRESS_DATA, progress);

    public void UpdatePatrolLeftData(S_C_WalkLeftPanel parade) => MsgDispatch.SendMsg(UPDATE_PATROL_LEFT_DATA, parade);

    public void UpdatePatrolData(S_C_WalkPanel parade) => MsgDispatch.SendMsg(UPDATE_PATROL_DATA, parade);

    public void UpdateFollowStateData(S_C_Wedding_Send_Cruise_Info place) => MsgDispatch.SendMsg(UPDATE_FOLLOW_DATA, place);
}
