using Lantern;

namespace LogicLibrary;

public sealed class SittingLogic : ModelBase
{
    public const string protoFileName = "onLineMeditation";

    public bool CheckMapCanSitting() => JsonDB.plugin_posDBDict.ContainsKey(Global.GetMapID());

    public void GoSitting()
    {
        DisplayMap.mTarget.OrNull()?.DownMount3D();
        Global.mInterClient.OrNull()?.LuaMsg(protoFileName, 100, "");
    }

    public void CanelSitting() => Global.mInterClient.OrNull()?.LuaMsg(protoFileName, 200, "");
}
