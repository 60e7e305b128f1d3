using System.Collections;

namespace Lantern;

/// <summary>What the screens at the end of a dungeon have in common.</summary>
public abstract class ResultView : CustomBehavior
{
    /// <summary>From so many on, rewards no longer fit and begin at the edge.</summary>
    private const int Crowd = 11;

    private const float BeforeForeground = 0.05f;

    public int typeId;
    public int configId;

    /// <summary>Attempts left against a personal boss, where the server told them.</summary>
    public int? nParam1;

    protected static void Play(string sound) => MsgDispatch.SendMsg(LocalMsgType.PLAY_SOUND, sound, true);

    /// <summary>It opens when he has left the map.</summary>
    protected static void WantAdvice() => SystemOpenUtil.enterOpenUIID = Functions.BecomeStronger;

    /// <summary>Rewards come as one list: thing, count, thing, count.</summary>
    protected static List<CommonAwardInfo> Awards(IEnumerable<int>? pairs) =>
        [.. (pairs ?? []).Chunk(2).Where(pair => pair is [_, > 0]).Select(pair => new CommonAwardInfo { typeId = pair[0], num = pair[1] })];

    /// <summary>Without stars the row is hidden.</summary>
    protected static void ShowStars(Node row, List<Sprite> stars, int? earned, string lit = "img_scxx1")
    {
        row.SetActive(earned is not null);
        foreach (var (i, star) in stars.Index()) star.SpriteName = i < earned ? lit : "img_heisexx1";
    }

    protected static void CentreFew(Grid rewards, ScrollView view, Pivot edge = Pivot.Left) => rewards.Repositioned = () =>
    {
        view.ContentPivot = rewards.GetChildList().Count < Crowd ? Pivot.Centre : edge;
        view.ResetPosition();
    };

    protected static IEnumerator CountDown(int seconds, Action<int> show, Action over)
    {
        for (; seconds > 0; seconds--)
        {
            show(seconds);
            yield return DelayWaitCache.Delay_1;
        }
        over();
    }

    protected void ReadDungeon(object? param)
    {
        typeId = BusParam.Get<int?>(param, "nCopyTypeID") ?? typeId;
        configId = BusParam.Get<int?>(param, "nCopyID") ?? configId;
        nParam1 = BusParam.Get<int?>(param, "nParam1");
    }

    protected void SetLayer() => After(BeforeForeground, () => UIManager.GetInstance().ChangeSpecificLayer(Node, UILayerType.Foreground));
}
