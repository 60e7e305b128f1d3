namespace Lantern;

/// <summary>How far a reward is, in the order in which lists show them. Every server numbers these in its own way: never cast.</summary>
public enum RewardState
{
    /// <summary>It can be claimed.</summary>
    Ready,

    /// <summary>Not earned yet; the button leads to where it is earned.</summary>
    Go,

    /// <summary>Not earned yet, and there is nowhere to go.</summary>
    Waiting,

    Claimed,
}
