using Lantern;

namespace LogicLibrary;

/// <summary>Draws a day of the list, and tells the page when it is chosen.</summary>
public sealed class QiRiHaoLiUpItemLogic
{
    private const int Ready = 1, Claimed = 2;

    private readonly HostMessages<QiRiHaoLiUpItemData> host = new(nameof(QiRiHaoLiUpItemData));

    public QiRiHaoLiUpItemLogic() => host.Hear("OnItemClick", _ => panelLogic?.OnItemClick(this));

    public QiRiHaoLiUpItemData data => host.Host!;

    public QiRiHaoLiLogic? panelLogic { get; private set; }

    public seven_days_rewardDB? dic { get; private set; }

    public void Init(seven_days_rewardDB row, QiRiHaoLiLogic page, int state)
    {
        (dic, panelLogic, data.day) = (row, page, row._day);
        (data.labelUp.Text, data.labelDown.Text) = (row._up_text, row._down_text);
        var path = AssetsManager.data_CommonTexPath + row._small_icon;
        UITextureManager.Instance.LoadTexture(new(data.icon.Node) { texturePath = path, texture = data.icon }, true);
        ItemCell.Fill(data.item_tf, GiftList.Awards(row._t_reward));
        FreshButton(state);
    }

    public void FreshButton(int state)
    {
        data.get_go.SetActive(state != Claimed);
        data.objYiLingQu.SetActive(state == Claimed);
        data.redPoint_go.SetActive(state == Ready);
        Global.SetGreyRecursively(data.get_go, state != Ready);
    }

    public void SetSelect(bool selected) => data.bgsize.SpriteName = selected ? "img_15tdld2" : "img_15tdld1";

    public void OnClickGetBtn() => data.OnGetClick();
}
