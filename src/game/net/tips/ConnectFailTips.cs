using Lantern.Engine;

namespace Lantern;

/// <summary>A short word about the connection; the number says why.</summary>
public sealed class UnusualTipParam
{
    public int Type;
    public string Tips = "";
}

/// <summary>Shows it over the login screen for a moment.</summary>
public partial class ConnectFailTips : Component
{
    private const float Seconds = 1.4f;

    public Label? mTipLabel;

    public void SetData(UnusualTipParam? param)
    {
        if (param is null) return;
        if (mTipLabel) mTipLabel.Text = param.Tips;
        After(Seconds, DestroyThis);
    }

    public void DestroyThis() => Node.Destroy();
}
