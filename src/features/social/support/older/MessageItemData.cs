using LogicLibrary;

namespace Lantern;

/// <summary>A question in the older panel's list.</summary>
public sealed partial class MessageItemData : QXBaseData, IServiceCell
{
    public string mId { get; set; } = "";

    public void SetData(int index, IServicePanel target, EmailItemParam itemParam)
    {
        if (typeObj is null) Begin();
        Post("SetData", new Dictionary<string, object> { ["this"] = this, ["index"] = index, ["Target"] = target, ["itemParam"] = itemParam });
    }

    public void SeletItem() => Post("SeletItem", this);

    protected override void OnCreate()
    {
        if (typeObj is null) Begin();
    }

    protected override void OnDestroy() => Post("OnDestroy", this);

    /// <summary>A cell may be filled before it is first shown.</summary>
    private void Begin()
    {
        LoadLogic(nameof(MessageItemLogic));
        Post("Awake", this);
    }

    private static void Post(string what, object payload) => MsgDispatch.SendMsg("MessageItemData_" + what, payload, true);
}
