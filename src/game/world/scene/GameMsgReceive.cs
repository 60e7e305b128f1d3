using System.Collections;

namespace Lantern;

/// <summary>Turns what the session reports about the map into changes of the scene. One for the whole run.</summary>
public partial class GameMsgReceive : Component
{
    // Places and templates of the scene

    /// <summary>All people, monsters and plants are copied from it.</summary>
    public Node? otherPlayerPrefab;
    public Node? otherPlayerParent;
    public Node? dropItemPrefab;
    public Node? dropItemParent;
    public Camera? GameCamera;

    /// <summary>The ring under whoever is selected.</summary>
    public Node? TargetRingObj;

    // Whom the player is going to talk to

    public bool TalkToNpc;
    public uint LastFindNpcID;
    public string LastFindNpcName = "";
    public DisplayPixesObject? mTalkNpc;

    /// <summary>The boss that a panel sends the player to.</summary>
    public int flyBossId;

    /// <summary>Who came into view and waits for his figure.</summary>
    public List<uint> MeetList = [];

    /// <summary>Kind of height effect by monster; filled on first use.</summary>
    public Dictionary<int, int> mPlantScaleDic = [];

    private uint nearNpc;
    private uint nearPlant;

    /// <summary>Who can be talked to from here; 0 for nobody. Told at every look, also when nothing changes.</summary>
    public uint NearNPCscrid
    {
        get => nearNpc;
        set
        {
            nearNpc = value;
            MsgDispatch.SendMsg(LocalMsgType.NOTIFY_NEARBY_NPC_STATUS, value);
        }
    }

    public uint NearPlantScrid
    {
        get => nearPlant;
        set
        {
            if (nearPlant == value) return;
            nearPlant = value;
            MsgDispatch.SendMsg(LocalMsgType.NOTIFY_NEARBY_PLANT_STATUS, value);
        }
    }
}
