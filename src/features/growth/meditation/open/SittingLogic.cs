using Lantern;

namespace LogicLibrary;

public sealed class SittingLogic : ModelBase
{
    public const string protoFileName = "onLineMeditation";
    public const string SittingData_UpdateSittingMsg = "SittingData_UpdateSittingMsg";
    public const string SittingData_ChangeSittingState = "ChangeSittingState";

    public bool CheckMapCanSitting() => JsonDB.plugin_posDBDict.ContainsKey(Global.GetMapID());

    public void GoSitting()
    {
        DisplayMap.mTarget.OrNull()?.DownMount3D();
        Global.mInterClient.OrNull()?.LuaMsg(protoFileName, 100, "");
    }

    /// <summary>For scripts.</summary>
    public void StartSitting() => GoSitting();

    public void CanelSitting() => ToServer.onLineMeditation.StopMeditating();
}
