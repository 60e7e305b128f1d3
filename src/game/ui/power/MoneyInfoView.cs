namespace Lantern;

/// <summary>The player's money; a touch tells where more comes from.</summary>
public sealed partial class MoneyInfoView : Component
{
    public const string updateMoneyShow = "UpdateMoneyShow";
    private const long WrittenOut = 1_000_000;

    public void OnStart()
    {
        if (Global.mInterClient.OrNull()?.mMainCharacter is not { } own) return;
        tongqian_lbl.Text = Short(own.mGold);
        yinbi_lbl.Text = Short(own.mYinzi);
        jintiao_lbl.Text = Short(own.mDiamondBind);
        yuanbao_lbl.Text = Short(own.mDiamond);
    }

    public void GameMoneyChange(object? param) => OnStart();

    public void UpdateMoneyShow(object? param) => OnStart();

    public void TongqianClick() => Tell(AddYinliang);

    public void YinbiClick() => Tell(() => Global.ShowItemTips(UtilCurrencyItemID.Yinzi));

    public void JintiaoClick() => Tell(AddYuanbao);

    public void YuanbaoClick() => Tell(GoChongZhi);

    public void AddYinliang() => Global.ShowItemTips(UtilCurrencyItemID.Gold);

    public void AddYuanbao() => Global.ShowItemTips(UtilCurrencyItemID.DiamondBind);

    public void GoChongZhi() => SystemOpenUtil.OpenPanel(Functions.BuyJade);

    public void PlaySound() => Global.OpenCloseSound();

    public void ClickSound() => PlaySound();

    protected override void OnCreate()
    {
        this.Listen<object?>((int)InterProtocol.cNotifyGameMoneyChange, GameMoneyChange);
        this.Listen<object?>(updateMoneyShow, UpdateMoneyShow);
        tongqian_go.OnClick(TongqianClick);
        yinbi_go.OnClick(YinbiClick);
        jintiao_go.OnClick(JintiaoClick);
        yuanbao_go.OnClick(YuanbaoClick);
    }

    protected override void OnFirstFrame() => OnStart();

    private void Tell(Action where)
    {
        where();
        PlaySound();
    }

    private static string Short(long amount) => StringHelper.GetMoneyShortNum(amount, WrittenOut);
}
