namespace Lantern;

/// <summary>A gift for each of the first days, and a closer look at one of them.</summary>
public sealed partial class QiRiHaoLiData() : WelfarePage("QiRiHaoLi")
{
    /// <summary>Takes what the page was opened with.</summary>
    public Action<object?>? LogicInit;

    public override void Init(object? param) => LogicInit?.Invoke(param);

    public void Button_Click() => Post(nameof(Button_Click));
}

/// <summary>The same page in a window of its own.</summary>
public sealed partial class DayGiftsPageView : CustomBehavior
{
    public override void Init(object? param) => days.Init(param);
}

/// <summary>One day in the list.</summary>
public sealed partial class QiRiHaoLiUpItemData : QXBaseData
{
    private const string Prefix = nameof(QiRiHaoLiUpItemData);

    public int day;

    public void OnItemClick() => MsgDispatch.SendMsg(Prefix + "_OnItemClick", this, true);

    public void OnGetClick()
    {
        Global.OpenCloseSound();
        ToServer.qrhl.ClaimDay(day);
    }

    protected override void OnCreate()
    {
        LoadLogic(nameof(LogicLibrary.QiRiHaoLiUpItemLogic));
        MsgDispatch.SendMsg(Prefix + "_Awake", this, true);
    }

    protected override void OnFirstFrame() => MsgDispatch.SendMsg(Prefix + "_Start", this, true);

    protected override void OnDestroy() => MsgDispatch.SendMsg(Prefix + "_OnDestroy", this, true);
}
