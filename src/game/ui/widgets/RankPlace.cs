namespace Lantern;

/// <summary>A place in a table: a medal for the first three, else the number.</summary>
public static class RankPlace
{
    /// <summary>On the template <c>tableplace</c>.</summary>
    public static void Show(Node cell, int place, string unplaced = "") =>
        Show(cell.Find("medal")!.Get<Sprite>()!, cell.Find("number")!.Get<Label>()!, place, unplaced);

    /// <param name="unplaced">Stands for a place below 1.</param>
    public static void Show(Sprite medal, Label number, int place, string unplaced = "")
    {
        var picture = Global.GetRankIconStr(place);
        if (picture.Length > 0) medal.SpriteName = picture;
        medal.Node.SetActive(picture.Length > 0);
        number.Text = place < 1 ? unplaced : place.ToString();
        number.Node.SetActive(picture.Length == 0);
    }
}
