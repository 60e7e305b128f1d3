namespace Lantern;

/// <summary>The player's VIP level, wherever it stands.</summary>
public sealed partial class VIPButton : Component
{
    protected override void OnCreate()
    {
        this.Listen<object?>(InterProtocol.cNotifyVipChange, param =>
        {
            if (param is not null) VIPData.VIPTIMELIMIT = BusParam.Get<int>(param, "level");
            VIPData.Recount();
            ShowLevel();
        });
        this.Listen<object?>(InterProtocol.cNotifyPlayerChange, _ => ShowLevel());
        ShowLevel();
    }

    private void ShowLevel() => vipLvl.Text = My.Character.mVipLevel.ToString();
}
