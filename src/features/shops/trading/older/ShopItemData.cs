namespace Lantern;

/// <summary>A view whose logic only scripts supply: all that it does is tell what happens.</summary>
public abstract class ScriptedShopView(string logic, string prefix) : CustomBehavior
{
    protected override void OnCreate()
    {
        className = "LogicLibrary." + logic;
        typeObj = HotInterface.ScriptClasses?.Invoke(className);
        Post("Awake");
    }

    protected override void OnDestroy() => Post("OnDestroy");

    protected void Post(string name) => MsgDispatch.SendMsg(prefix + name, this, true);

    protected void Post(string name, params (string Key, object? Value)[] values) =>
        MsgDispatch.SendMsg(prefix + name, values.ToDictionary(value => value.Key, value => value.Value), true);
}

/// <summary>A cell of goods for the shops of scripts.</summary>
public sealed partial class ShopItemData() : ScriptedShopView("ShopItemLogic", "ShopItem_")
{
    public void InitGood(shop_itemDB good) => Post(nameof(InitGood), ("data", this), ("good", good));

    public void On_Click() => Post(nameof(On_Click));

    public void Item_Click() => Post(nameof(Item_Click));

    public void On_DragStart() => Post(nameof(On_DragStart));

    public void On_DragEnd() => Post(nameof(On_DragEnd));
}
