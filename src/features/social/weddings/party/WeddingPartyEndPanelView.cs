using LogicLibrary;

namespace Lantern;

/// <summary>What the party has brought. It leads home by itself.</summary>
public sealed partial class WeddingPartyEndPanelView : CustomBehavior
{
    private const string GuildGround = "ghcj";
    private const int OutOfMap = 10;

    /// <summary>The kind of dungeon; one of them goes on without leaving.</summary>
    public int typeId;

    public override void Init(object? param)
    {
        if (param is not Dictionary<string, object?> told) return;
        typeId = BusParam.Get<int>(told, "nCopyTypeID");
        CreatItem(BusParam.Get(told, "rewards") as List<int> ?? [], BusParam.Get<int>(told, "commonAward"));
        if (BusParam.Get<int>(told, "time") is not (> 0 and var seconds)) return;
        Countdown.Start(timer_lbl, seconds, TimeIsUp, left => Global.GetTip("U_L_P_D_11772", left));
    }

    /// <param name="reward">Thing, count, thing, count.</param>
    /// <param name="commonAward">A row of awards, where there are no others.</param>
    public void CreatItem(List<int> reward, int commonAward)
    {
        if (reward.Count > 0)
        {
            var pairs = reward.Chunk(2).Where(pair => pair is [_, > 0]);
            ItemCell.Fill(itemGrid_grid, pairs.Select(pair => new CommonAwardInfo { typeId = pair[0], num = pair[1] }));
        }
        else if (commonAward > 0) ItemCell.Fill(itemGrid_grid, Global.ParseAwardMsg(commonAward));
    }

    public void LeaveClick() => Close(true);

    public void Close(bool leaves)
    {
        UIManager.GetInstance().Close("weddingpartyendpanel");
        if (leaves) Fly();
    }

    private void TimeIsUp() => Close(ModelManager.Instance.Get<ExperiencePanelLogic>().AccountNeedSpecial(typeId) == 0);

    private static void Fly()
    {
        if (My.Session.mMap.mMap_ID != GuildGround) My.Session.Fly("any", 0, 0, 1, "", OutOfMap);
        StorylineManager.CanOpenLeaveStoryline = true;
    }
}
