/*
 * Lists the boats of the table, one row each, and joins each with the player's own entry by boat
 * id. Init takes the state message that the left panel hands over, fills boatInfoDic and only then
 * lets InitItem draw the rows. A row's message after a request closes the panel.
 */
using LogicLibrary;
using Sauna;

namespace Lantern;

/// <summary>All boats of the hot spring, to buy or to use. Whatever is done here closes it.</summary>
public sealed partial class HotSpringBoatPanelData : CustomBehavior
{
    public const string panelName = "hotspringboatpanel";

    public readonly List<HotSpringBoatItemData> boatItemList = [];
    public readonly Dictionary<int, BoatInfo> boatInfoDic = [];

    public override void Init(object? param)
    {
        if (param is not Msg_S2C_Sauna_Update_Main_Info state) return;
        // Where an id occurs twice the first entry stays; Add would throw.
        foreach (var boat in state.boatList) boatInfoDic.TryAdd(boat.id, boat);
        InitItem();
    }

    public void CloseBoatInfo(object? param) => CloseClick();

    public void CloseClick() => UIManager.GetInstance().Close(panelName);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => this.Listen<object>(HotSpringPanelLogic.HotSpringCloseBoatData_UpdateBoatInfo, CloseBoatInfo);

    private void InitItem()
    {
        foreach (var (i, row) in JsonDB.sauna_boatDBDict.Values.Index())
        {
            // Rows are made only where the list is too short, so another Init reuses them by
            // position.
            if (i == boatItemList.Count)
            {
                if (Global.AddWidget<HotSpringBoatItemData>(boat_grid.Node, boatItem_pref) is not { } made) return;
                made.Node.SetActive(true);
                boatItemList.Add(made);
            }
            boatItemList[i].Init(row._fashion_id, row);
            boatItemList[i].SetBuyButton(boatInfoDic.GetValueOrDefault(row._id));
        }
        boat_grid.Reposition();
    }
}
