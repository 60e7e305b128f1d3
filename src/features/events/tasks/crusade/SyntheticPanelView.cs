using LogicLibrary;

namespace Lantern;

/// <summary>Merges crusade orders into graver ones.</summary>
public sealed partial class SyntheticPanelView : CustomBehavior
{
    public const string panelName = "syntheticpanel";

    private const int Merge = 200;

    private CountChooser amount = null!;
    private ExpectedAnswer answer;

    public Dictionary<string, object> curDataDict { get; private set; } = [];

    public int leftItemId { get; private set; }

    public int rightItemId { get; private set; }

    public int costMoneyId { get; private set; }

    public int costMoneyNum { get; private set; }

    public int costItemNum { get; private set; }

    public int GetInputNum => amount.Value;

    public int GetCurItemMaxNum => InterItemDef.GetItemNumInBag(leftItemId);

    public override void Init(object? param)
    {
        if (param is Dictionary<string, object> recipe) RefreshPanelInfoShow(recipe);
    }

    public void RefreshPanelInfoShow(Dictionary<string, object> recipe)
    {
        curDataDict = recipe;
        if (Given("LeftItemID") is { } left) SelectCrusadeItemView.ShowOrder(leftItemBg_spr, leftItem_tex, leftItemId = left);
        if (Given("RightItemID") is { } right) SelectCrusadeItemView.ShowOrder(rightItemBg_spr, rightItem_tex, rightItemId = right);
        if (Given("MoneyID") is { } money) Icon.Set(goldIcon_spr, (costMoneyId = money).ToString());
        if (Given("MoneyNum") is { } price) goldNum_lbl.Text = (costMoneyNum = price).ToString();
        if (Given("CostItemNum") is not { } cost) return;
        var owned = GetCurItemMaxNum;
        costItemNum = cost;
        numL_lbl.Text = Global.GetTip(owned < cost ? "SyntheticPanel_Red" : "SyntheticPanel_Green", owned, cost);
        amount.Show(1, cost > 0 ? owned / cost : 0);
    }

    public void RefreshPanelShow(Fusionsystem.Fusionsystem? result)
    {
        answer.Came();
        if (result?.windowparam == 1) Close();
        else Global.Alert("SyntheticPanel_FailTip", true);
    }

    public void Close() => UIManager.GetInstance().Close(panelName);

    protected override void OnCreate()
    {
        amount = CountChooser.On(inputKuang_go, num_lbl, jian_go, add_go, max_go, count => numR_lbl.Text = count.ToString());
        amount.Min = 0;
        amount.BelowMin = () => Global.Alert("SelectCrusadeTip_5", true);
        amount.AboveMax = TellLimit;
        synthetic_go.OnClick(() =>
        {
            Global.OpenCloseSound();
            if (answer.IsDue) return;
            answer.Expect();
            ModelManager.Instance.Get<SyntheticPanelLogic>().SendMsg(Merge, rightItemId, amount.Value);
        });
        maskClose_go.OnClick(Close);
        this.Listen<Fusionsystem.Fusionsystem>(SyntheticPanelLogic.RefreshShow, RefreshPanelShow);
    }

    private static void TellLimit() => Global.Alert("SelectCrusadeTip_6", true);

    private int? Given(string key) => curDataDict.TryGetValue(key, out var value) && value is int number ? number : null;
}
