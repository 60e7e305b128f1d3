using System.Numerics;
using MarloEngine.Timeline;

namespace Lantern;

/// <summary>A scene as it is written down, line by line; the timeline beside it gets its tracks from here.</summary>
public sealed class StoryScript : Component
{
    [Copied] public List<StoryCue> cues = [];

    protected override void OnCreate()
    {
        if (Node.Get<TimelinePlayer>() is not { } player) return;
        player.Tracks = [.. cues.GroupBy(cue => cue.who).Select(part => new TimelineTrack
        {
            Name = part.Key,
            Bound = Node.Find(part.Key),
            Clips = [.. part.Select(cue => new TimelineClip { Start = cue.start, Length = cue.length, Asset = AssetOf(cue) })],
        })];
    }

    private static ClipAsset AssetOf(StoryCue cue) => cue.kind switch
    {
        "say" => new DialogPlayableAsset { dialogID = cue.value.QXToInt(), isSelf = cue.who.Contains("character") },
        "tell" => new NarrationPlayableAsset { narrationID = cue.value.QXToInt() },
        "boss" => new BossPicturePlayableAsset { pictureID = cue.value.QXToInt() },
        "darken" => new FadeInOutPlayableAsset { curve = Curve.Straight },
        "lighten" => new FadeInOutPlayableAsset { curve = Curve.Of((0, 1), (1, 0)) },
        "sound" => new StoryAudioPlayableAsset { audioID = cue.value },
        "look" => new CameraPlayableAsset { cue = cue },
        _ => new ActorPlayableAsset { cue = cue },
    };
}

[Serializable]
public sealed class StoryCue
{
    public string who = "";
    public string kind = "";
    public float start;
    public float length = 1;
    public string value = "";

    /// <summary>Where it begins and ends. A camera has two more places: what it looks at then.</summary>
    public Vector3 from;
    public Vector3 to;
    public Vector3 fromAim;
    public Vector3 toAim;
}

/// <summary>A camera that sees the scene while its clip lasts, and glides from one place to another.</summary>
public sealed class CameraPlayableAsset : ClipAsset
{
    public StoryCue cue = new();

    public override ClipBehaviour Create() => new Glide(cue);

    private sealed class Glide(StoryCue cue) : ClipBehaviour
    {
        private float time;
        private Node? camera;

        protected override void OnBegin() => time = 0;

        protected override void OnFrame(Node? bound)
        {
            if (!bound) return;
            if (!camera) (camera = bound).SetActive(true);
            time += Clock.Delta;
            // Slow at both ends.
            var share = Math.Clamp(time / Length, 0, 1);
            share = share * share * (3 - 2 * share);
            camera.LocalPosition = Vector3.Lerp(cue.from, cue.to, share);
            camera.LocalRotation = Angles.Looking(Vector3.Lerp(cue.fromAim, cue.toAim, share) - camera.LocalPosition);
        }

        protected override void OnEnd() => camera.OrNull()?.SetActive(false);
    }
}

/// <summary>Somebody does something: stands, runs to a place, draws his blade.</summary>
public sealed class ActorPlayableAsset : ClipAsset
{
    public StoryCue cue = new();

    public override ClipBehaviour Create() => new Act(cue);

    private sealed class Act(StoryCue cue) : ClipBehaviour
    {
        private float time;
        private bool posed;

        protected override void OnBegin() => (time, posed) = (0, false);

        protected override void OnFrame(Node? bound)
        {
            // He may come a moment late.
            time += Clock.Delta;
            if (!bound) return;
            if (!posed)
            {
                posed = true;
                bound.GetBelow<Animator>().OrNull()?.Play(cue.value, 0.2f);
            }
            if (cue.kind != "go") return;
            bound.LocalPosition = Vector3.Lerp(cue.from, cue.to, Math.Clamp(time / Length, 0, 1));
            bound.LocalRotation = Angles.Looking((cue.to - cue.from) with { Y = 0 });
        }
    }
}
