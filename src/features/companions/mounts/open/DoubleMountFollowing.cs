namespace Lantern;

/// <summary>Who rides with whom, as every character keeps it.</summary>
public static class DoubleMountFollowing
{
    /// <summary>Nobody rides with him.</summary>
    public static void ResetInfo(this DoubleMountFollowInfo info)
    {
        info.nSrcID = info.nState = info.nTargetID = info.nType = info.nSrcMountID = 0;
        info.nTJob = info.nTGender = info.nTCloth = info.nTWeapon = info.nTWing = 0;
        info.szTName = "";
    }

    public static void Log(this DoubleMountFollowInfo info) => LoggerHelper.Warning(
        $"DoubleMountFollowInfo----->>nSrcID:{info.nSrcID}     nState:{info.nState}     nTargetID:{info.nTargetID}     nType:{info.nType}"
        + $"     nSrcMountID:{info.nSrcMountID}     szTName:{info.szTName}     nTJob:{info.nTJob}     nTGender:{info.nTGender}"
        + $"     nTCloth:{info.nTCloth}     nTWeapon:{info.nTWeapon}     nTWing:{info.nTWing}");
}
