using LogicLibrary;
using static LogicLibrary.GuideManagerLogic;

namespace Lantern;

/// <summary>The buy dialog. It tells what is tapped; <see cref="BuySellLogic"/> does the rest.</summary>
public sealed partial class BuySellData : CustomBehavior
{
    public const string PanelName = "buysellpanel";
    public const string Prefix = "BuySell_";

    /// <summary>Where the price stands while a second one is shown.</summary>
    public int BesideSecond;

    public override void Init(object? param)
    {
        secondTap.BeginAtFinger();
        Post("QXUIInit", param);
    }

    public void Item_Click() => Post(nameof(Item_Click));

    public void Reduce_Click() => Post(nameof(Reduce_Click));

    public void Add_Click() => Post(nameof(Add_Click));

    public void Max_Click() => Post(nameof(Max_Click));

    public void numInput_Click() => Post(nameof(numInput_Click));

    public void Buy_Click() => Post(nameof(Buy_Click));

    public void Sell_Click() => Post(nameof(Sell_Click));

    public void ReCharge_Click() => Post(nameof(ReCharge_Click));

    public void Resource_Click() => Post(nameof(Resource_Click));

    public void Close_Click() => UIManager.GetInstance().Close(PanelName);

    protected override void OnCreate()
    {
        LoadLogic(nameof(BuySellLogic));
        Post("Awake", this);
    }

    protected override void OnFirstFrame()
    {
        Post("Start");
        var guide = ModelManager.Instance.Get<GuideManagerLogic>();
        if (!guide.CheckIsGuideInPanel(GuideIdentify.ShopPanelItemBtn)) return;
        guide.AddGuideAllBtnDic((int)GuideIdentify.ShopPanelBuyBtn, BuyButton, BuyGuided, false);
        guide.DoNextGuideStep();
    }

    protected override void OnDestroy() => Post("OnDestroy", this);

    private static void Post(string name, object? param = null) => MsgDispatch.SendMsg(Prefix + name, param, true);

    private void BuyGuided()
    {
        Buy_Click();
        MsgDispatch.SendMsg(ShopNewPanelView.ShopGuide);
    }
}
