namespace Lantern;

/// <summary>The button of a reward: vermilion with a red point, jade, grey, or gone for a stamp. A grey one still takes clicks.</summary>
public static class StateButton
{
    /// <param name="caption">In place of the usual word for the state.</param>
    public static void Show(Node button, RewardState state, Node? stamp = null, Node? redPoint = null, string? caption = null)
    {
        var (ground, word) = state switch
        {
            RewardState.Go => ("button-jade", Global.GetTip("REWARD_GO")),
            RewardState.Waiting => ("button-grey", Global.GetTip("REWARD_WAITING")),
            _ => ("button-red", Global.GetTip("REWARD_CLAIM")),
        };
        button.Get<Sprite>()!.SpriteName = ground;
        button.GetBelow<Label>()!.Text = caption ?? word;
        button.SetActive(state != RewardState.Claimed);
        if (stamp) stamp.SetActive(state == RewardState.Claimed);
        if (redPoint) redPoint.SetActive(state == RewardState.Ready);
    }
}
