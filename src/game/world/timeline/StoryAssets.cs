/*
 * Holds the settings a scene keeps for each kind of story clip and makes the running clip out of
 * them. Each Create builds a new behaviour and hands every field over by name, so a field added to
 * an asset reaches its clip only if Create passes it on as well. StorySexControl merely carries a
 * choice for others to read.
 */
namespace MarloEngine.Timeline;

// What scenes say about their clips.

public sealed class NarrationPlayableAsset : ClipAsset
{
    public int narrationID;

    public override ClipBehaviour Create() => new NarrationClip { narrationID = narrationID };
}

public sealed class DialogPlayableAsset : ClipAsset
{
    public int dialogID;
    public bool isSelf;

    public override ClipBehaviour Create() => new DialogClip { dialogID = dialogID, isSelf = isSelf };
}

/// <summary>
/// Only the curve is kept here; the duration is the clip's own length, which FadeInOutClip reads
/// when it begins.
/// </summary>
public sealed class FadeInOutPlayableAsset : ClipAsset
{
    public Curve curve = Curve.Straight;

    public override ClipBehaviour Create() => new FadeInOutClip { curve = curve };
}

public sealed class BossPicturePlayableAsset : ClipAsset
{
    public int pictureID;

    public override ClipBehaviour Create() => new BossPictureClip { pictureID = pictureID };
}

public sealed class StoryAudioPlayableAsset : ClipAsset
{
    /// <summary>
    /// Left empty, the clip sends no message at all, neither at its start nor at its end.
    /// </summary>
    public string audioID = "";

    public override ClipBehaviour Create() => new StoryAudioClip { audioID = audioID };
}

public sealed class AnimationClipPlayableAsset : ClipAsset
{
    public AnimationControllerType type;
    public string variableName = "";
    /// <summary>
    /// For a Trigger this is the trigger's name; for the other types it is text that is parsed when
    /// the clip acts.
    /// </summary>
    public string value = "";

    public override ClipBehaviour Create() => new AnimationClipPlayable { type = type, variableName = variableName, value = value };
}

/// <summary>Which of two actors somebody in a story is for.</summary>
public enum StorySexControlType
{
    Default = 0,
    Man = 200,
    Woman = 201,
}

/// <summary>For scripts.</summary>
public sealed class StorySexControl : Component
{
    public StorySexControlType mSex;
}
