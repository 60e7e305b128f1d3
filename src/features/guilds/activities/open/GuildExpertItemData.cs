using GameActivity2;

namespace Lantern;

/// <summary>A task of the guild's or the team's experts. Both lists are panels of their own.</summary>
public sealed partial class GuildExpertItemData : Component
{
    public const string CloseExperts = "ExperPanel_Close";
    public const int Guild = 0, Team = 1;

    private const int InProgress = 0, Claimable = 1, Claimed = 2;
    private const int FirstFunction = 1000;

    public int mType;
    public int mState;
    public int mId;

    /// <summary>Where the task is done: a function, or below 1000 a channel of the chat.</summary>
    public int LinkId;

    private RewardState RowState => mState switch
    {
        Claimable => RewardState.Ready,
        InProgress when LinkId > 0 => RewardState.Go,
        Claimed => RewardState.Claimed,
        _ => RewardState.Waiting,
    };

    private string Caption => mState switch
    {
        Claimable => Global.GetTip("BTN_TYPE_1"),
        InProgress => Global.GetTip(mType == Guild ? "BTN_TYPE_3" : "BTN_TYPE_0"),
        _ => "",
    };

    /// <summary>What can be claimed comes first, what is claimed last.</summary>
    public static int ChangeStateNum(int state) => state switch { Claimable => 0, InProgress => 1, _ => 2 };

    public void SetData(int type, object param)
    {
        mType = type;
        switch (param)
        {
            case GuildManNode task: Show(task.id, task.state, task.desc, task.finishNum, task.totalNum, task.awards, task.link); break;
            case TeamManNode task: Show(task.id, task.state, task.desc, task.finishNum, task.totalNum, task.awards, task.link); break;
        }
    }

    public void SetBtnState() => new RewardRow(task_go).State(RowState, GoClick, Caption);

    public void GoClick()
    {
        PlaySound();
        if (mState == Claimable)
        {
            if (mType == Guild) ToServer.GameActivity.ClaimGuildExpertTask(new() { id = mId });
            else ToServer.GameActivity.ClaimTeamExpertTask(new() { id = mId });
        }
        if (mState != InProgress) return;
        LoggerHelper.Debug("LinkID" + LinkId);
        if (LinkId < 1) return;
        MsgDispatch.SendMsg(CloseExperts, 1);
        if (LinkId >= FirstFunction) SystemOpenUtil.OpenPanel(LinkId);
        else UIManager.OpenPanel("chatpanel", new Dictionary<string, object> { ["way"] = LinkId.ToString() });
    }

    public void PlaySound() => Global.OpenCloseSound();

    private void Show(int id, int state, string? text, int done, int total, List<CommonSpace.ItemNode> awards, int link)
    {
        (mId, mState, LinkId) = (id, state, link);
        new RewardRow(task_go).Show(text ?? "", Global.ParseAwardMsg(awards)).Progress(done, total);
        SetBtnState();
    }
}
