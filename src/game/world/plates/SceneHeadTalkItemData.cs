using System.Collections;
using System.Numerics;
using Lantern.Engine;

namespace Lantern;

/// <summary>A bubble over somebody who says a line now and then.</summary>
public sealed partial class SceneHeadTalkItemData : Component
{
    private const float Hundredth = 0.01f;
    private const int Widest = 245;

    public uint currentUserTempID;
    public Node? followTarget;

    /// <summary>Hundredths above the ground.</summary>
    public int bubbleHeight;

    private OverHead? place;
    private Routine? speaking;
    private Routine? SayDelayToShow;

    public void SetObjectData(uint userTempID, Node? target, string[] words, int wordHeight, int gap)
    {
        (currentUserTempID, followTarget, bubbleHeight) = (userTempID, target, wordHeight);
        speaking?.Stop();
        if (target) speaking = StartRoutine(DelayToSay(Chance.Source.Next(5), words, gap));
    }

    public IEnumerator DelayToSay(int delay, string[] words, int gap)
    {
        yield return Wait.Seconds(delay);
        while (true)
        {
            Say(words[Chance.Source.Next(words.Length)]);
            yield return Wait.Seconds(gap);
        }
    }

    public void Say(string word)
    {
        SayDelayToShow?.Stop();
        SayDelayToShow = StartRoutine(DelayToShow(word));
    }

    public void OnClose()
    {
        StopRoutines();
        followTarget = null;
        offset_tf.SetActive(false);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => place = new OverHead(Node.Need<Panel>());

    protected override void OnLateUpdate() => place!.Follow(followTarget, new Vector3(0, bubbleHeight * Hundredth, 0));

    private IEnumerator DelayToShow(string word)
    {
        word_lbl.Overflow = Overflow.ResizeFreely;
        word_lbl.Text = word;
        if (word_lbl.Width > Widest) (word_lbl.Overflow, word_lbl.Width) = (Overflow.ResizeHeight, Widest);
        (bubble_spr.Width, bubble_spr.Height) = (word_lbl.Width + 36, word_lbl.Height + 32);
        offset_tf.SetActive(true);
        yield return DelayWaitCache.Delay_3;
        offset_tf.SetActive(false);
    }
}
