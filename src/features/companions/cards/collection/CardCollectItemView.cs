using CardSystem;
using DataLibrary;

namespace Lantern;

/// <summary>A chapter of the collection.</summary>
public sealed partial class CardCollectItemView : Component
{
    public const int HasRedPoint = 1;

    public ChapterInfo? Info;
    public List<card_fateDB> dbList = [];

    /// <summary>None for a chapter that the tables do not know.</summary>
    public card_baseDB? DB;

    public void SetInfo(ChapterInfo info, List<card_fateDB> DBList)
    {
        (Info, dbList) = (info, DBList);
        ResreshUI();
    }

    public void OnClickBg() => MsgDispatch.SendMsg(CardSystemViewData.CardSelectFateItem, this);

    public void ResreshUI()
    {
        redPoint_go.SetActive(Info!.redpoint == HasRedPoint);
        DB = JsonDB.Get_card_baseDB(Info.chapterId);
        if (DB is null) return;
        SetTextureIcon(card_tex, DB._pic);
        bar_spr.FillAmount = (float)Info.activeNum / Math.Max(1, DB._max_num);
        name_lbl.Text = DB._name;
        bar_lbl.Text = $"{Info.activeNum}/{DB._max_num}";
        num_lbl.Text = Info.chapterId.ToString();
        finish_go.SetActive(Info.activeNum == DB._max_num);
    }

    /// <summary>Each picture is loaded once: its node bears its name.</summary>
    public void SetTextureIcon(TexturePicture tex, string name)
    {
        if (tex.Node.Name == name) return;
        UITextureManager.Instance.LoadTexture(
            new UITextureParam(tex.Node) { texturePath = AssetsManager.data_GoodIconPath + name, texture = tex }, true);
        tex.Node.Name = name;
    }
}
