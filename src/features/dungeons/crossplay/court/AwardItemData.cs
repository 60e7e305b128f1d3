namespace Lantern;

/// <summary>A title of the shared server, and what it is paid.</summary>
public sealed partial class AwardItemData : Component
{
    public void ShowTitleTex(TitleRewardDB row)
    {
        FarTitles.Show(title_tex, row._id);
        CreateAwarditem(row._reward);
    }

    public void CreateAwarditem(string text) => ItemCell.Fill(award_grid, CellPair.WholeOf(text)
        .Where(award => My.Session.TryGetItemDesp(award.Id) is not null)
        .Select(award => new UtilItemParam { mTypeID = award.Id, mZipNum = award.Amount }));
}

internal static class FarTitles
{
    public static void Show(TexturePicture target, int title) => UITextureManager.Instance.LoadTexture(new UITextureParam(target.Node)
    {
        texture = target, texturePath = AssetsManager.data_TitleTexturePath + title, isMakePixelPerfect = true,
    }, true);
}
