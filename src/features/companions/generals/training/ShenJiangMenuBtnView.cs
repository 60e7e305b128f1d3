/*
 * Shows one page's tab and sends its id when clicked; the click leaves the tab's look alone, so
 * whoever hears it must call ChangeBtnBg on the tabs.
 */
using DataLibrary;

namespace Lantern;

/// <summary>One of the pages on which a general is trained.</summary>
public sealed partial class ShenJiangMenuBtnView : Component
{
    public int btnId;
    public string btnName = "";

    public void SetInfo(int id, string name)
    {
        (btnId, btnName) = (id, name);
        btn_lbl.Text = name;
    }

    public void ChangeBtnBg(bool chosen) => btn_spr.SpriteName = chosen ? "img_erjiyeqian1" : "img_erjiyeqian2";

    public void ChangeRedPoint(bool shown) => redPoint_go.SetActive(shown);

    public void ClickBtn() => MsgDispatch.SendMsg(ShenJiangSystemViewData.ShenJiang_ClickTagBtn, btnId);
}
