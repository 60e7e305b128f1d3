namespace Lantern;

/// <summary>A day on a panel that scripts bring. All that it does they do, in <c>SevenDayItemLogic</c>.</summary>
public sealed partial class SevenDayItemData : Component
{
    private const string LogicClass = "LogicLibrary.SevenDayItemLogic";

    public List<Sprite> mItemSprite = [];
    public object? typeObj;
    public int TypeID, Pos = int.MaxValue, mEffectID, mDay;
    public bool StartLoading, OpenEffect;
    public string EffectColor = "", CallBackMeth = "";
    public float mItemEffectTime, LoadingTime;

    public void init(Node target, int pos) => Call("init", new Dictionary<string, object> { ["target"] = target, ["pos"] = pos });

    public void OnClick() => Call("On_Click");

    public void Selected() => Call("On_Selected");

    public void PlaySound() => Call("ButtonSound");

    public void ClearItemObj() => Call("ClearItemObj");

    protected override void OnCreate()
    {
        typeObj = HotInterface.InitObject(LogicClass);
        Call("OnAwake", this);
    }

    protected override void OnFirstFrame() => Call("OnStart");

    protected override void OnUpdate() => Call("OnUpdate");

    private void Call(string operation, object? param = null)
    {
        if (typeObj is not null) HotInterface.CallMethod(typeObj, LogicClass, operation, param);
    }
}

/// <summary>Gives a scroll bar its size for good.</summary>
public sealed partial class SevenDayScroll : Component
{
    private const float Size = 0.1414f;

    protected override void OnFirstFrame()
    {
        Scroll.BarSize = Size;
        Scroll.LockSize = true;
    }
}
