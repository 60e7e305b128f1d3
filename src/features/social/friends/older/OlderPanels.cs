namespace Lantern;

/// <summary>An older form of the panel, with a help text.</summary>
public class AddFriendPanelData : AddFriendPanelView
{
    public void ShowHelp() => Global.ShowHelp(FriendApplyPanelData.Help);
}

public class RecommendFriendItemData : RecommendFriendItemView;

/// <summary>An older form of the panel, with a help text.</summary>
public class FriendApplyPanelData : FriendApplyPanelView
{
    internal const int Help = 130;

    public void ShowHelp() => Global.ShowHelp(Help);
}

public class FriendApplyItemData : FriendApplyItemView;

public sealed class FriendsScroll : RankingScroll
{
    protected override float KnobSize => 0.14286f;
}
