namespace Lantern;

/// <summary>The buttons beside the money: where more of it comes from.</summary>
public sealed partial class QxMenuControllerView
{
    public void AddYinliang() => ShowSource(Money.Gold);

    public void AddYuanbao() => ShowSource(Money.BoundJade);

    public void AddXianyu()
    {
        if (qxFullShield.curMenu?.Contain($"{Functions.Recharge}") != true) SystemOpenUtil.OpenPanel(Functions.BuyJade);
    }

    /// <summary>Names the tab of this window that gives it, else shows the tip of the thing, which leads elsewhere.</summary>
    private void ShowSource(int itemId)
    {
        if (InterClient.mItemDesp2.GetValueOrDefault(itemId)?._DB is not { } item)
        {
            LoggerHelper.Error("不存在物品id：" + itemId);
            return;
        }
        foreach (var source in item._button_name.Split('|', StringSplitOptions.RemoveEmptyEntries))
        {
            if (!int.TryParse(source.Split('#')[0], out var function))
            {
                LoggerHelper.Error(itemId + "物品来源格式错误");
                return;
            }
            if (qxFullShield.curMenu?.Contain(SystemOpenUtil.GetQxWindowPanelId(function)) != true) continue;
            if (JsonDB.Get_system_openDB(function) is { } system)
            {
                Global.Alert(Global.GetTip("QxMenuController_come_from_tips", system._t_system_name, item._name));
            }
            else LoggerHelper.Error("功能开启表无uid：" + function);
            return;
        }
        Global.ShowItemTips(itemId);
    }
}
