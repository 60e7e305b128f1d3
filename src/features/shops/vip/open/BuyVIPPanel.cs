using System.Numerics;

namespace Lantern;

/// <summary>Offers VIP where it would help.</summary>
public sealed partial class BuyVIPPanel : Component
{
    /// <summary>Whoever has less jade is sent to buy some.</summary>
    private const int LeastJade = 680;
    private const int FontSize = 54;

    public static BuyVIPPanel? Instance;

    private Action? confirm;

    /// <param name="state">1 without VIP, 2 where it would save something.</param>
    public void Init(int state)
    {
        Instance = this;
        mLabel.FontSize = FontSize;
        if (state is 1 or 2)
        {
            mLabel.Text = Global.GetTip(state == 1 ? "B_VIPP_11416" : "B_VIPP_11417");
            mVIP.Node.LocalPosition = new Vector3(state == 1 ? 155 : 71, 17, 0);
        }
        mVIP.Node.SetActive(true);
        Offer(BuyVIP, "VIPL_10987");
    }

    public void BuyVIP()
    {
        Global.OpenCloseSound();
        if (My.Character.mDiamond >= LeastJade)
        {
            SystemOpenUtil.OpenPanel(Functions.Recharge);
            Node.Destroy();
            return;
        }
        mLabel.Text = Global.GetTip("B_VIPP_11418", LeastJade);
        mVIP.Node.SetActive(false);
        Offer(BuyYuanbao, "VIPL_10986");
    }

    public void BuyYuanbao() => Cancel();

    public void Cancel()
    {
        Global.OpenCloseSound();
        Node.Destroy();
    }

    public void Sure() => confirm?.Invoke();

    private void Offer(Action action, string caption)
    {
        confirm = action;
        mButtonFont.Text = Global.GetTip(caption);
    }
}
