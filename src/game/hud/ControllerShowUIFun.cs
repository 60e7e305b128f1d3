namespace Lantern;

/// <summary>Shows and hides groups of parts of the main screen, for whoever needs the room.</summary>
public sealed class ControllerShowUIFun : Component
{
    public ControllerShowUIInfo[] ControllerShowUIs = [];

    /// <summary>Everything comes back with the first group, whatever that is for.</summary>
    public void OnShowFunctin(ControllerShowData wish)
    {
        var show = wish.Object is true;
        Show(Array.Find(ControllerShowUIs, group => group.Type == wish.Type), show);
        if (wish.Type == ControllerShowData.EventType.All) Show(ControllerShowUIs.FirstOrDefault(), show);
    }

    protected override void OnCreate() => this.Listen<ControllerShowData>("ControllerShowUIFun", OnShowFunctin);

    private static void Show(ControllerShowUIInfo? group, bool show)
    {
        foreach (var part in group?.NeedControlShowTf ?? []) part.OrNull()?.SetActive(show);
    }
}

public sealed class ControllerShowUIInfo
{
    public ControllerShowData.EventType Type;
    public Node?[] NeedControlShowTf = [];
}

/// <summary>Says which group of the main screen comes or goes.</summary>
public sealed class ControllerShowData
{
    public EventType Type;
    public object? Object;

    public enum EventType
    {
        Default = 0,
        All = 100,
        Arena = 101,
        type1 = 102,
        type2 = 103,
        type3 = 104,
        type4 = 105,
    }
}
