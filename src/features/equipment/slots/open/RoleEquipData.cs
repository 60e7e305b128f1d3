namespace Lantern;

/// <summary>One place where a character wears something: the piece, its stars, and an arrow when the bag holds better.</summary>
public sealed partial class RoleEquipData : Component
{
    private const int LevelsOfAGlow = 3;

    public int mPostion = UtilItemParam.NoPosition;

    /// <summary>Whose place it is; none for the player's own.</summary>
    public InterGhost? mIg;

    public InterItem? mInterItem;

    /// <summary>What the arrow would put on.</summary>
    public InterItem? betterEquipIt;

    private readonly EffectSet glows = new();

    private bool IsForeign => mIg is not null && mIg.roleID != My.Character.roleID;

    /// <summary>A cape has no stars; it glows by its quality.</summary>
    public static int GetCloakEffLv(InterItem item) => ((JsonDB.Get_itemdefDB(item.mTypeID)?._quality ?? 0) + 1) * LevelsOfAGlow;

    public void InitPos(int pos, InterGhost? ig)
    {
        (mPostion, mIg, Node.Name) = (pos, ig, "Pos" + pos);
        defaultIcon_spr.SpriteName = Global.GetEquipPosDefaultSpriteName(pos);
        CheckPos();
    }

    /// <summary>Shows what is worn there now.</summary>
    public void CheckPos()
    {
        InitDefault();
        if (Piece() is { } piece && JsonDB.Get_itemdefDB(piece.mTypeID) is { } row)
        {
            mInterItem = EquipUtil.IsTalisman(mPostion) && mIg is null ? null : piece;
            ShowPiece(piece, row);
            if (!EquipUtil.IsTalisman(mPostion) && (mIg is null || IsForeign)) ShowMarks(piece);
        }
        CheckCE();
    }

    public void SetRp(bool isShow)
    {
        if (!IsForeign) redPoint_go.SetActive(isShow);
    }

    /// <summary>Of several better pieces the last in the bag is offered.</summary>
    public void CheckCE()
    {
        var worn = mInterItem?.serverEquipCE ?? 0;
        betterEquipIt = IsForeign ? null : My.Session.BagItemDic.Values.LastOrDefault(item => item.serverEquipCE > worn && Fits(item));
        upIcon_btn.SetActive(betterEquipIt is not null);
    }

    public void UpIconClick()
    {
        if (betterEquipIt is { } better) My.Session.BagUseItem(better.mPosition, better.mTypeID, 1, 0, 0);
    }

    /// <summary>An empty place.</summary>
    public void InitDefault()
    {
        mInterItem = null;
        quaBg_spr.SpriteName = EquipUtil.GetQualityBgSprName(0);
        defaultIcon_spr.Node.SetActive(true);
        Icon.Clear(icon_tex);
        level_lbl.Node.SetActive(false);
        levelShade_go.SetActive(false);
        bind_go.SetActive(false);
        glows.HideAll();
        InterItemDef.SetHardenLevel(starList, 0);
    }

    private InterItem? Piece() => EquipUtil.IsTalisman(mPostion)
        ? new InterItem { mTypeID = (mIg ?? My.Character).GetTalismanItemID() }
        : (mIg?.mInfoItems ?? My.Character.mItems).GetValueOrDefault(mPostion);

    private bool Fits(InterItem item) => InterItemDef.IsEquip(item.mTypeID) && InterItemDef.WornPlaceOf(item.mTypeID) == mPostion
        && JsonDB.Get_itemdefDB(item.mTypeID) is { } row && (row._need_job == 0 || row._need_job == My.Character.mJob)
        && EquipUtil.IsEnoughLevelToAuction(row);

    private void ShowPiece(InterItem piece, itemdefDB row)
    {
        var level = InterItemDef.IsCapeEquip(piece.mTypeID) ? Math.Max(1, piece.mCapeDataParam.level) : row._need_level;
        level_lbl.Text = Global.GetTip("G_I_E_11316", level);
        level_lbl.Node.SetActive(true);
        levelShade_go.SetActive(true);
        EquipUtil.SetItemQua(quaBg_spr, row._quality, quaBg_spr.Width);
        defaultIcon_spr.Node.SetActive(false);
        Icon.Set(icon_tex, row._icon_id.ToString());
    }

    private void ShowMarks(InterItem piece)
    {
        var cape = EquipUtil.IsCloak(mPostion);
        var level = cape ? GetCloakEffLv(piece)
            : IsForeign ? EquipUtil.GetOtherPlayerEquipHardenLvAndProgress(mPostion)[0]
            : EquipUtil.GetEquipHardenLvAndProgress(mPostion)[0];
        if (level >= LevelsOfAGlow) glows.Play($"cuilianxingjitubiao_{level - level % LevelsOfAGlow}_effect", effect_tf);
        InterItemDef.SetHardenLevel(starList, cape ? 0 : level);
        bind_go.SetActive(InterItemDef.CheckItemFlag(piece.mItemFlags, InterItemDef.ItemFlag.Bind));
    }
}
