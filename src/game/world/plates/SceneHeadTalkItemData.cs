using System.Collections;
using System.Numerics;

namespace Lantern;

/// <summary>A bubble over somebody who says a line now and then.</summary>
public sealed partial class SceneHeadTalkItemData : Component
{
    private const float Hundredth = 0.01f;
    private const int Widest = 245;

    public uint currentUserTempID;
    public Node? followTarget;

    /// <summary>Hundredths above the ground, for somebody without a plate; else the bubble stands on that.</summary>
    public int bubbleHeight;
    public Vector3 nameOffset;

    private Routine? speaking;
    private Routine? SayDelayToShow;
    private Routine? SayDelayToClose;

    public OverHead Place { get; private set; } = null!;

    public void SetObjectData(uint userTempID, Node? target, string[] words, int wordHeight, int gap)
    {
        OnClose();
        (currentUserTempID, followTarget, bubbleHeight) = (userTempID, target, wordHeight);
        nameOffset = new Vector3(0, wordHeight * Hundredth, 0);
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
        SayDelayToClose?.Stop();
        SayDelayToShow = StartRoutine(DelayToShow(word));
    }

    public void OnClose()
    {
        speaking?.Stop();
        SayDelayToShow?.Stop();
        SayDelayToClose?.Stop();
        followTarget = null;
        offset_tf.SetActive(false);
        Place.Reset();
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => Place = new OverHead(Node.Need<Panel>()) { Rank = HeadRank.Bubble };

    protected override void OnLateUpdate()
    {
        if (!offset_tf.Active) return;
        var plate = SceneUIManager.PlateOf(currentUserTempID);
        var isDead = plate is { player.isDie: true };
        Place.Shape = isDead ? Rectangle.Empty : bubble_spr.Area.Move(new Vector2(bubble_spr.Node.LocalPosition.X, 0));
        Place.Lift = plate ? plate.Place.Shape.Top + 8 : 0;
        Place.Follow(followTarget, plate ? plate.nameOffset : nameOffset);
    }

    private IEnumerator DelayToShow(string word)
    {
        word_lbl.Overflow = Overflow.ResizeFreely;
        word_lbl.Text = word;
        if (word_lbl.Width > Widest) (word_lbl.Overflow, word_lbl.Width) = (Overflow.ResizeHeight, Widest);
        // The edge of the picture is shadow, and lies outside its size.
        (bubble_spr.Width, bubble_spr.Height) = (word_lbl.Width + 24, word_lbl.Height + 14);
        offset_tf.SetActive(true);
        yield return null;
        SayDelayToClose = StartRoutine(DelayToClose());
    }

    private IEnumerator DelayToClose()
    {
        yield return DelayWaitCache.Delay_3;
        offset_tf.SetActive(false);
        Place.Reset();
    }
}
