using LogicLibrary;

namespace Lantern;

/// <summary>What a treasure gives.</summary>
public sealed partial class BqAttrRView : Component
{
    public void InitShow(int attrId, float attrValue)
    {
        bqAtrRName_lbl.Text = Global.GetAttributeName(attrId);
        bqAtrRValue_lbl.Text = Global.GetTip("BaoQiPanel_Tip_3", Global.GetAttributeNum(attrId, (long)attrValue));
    }
}

/// <summary>What all of them give.</summary>
public sealed partial class BpOtherAttrView : Component
{
    public void InitShow(int attrId, long attrValue)
    {
        otherAttrName_lbl.Text = Global.GetAttributeName(attrId);
        otherAttrValue_lbl.Text = Global.GetTip("BaoQiPanel_Tip_6", Global.GetAttributeNum(attrId, attrValue));
    }
}

/// <summary>What the beads of a treasure raise together.</summary>
public sealed partial class BqFuLingAttrItemView : Component
{
    public void InitShow(BqBeadAttrData sum)
    {
        attrName_lbl.Text = Global.GetAttributeName(sum.attrId);
        var logic = ModelManager.Instance.Get<BaoQiPanelLogic>();
        attrValue_lbl.Text = Global.GetTip("BaoQiPanel_Tip_15", logic.AttrValueGetPercent((int)sum.attrValue, 2));
    }
}

/// <summary>What an attribute gains from the next star.</summary>
public sealed partial class BqUpStarAttrItemView : Component
{
    /// <param name="attrValue">What the present star gives of it.</param>
    /// <param name="allValue">What the treasure gives of it altogether.</param>
    public void InitShow(int attrId, float attrValue, TreasureWareStarDB starDB, float allValue)
    {
        var top = starDB._next_id < 1;
        attrName_lbl.Text = Global.GetAttributeName(attrId);
        attrJinDu_lbl.Text = top ? Global.GetTip("BaoQiPanel_Tip_12", Global.GetAttributeNum(attrId, (long)attrValue)) : "";
        attr_go.SetActive(!top);
        if (top) return;
        attrUp_lbl.Text = Global.GetTip("BaoQiPanel_Tip_12", Global.GetAttributeNum(attrId, (long)allValue));
        var next = Global.GetPosVec(JsonDB.Get_TreasureWareStarDB(starDB._next_id)?._attributes ?? "");
        var gain = (long)(next.Find(pair => (int)pair.X == attrId).Y - attrValue);
        attrUpValue_lbl.Text = gain <= 0 ? "" : Global.GetTip("BaoQiPanel_Tip_6", Global.GetAttributeNum(attrId, gain));
    }
}

/// <summary>How far an attribute is fed; a lucky meal shows by how much it was multiplied.</summary>
public sealed partial class BqUpLvAttrItemView : Component
{
    private const float FadeDelay = 0.5f, FadeSeconds = 0.6f, RiseSeconds = 1.1f;
    private const float RiseFrom = 10, RiseTo = 37;

    private static BaoQiPanelLogic Logic => ModelManager.Instance.Get<BaoQiPanelLogic>();

    public void InitShow(int attrId, long attrValue, TreasureWareLevelDB? levelDB, BqItemData bqItemData)
    {
        attrName_lbl.Text = Global.GetAttributeName(attrId);
        attrJinDu_spr.FillAmount = 0;
        var needs = (Logic.IsMaxLevel(bqItemData) ? Logic.LevelRow(bqItemData, 1) : levelDB)?._need_exp;
        var need = Global.GetPosVec(needs ?? "").Find(pair => (int)pair.X == attrId).Y;
        if (need > 0)
        {
            attrJinDu_lbl.Text = Global.GetTip("BaoQiPanel_Tip_9", attrValue, need);
            attrJinDu_spr.FillAmount = attrValue / need;
        }
        anim_go.SetActive(false);
        if (attrId == Logic.GetnCritId && Logic.GetnCritNum > 1) PlayAnim();
    }

    private void PlayAnim()
    {
        Logic.GetnCritId = -999;
        anim_go.SetActive(true);
        multiple_spr.SpriteName = $"img_bqbj{Logic.GetnCritNum}";
        multiple_spr.MakePixelPerfect();
        foreach (var sprite in new[] { multiple_spr, mulyipleTitle_spr })
        {
            sprite.Alpha = 1;
            var fading = TweenAlpha.Begin(sprite.Node, FadeSeconds, 0);
            fading.Delay = FadeDelay;
            fading.ResetToBeginning();
        }
        anim_go.LocalPosition = new(anim_go.LocalPosition.X, RiseFrom, 0);
        TweenPosition.Begin(anim_go, RiseSeconds, new(anim_go.LocalPosition.X, RiseTo, 0)).Finished = () => anim_go.SetActive(false);
    }
}
