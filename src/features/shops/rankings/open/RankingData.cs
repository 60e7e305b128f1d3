namespace Lantern;

/// <summary>A ranking for scripts to fill: it tells them what happens, and can ask for a friend.</summary>
public sealed partial class RankingData() : ScriptedView("RankingLogic", "Ranking_")
{
    /// <summary>The script's numbers for its six charts.</summary>
    public int QYRANK, ZSRANK, FSRANK, DZRANK, TTRANK, ZLRANK;

    public RankingScroll _RankingScroll = null!;

    /// <summary>Whom the buttons are about.</summary>
    public string? rankingName;

    /// <param name="name">His role id, written out.</param>
    public static void AddFriend(string name) => MsgDispatch.SendMsg(LocalMsgType.ADDFRIEND, name);

    /// <summary>For a script to patch.</summary>
    public static void CheckPlayer(string name) { }

    public void AddFriend()
    {
        if (rankingName is not null) AddFriend(rankingName);
    }

    public void CheckEquip()
    {
        if (rankingName is not null) CheckPlayer(rankingName);
    }

    public override void Requestor(FullShieldWindowMsg menu) => Post(nameof(Requestor), ("this", this), ("param", menu));

    public void ZL_Click() => Post(nameof(ZL_Click));

    public void RankingName_Click(Getnameandpos entry) => Post(nameof(RankingName_Click), ("this", this), ("param", entry));

    public void Select(Node element) => Post(nameof(Select), ("this", this), ("param", element));

    public void PrivateChat() => Post(nameof(PrivateChat));

    public void PlaySound() => Post(nameof(PlaySound));

    protected override void OnFirstFrame() => Post("Start");

    protected override void OnUpdate() => Post("Update");

    protected override void OnFixed() => Post("FixedUpdate");

    protected override void OnEnable() => Post("OnEnable");

    protected override void OnDisable() => Post("OnDisable");
}

/// <summary>Keeps the knob of a scroll bar at one size, however long the list is.</summary>
public class RankingScroll : Component
{
    public ScrollBar Scroll = null!;

    protected virtual float KnobSize => 0.13133f;

    public void ReSetBarValue() => Node.Need<ScrollBar>().Value = 0;

    protected override void OnFirstFrame()
    {
        Scroll = Node.Need<ScrollBar>();
        Scroll.BarSize = KnobSize;
        Scroll.LockSize = true;
        if (Scroll.Foreground) Scroll.Foreground.Node.LocalScale = System.Numerics.Vector3.One;
    }
}

/// <summary>What a row of the scripts' ranking tells of a click on it.</summary>
public sealed class Getnameandpos
{
    public string name = "";
    public float xpos;
    public float ypos;
    public string state = "";
}
