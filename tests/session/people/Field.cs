/*
 * Sets up a scene without a server for the tests that derive from it: flat ground to walk on, a
 * session, a layer for people and an animator controller built from the hero's graph. Meet and
 * MeetHero put people there, and Step lets time pass. The scene, the session, the map and the
 * tables are static, so the constructor clears or replaces what it needs, and changes to table
 * rows outlast a test.
 */
using System.Numerics;
using InterMsg;
using Lantern.Engine;
using Lantern.Forge;

namespace Lantern.Tests.People;

/// <summary>
/// A field, and people on it who move as their real controllers say, each movement a second long. There is no
/// server, and nobody sees them.
/// </summary>
public abstract class Field : IDisposable
{
    protected const float Frame = 1 / 60f;

    private readonly string folder = Directory.CreateTempSubdirectory("lantern").FullName;
    private readonly AnimatorController controller;

    protected Field()
    {
        Scene.Clear();
        Log.Output = null;
        // The tables stay loaded for later tests; only the first one that finds them empty pays
        // for it.
        if (JsonDB.mapinfoDBDict.Count == 0) TableFiles.Load();
        GameConfigManager.APP_PATH_D = folder + "/";
        Directory.CreateDirectory(folder + "/cache/data/vdm");
        File.WriteAllBytes(folder + "/cache/data/vdm/field.bin", FlatGround.File());
        GameRecastManager._instance.LoadNavMesh("field");
        Session = Global.mInterClient = new Node("session").Add<InterClient>();
        DisplayMap.mLayerMid = new DisplayLayer();
        // One clip for each name, as states may share one; each holds a single pose.
        AnimationClip[] clips = [.. HeroGraph.States.Select(state => state.Clip).Distinct().Select(name => new AnimationClip(name, 1, false, 1, [Quaternion.Identity], [Vector4.Zero]))];
        controller = new AnimatorController("hero", HeroGraph.Parameters, HeroGraph.States, HeroGraph.Any, clips);
    }

    protected InterClient Session { get; }

    public void Dispose()
    {
        Scene.Clear();
        DisplayMap.mTarget = null;
        Directory.Delete(folder, recursive: true);
        GC.SuppressFinalize(this);
    }

    /// <summary>Somebody of the school of swords in the middle of the field.</summary>
    private protected T Meet<T>(uint id, int type = InterGhost.GHOST_TYPE_PLAYER) where T : Player3D, new()
    {
        var somebody = CharacterTemplate.Make<T>("somebody").Copy().Need<T>();
        (somebody.mParam, somebody.mObjectType, somebody.mGhostJob) = (id, type, 100);
        // The session's record of the person, found by the id as text. A second person with the
        // same id replaces it.
        Session.mMap.mGhosts[id.ToString()] = new InterGhost { mID = id, mType = type };
        DisplayMap.mLayerMid!.add_object(somebody);
        somebody.SetPositionLogic(10, 10);
        // Hands over the body as if the clothes had just been loaded; the frame after it lets the
        // animator start.
        somebody.mPlayer3DRenderComponent.OnLoadClothDone(Body(), null);
        Step(0);
        return somebody;
    }

    private protected Player3DMain MeetHero()
    {
        // Figure and session must agree on id 1 and job 100, the job Meet gives.
        var hero = DisplayMap.mTarget = Meet<Player3DMain>(1, InterGhost.GHOST_TYPE_THIS);
        (hero.mIsMain, Session.mMainCharacter.mID, Session.mMainCharacter.mJob) = (true, 1, 100);
        return hero;
    }

    protected Node Body()
    {
        var body = Node.Template("body");
        body.Add<Animator>().Controller = controller;
        body.Add<Player3DAnimator>().renders = [body.Add<MeshRenderer>()];
        body.Get<MeshRenderer>()!.SharedMaterial = Toon.Figure;
        return body;
    }

    protected static void Step(float seconds)
    {
        // At least one frame, and a part of a frame counts as a whole: 0 gives one, 0.02 seconds
        // (1.2 frames) give two.
        for (var i = 0; i < MathF.Max(1, seconds / Frame); i++) Scene.Frame(Frame);
    }
}
