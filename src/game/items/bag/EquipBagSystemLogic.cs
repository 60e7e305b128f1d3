using System.Collections;
using Lantern;

namespace LogicLibrary;

/// <summary>Makes room for depot and quick sale, and puts the bag window into the mode that it was opened for.</summary>
public sealed class EquipBagSystemLogic
{
    public const string Awoke = "EquipBagSystem_Awake";
    public const string ShowFigure = "EquipBagSystemLogic_ShowMode";

    private const int OutOfSight = 10000;

    public EquipBagSystemView EquipBagSystem = null!;

    public EquipBagSystemLogic() => MsgDispatch.AddListener(Awoke, Awake);

    public void Init(object? param)
    {
        if (param is string mode && EquipBagSystem.Node.Active) EquipBagSystem.StartRoutine(waitSendMsg(mode));
    }

    public void ShowMode(bool show) => EquipBagSystem.pubPlayerShowData.OrNull()?.Node.QXSetX(show ? 0 : OutOfSight);

    /// <param name="uitype">1: the quick sale. 2: the personal shop. 3: the quick sale, and its action of buying.</param>
    public IEnumerator waitSendMsg(string uitype)
    {
        yield return null;
        if (uitype is "1" or "3") EquipBagSystem.mBag.QuickSellClick();
        if (uitype is "2") EquipBagSystem.mBag.SingleShopClick();
        if (uitype is "3") EquipBagSystem.mQuickSell.Buy_Click();
    }

    private void Awake(object? param)
    {
        if (param is not EquipBagSystemView view) return;
        MsgDispatch.RemoveListener(Awoke, Awake);
        EquipBagSystem = view;
        var figure = view.Listen<bool>(ShowFigure, ShowMode);
        (view.LogicInit, view.LogicOnDestroy) = (Init, _ => figure.Dispose());
    }
}
