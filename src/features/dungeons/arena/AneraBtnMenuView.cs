namespace Lantern;

/// <summary>A tab of the arena's window.</summary>
public sealed partial class AneraBtnMenuView : Component
{
    public int UId;

    public int GetUId => UId;

    public void InitShowInfo(ScrollView uIScroll, int btnUId, int selectBtnId)
    {
        Node.Need<DragScroll>().ScrollView = uIScroll;
        UId = btnUId;
        if (JsonDB.Get_system_openDB(btnUId) is { } row) btnName_lbl.Text = row._t_system_name;
        RefreshBtnState(selectBtnId);
        RedDot.Follow(this, redPoint_go, btnUId);
    }

    public void RefreshBtnState(int btnUId) => on_go.SetActive(btnUId == UId);

    protected override void OnCreate() => btn_spr.Node.OnClick(() => MsgDispatch.SendMsg(AneraPanelBgView.Anera_RefreshPanel, UId));
}
