namespace Lantern;

/// <summary>What a stage unlocks: a title or a thing.</summary>
public sealed partial class AwakePanelItemData : Component
{
    public const int NoItem = -999;

    public void SetInfo(int configId, string titleStr, bool isTitle)
    {
        var showsTitle = configId == NoItem && isTitle;
        title_tex.Node.SetActive(showsTitle);
        itemParent_tf.SetActive(!showsTitle);
        if (!showsTitle) ItemCell.Show(itemParent_tf, configId);
        else LoadTitleIcon(title_tex, titleStr);
    }

    public static void LoadTitleIcon(TexturePicture texture, string titleStr)
    {
        if (titleStr != "#") TitlePicture.Load(texture, titleStr.QXToInt());
    }
}

/// <summary>The title that a stage has brought.</summary>
public sealed partial class AwakeRewardItemData : Component
{
    public void SetInfo(int configId) => TitlePicture.Load(title_tex, JsonDB.Get_titleDB(configId)?._t_id ?? configId);
}
