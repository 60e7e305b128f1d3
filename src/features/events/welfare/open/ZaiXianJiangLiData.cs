namespace Lantern;

/// <summary>The icon that counts down to the next gift for time online, and the small window behind it.</summary>
public sealed partial class ZaiXianJiangLiData : QXBaseData
{
    private const string Prefix = "ZaiXianJiangLi";

    private float time;

    public TweenScale? iconTween => ICONWidget.Node.Get<TweenScale>();

    public void ICON_Click() => Post(nameof(ICON_Click));

    public void Button_Click() => Post(nameof(Button_Click));

    public void Close_Click() => Post(nameof(Close_Click));

    public void CountTime() => Post(nameof(CountTime));

    /// <summary>A new count begins with a whole second; otherwise it would be over before the server pays.</summary>
    internal void BeginSecond() => time = 0;

    protected override void OnCreate()
    {
        LoadLogic(nameof(LogicLibrary.ZaiXianJiangLiLogic));
        Post("Awake", this);
    }

    protected override void OnUpdate()
    {
        if ((time += Clock.Delta) < 1) return;
        time -= 1;
        CallMethodNoParam("Update");
    }

    protected override void OnDestroy() => Post("OnDestroy", this);

    private static void Post(string what, object? param = null) => MsgDispatch.SendMsg($"{Prefix}_{what}", param, true);
}
