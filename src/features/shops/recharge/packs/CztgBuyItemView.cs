using CommonSpace;
using GameActivity2;

namespace Lantern;

/// <summary>One pack: its best thing, the others, and the price.</summary>
public sealed partial class CztgBuyItemView : Component
{
    private const int Unbought = 0, Ready = 1;
    private const int MostInSight = 4;
    private const float Small = 0.8f;

    private static readonly string[] Frames = ["img_czth_kuanglan", "img_czth_kuangzi", "img_czth_kuanghong"];

    public SuperValueSpeicalPurchasingGiftNode? curNode;
    public int iconId;
    public PubItemView? topAwardItemView;
    public readonly List<PubItemView> awardItemList = [];

    public static UtilItemParam Item(ItemNode award, float scale = 1) =>
        new() { mTypeID = award.nItemID, mZipNum = award.nCount, mLocalScale = new(scale, scale, scale) };

    public void Init(SuperValueSpeicalPurchasingGiftNode node, int icon_id, int index)
    {
        (curNode, iconId) = (node, icon_id);
        bg_spr.SpriteName = Frames[index % Frames.Length];
        titleName_lbl.Text = node.sName ?? "";
        SetBtnState();
        award_sv.ContentPivot = node.awards.Count > MostInSight ? Pivot.Left : Pivot.Centre;
        if (node.awards.Count > 0) topAwardItemView = ItemCell.Show(topAward_tf, Item(node.awards[0]));
        // Four lie in a square: one alone in its row looks forgotten.
        award_grid.MaxPerLine = node.awards.Count - 1 == 4 ? 2 : 3;
        awardItemList.Clear();
        awardItemList.AddRange(ItemCell.Fill(award_grid, node.awards.Skip(1).Select(award => Item(award, Small))));
        award_sv.ResetPosition();
    }

    public void SetBtnState()
    {
        if (curNode is null) return;
        buy_go.SetActive(curNode.nState is Unbought or Ready);
        hasBuy_go.SetActive(!buy_go.ActiveSelf);
        rp_go.SetActive(curNode.nState == Ready);
        if (curNode.nState != Unbought) buyBtn_lbl.Text = Global.GetTip("B_P_Get");
        else if (JsonDB.Get_RechargeGradeDB(curNode.nRechargeType) is { _rechargePrice: var price })
        {
            buyBtn_lbl.Text = GameSdkManager.instance.GetAmountShow(price);
        }
    }

    public void BuyClick()
    {
        if (curNode is null) return;
        if (curNode.nState == Unbought) GameSdkManager.instance.SDK_Pay(curNode.nRechargeType, "");
        else ToServer.GameActivity.ClaimSpecialPurchasePack(new() { nIconId = iconId, nId = curNode.nId });
    }

    public void PlaySound() => Global.OpenCloseSound();
}
