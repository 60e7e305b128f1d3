namespace Lantern;

/// <summary>The money beside the treasure depot.</summary>
public sealed partial class TDData : Component
{
    private const int MoreMoney = 1043;

    public void Close_Click()
    {
        Global.CloseButtonSound();
        UIManager.GetInstance().Close("treasuredepot");
    }

    /// <summary>For scripts that bring a page of their own for this function: here none has one.</summary>
    public void Param_Click()
    {
        Close_Click();
        SystemOpenUtil.OpenPanel(MoreMoney); // may be absent
    }

    protected override void OnCreate() => this.Listen((int)InterProtocol.cNotifyGameMoneyChange, Show);

    protected override void OnFirstFrame() => Show();

    private void Show()
    {
        var me = My.Character;
        (Param1.Text, Param2.Text, Param3.Text) = ($"{me.mGold}", $"{me.mDiamond}", $"{me.mDiamondBind}");
    }
}
