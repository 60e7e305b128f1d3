using ServerOperBackClientSpace;
using Lantern;

namespace DataLibrary;

/// <summary>Flies to a city as soon as the server agrees.</summary>
public sealed partial class DisplayObjectNpcMapViewData
{
    private const int AskWindow = 998;

    public worldmapDB? mFlyWorldMapData;

    public void ClickWorldMap(object? city) => mFlyWorldMapData = city as worldmapDB;

    public void FlyToWorldMap()
    {
        if (mFlyWorldMapData is not { } city) return;
        StopEverything();
        Global.mInterClient.OrNull()?.Fly(city._srcmapid, 0, 0, city._need_level, "", 1);
        MsgDispatch.SendMsg("npcMap_ShowEffectMask", false);
        mFlyWorldMapData = null;
    }

    /// <summary>The server's answer to the wish to fly.</summary>
    public void CommonLuaMsg(object? message)
    {
        if (mFlyWorldMapData is null || message is not TunnelMessage { windowid: AskWindow } answer) return;
        if (answer.talkid == 1 && answer.Record<ServerOperBack>() is { nFunc: 1, nSure: 1 })
        {
            MsgDispatch.SendMsg("npcMap_ShowEffectMask", true);
            FlyToWorldMap();
        }
        else mFlyWorldMapData = null;
    }
}
