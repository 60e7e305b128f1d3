/*
 * Turns the present looks of a character into a PlayerSculptParam and hands it to the figure that
 * Pool gives for this node. GetScrid holds the id of the one shown: ShowModel sets it and calls
 * cNotifyPlayerChange, which also listens on the bus and ignores other ids. The own character
 * comes from Own, another one from the records or the mini players, and both ways end in Show.
 */
namespace Lantern;

/// <summary>Put onto a picture, it shows the player's character, or another one, and dresses him anew whenever he changes.</summary>
public partial class RoleModeChangeData : Component
{
    private const int Wing = 100;
    private const int Cloak = 2900;
    private const int Harden = 3000;
    /// <summary>
    /// Neither -2, -1 nor 0, so WeaponOf passes it through and Dress, which skips ids below 1,
    /// loads nothing. With -2 the school's usual weapon could still appear.
    /// </summary>
    private const int NoWeapon = -1000;

    public int systemPanelUID;
    public int defaultPlayAni;
    public bool showWing = true;
    public bool showWeapon = true;
    public bool isMain = true;

    /// <summary>In the plain clothes of his school.</summary>
    public bool showDefault;
    public UI3DModel? ui3DModel;

    // For scripts: what was last asked for
    public int cacheCloth => ui3DModel.OrNull()?.GetCacheUIModelData?.clothID ?? 0;
    /// <summary>
    /// Dress writes the weapon it settled on back into the wish, so once the body stands this may
    /// be the school's usual one instead of the 0 or -1 that was passed.
    /// </summary>
    public int cacheWeapon => ui3DModel.OrNull()?.GetCacheUIModelData?.lWeaponID ?? 0;
    public int cacheWing => ui3DModel.OrNull()?.GetCacheUIModelData?.wingID ?? 0;

    public uint GetScrid { get; set; }

    private static InterCharacter? Own => Global.mInterClient.OrNull()?.mMainCharacter;

    public void ShowModel(uint id)
    {
        GetScrid = id;
        cNotifyPlayerChange(id);
    }

    public void cNotifyPlayerChange(object? param)
    {
        // Without an own character nothing is shown, not even somebody else; GetScrid keeps the
        // id, so a later message can still bring him.
        if (BusParam.Get<uint>(param, "id") != GetScrid || Own is not { } own) return;
        if (GetScrid == own.mID) Show(own, own.mJob, own.mGender);
        else if ((UtilPlayer3DHelper.RecordOf(GetScrid) ?? Global.GetMiniPlayer(GetScrid)) is { } other) ShowOtherPlayerModel(other);
    }

    public void ShowOtherPlayerModel(InterGhost ig)
    {
        LoggerHelper.Debug($"查看玩家==加载模型==数据=={ig.mGhostJob}=={ig.mGhostGender}=={ig.mCloth}=={ig.mWing}=={showWing}");
        Show(ig, ig.mGhostJob, ig.mGhostGender);
    }

    protected override void OnCreate()
    {
        ui3DModel = UI3DModelMgr.Pool(Node);
        ui3DModel.OrNull()?.SetRotateStatus(true);
        this.Listen<object?>(InterProtocol.cNotifyPlayerChange, cNotifyPlayerChange);
    }

    protected override void OnEnable()
    {
        if (isMain && Own is { } own) ShowModel(own.mID);
    }

    private void Show(InterGhost who, int job, int gender)
    {
        if (!ui3DModel) ui3DModel = UI3DModelMgr.Pool(Node);
        // A new object for each showing: the figure keeps the last one and compares the next with
        // it, and a reused object would always look unchanged.
        ui3DModel.OrNull()?.LoadClothModel(new PlayerSculptParam
        {
            job = job, gender = gender, systemUId = systemPanelUID, _defaultAni = defaultPlayAni, centerSprite = Node.Get<Sprite>(),
            clothID = showDefault ? UtilPlayer3DHelper.GetJobBaseClothID(job) : who.mCloth,
            lWeaponID = showWeapon ? who.mWeapon : NoWeapon,
            wingID = showWing ? who.mPlayerSystem.GetValueOrDefault(Wing, who.mWing) : 0,
            cloakId = who.mPlayerSystem.GetValueOrDefault(Cloak),
            hardenSuitEffectId = who.mPlayerSystem.GetValueOrDefault(Harden, who.hardenEffectId),
        });
    }
}
