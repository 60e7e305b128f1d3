using Lantern;
using Mount;

namespace DataLibrary;

/// <summary>What the player knows of his mount, and of the one that he looks at. The pages of the mount window draw from it.</summary>
public sealed partial class MountBasePanelViewData : ModelBase
{
    public const string ProtoName = "mount";
    public const string MOUNST_INFO = "Mount_UpdateInfo";
    public const string MOUNST_OTHER = "Mount_Other";
    public const string MOUNST_NAME_INFO = "Mount_ResultNameInfo";
    public const string MountBase_UpResult = "MountBase_UpResult";
    public const string MountAdvance_OpenInfo = "MountAdvancePanel_OpneInfo";
    public const string MountAdvance_UpResult = "MountAdvancePanel_UpResult";
    public const string MountSkillBook_LearmResult = "MountSkillBook_LearmResult";
    public const string MountBlood_OpenInfo = "MountBlood_OpenInfo";
    public const string MountBlood_UpResult = "MountBlood_UpResult";
    public const string MountBlood_BreakResult = "MountBlood_BreakResult";
    public const string MountBlood_SetMainResult = "MountBlood_SetMainResult";
    public const string MountBlood_SelectItem = "MountBlood_SelectItem";
    public const string MountWash_OpenInfo = "MountWash_OpenInfo";
    public const string MountWash_WashResult = "MountWash_WashResult";
    public const string MountWash_SaveResult = "MountWash_SaveResult";
    public const string MountWash_CancelSave = "MountWash_CancelSave";
    public const string MountWash_Locktem = "MountWash_Locktem";
    public const string MountSkill_ClickBookItem = "MountSkill_ClickBookItem";
    public const string MountBase_ClickUseItem = "MountBase_ClickUseItem";
    public const string SkillBookPupUp = "skillbookpanel";

    /// <summary>Whether learning without a book is asked about; the player may switch that off.</summary>
    public static bool IsShowSkillTip = true;

    /// <summary>The last mount that came, whoever it belongs to.</summary>
    public S_C_MountData? mountInfoCache;

    /// <summary>None until the server has told.</summary>
    public S_C_MountData? mountInfo;
    public S_C_MountData? otherPlayerMountInfo;
    public List<BloodlineNode>? bloodNodeList;

    /// <summary>His own, or that of whoever he looked at last.</summary>
    public S_C_MountData? MountOf(uint player) =>
        new[] { mountInfo, otherPlayerMountInfo }.FirstOrDefault(mount => mount?.nTargetUIID == player);

    public override void Init() => MsgDispatch.AddListener(UIMsgReceive.CharacterLoaded, SortAgain);

    public override void Dipsose() => MsgDispatch.RemoveListener(UIMsgReceive.CharacterLoaded, SortAgain);

    public void UpdateMountData(S_C_MountData? mount)
    {
        mountInfoCache = mount ?? mountInfoCache;
        UpdateMountData();
    }

    /// <summary>Sorts the last mount again: it may have come before the player knew who he is.</summary>
    public void UpdateMountData()
    {
        if (mountInfoCache is not { } mount || Global.mInterClient.OrNull()?.mMainCharacter is not { mID: > 0 and var own }) return;
        if (mount.nTargetUIID == own) MsgDispatch.SendMsg(MOUNST_INFO, mountInfo = mount);
        else MsgDispatch.SendMsg(MOUNST_OTHER, otherPlayerMountInfo = mount);
    }

    public void UpResultInfo(S_C_UpLevelResult? result)
    {
        if (result is null) return;
        if (result.nAddExp > 0) DisplayMap.mTarget.OrNull()?.playerTextManager.AddExpText(result.nAddExp, 1000, "Z");
        if (mountInfo is not { } mount) return;
        (mount.nLevel, mount.nExp) = (result.nLevel, result.nExp);
        Apply(mount, result.attrList, result.nCE);
        MsgDispatch.SendMsg(MountBase_UpResult, result);
    }

    public void Update_AdvanceOpenInfo(S_C_UpGradePanel? page) => MsgDispatch.SendMsg(MountAdvance_OpenInfo, page);

    public void Result_AdvanceUpInfo(S_C_CultivateResult? result)
    {
        if (result is null || mountInfo is not { } mount) return;
        Apply(mount, result.attrList, result.nCE);
        Replace(mount.growthValList, result.growthValList);
        if (result.nFacadeId > 0) mount.nFacadeId = result.nFacadeId;
        mount.nStar = result.nStar;
        if (mount.nGrade != result.nGrade)
        {
            mount.nGrade = result.nGrade;
            MsgDispatch.SendMsg(MOUNST_INFO, mount);
        }
        MsgDispatch.SendMsg(MountAdvance_UpResult, result);
    }

