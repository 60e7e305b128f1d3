using LogicLibrary;

namespace Lantern;

/// <summary>A question in the older panel's list.</summary>
public sealed partial class MessageItemData : QXBaseData, IServiceCell
{
    public string mId { get; set; } = "";

    public void SetData(int index, IServicePanel target, EmailItemParam itemParam)
    {
        if (typeObj is null) Begin();
        Post("SetData", new Dictionary<string, object>
        {
            ["this"] = this, ["index"] = index, ["Target"] = target, ["itemParam"] = itemParam,
        });
    }

    public void SeletItem() => Post("SeletItem", this);

    /// <summary>One that was never seen is not told of its end, but its logic has to hear of it.</summary>
    public void Remove()
    {
        End();
        Node.Destroy();
    }

    protected override void OnCreate()
    {
        if (typeObj is null) Begin();
    }

    protected override void OnDestroy() => End();

    /// <summary>A cell may be filled before it is first shown.</summary>
    private void Begin()
    {
        LoadLogic(nameof(MessageItemLogic));
        Post("Awake", this);
    }

    private void End()
    {
        if (typeObj is not null) Post("OnDestroy", this);
        typeObj = null;
    }

    private static void Post(string what, object payload) => MsgDispatch.SendMsg("MessageItemData_" + what, payload, true);
}
