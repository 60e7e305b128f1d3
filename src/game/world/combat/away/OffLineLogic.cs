using Lantern;

namespace LogicLibrary;

/// <summary>
/// Reads what the server says in one text about the time away: times; experience; the two offers; whether they can be claimed.
/// </summary>
public sealed partial class OffLineLogic
{
    private const int Window = 41;
    private const int Terms = 1;
    private const int Reset = 4;
    private const string Nothing = "0#0;0#0;0,0,0,0,0#0,0,0,0,0;E";

    public OfflineData offLine = null!;

    /// <summary>Seconds away.</summary>
    public int OffTime;

    /// <summary>Seconds until the experience is lost.</summary>
    public int DeadTime;

    public uint ExpNow;
    public uint ExpMax;

    // What a single claim leads to

    public uint NextExp;
    public uint NextExpMax;
    public int LevelUpNum;
    public float OverSliderValue;

    // What a double claim leads to

    public uint NextExpDouble;
    public uint NextExpMaxDouble;
    public int LevelUpNumDouble;
    public float OverSliderValueDouble;

    public void Bind(OfflineData view) => offLine = view;

    public void OnEnable() => MsgDispatch.AddListener(InterProtocol.cResNPCTalkWindow, OnTalk);

    public void OnDisable() => MsgDispatch.RemoveListener(InterProtocol.cResNPCTalkWindow, OnTalk);

    public void Start()
    {
        offLine.buttonSingle.Node.SetActive(false);
        offLine.buttonDouble.Node.SetActive(false);
        Ask("100");
    }

    /// <param name="times">"1" or "2". What comes of it is in the server's next text.</param>
    public void Claim(string times)
    {
        Global.OpenCloseSound();
        Ask(times);
    }

    /// <summary>Parts that are missing count as nothing.</summary>
    public void SetContent(string content)
    {
        string[] parts = [.. StringHelper.SplitString(content, ';'), "", "", "", ""];
        (OffTime, DeadTime) = Pair(parts[0], OffTime, DeadTime);
        (ExpNow, ExpMax) = Pair(parts[1], ExpNow, ExpMax);
        string[] offers = [.. StringHelper.SplitString(parts[2], '#'), "", ""];
        ShowSingle(offers[0]);
        ShowDouble(offers[1]);
        ShowButtons(parts[3]);
        ShowTimes();
        RunBars();
    }

    private static void Ask(string what) => Global.mInterClient.OrNull()?.IconTalk("lxgj", "", what);

    /// <summary>Two numbers; one that does not read keeps its value.</summary>
    private static (T, T) Pair<T>(string text, T first, T second) where T : struct, IParsable<T>
    {
        string[] parts = [.. StringHelper.SplitString(text, '#'), "", ""];
        return (T.TryParse(parts[0], null, out var one) ? one : first, T.TryParse(parts[1], null, out var two) ? two : second);
    }

    private void OnTalk(object? param)
    {
        if (BusParam.Get<int>(param, "windowid") != Window) return;
        var talk = BusParam.Get<int>(param, "talkid");
        if (talk == Reset) SetContent(Nothing);
        else if (talk == Terms) SetContent((BusParam.Get(param, "msg") as string ?? "").Split('?')[0]);
    }
}
