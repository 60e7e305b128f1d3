namespace Lantern;

/// <summary>Links that take the character somewhere, on foot or through the air.</summary>
public partial class XmlDataParse
{
    private const float TakeOffSeconds = 0.5f;
    private const string ThroughServer = "ClientOperThroughServer";

    /// <summary>Parts of the ids of maps that no road leads to.</summary>
    private static readonly string[] Unreachable =
        ["fb3", "bosstz", "ryzt", "tmzc", "wgfd", "gj", "jcyx", "sc", "schg", "fb4", "pk1", "bsmz", "lwc", "zd4c", "shenmiandian"];

    /// <summary>The link to a place that the server is being asked about.</summary>
    public string mGPSPosMsg = "";

    // Where the character is to go or fly

    public string mMapName = "";
    public int mX;
    public int mY;
    public int mFlyLevel;
    public string mFlyTargetID = "";
    public int mFlyType;

    /// <summary>For scripts: before a link carries the player away.</summary>
    public void PlayFlyEffect() { }

    /// <summary>The server has agreed to the place of a link.</summary>
    public void GotoGPSPos()
    {
        DisplayMap.mTarget.OrNull()?.StopAutoMove();
        DisplayMap.mLastFindTargetID = 0;
        DisplayMap.ResetLastFindData();
        DisplayMap.CrossAutoFindRoad(mMapName, mX, mY, "", mFlyLevel, FindCountryType.None, false, false);
    }

    public void CancelGPS()
    {
        mX = mY = mFlyLevel = 0;
        mMapName = "";
    }

    public void Fly()
    {
        Fly(mMapName, mX, mY, mFlyLevel, mFlyTargetID, mFlyType);
        mFlyType = 0;
    }

    public void Fly(string toMapName, int toX, int toY, int flyLevel, string flynpcid, int flytype)
    {
        Session.OrNull()?.Fly(toMapName, toX, toY, flyLevel, flynpcid, flytype);
        PlayFlyEffect();
    }

    private static void LetGo()
    {
        DisplayMap.mStartFindTarget = false;
        if (DisplayMap.mTarget is not { Destroyed: false } player) return;
        player.StopAutoMove();
        player.AttackTarget = null;
    }

    private static void Link_local_goto(string[] parts)
    {
        LetGo();
        (DisplayMap.mLastFindTargetName, DisplayMap.mLastFindTargetID) = ("", 0);
        DisplayMap.ResetLastFindData();
        var guide = ModelManager.Instance.Get<LogicLibrary.GuideManagerLogic>();
        // The server may be answering a press from before the guide began.
        if (guide.isGuiding && !guide.IsPointing) return;
        DisplayMap.DoGotoCommand(parts);
        // Whoever sets out is no longer led. If the guide ended before that, he would go on with the story.
        if (DisplayMap.mIsCrossAuto) guide.CheckNeedEndGuide();
    }

    /// <summary>Bosses of the great events: their panel, or the road to one of them.</summary>
    public void Link_liveauto(string[] parts)
    {
        switch (parts)
        {
            case [_, _, var map, var x, var y, _, var target, ..]: SetOutFor(map, x.QXToFloat(), y.QXToFloat(), target); break;
            case [_, "open", "JYBOSS" or "FYBOSS" or "GRBOSS", ..] when parts.Length < 6: SystemOpenUtil.OpenPanel(1009); break;
            case [_, "open", "SJBOSS", ..] when parts.Length < 6: SystemOpenUtil.OpenPanel(1103); break;
            case [_, "open", "VIPBOSS", ..] when parts.Length < 6: SystemOpenUtil.OpenPanel(1107); break;
        }
    }

    private static void SetOutFor(string map, float x, float y, string target)
    {
        LetGo();
        DisplayMap.mIsDoTask = DisplayMap.mIsDoingTask = DisplayMap.mIsCrossAuto = false;
        DisplayMap.mWalk = 1;
        DisplayMap.CrossAutoFindRoad(map, x, y, target, 1, FindCountryType.None, true, false);
    }

    private void Link_local_GPS(string body, string[] parts)
    {
        if (Unreachable.Any(parts[2].Contains)) Global.FindRoadTip(Global.FindRoadTips5);
        else if (Session.OrNull()?.mMap.mMap_ID == "pk1") Global.FindRoadTip(Global.FindRoadTips6);
        else
        {
            mGPSPosMsg = body;
            ToServer.ClientOperThroughServer.MayPlayerJumpToPosition(string.Join('#', parts[2..5]));
        }
    }

    public void Link_fly(string[] parts)
    {
        if (parts.Length < 4) return;
        if (parts.Length == 7) (mFlyType, DisplayMap.mFlyToFight) = (parts[6].QXToInt(), true);
        DisplayMap.mLastFindTargetName = mFlyTargetID = parts.Length == 4 ? "" : parts[Math.Min(5, parts.Length - 1)];
        (mMapName, mX, mY, mFlyLevel) = (parts[1], parts[2].QXToInt(), parts[3].QXToInt(), 1);
        LetGo();
        BeginPickUp = DisplayMap.mIsCrossAuto = false;
        DisplayMap.mIsFlyTo = true;
        After(TakeOffSeconds, Fly);
    }
}
