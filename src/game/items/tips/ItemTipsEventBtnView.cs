using DataLibrary;

namespace Lantern;

/// <summary>What the player can do with the item: a button that closes the tip first.</summary>
public sealed partial class ItemTipsEventBtnView : Component
{
    /// <summary>With these the player parts with the item; they look quieter.</summary>
    private static readonly string[] Plain = ["M_T_B_L_10932", "p_10187", "F_I_P_2", "p_10174"];

    public Action? callBack;

    public void InitData(UtilButtonParam param)
    {
        var plain = Plain.Any(key => Global.GetTip(key) == param.ButtonFont);
        name_lbl.Text = plain ? param.ButtonFont : $"[FFFDE5]{param.ButtonFont}[-]";
        bgClick_go.Get<Sprite>()!.SpriteName = plain ? "button-grey" : "button-jade";
        callBack = param.CallBack;
        SetRp(false);
    }

    public void SetRp(bool isShow) => redPoint_go.SetActive(isShow);

    public void BgClick(Node? go)
    {
        PlaySound();
        MsgDispatch.SendMsg(ItemTipsViewData.CloseTips, null, true);
        callBack?.Invoke();
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => bgClick_go.OnClick(BgClick);
}
