/*
 * Starts the loads for an entering character and sends ENTERGAME once the counted ones have
 * answered. TheInit makes the requests; the animation and, on the first entry of a run, each
 * shared package report to loadok, which raises mCur until it reaches MaxOKCount. Panels, models,
 * wing, clothes and weapon are requested without being counted, so the entry does not wait for
 * them. The count belongs to the instance, while the two package flags are static and hold for the
 * whole run.
 */
using Lantern;
using static InterSource.StaticData;

namespace InterSource;

public sealed partial class NetLoaderMaster
{
    /// <summary>Only the first entry of a run waits for the shared packages.</summary>
    private static bool mDependencyFirstTime = true;
    /// <summary>
    /// Set when the packages are requested, not when they arrive, so that they are asked for only
    /// once in a run.
    /// </summary>
    private static bool mLoaded;

    /// <summary>The character that enters; without one the first of the account.</summary>
    public long RoleId { get; init; }

    /// <summary>
    /// Null without a living session or with an empty character list; LoadAnimation then counts at
    /// once and LoadMainCharacterResource loads nothing.
    /// </summary>
    private InterChar? Entering => Global.mInterClient is { Destroyed: false, mCharList: { Count: > 0 } characters }
        ? characters.Find(character => character.roleId == RoleId) ?? characters[0]
        : null;

    /// <summary>Counted loads that are done.</summary>
    public int mCur { get; private set; }

    /// <summary>
    /// With two package names the first entry needs 2 + 1 = 3 calls of loadok, a later one just the
    /// 1 for the animation.
    /// </summary>
    public int MaxOKCount => mDependencyFirstTime ? ABDNames.Length + 1 : 1;

    /// <summary>Loads what the character needs to enter; <c>ENTERGAME</c> follows when it is there.</summary>
    public void TheInit()
    {
        GameTimeWatchLog.GameEnterMapWatchPrint("调用NetLoaderMaster方法TheInit(预加载资源)");
        LoggerHelper.Info("预加载资源----------------->>>");
        InitOtherJson();
        // Has to come before the loads, because LoadAnimation calls loadok at once when there is
        // no controller to fetch.
        mCur = 0;
        LoadUIPre();
        LoadPreMode();
        LoadAnimation();
        LoadABDependencyPre();
        LoadMainCharacterResource();
    }

    public void InitOtherJson()
    {
        if (Global.uiMsgReceive.OrNull()?._DisplayGround.OrNull() is { } ground)
        {
            ground.isConfigSongShen = JsonDB.Get_client_configDB(1)?._is_songshen == 1;
        }
    }

    public void LoadUIPre()
    {
        foreach (var row in JsonDB.UIWindowPreloadDBDict.Values) Global.netload.LoadPanelAssetPre(row._ui_name);
    }

    public void LoadPreMode()
    {
        foreach (var model in StringHelper.SplitString(Global.GetGlobalConfig("PRE_LOAD_MODES_ID"), '|'))
        {
            Ahead(model, null);
            LoggerHelper.Info("LoadPreMode--->" + model);
        }
    }

    /// <summary>One that is missing counts as loaded: the character then stands still instead of never entering.</summary>
    public void LoadAnimation()
    {
        var controller = Entering is { } character
            ? JsonDB.Get_ani_dicDB(Model3DLoader.GetAniControlKey(character.mGender, character.mJob))?._controller_name
            : null;
        if (string.IsNullOrEmpty(controller)) loadok();
        else Ahead(controller, LoadAnimationDone);
    }

    /// <summary>
    /// The result is ignored, so a failed load that reports back is counted like a good one.
    /// </summary>
    public void LoadAnimationDone(object? retVal, object? param) => loadok();

    public void LoadABDependencyPre()
    {
        if (mLoaded) return;
        mLoaded = true;
        foreach (var name in ABDNames) Global.netload.LoadABDependencyPre(AssetsManager.ab_dir + name, loadDependencyOK);
    }

    public void loadDependencyOK(bool success)
    {
        if (!success) LoggerHelper.Error("!!! 预加载依赖图集错误");
        loadok();
    }

    public void LoadMainCharacterResource()
    {
        if (Entering is not { } character) return;
        var loader = Model3DLoader.Instance;
        if (character.wing != 0) loader.LoadOther(character.wing, ModelLayer.Game, null, DontDestroy: true);
        loader.LoadCloth(character.cloth, character.mJob, character.mGender, ModelLayer.Game, null, DontDestroy: true);
        loader.LoadWeapon(character.weapon, character.mJob, ModelLayer.Game, null, DontDestroy: true);
    }

    public void loadok()
    {
        mCur++;
        MsgDispatch.SendMsg(LocalMsgType.UPDATE_PROGRESS_TEXT, LoadingPanel.GetEnterGameWord());
        MsgDispatch.SendMsg(LocalMsgType.UPDATE_PROGRESS, 50);
        if (mCur < MaxOKCount) return;
        MsgDispatch.SendMsg(LocalMsgType.ENTERGAME, null);
        mCur = 0;
        // Cleared only after the comparison above, since MaxOKCount depends on it.
        mDependencyFirstTime = false;
    }

    private static void Ahead(string name, LoadCallback? done) =>
        Global.netload.LoadGameAsset(name, done, null, "model3dpre", true, true, SourceLoderType.QXASSET, always: true);
}
