using Lantern;

namespace LogicLibrary;

/// <summary>Decides what the cell of one position shows.</summary>
public sealed partial class EQItemLogic : BagItemActions
{
    public const string Awoke = "EQItem_Awake";

    private const string qualityEffName = "quaEff_";
    private const string NoTag = "null";
    private const int FrameSize = 68;
    private const int NeverBound = 19003;

    public EQItemData EQItem = null!;
    public int mIconID;
    public float StartDragPosX;
    public bool IsDoubleClicked;

    /// <summary>The mark of the quick sale has been set since the last reset.</summary>
    public bool fresh;
    public readonly List<Sprite> starList = [];

    public EQItemLogic() => MsgDispatch.AddListener(Awoke, Awake);

    protected override bool IsMarked => EQItem.select_go.Active;

    private bool IsKept => InDepot || InterItemDef.IsBagPos(mPostion);

    public void Reset()
    {
        (mTypeID, fresh, mPostion, inDecompose) = (0, false, UtilItemParam.NoPosition, false);
        EQItem.qua_spr.SpriteName = EquipUtil.GetQualityBgSprName(0);
        EQItem.tag_spr.SpriteName = NoTag;
        EQItem.num_lbl.Text = "";
        foreach (var part in new[] { EQItem.bind_go, EQItem.num_go, EQItem.select_go, EQItem.effect_spr.Node, EQItem.Node })
        {
            part.SetActive(false);
        }
        ShowQualityEffect(0);
    }

    /// <summary>A position without an item leaves the cell as it is.</summary>
    public void InitPos(object? param)
    {
        if (!ReferenceEquals(BusParam.Get(param, "Data"), EQItem)) return;
        (mPostion, inDecompose) = (BusParam.Get<int>(param, "mPostion"), BusParam.Get<bool>(param, "inDecompose"));
        if (My.Character.mItems.GetValueOrDefault(mPostion) is not { DB: { } row } item) return;
        EQItem.Node.SetActive(true);
        mTypeID = item.mTypeID;
        EquipUtil.SetItemQua(EQItem.qua_spr, row._quality, FrameSize);
        ShowQualityEffect(row._quality);
        EQItem.bind_go.SetActive(ShowsBound(item));
        if (mIconID != row._icon_id) Icon.Set(EQItem.icon_spr, (mIconID = row._icon_id).ToString());
        FreshTag();
        EQItem.num_lbl.Text = CountText(item, row);
        EQItem.num_go.SetActive(EQItem.num_lbl.Text.Length > 0);
        InterItemDef.SetHardenLevel(starList, item.mUpgradeCount);
        if (!fresh && InterItemDef.IsBagPos(mPostion) && !inDecompose && IsSelling && QuickSellView.CheckDecomposeCondition(item))
        {
            EQItem.select_go.SetActive(true);
        }
        fresh = true;
    }

    public void FreshTag()
    {
        var tag = PubItemInitLogic.TagOf(mTypeID, mInterItem, godPowerByPhase: true);
        EQItem.tag_spr.SpriteName = tag.Length > 0 ? tag : NoTag;
        if (EQItem.Node.Find("RefineIcon").OrNull()?.Get<TexturePicture>() is { } refined) refined.Enabled = false;
    }

    private static bool ShowsBound(InterItem? item) => TipParts.IsBound(item) && item!.mTypeID != NeverBound;

    private void Awake(object? param)
    {
        if (param is not EQItemData view) return;
        MsgDispatch.RemoveListener(Awoke, Awake);
        EQItem = view;
        view.LogicInitPos = InitPos;
        view.LogicOn_Click = _ => On_Click();
        view.LogicDouble_Click = _ => Double_Click();
        view.LogicOn_DragStart = _ => StartDragPosX = PageSwipe.X;
        view.LogicOn_DragEnd = _ => On_DragEnd();
        view.LogicOn_FreshTag = _ => FreshTag();
        Reset();
        starList.AddRange(view.star_grid.Node.Children.Select(star => star.Get<Sprite>()!));
    }

    private string CountText(InterItem item, itemdefDB row)
    {
        if (InterItemDef.IsMaterial(mTypeID) || InterItemDef.IsSlaveAwakeEquip(mTypeID))
        {
            var count = item.mZipNum > 0 ? item.mZipNum : item.mNum;
            return IsKept && count > 1 ? count.ToString() : "";
        }
        if (InterItemDef.IsGodPowerEquip(mTypeID)) return Global.GetTip("G_S_M_L_I_D_2", row._phase);
        return InterItemDef.IsEquip(mTypeID) ? Global.GetTotalLevelString(row._need_level, true, false, false) : "";
    }

    private void ShowQualityEffect(int quality)
    {
        foreach (var glow in EQItem.quaEff_tf.Children) glow.SetActive(glow.Name == qualityEffName + quality);
    }
}
