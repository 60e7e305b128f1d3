using Activitywindow;
using Lantern;

namespace LogicLibrary;

/// <summary>Asks what a way would bring, and takes it.</summary>
public sealed class ReBackPanelLogic
{
    private const int None = -1, ForNothing = 1, ForGold = 2, ForJade = 3;
    private const int Width = 516, Height = 378;
    private const int TenThousand = 10000;

    private readonly HostMessages<ReBackPanelData> host = new(nameof(ReBackPanelData));

    public ReBackPanelLogic()
    {
        host.Hear("SetData", param => SetData(BusParam.Get<FindBackAward>(param, "msg")));
        host.Hear("MianFei", _ => MianFei());
        host.Hear("JinBi", param => JinBi(BusParam.Get<string>(param, "msg")));
        host.Hear("ZhuanShi", param => ZhuanShi(BusParam.Get<string>(param, "msg")));
        host.Hear("QueDing", _ => QueDing());
        host.Hear("Colse", _ => Colse());
    }

    public ReBackPanelData DataClass => host.Host!;

    public int mShowType { get; private set; } = None;

    public string mNeed_gold { get; private set; } = "";

    public int mResourceNum { get; private set; }

    /// <summary>The free way adds nothing up.</summary>
    public ZhaoHuiPanelData.ZhaoHuiData? mZhaoHui40 { get; set; }

    public ZhaoHuiPanelData.ZhaoHuiData? mZhaoHui70 => DataClass.Sums?.Part;

    public ZhaoHuiPanelData.ZhaoHuiData? mZhaoHui100 => DataClass.Sums?.Full;

    public void MianFei()
    {
        if (mShowType != ForNothing) Choose(ForNothing, "RETRIEVE_ALL_FREE", Global.GetTip("TIP_REBACK_TITLE_TIPS1"), null, mZhaoHui40);
    }

    public void SetData(FindBackAward? award)
    {
        if (award is null || mShowType == None) return;
        DataClass.need_label.Text = mNeed_gold = award.nNeedMoney.ToString();
        ItemCell.Fill(DataClass.GoodsParent, TaskZhaoHuiItemLogic.Listed(award.nItemId, award.nCount));
        DataClass.GoodsList.ResetPosition();
    }

    public void QueDing()
    {
        Ask(mShowType * 10);
        Colse();
    }

    public void Colse()
    {
        mShowType = None;
        foreach (var cell in DataClass.GoodsParent.Node.Children.ToArray()) cell.DestroyNow();
        var layer = DataClass.Node.Parent!;
        UIManager.GetInstance().RemoveInternalPanelLayer(layer);
        layer.SetActive(false);
    }

    /// <summary>For scripts, as what follows.</summary>
    public void ChangeButton() { }

    public void ChangeFont() { }

    public void CreateGood(Dictionary<string, int> goods) =>
        ItemCell.Fill(DataClass.GoodsParent, goods.Select(good => new UtilItemParam
        {
            mTypeID = QXUtil.ParseInt(good.Key), mZipNum = good.Value, shortNum = good.Value > TenThousand,
        }));

    public void ShowData(string icon, int num)
    {
        if (mResourceNum >= DataClass.reBackDataList.Count) return;
        DataClass.mIconList[mResourceNum].SpriteName = icon;
        DataClass.mIconList[mResourceNum].Node.SetActive(true);
        DataClass.reBackDataList[mResourceNum++].Text = num > TenThousand ? num / TenThousand + Global.GetTip("S_H_10529") : num.ToString();
    }

    public void HideData()
    {
        mResourceNum = 0;
        foreach (var slot in DataClass.mIconList) slot.Node.SetActive(false);
    }

    private static void Ask(int way) => ToServer.activitywindow.PreviewOfOneKeyRetrieval(way);

    private void JinBi(string? price) =>
        Choose(ForGold, "R_B_P_L_10971", Global.GetTip("TIP_REBACK_TITLE_TIPS2", price), Money.Gold, mZhaoHui70);

    private void ZhuanShi(string? price) =>
        Choose(ForJade, "R_B_P_L_10972", Global.GetTip("TIP_REBACK_TITLE_TIPS3", price), Money.Jade, mZhaoHui100);

    private void Choose(int way, string frame, string title, int? coin, ZhaoHuiPanelData.ZhaoHuiData? sums)
    {
        mShowType = way;
        PopupFrame.Show(DataClass.Node, Global.GetTip(frame), Colse, Width, Height);
        ChangeButton();
        ChangeFont();
        DataClass.title.Text = title;
        DataClass.price_go.SetActive(way != ForNothing);
        if (coin is not null) DataClass.icon.SpriteName = $"{coin}";
        DataClass.figures_go.SetActive(sums is not null);
        if (sums is not null)
        {
            int[] figures = [sums.mReback_YongWu, sums.mReback_RongYu, sums.mReback_Exp, sums.mReback_Gold];
            foreach (var (label, figure) in DataClass.reBackDataList.Zip(figures)) label.Text = StringHelper.GetShortNum(figure);
        }
        Ask(way);
    }
}
