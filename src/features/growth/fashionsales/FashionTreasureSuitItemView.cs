using DataLibrary;
using FashionTreasure;

namespace Lantern;

/// <summary>Something that ribbon points buy.</summary>
public sealed partial class FashionTreasureSuitItemView : Component
{
    private const int Fields = 7, Item = 1, Limit = 4, Currency = 5, Price = 6;

    public GoodsStu? info;
    public int taskKey;
    public FashionTreasureTaskDB? taskDB;

    /// <summary>Item, money and price of each.</summary>
    public readonly Dictionary<int, (int Item, int Currency, int Price)> goods_dic = [];
    public readonly Dictionary<int, int> BuyNum_dic = [];
    public itemdefDB? dB;
    public PubItemView? PubItem;

    public void InitData(GoodsStu goods, int key)
    {
        (info, taskKey, taskDB) = (goods, key, JsonDB.Get_FashionTreasureTaskDB(key));
        foreach (var entry in StringHelper.SplitString(taskDB?._goods ?? "", '|').Select(entry => StringHelper.SplitString(entry, ';')))
        {
            if (entry.Length < Fields) continue;
            var id = entry[0].QXToInt();
            goods_dic[id] = (entry[Item].QXToInt(), entry[Currency].QXToInt(), entry[Price].QXToInt());
            BuyNum_dic[id] = entry[Limit].QXToInt();
        }
        if (goods_dic.TryGetValue(goods.nGoodsId, out var known)) dB = JsonDB.Get_itemdefDB(known.Item);
        Draw();
    }

    public void BuyGoods(S_C_BuyGoodsSucc? bought)
    {
        if (info is null || bought?.goods is not { } told) return;
        if (told.nGoodsId == info.nGoodsId) info.nCanBuyNum = told.nCanBuyNum;
        ShowItem();
    }

    public void ClickBg()
    {
        if (info is null || !goods_dic.TryGetValue(info.nGoodsId, out var goods))
        {
            Global.Alert(Global.GetTip("TIP_AUCTIONBUYPANEL_NOITEMSTIPS"));
            return;
        }
        if (My.Character.FashionTreasureScore < goods.Price)
        {
            Global.Alert(Global.GetTip("FashionTreasurePanel_2"));
            return;
        }
        var id = info.nGoodsId;
        MsgDispatch.SendMsg(LocalMsgType.PUBCONFIRMWINDOWS, new TipParam
        {
            Title = Global.GetTip("A_U_G_P_L_10119"),
            Text = Global.GetTip("FashionTreasurePanel_1", JsonDB.Get_itemdefDB(goods.Currency)?._name ?? "", goods.Price, name_lbl.Text),
            RCallBack = () => ModelManager.Instance.Get<FashionTreasurePanelViewData>().Send_BuyGoods(id, 1),
        });
    }

    protected override void OnCreate() =>
        this.Listen<S_C_BuyGoodsSucc>(FashionTreasurePanelViewData.FashionTreasurePanelViewData_S_C_BuyGoodsSucc, BuyGoods);

    private void Draw()
    {
        if (dB is null) return;
        name_lbl.Text = dB._name;
        ShowItem();
        if (goods_dic.TryGetValue(info!.nGoodsId, out var goods)) PriceTag.Show(price_spr, price_lbl, goods.Currency, goods.Price);
    }

    private void ShowItem()
    {
        if (dB is null || info is null) return;
        var left = Global.GetTip("P&D_G_D_P_P&3", $"{info.nCanBuyNum}/{BuyNum_dic.GetValueOrDefault(info.nGoodsId)}");
        PubItem = ItemCell.Show(item_tf, new UtilItemParam { mTypeID = dB._item_id, showText = left });
    }
}