    public void Result_SkillLearnInfo(S_C_LearnSkillResutl? result)
    {
        if (result is null || mountInfo is not { } mount) return;
        if (result.nResult == 1)
        {
            Replace(mount.skillList, result.skillList);
            Apply(mount, result.attrList, result.nCE);
        }
        MsgDispatch.SendMsg(MountSkillBook_LearmResult, result);
    }

    public void Update_BloodOpenInfo(S_C_BloodlinePanel? page)
    {
        if (page is null) return;
        bloodNodeList = page.list;
        MsgDispatch.SendMsg(MountBlood_OpenInfo, page);
    }

    public void Result_BloodUpInfo(S_C_SmeltResult? result)
    {
        if (result is null) return;
        Renew(result.info);
        MsgDispatch.SendMsg(MountBlood_UpResult, result);
    }

    public void Result_BloodBreakInfo(S_C_BloodlineBreakResult? result)
    {
        if (result?.info is not { } line || mountInfo is not { } mount) return;
        if (Renew(line) && mount.mainBlooblineInfo?.nAttrType == line.nAttrType) mount.mainBlooblineInfo = line;
        Apply(mount, result.attrList, result.nCE);
        MsgDispatch.SendMsg(MountBlood_BreakResult, result);
    }

    public void Result_BloodSetMainInfo(S_C_SetMainBloodlineResult? result)
    {
        if (result is null || mountInfo is not { } mount) return;
        // A node of its own: that of the list stays what it is.
        if (result.nMainId == 0) mount.mainBlooblineInfo = new();
        else mount.mainBlooblineInfo = bloodNodeList?.LastOrDefault(line => line.nAttrType == result.nMainId) ?? mount.mainBlooblineInfo;
        Apply(mount, result.attrList, result.nCE);
        MsgDispatch.SendMsg(MountBlood_SetMainResult, result);
    }

    public void Update_WashOpenInfo(S_C_WashingMarrowPanel? page) => MsgDispatch.SendMsg(MountWash_OpenInfo, page);

    public void Result_WashInfo(S_C_WashingMarrow? roll) => MsgDispatch.SendMsg(MountWash_WashResult, roll);

    public void Result_WashSaveInfo(S_C_SaveWashingMarrowResult? result)
    {
        if (result is null || mountInfo is not { } mount) return;
        Replace(mount.conversionRateList, [.. result.list.Select(rate => new attrKeyValue { nKey = rate.nAttrType, nValue = rate.nExp })]);
        Apply(mount, result.attrList, result.nCE);
        MsgDispatch.SendMsg(MountWash_SaveResult, result);
    }

    public void ResultNameInfo(S_C_MountRenameResult? result)
    {
        if (result is null || mountInfo is not { } mount) return;
        mount.sMountName = result.sName;
        MsgDispatch.SendMsg(MOUNST_NAME_INFO, result);
    }

    public void ResultCancelSave(S_C_CancelWashingMarrowResult? result) => MsgDispatch.SendMsg(MountWash_CancelSave, result);

    public void Result_ExtraRate(S_C_ExtraConversionRate? rates)
    {
        if (rates is null || mountInfo is not { } mount) return;
        Replace(mount.extraConversionRateList, rates.extraConversionRateList);
        Apply(mount, rates.attrList, rates.nCE);
        MsgDispatch.SendMsg(MOUNST_INFO, mount);
    }

    /// <summary>Pages show the new look when they next read the mount.</summary>
    public void UpdateChangeModel(S_C_ChangeModel? look)
    {
        if (look is null || mountInfo is not { } mount) return;
        (mount.nFacadeId, mount.sDefauleMountName) = (look.nFacadeId, look.sDefauleMountName);
    }

    private void SortAgain(object? param) => UpdateMountData();

    /// <summary>An answer that does not tell them leaves attributes and power as they are.</summary>
    private static void Apply(S_C_MountData mount, List<attrKeyValue> attributes, long power)
    {
        Replace(mount.attrList, attributes);
        if (power > 0) mount.nCE = power;
    }

    private static void Replace<T>(List<T> held, List<T> told)
    {
        if (told.Count == 0) return;
        held.Clear();
        held.AddRange(told);
    }

    private bool Renew(BloodlineNode? line)
    {
        var place = line is null ? -1 : bloodNodeList?.FindIndex(one => one.nAttrType == line.nAttrType) ?? -1;
        if (place >= 0) bloodNodeList![place] = line!;
        return place >= 0;
    }
}
