namespace Lantern;

/// <summary>Shows a short word about the connection over the login screen for a moment.</summary>
public partial class ConnectFailTips : Component
{
    private const float Seconds = 1.4f;

    public void SetData(UnusualTipParam? param)
    {
        if (param is null) return;
        if (mTipLabel) mTipLabel.Text = param.Tips;
        After(Seconds, DestroyThis);
    }

    public void DestroyThis() => Node.Destroy();
}
