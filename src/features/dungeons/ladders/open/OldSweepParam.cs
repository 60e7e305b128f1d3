namespace Lantern;

/// <summary>What the sweep pop-up shows, and up to three ways to sweep, where no row of a layer says so.</summary>
public sealed class OldSweepParam
{
    public List<CommonAwardInfo> award = [];

    /// <summary>In place of the awards.</summary>
    public string desp = "";

    public float freeScale = 1;
    public int freeCost;
    public string freeTip = "", freeName = "";
    public Action? freeAction;
    public bool freeNeedGrey;

    public float firstScale = 1;
    public int firstCost;
    public string firstTip = "", firstName = "";
    public Action? firstAction;
    public bool firstNeedGrey;

    public float secondScale = 1;
    public int secondCost;
    public string secondTip = "", secondName = "";
    public Action? secondAction;
    public bool secondNeedGrey;

    public Dictionary<string, object?>? otherParam;
}
