namespace Lantern;

/// <summary>Sells the golden pass of a dragon god: what the player gets at once, and all that there is.</summary>
public sealed partial class dragonGodActivePanelView : CustomBehavior
{
    public const string panelName = "dragongodtargetactivepanel";

    private const int Width = 540, Height = 424, HeightWithoutNow = 300;

    /// <summary>From the lower edge to the button, and where the second block stands when it is the only one.</summary>
    private const int ButtonPlace = 50, OnlyBlock = 58;

    private int recharge_id;

    public override void Init(object? param)
    {
        var (now, all) = (BusParam.Get<List<DBVector3>>(param, "canGet") ?? [], BusParam.Get<List<DBVector3>>(param, "allGet") ?? []);
        var height = now.Count > 0 ? Height : HeightWithoutNow;
        upAward_go.SetActive(now.Count > 0);
        if (now.Count == 0) downAward_tf.QXSetY(OnlyBlock);
        buy_go.QXSetY(ButtonPlace - height / 2);
        Show(nowItem_tf, now);
        Show(actItem_tf, all);
        ShowPrice(BusParam.Get<int>(param, "recharge_id"));
        PopupFrame.Show(bg_tf, Global.GetTip("DGT_Tip1"), OnClickClose, Width, height);
    }

    public void OnClickClose() => UIManager.GetInstance().Close(panelName);

    /// <summary>The same thing stands there once, with its sum.</summary>
    private static void Show(Grid grid, List<DBVector3> things) => ItemCell.Fill(grid, things.GroupBy(thing => thing._value_x)
        .Select(same => new CommonAwardInfo { typeId = same.Key, num = same.Sum(thing => thing._value_y) }));

    private void ShowPrice(int grade)
    {
        recharge_id = grade;
        reallyPay_tf.SetActive(grade > 0);
        if (JsonDB.Get_RechargeGradeDB(grade) is not { } row) return;
        buy_lbl.Text = GameSdkManager.instance.GetAmountShow(row._rechargePrice);
        Global.AddReallyPayMoneyItem(GameSdkManager.instance.GetRealAmount(row._rechargePrice), reallyPay_tf, 0);
    }

    /// <summary>It stays open until the payment has come through.</summary>
    private void BuyClick() => GameSdkManager.instance.SDK_Pay(recharge_id, "");
}
