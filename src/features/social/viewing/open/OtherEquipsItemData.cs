using System.Numerics;

namespace Lantern;

/// <summary>One thing that another player wears, or the name of its empty place.</summary>
public sealed partial class OtherEquipsItemData : Component
{
    private const int Talisman = -28, CellSize = 68;
    private const float SpiritSize = 1.62f;

    public int mPosition = int.MaxValue;
    public InterItem? mInterItem;
    public InterItemDef? mInterItemDef;

    /// <summary>Whose it is.</summary>
    public long mTargetID = -1;

    private bool effectSpawned;

    public void InitPos(int pos)
    {
        (mPosition, Node.Name) = (pos, "Pos" + pos);
        name_lbl.Text = Global.GetEquipPosDefaultLabelName(pos);
    }

    public void SetEquipInfo(InterItem interItem, long targetID)
    {
        (mInterItem, mTargetID) = (interItem, targetID);
        if (interItem.mSpiritLevel != 0) ShowSpirit();
        if (InterClient.mItemDesp2.GetValueOrDefault(interItem.mTypeID) is not { _DB: { } row } known) return;
        mInterItemDef = known;
        ShowLevel();
        ShowExcellentStar();
        EquipUtil.SetItemQua(sprite_Qua_spr, row._quality, CellSize);
        sprite_Frame_spr.Node.SetActive(true);
        EquipUtil.SetItemEffect(sprite_Frame_spr, row._quality);
        name_lbl.Node.SetActive(false);
        sprite_Effect_spr.SpriteName = "effect_" + row._quality;
        sprite_Effect_spr.Node.SetActive(true);
        Icon.Set(tex_Icon_tex, row._icon_id.ToString());
    }

    public void ShowLevel()
    {
        level_go.SetActive(mInterItemDef?._DB is { _need_level: > 0 });
        label_level_lbl.Text = Global.GetTip("G_I_E_11316", mInterItemDef?._DB?._need_level ?? 0);
    }

    public void ShowExcellentStar()
    {
        star_go.SetActive(mInterItem is not null);
        foreach (var (i, star) in star_go.Children.Index()) star.SetActive(i < mInterItem?.mExcellentStar);
    }

    /// <summary>A talisman is known by its kind alone.</summary>
    public void ClickItem()
    {
        if (mInterItem is not { } item) return;
        var (name, thing) = mPosition == Talisman ? ("typeid", (object)item.mTypeID) : ("interitem", item);
        MsgDispatch.SendMsg("ItemTipsViewData_ShowTips", new Dictionary<string, object> { [name] = thing, ["srcid"] = mTargetID }, true);
    }

    private void ShowSpirit()
    {
        if (!effectSpawned)
        {
            effectSpawned = true;
            var place = effect_tf.Need<Sprite>();
            Global.LoadEffect("equip_append_spirit_effect", place, effect => effect.LocalScale = new Vector3(SpiritSize));
        }
        effect_tf.SetActive(true);
    }
}
