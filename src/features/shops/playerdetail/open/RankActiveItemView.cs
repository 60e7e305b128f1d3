namespace Lantern;

/// <summary>A look or a pet that another player owns, as the thing that stands for it. The template <c>detail-look</c>.</summary>
public sealed partial class RankActiveItemView : Component
{
    public const int Look = 1;
    public const int Pet = 2;

    public int selfType;
    public fashion.FashionInfo? selfFashionInfo;
    public HousePet.housePetNode? selfHousePetData;
    public PubItemView? awardItem;

    public int GetSelfType { get => selfType; set => selfType = value; }

    public fashion.FashionInfo? GetSelfFashionInfo { get => selfFashionInfo; set => selfFashionInfo = value; }

    public HousePet.housePetNode? GetSelfHousePetData { get => selfHousePetData; set => selfHousePetData = value; }

    private int? LookItem => JsonDB.Get_fashionsystemDB(selfFashionInfo?.nFashionID ?? 0)?._material_id._key;

    private housePet_baseDB? PetRow => JsonDB.Get_housePet_baseDB(selfHousePetData?.nId ?? 0);

    private int? PetItem => PetRow?._active_cost.Split(';')[0].QXToInt();

    public void InitInfo(fashion.FashionInfo look)
    {
        (selfType, selfFashionInfo, xinNum_lbl.Text) = (Look, look, look.nStar.ToString());
        CreatItem();
        level_go.SetActive(false);
    }

    public void InitLevelInfo(HousePet.housePetNode pet)
    {
        (selfType, selfHousePetData, xinNum_lbl.Text, level_lbl.Text) = (Pet, pet, pet.nStar.ToString(), pet.nLevel.ToString());
        level_go.SetActive(true);
        CreatItem_HousePet();
    }

    public void CreatItem()
    {
        if (LookItem is { } item) LoggerHelper.Debug($"查看数据==material_id-->{item}==nFashionID-->{selfFashionInfo?.nFashionID}");
        Show(LookItem, "", ActiveWingItemBgClick);
    }

    public void CreatItem_HousePet() => Show(PetItem, PetRow?._h_id ?? "", ActiveHousePetItemBgClick);

    /// <summary>For every kind of look.</summary>
    public void ActiveWingItemBgClick(PubItemView cell)
    {
        if (LookItem is { } item) Global.ShowItemTips(item);
    }

    public void ActiveHousePetItemBgClick(PubItemView cell)
    {
        if (PetItem is { } item) Global.ShowItemTips(item);
    }

    private void Show(int? item, string icon, UtilItemParam.OnClickBg tapped) =>
        awardItem = ItemCell.Show(activeItem_tf, new UtilItemParam { mTypeID = item ?? -1, IconName = icon, BgClick = tapped });
}
