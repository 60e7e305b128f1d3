using MarloEngine;
using static InterSource.StaticData;

namespace Lantern;

/// <summary>Effects of blessings and ailments on a character.</summary>
public partial class Player3DBuffManager
{
    public void Init(Player3D player) { }
    public void AddBuff(int buffID) { }
    public void RemoveBuff(int buffID) { }

    public static void LoadBuff(string buffName, LoadCallback? callBack, object? param) =>
        Global.netload.LoadGameAsset(buffName, callBack, param, "buff3d", true, true, SourceLoderType.EFECT);
}
