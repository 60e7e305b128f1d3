using DataLibrary;

namespace Lantern;

/// <summary>The tab of the overview (0) or of one vein.</summary>
public sealed partial class veinTypeBtnData : Component
{
    private const string selectBtnName = "btn_jsjm_bq3", unSelectBtnName = "btn_jsjm_bq4";

    public int type;

    public string Title => btnName_lbl.Text;

    public void SetInfo(int _type, string name)
    {
        (type, Node.Name, btnName_lbl.Text) = (_type, _type.ToString(), name);
        bg_spr.Node.OnClick(() => MsgDispatch.SendMsg(VeinPanelViewData.ResetSelectItem, this));
    }

    public void SetBtnState(bool isSelect) => bg_spr.SpriteName = isSelect ? selectBtnName : unSelectBtnName;

    public void SetRp(bool shown) => redPoint_go.SetActive(shown);
}
