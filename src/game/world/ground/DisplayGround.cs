namespace Lantern;

/// <summary>
/// The scene of the map that the player is on: loads it once the ground is known, puts ways out and effects into it, and takes the
/// cover away. One for the whole run, on the camera of the world.
/// </summary>
public partial class DisplayGround : Component
{
    public const int Unknown = 0;
    public const int GroundKnown = 1;
    public const int Shown = 2;

    private const float PingEvery = 1;
    private const int FrameRate = 30;

    /// <summary>How far the map has got; <see cref="Shown"/> when people can walk on it.</summary>
    public int initflag;

    /// <summary>How near and how far the camera sees.</summary>
    public float minDistanceAngle = 0.5f;
    public float farClipPlane = 1000;

    /// <summary>What hangs here: the scene, its effects.</summary>
    public Node? mMapItem;
    public Node? mMapEffectParent;
    public List<UIEffectNode> mMapUIEffectList = [];

    /// <summary>The next map needs a scene of its own.</summary>
    public bool mCanCreateMapItemTag = true;

    /// <summary>Effects and scenes that are there already, by their names.</summary>
    public List<string> mMapIsThereEffTag = [];
    public List<string> mMapIsThereTerrainTag = [];

    /// <summary>This build is being looked at by a shop.</summary>
    public bool isConfigSongShen;
    public LeftTopControllerView? LeftTopController => LeftTopControllerView.Instance;

    /// <summary>Casts the shadows of this map.</summary>
    public SunShadow? Sun;

    private float sincePing;

    private static InterMsg.InterMap? Map => Global.mInterClient.OrNull()?.mMap;

    /// <summary>Without a map nobody looks at the world.</summary>
    public void OpenEyes(bool open)
    {
        if (Node.Get<Camera>() is { } camera) camera.Enabled = open;
        if (Sun) Sun.Enabled = open;
    }

    public void BackLogin(object? param) => ClearRoadEffect();

    /// <summary>For scripts: a trace along the road.</summary>
    public void ShowNormalRoadEffect() { }

    public void ClearRoadEffect() { }

    public void DestroyTheEnd()
    {
        OpenEyes(false);
        showNewPlayerTipsCoro?.Stop();
        DisplayMap.mMapName = "";
    }

    protected override void OnCreate()
    {
        LoggerHelper.Debug("DisplayGround Awake");
        if (Global.uiMsgReceive) Global.uiMsgReceive._DisplayGround = this;
        Application.FrameRate = FrameRate;
        this.Listen<object>(LocalMsgType.VDMLOADOK, processVDMOK);
        this.Listen<object>(LocalMsgType.BACKLOGIN, BackLogin);
        this.Listen(SessionEvents.BarriersChanged, UpdateBlockKey);
    }

    /// <summary>The server hears once a second that the player is there.</summary>
    protected override void OnFixed()
    {
        if (DisplayMap.mLayerMid is null || !DisplayMap.mTarget) return;
        sincePing += Clock.FixedStep;
        if (sincePing <= PingEvery) return;
        sincePing = 0;
        Global.mInterClient.OrNull()?.Ping(null, null);
    }
}
