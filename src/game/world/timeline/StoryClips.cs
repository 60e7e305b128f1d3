/*
 * Turns the start and end of a clip into two messages. A subclass hands its pair of message keys
 * to the StoryClip constructor and supplies what goes with them through Said and SaidAtEnd;
 * OnBegin and OnEnd pass both to Say, which sends them unless Speaks forbids it. The keys and the
 * names inside the dictionaries are the whole contract with the listeners, so a change on one side
 * needs the same change on the other.
 */
using Lantern;

namespace MarloEngine.Timeline;

/// <summary>A clip of a story that only says when something begins and ends; whoever tells the story shows it.</summary>
public abstract class StoryClip(object begins, object ends) : ClipBehaviour
{
    /// <summary>
    /// Asked for when the clip begins, not in the constructor, because the fields are filled only
    /// after construction.
    /// </summary>
    protected abstract object? Said { get; }

    /// <summary>
    /// Null suits listeners that just have to close what is open.
    /// </summary>
    protected virtual object? SaidAtEnd => null;

    /// <summary>
    /// Checked at the start and at the end alike, so what it depends on must not change in between,
    /// or one of the two messages is lost.
    /// </summary>
    protected virtual bool Speaks => true;

    protected override void OnBegin() => Say(begins, Said);

    protected override void OnEnd() => Say(ends, SaidAtEnd);

    private void Say(object what, object? about)
    {
        if (!Speaks) return;
        // Keys are either numbers or strings, hence the object parameters; any other type fails at
        // the cast below.
        if (what is int number) MsgDispatch.SendMsg(number, about);
        else MsgDispatch.SendMsg((string)what, about);
    }
}

/// <summary>A line of the narrator.</summary>
public sealed class NarrationClip() : StoryClip(STORY_SHOW_NARRATION, STORY_OVER_NARRATION)
{
    public const string STORY_SHOW_NARRATION = "StoryManager_STORY_SHOW_NARRATION";
    public const string STORY_OVER_NARRATION = "StoryManager_STORY_OVER_NARRATION";

    public int narrationID;

    protected override object Said => narrationID;
}

/// <summary>Somebody speaks, or the player's own character.</summary>
public sealed class DialogClip() : StoryClip(STORY_SHOW_DIALOG, STORY_OVER_DIALOG)
{
    public const string STORY_SHOW_DIALOG = "StoryManager_STORY_SHOW_DIALOG";
    public const string STORY_OVER_DIALOG = "StoryManager_STORY_OVER_DIALOG";

    public int dialogID;
    public bool isSelf;

    protected override object Said => new Dictionary<string, object> { ["dialogID"] = dialogID, ["isSelf"] = isSelf };
}

/// <summary>The picture grows dark and light again along a curve.</summary>
public sealed class FadeInOutClip() : StoryClip(STORY_SHOW_FADE, STORY_OVER_FADE)
{
    public const string STORY_SHOW_FADE = "StoryManager_SHOW_STORY_FADE";
    public const string STORY_OVER_FADE = "StoryManager_OVER_STORY_FADE";

    public Curve curve = Curve.Straight;

    /// <summary>
    /// Length is read as the clip begins, so the listener can stretch the curve over the whole
    /// clip.
    /// </summary>
    protected override object Said => new Dictionary<string, object> { ["curve"] = curve, ["duration"] = Length };
}

/// <summary>A portrait of whom one is about to meet.</summary>
public sealed class BossPictureClip() : StoryClip(STORY_SHOW_BOSS_PICTURE, STORY_OVER_BOSS_PICTURE)
{
    public const string STORY_SHOW_BOSS_PICTURE = "StoryManager_SHOW_BOSS_PICTURE";
    public const string STORY_OVER_BOSS_PICTURE = "StoryManager_OVER_BOSS_PICTURE";

    public int pictureID;

    protected override object Said => pictureID;
}

public sealed class StoryAudioClip() : StoryClip(STORY_PLAY_SOUND, STORY_STOP_SOUND)
{
    public const int STORY_PLAY_SOUND = 33306;
    public const int STORY_STOP_SOUND = 33307;

    public string audioID = "";

    protected override object Said => audioID;

    /// <summary>
    /// The end names the sound again, so that the listener can tell which one is to stop.
    /// </summary>
    protected override object SaidAtEnd => audioID;

    protected override bool Speaks => audioID.Length > 0;
}
