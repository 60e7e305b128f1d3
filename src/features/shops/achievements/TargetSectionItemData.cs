namespace Lantern;

/// <summary>A page of achievements, and how far it has come.</summary>
public sealed partial class TargetSectionItemData : Component
{
    public const string Clicked = "TargetSectionItemData_ClickSection";

    public achievement_attrDB mDb = null!;
    public int mitemNum;

    public void Init(achievement_attrDB page)
    {
        (mDb, label_sectionName.Text) = (page, page._name);
        var picture = new UITextureParam(tex.Node) { texturePath = AssetsManager.data_GoodIconPath + page._h_icon, texture = tex };
        UITextureManager.Instance.LoadTexture(picture, true);
    }

    /// <param name="itemNum">-1 keeps the number that it knows.</param>
    public int SetCompleteness(int exp, int itemNum)
    {
        if (itemNum != -1) mitemNum = itemNum;
        rate_lbl.Text = Global.GetTip("ACHIEVE_PAGE_PROGRESS", exp, mitemNum);
        progress_spr.FillAmount = mitemNum > 0 ? (float)exp / mitemNum : 0;
        return mitemNum;
    }

    public void SetTickOffState(bool done) => sprite_gou.Node.SetActive(done);

    public void SetRedPoint(bool lit) => sprite_RedPoint.Node.SetActive(lit);

    public void ClickSection() => MsgDispatch.SendMsg(Clicked, this, true);
}
