/*
 * OnUpdate gathers time, and when updateTime is reached UpdateFrame moves suffixNow on by one.
 * SetAllSprite then gives the sprites the name made of prefix and number, from names kept in
 * cacheFrameStrings. ChangeAnimation swaps the series while it runs, and PlayOnce starts again at
 * the first frame.
 */
namespace Lantern;

/// <summary>Pictures that follow each other, numbered from the first to the last.</summary>
public sealed class QXFrameAnimation : Component
{
    /// <summary>All show the same frame. Without any it is the sprite beside it.</summary>
    public readonly List<Sprite> spriteList = [];

    [Copied] public string prefix = "";
    [Copied] public int suffixBegin;
    [Copied] public int suffixEnd;
    [Copied] public float updateTime = 0.1f;

    /// <summary>Pause after each round.</summary>
    [Copied] public float delayTime;

    /// <summary>Does not start with the first frame, so that many of them do not beat as one.</summary>
    [Copied] public bool isRandom;

    /// <summary>Hides after the last frame.</summary>
    [Copied] public bool playOnceOnEnable;

    private static int randomSeed = -1;

    private string[] cacheFrameStrings = [];

    public float time { get; private set; }

    public float doDelayTime { get; private set; }

    public int suffixNow { get; private set; }

    public void ChangeAnimation(string prefix, int suffixBegin, int suffixEnd, float updateTime)
    {
        if (prefix.Length > 0) this.prefix = prefix;
        (this.suffixBegin, this.suffixEnd, this.updateTime) = (suffixBegin, suffixEnd, updateTime);
        // Emptied by hand because SetAllSprite rebuilds only when the count differs: from 1–4 to
        // 5–8 it stays four, and the old names would remain.
        cacheFrameStrings = [];
        if (suffixNow < suffixBegin || suffixNow > suffixEnd) suffixNow = suffixBegin;
        SetAllSprite();
    }

    public void PlayOnce()
    {
        (suffixNow, time) = (suffixBegin, 0);
        SetAllSprite();
        Node.QXShow();
    }

    protected override void OnFirstFrame()
    {
        var frames = Math.Max(1, suffixEnd - suffixBegin + 1);
        // The shared counter gives each animation the next start: with 4 frames the offsets run 0,
        // 1, 2, 3, 0.
        suffixNow = suffixBegin + (isRandom ? ++randomSeed % frames : 0);
        SetAllSprite();
    }

    protected override void OnUpdate()
    {
        if (doDelayTime > 0)
        {
            doDelayTime -= Clock.Delta;
            return;
        }
        time += Clock.Delta;
        if (time < updateTime) return;
        // What is left over is dropped, so a slow frame moves on by one picture and skips none.
        time = 0;
        UpdateFrame();
    }

    private void UpdateFrame()
    {
        if (++suffixNow > suffixEnd)
        {
            if (playOnceOnEnable)
            {
                // suffixNow stays one past suffixEnd here until PlayOnce sets it back.
                Node.QXHide();
                return;
            }
            suffixNow = suffixBegin;
            doDelayTime = delayTime;
        }
        SetAllSprite();
    }

    private void SetAllSprite()
    {
        if (spriteList.Count == 0 && Node.Get<Sprite>() is { } own) spriteList.Add(own);
        // At least one name, even if suffixEnd lies before suffixBegin. Prefix "a" with 3 to 5
        // gives a3, a4, a5.
        var frames = Math.Max(1, suffixEnd - suffixBegin + 1);
        if (cacheFrameStrings.Length != frames)
        {
            cacheFrameStrings = [.. Enumerable.Range(suffixBegin, frames).Select(frame => prefix + frame)];
        }
        var name = cacheFrameStrings[Math.Clamp(suffixNow - suffixBegin, 0, frames - 1)];
        foreach (var sprite in spriteList) sprite.SpriteName = name;
    }
}
