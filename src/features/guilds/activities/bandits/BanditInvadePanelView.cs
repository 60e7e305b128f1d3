namespace Lantern;

/// <summary>Bandits are on the guild's land. Whoever goes folds the icons beside the little map away. Only scripts open it.</summary>
public sealed partial class BanditInvadePanelView : CustomBehavior
{
    public void Close() => UIManager.GetInstance().Close(UIManager.GetInstance().GetPanelName(Node));

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        PopupFrame.Around(this, Global.GetTip("帮派强盗"), 476, 287);
        yesBtn_go.OnClick(() =>
        {
            MsgDispatch.SendMsg("littleMap_ShowHideAllIcon", false, true);
            Close();
        });
        noBtn_go.OnClick(Close);
    }
}
