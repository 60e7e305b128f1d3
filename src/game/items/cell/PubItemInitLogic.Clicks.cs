using InterMsg;
using Lantern;
using Lantern.Engine;

namespace LogicLibrary;

public sealed partial class PubItemInitLogic
{
    public void On_Click()
    {
        if (pubItemInit is not { Destroyed: false } cell || mParam is not { mTypeID: >= 1 } param || param.mItem is { mTypeID: < 1 }) return;
        if (param.BgClick is { } own) own(cell);
        else ShowClick();
    }

    public void On_DoubleClick()
    {
        if (pubItemInit && mParam is { mTypeID: >= 1 }) mParam.BGDoubleClick?.Invoke(pubItemInit);
    }

    /// <summary>Tells what the item is, and whoever wants to know of the tap.</summary>
    public void ShowClick()
    {
        if (mParam is not { } param) return;
        if (param.ShowSelect)
        {
            var request = new Dictionary<string, object?> { ["ItemHaveNum"] = param.haveNum };
            if (Shown is { } item) request["interitem"] = item;
            else request["typeid"] = param.mTypeID;
            MsgDispatch.SendMsg("ItemTipsViewData_ShowTips", request, true);
        }
        if (param.CallBackTarget is not { Destroyed: false } target) return;
        foreach (var component in target.Components.ToArray())
        {
            if (component.GetType().GetMethod(param.CallBackMethod) is not null)
            {
                HotInterface.CallMethod(component, component.GetType().Name, param.CallBackMethod, param);
            }
        }
    }
}
