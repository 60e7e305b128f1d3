using System.Numerics;
using InterSource;

namespace Lantern;

/// <summary>Scenes and those who act in them. Whoever looks like the player is loaded only when the scene begins.</summary>
public sealed partial class StoryManager
{
    private const int Wing = 100;
    private const StaticData.SourceLoderType Packed = StaticData.SourceLoderType.QXASSET;

    public readonly Dictionary<string, Node> storyBindingDict = [];

    /// <summary>Only one is kept ready.</summary>
    public Node? cacheStoryObj;
    public TimelinePlayer? cacheStory;
    public storyConfigDB? cacheStoryConfig;

    public int needLoadNum = 1;
    public bool needLoadCharacter;

    private Node? storyParent;
    private Node? storyCacheParent;

    public Node GetStoryParent() => Child(ref storyParent, "StoryParent");

    public Node GetStoryCacheParent() => Child(ref storyCacheParent, "StoryCacheParent");

    public void PreloadStory(int storyID, bool isForcePlay)
    {
        if (preloadStoryIDs.Contains(storyID) && !isForcePlay) return;
        preloadStoryIDs.Add(storyID);
        storyBindingDict.Clear();
        (needLoadNum, needLoadCharacter) = (1, false);
        cacheStoryConfig = JsonDB.Get_storyConfigDB(storyID);
        if (cacheStoryConfig is not { } row) return;
        if (AssetsManager.instance.IsListed($"ab/{row._storyName}.assetbundle"))
        {
            Global.netload.LoadGameAsset(row._storyName, StoryLoaded, storyID, sourceLoderType: Packed);
            return;
        }
        preloadStoryIDs.RemoveAll(id => id == storyID);
        waitStoryIDs.Remove(storyID);
        if (waitStoryIDs.Count == 0) return;
        LoggerHelper.Error($"剧情：{row._storyName}加载失败，没有剧情ab资源，开始加载下一个剧情，id：{waitStoryIDs[0]}");
        PreloadStory(waitStoryIDs[0], false);
    }

    private Node Child(ref Node? child, string name) => child is { Destroyed: false } ? child : child = new Node(name, Node);

    private void StoryLoaded(object? asset, object? param)
    {
        // A newer wish has taken its place, or the player is gone.
        if (!isInitStorySuccess || asset is not Node template || param is not int id || cacheStoryConfig?._id != id) return;
        cacheStoryObj.OrNull()?.Destroy();
        cacheStoryObj = template.Copy(GetStoryCacheParent());
        cacheStoryObj.Name = "name:" + cacheStoryConfig._storyName;
        cacheStoryObj.SetActive(false);
        Layers.SetAll(cacheStoryObj, StoryLayer);
        foreach (var camera in cacheStoryObj.GetAllBelow<Camera>())
        {
            camera.CullingMask = StoryCameraMask;
            camera.Node.SetActive(false);
        }
        cacheStory = cacheStoryObj.Get<TimelinePlayer>();
        var actors = cacheStoryObj.Get<StoryActors>().OrNull()?.actors ?? [];
        var own = actors.Count(IsOwn);
        (needLoadCharacter, needLoadNum) = (own > 0, actors.Count - own);
        foreach (var actor in actors.Where(actor => !IsOwn(actor))) LoadGameAssetCache(actor);
    }

    private static bool IsOwn(ActorData actor) => actor.trackName.Contains("character") || actor.trackName.Contains("wing");

    private void LoadOwnFigure()
    {
        if (!needLoadCharacter || currentStoryObj.OrNull()?.Get<StoryActors>() is not { } cast) return;
        var own = cast.actors.Where(IsOwn).ToArray();
        (needLoadNum, needLoadCharacter) = (own.Length, false);
        foreach (var actor in own) LoadGameAssetCache(actor);
    }

    private void LoadGameAssetCache(ActorData actor)
    {
        if (actor.trackName.Contains("character"))
        {
            if (Me is not { } me) return;
            Model3DLoader.Instance.LoadCloth(me.mCloth, me.mJob, me.mGender, ModelLayer.STORY, ActorLoaded, actor, sourceLoderType: Packed);
        }
        else if (actor.trackName.Contains("wing"))
        {
            var wing = Me?.GetAppearanceID(Wing) ?? 0;
            // Nobody is loaded for those who have none.
            if (wing > 0) Model3DLoader.Instance.LoadOther(wing, ModelLayer.STORY, ActorLoaded, actor, sourceLoderType: Packed);
            else needLoadNum--;
        }
        // What moves by itself needs its movements; a place has none.
        else if (int.TryParse(actor.actorName, out var model) && Global.netload.HasPackage(actor.actorName))
        {
            Model3DLoader.Instance.LoadOther(model, ModelLayer.STORY, ActorLoaded, actor);
        }
        else Global.netload.LoadGameAsset(actor.actorName, (asset, _) => ActorLoaded(asset as Node, actor), actor, always: true);
    }

    private void ActorLoaded(Node? model, object? param)
    {
        if (!isInitStorySuccess || param is not ActorData actor) return;
        var scene = IsOwn(actor) ? currentStoryObj : cacheStoryObj;
        // Somebody of a scene that has been given up.
        if (scene.OrNull()?.Get<StoryActors>().OrNull()?.actors.Contains(actor) != true) return;
        if (!model)
        {
            // The others play without him.
            LoggerHelper.Error($"A scene lacks its {actor.actorName}.");
            needLoadNum--;
            return;
        }
        var figure = model.Copy(scene);
        figure.PlaceLocally(actor.actorPos, actor.actorRot, actor.actorScale);
        figure.Name = actor.actorName;
        figure.SetActive(true);
        Layers.SetAll(figure, StoryLayer);
        storyBindingDict[KeyOf(actor)] = figure;
        if (figure.GetBelow<Animator>() is { } animator) animator.Culling = AnimatorCulling.Nothing;
        if (needLoadNum-- == 1 && currentStoryObj) currentStoryObj.GetBelow<AttachTransform>().OrNull()?.SetParent();
        // One that comes while the scene plays still finds his part.
        if (isPlaying) SetBindingObjs();
    }

    private static string KeyOf(ActorData actor) =>
        actor.trackName.Contains("character") ? $"{actor.trackName}_{Me?.mGender}" : actor.trackName;

    /// <summary>Each track gets the actor of its name; <c>character_1_active</c> stands for the figure of the player's sex.</summary>
    private void SetBindingObjs()
    {
        if (!currentStory || currentStoryObj.OrNull()?.Get<StoryActors>() is not { } cast) return;
        foreach (var key in cast.actors.Select(KeyOf))
        {
            if (!storyBindingDict.TryGetValue(key, out var figure) || !figure) continue;
            var active = key.Contains("character") ? key[..key.LastIndexOf('_')] + "_active" : null;
            foreach (var track in currentStory.Tracks.Where(track => track.Name == key || track.Name == active)) track.Bound = figure;
        }
    }
}
