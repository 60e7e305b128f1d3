using DataLibrary;
using Slave;

namespace Lantern;

/// <summary>A member of the chosen bond. A tap trains him, or shows how to win him.</summary>
public sealed partial class ShenJiangJiBanInfoItemView : Component
{
    private const int Stars = 1;

    public List<Sprite> starList = [];
    public pet_baseDB? pet_BaseDB;

    /// <summary>None while he has not been won.</summary>
    public sSlaveInfo? slaveInfo;
    public FetterStarNode? fetterSlaveNode;

    public static string GetBgType(int quality) => DeityShogunItemView.GetBgType(quality);

    public void SetInfo(pet_baseDB row, FetterStarNode? bond, sSlaveInfo? info)
    {
        (pet_BaseDB, fetterSlaveNode, slaveInfo) = (row, bond, info);
        SetItemInfo();
    }

    public void SetItemInfo()
    {
        var (row, isWon) = (pet_BaseDB!, slaveInfo is not null);
        name_lbl.Text = row._name;
        LoadTex();
        Global.SetGrey(shenJiangTex_tex, !isWon);
        IconBg_spr.SpriteName = isWon ? GetBgType(row._quality) : "img_sj_kpzxcd_hui";
        IconSide_spr.SpriteName = isWon ? "img_sj_kpzsc" : "img_sj_kpzsc1";
        UnHaveFlag_spr.Node.SetActive(!isWon);
        Star_go.SetActive(isWon);
        Global.SetStar(slaveInfo?.slaveExtraDataList?.nStar ?? 0, starList, true);
    }

    public void LoadTex()
    {
        if (shenJiangTex_tex.Node.Name == pet_BaseDB!._big_iconID) return;
        shenJiangTex_tex.Node.Name = pet_BaseDB._big_iconID;
        UITextureManager.Instance.LoadTexture(new UITextureParam(shenJiangTex_tex.Node)
        {
            texturePath = AssetsManager.data_GoodIconPath + pet_BaseDB._big_iconID, texture = shenJiangTex_tex,
        }, true);
    }

    public void ClickBg()
    {
        var generals = ModelManager.Instance.Get<ShenJiangSystemViewData>().ShenJiangDataDict;
        if (slaveInfo is null) Global.ShowItemTips(pet_BaseDB!._egg_id);
        else
        {
            UIManager.GetInstance().Open("shenjiangpeiyangpanel", new Dictionary<string, object?>
            {
                ["curPetData"] = generals.GetValueOrDefault(pet_BaseDB!._id), ["dataList"] = generals.Values.ToList(), ["openPage"] = Stars,
            });
        }
    }
}
