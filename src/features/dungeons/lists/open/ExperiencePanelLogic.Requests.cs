using Lantern;

namespace LogicLibrary;

// Entering and sweeping.
public sealed partial class ExperiencePanelLogic
{
    public const string Trail_TrailPanelData_UpdateBriefInfo = "Trail_TrailPanelData_UpdateBriefInfo";
    public const string Tower_TowerPanelData_UpdateBriefInfo = "Trail_TowerPanelData_UpdateBriefInfo";
    public const string Palace_PalacePanelData_UpdateBriefInfo = "Palace_PalacePanelData_UpdateBriefInfo";
    public const string Immortal_ImmortalPanelData_UpdateBriefInfo = "Immortal_ImmortalPanelData_UpdateBriefInfo";
    public const string Couple_CouplePanelData_UpdateBriefInfo = "Couple_CouplePanelData_UpdateBriefInfo";
    public const string Couple_CouplePanelData_UpdateScaleResult = "Couple_CouplePanelData_UpdateScaleResult";

    private const int NotCleared = -1, NoSweepsLeft = -2, NothingToSweep = -3;

    public void GetBriefInfo(int typeId) => ToServer.copy.StateOfDungeonType(new() { nCopyTypeID = typeId });

    public void EnterCopy(int typeId, int layer) => ToServer.copy.EnterDungeonFloor(new() { nCopyTypeID = typeId, nLayer = layer });

    public void EnterOldCopy(int typeId, int configId)
    {
        if (typeId == EXPERIENCE_TEAM_ANCIENTBLOOD) ToServer.zdfb.ChallengeTeamDungeon(configId);
        if (typeId != OTHER_OLD_STORY) return;
        ToServer.story_copy.EnterStoryStageAgain(new() { copyId = configId });
        MsgDispatch.SendMsg("ClickJuQingTiaoZhan", null, true);
    }

    /// <summary>From a result screen. The server knows which layer is his next.</summary>
    public void EnterAgain(int typeId, int configId)
    {
        if (CheckIsNormalExperience(typeId)) EnterCopy(typeId, 1);
        else EnterOldCopy(typeId, configId);
    }

    /// <summary>More than the single reward costs something, so he is asked.</summary>
    public void SweepCopy(int typeId, float scale, int cost)
    {
        void Send() => ToServer.copy.SweepDungeon(new() { nCopyTypeID = typeId, nScale = (int)(scale * 10) });
        if (scale > 1) Confirm.Ask(Global.GetTip("TIP_EXPERIENCE_SWEEP", cost, scale), Send);
        else Send();
    }

    public void CoupleBuyScale() => ToServer.copy.BuyMultipliedGainOfCoupleDungeon();

    public bool CheckCanSweepCopy(int maxLayer, int todayMaxLayer, int sweepParam, bool needAlert)
    {
        var refusal = maxLayer < 1 || todayMaxLayer >= maxLayer ? NothingToSweep
            : sweepParam < 0 ? NotCleared : sweepParam == 0 ? NoSweepsLeft : 0;
        if (refusal != 0 && needAlert) TellRefusal(refusal);
        return refusal == 0;
    }

    /// <summary>Hands the state of a type to the page that shows it.</summary>
    public void UpdateBriefInfo(copy.S_C_Brief_Info brief)
    {
        var page = brief.nCopyTypeID switch
        {
            EXPERIENCE_SELF_TRAIL => Trail_TrailPanelData_UpdateBriefInfo,
            EXPERIENCE_SELF_TOWER => Tower_TowerPanelData_UpdateBriefInfo,
            EXPERIENCE_SELF_PALACE => Palace_PalacePanelData_UpdateBriefInfo,
            EXPERIENCE_TEAM_IMMORTAL => Immortal_ImmortalPanelData_UpdateBriefInfo,
            EXPERIENCE_TEAM_COUPLE => Couple_CouplePanelData_UpdateBriefInfo,
            _ => null,
        };
        if (page is not null) MsgDispatch.SendMsg(page, brief);
    }

    public void UpdateSweepCopy(copy.S_C_Sweep_Copy_Res result)
    {
        if (result.nRet < 0 && CheckIsNormalExperience(result.nCopyTypeID) && !CheckIsSelfBoss(result.nCopyTypeID))
        {
            TellRefusal(result.nRet);
        }
    }

    public void UpdateCoupleScaleResult(copy.S_C_Buy_Marry_Copy_Gain_Scale_Res? result) =>
        MsgDispatch.SendMsg(Couple_CouplePanelData_UpdateScaleResult, result);

    private static void TellRefusal(int code) => Global.Alert(Global.GetTip("TIP_COMMON_SWEEP_RESULT_" + code));
}
