using LogicLibrary;

namespace Lantern;

/// <summary>A suit in the list of its page.</summary>
public sealed partial class FashionSuitTypeItemView : Component
{
    private const int FrameSide = 58;

    public fashionsuitDB? db;

    /// <summary>Its looks, and then its light weapon.</summary>
    public readonly List<int> itemIdList = [];

    /// <summary>For how many looks each step is.</summary>
    public readonly List<int> countList = [];

    /// <summary>0 has no preview, 1 a model of its own, 2 is shown on the player.</summary>
    public int showType;

    /// <summary>Looks that the next step needs, and that the player has.</summary>
    public int hasCount, hasItemCount;

    public bool isAllWear;

    public int lightWeaponID, lightWeaponModel, needItemType, needNum;
    public string lwIconName = "", weaponName = "";

    private readonly EffectSet effects = new();

    public void InitDefault()
    {
        redPoint_go.SetActive(false);
        itemIdList.Clear();
        countList.Clear();
        (db, showType, hasCount, hasItemCount) = (null, 0, 0, 0);
    }

    public void Init(fashionsuitDB row)
    {
        InitDefault();
        db = row;
        SetLightWeaponInfo(row._lightWeaponId);
        name_lbl.Text = row._suit_name;
        EquipUtil.SetItemQua(item_tf.Get<Sprite>(), row._quality, FrameSide);
        var picture = AssetsManager.data_GoodIconPath + FashionLooks.IconOf(row._icon);
        UITextureManager.Instance.LoadTexture(new UITextureParam(icon_tex.Node) { texturePath = picture, texture = icon_tex }, true);
        itemIdList.AddRange(Numbers(row._param));
        showType = itemIdList.Select(FashionSystemPanelLogic.GetSuitShowType).DefaultIfEmpty().Max();
        if (lightWeaponID >= 1) itemIdList.Add(lightWeaponID);
        countList.AddRange(Numbers(row._count));
        FashionLooks.ShowRarity(quality_spr, quaEffList, row._quality);
    }

    public void SetLightWeaponInfo(int id)
    {
        lightWeaponID = Math.Max(0, id);
        if (id < 1) return;
        if (JsonDB.Get_lightWeaponStepDB(id * 1000) is { } step)
        {
            lightWeaponModel = step._lightWeapon_model;
            if (step._consume is [var need, ..]) (needItemType, needNum) = (need._key, need._value);
        }
        if (JsonDB.Get_lightWeaponCfgDB(id) is not { } weapon) return;
        weaponName = weapon._lightWeapon_name;
        var job = My.Character.mJob.ToString();
        lwIconName = weapon._lightWeapon_icon.Split('|').Select(icon => icon.Split(';'))
            .FirstOrDefault(icon => icon.Length > 1 && icon[0] == job)?[1] ?? "";
    }

    /// <summary>The picture is grey until all looks are there.</summary>
    public void SetSuitNumState(int count)
    {
        num_spr.SpriteName = "img_sz_sz" + count;
        Global.SetGrey(icon_tex, count < db?._param.Split('|').Length);
    }

    public void LoadEffect() => effects.Play("cjszdb_effect", effect_tf);

    public void ItemClick() => MsgDispatch.SendMsg(FashionSystemPanelLogic.FashionLeftSuitItemData_ItemClick, this);

    public void PlaySound() => Global.OpenCloseSound();

    private static IEnumerable<int> Numbers(string list) => list.Split('|').Select(part => part.QXToInt()).Where(number => number > 0);
}
