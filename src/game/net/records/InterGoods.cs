/*
 * Plain values of one offer, its place, price and limits; InterGhost gathers them in mNpcGoods.
 */
namespace InterMsg;

/// <summary>One thing that an NPC sells.</summary>
public partial class InterGoods
{
    public int pos;
    public int good_id;
    public int type_id;
    public int number;
    public int price_type;
    public int price;
    public int oldprice;
    public int limit_type;
    public int limit_param;
    public int need_param;
}
