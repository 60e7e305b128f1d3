using Lantern;
using MarriageRing;
using MarrySystem;

namespace LogicLibrary;

/// <summary>Tells the panels what the server says of marriages and rings. The records live in those panels alone.</summary>
public sealed class MarrySystemLogic : ModelBase
{
    public const string UPDATE_MARRIAGE_DATA = "MarrySystemLogic_UPDATE_MARRIAGE_DATA";
    public const string UPDATE_HALL_DATA = "MarrySystemLogic_UPDATE_HALL_DATA";
    public const string UPDATE_WEDDING_DATA = "MarrySystemLogic_UPDATE_WEDDING_DATA";
    public const string UPDATE_WEDDING_NOTIFY_DATA = "MarrySystemLogic_UPDATE_WEDDING_NOTIFY_DATA";
    public const string UPDATE_RELATION_DATA = "MarrySystemLogic_UPDATE_RELATION_DATA";
    public const string UPDATE_CONCERN_DATA = "MarrySystemLogic_UPDATE_CONCERN_DATA";
    public const string SET_MARRIAGE_STATUS = "MarrySystemLogic_SET_MARRIAGE_STATUS";
    public const string UPDATE_RING_DATA = "MarrySystemLogic_UPDATE_RING_DATA";
    public const string SET_RING_LEVEL_UP_STATUS = "MarrySystemLogic_SET_RING_LEVEL_UP_STATUS";
    public const string SET_EDIT_NOTICE_STATUS = "MarrySystemLogic_SET_EDIT_NOTICE_STATUS";
    public const string SET_PROPOSE_STATUS = "MarrySystemLogic_SET_PROPOSE_STATUS";
    public const string UPDATE_SCENE_MARRIAGE_NAME = "MarrySystemLogic_UPDATE_SCENE_MARRIAGE_NAME";
    public const string SET_RING_SOUL_STATUS = "MarrySystemLogic_SET_RING_SOUL_STATUS";
    public const string CLICK_RING_ITEM = "MarrySystemLogic_CLICK_RING_ITEM";
    public const string CLICK_WEDDING_BOOK_ITEM = "MarrySystemLogic_CLICK_WEDDING_BOOK_ITEM";

    /// <summary>The item of the couple's ring.</summary>
    public const string GetRing = "MarrySelectRingPanelData_GetRing";

    // States of the main character.
    public const int Single = 0, Engaged = 1, Married = 3, Divorced = 4;

    /// <summary>The rings by their kind, which counts from 1.</summary>
    public static readonly int[] ringItemIDs = RingRules.Items;

    /// <summary>Buying a ring is asked about first; until the next login the player can have it otherwise.</summary>
    public bool isPopWindow = true;

    public void UpdateMarriageData(S_C_MarriagePanel marriage)
    {
        MsgDispatch.SendMsg(UPDATE_MARRIAGE_DATA, marriage);
        MsgDispatch.SendMsg(GetRing, marriage.nWingId);
    }

    public void UpdateHallData(S_C_MarriageSeekingPanel hall) => MsgDispatch.SendMsg(UPDATE_HALL_DATA, hall);

    public void UpdateWeddingData(S_C_BookWedding slots) => MsgDispatch.SendMsg(UPDATE_WEDDING_DATA, slots);

    public void UpdateWeddingNotifyData(S_C_WeddingCardPanel card) => MsgDispatch.SendMsg(UPDATE_WEDDING_NOTIFY_DATA, card);

    public void UpdateRelationData(S_C_Relationship_Panel people) => MsgDispatch.SendMsg(UPDATE_RELATION_DATA, people);

    public void OnConcernResult(S_C_Attention_Somebody followed) => MsgDispatch.SendMsg(UPDATE_CONCERN_DATA, followed);

    public void UpdateSceneObjectMarriageStatus(S_C_DisMateTitle title) => MsgDispatch.SendMsg(UPDATE_SCENE_MARRIAGE_NAME, title);

    public void UpdateMainCharacterMarriageStatus(S_C_MateRoleID mate)
    {
        (My.Character.mMarryRoleID, My.Character.mMarryState) = (mate.strMateRoleID.QXToInt64(), mate.nMarryState);
        MsgDispatch.SendMsg(SET_MARRIAGE_STATUS, mate);
    }

    public void OnEditNoticeResult(S_C_MarrySeekingResult result) => MsgDispatch.SendMsg(SET_EDIT_NOTICE_STATUS, result);

    public void OnProposeResult(S_C_SendPropose result) => MsgDispatch.SendMsg(SET_PROPOSE_STATUS, result);

    public void UpdateMarryRingData(S_C_Ring_Panel ring) => MsgDispatch.SendMsg(UPDATE_RING_DATA, ring);

    public void OnRingLevelUpResult(S_C_Upgrade_Result result) => MsgDispatch.SendMsg(SET_RING_LEVEL_UP_STATUS, result);

    public void OnRingSoulUpResult(MarriageRing.S_C_Use_Soul_Item soul) => MsgDispatch.SendMsg(SET_RING_SOUL_STATUS, soul);

    public void C_S_Attention_Somebody(string strRollID) => ToServer.marrySystem.FollowPlayer(new() { strTargetRoleId = strRollID });

    /// <summary>Who is here first, then who paid more, then who came last.</summary>
    public int SortHallFunc(SeekingInfo left, SeekingInfo right) => KeyOf(right).CompareTo(KeyOf(left));

    public int ConvertItemID2SoulTypeID(int itemID) => itemID switch { 2085 => 1, 2086 => 2, _ => 0 };

    private static (bool, int, ulong) KeyOf(SeekingInfo notice) =>
        (notice.sOnlineState?.bOnline ?? false, notice.nPayFlag, notice.nPostTime);
}
