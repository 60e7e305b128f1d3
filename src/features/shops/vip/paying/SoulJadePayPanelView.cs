using DataLibrary;
using RechargePanelNamespace;

namespace Lantern;

/// <summary>Soul jade for money.</summary>
public sealed partial class SoulJadePayPanelView : PayList
{
    public void Init() => ModelManager.Instance.Get<VIPPanelViewData>().Send_OpenSoulJade();

    public void Result_SoulJade(object? param)
    {
        if (param is not SubstitutePanel grades) return;
        Keep(grades.listDisplayInfo);
        CreatPayItem();
    }

    public void CreatPayItem()
    {
        for (var i = 0; i < moneyInfos_list.Count; i++) Cell(i, PayItem_pref).SetSoulJadeInfo(moneyInfos_list[i]);
        items_grid.Reposition();
    }

    public void DownBtnClick() => Global.SetScroll(payItemSV_sv, UtilScrollDic.Up, Step);

    public void UpBtnClick() => Global.SetScroll(payItemSV_sv, UtilScrollDic.Down, Step);

    protected override void OnCreate() => this.Listen<object?>(VIPPanelViewData.VIPPanelLogic_SoulJadeInfo, Result_SoulJade);
}
