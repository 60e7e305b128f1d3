namespace Lantern;

/// <summary>Somebody on a card: a hero of the roster, or whom a draw has brought.</summary>
public sealed partial class CompanionCardView : Component
{
    /// <summary>From here on a card glows.</summary>
    private const int Orange = 4, Red = 5;

    private readonly EffectSet glows = new();

    private string figure = "";

    /// <param name="picture">An upright one, by its name among those of the things.</param>
    public void Show(int quality, string name, string picture)
    {
        ground_spr.SpriteName = $"hero-{Math.Clamp(quality, 0, 7)}";
        letter_spr.SpriteName = QualityLetter.InCorner(quality);
        name_lbl.Text = name;
        ShowStars(0);
        if (figure == picture) return;
        figure = picture;
        UITextureManager.Instance.LoadTexture(
            new UITextureParam(figure_tex.Node) { texturePath = AssetsManager.data_GoodIconPath + figure, texture = figure_tex }, true);
    }

    /// <summary>Of each colour there are five; a higher one takes the place of the lower.</summary>
    public void ShowStars(int stars)
    {
        StarColours.Show(star_grid, stars);
        note_lbl.Text = "";
    }

    /// <summary>In place of the stars.</summary>
    public void ShowNote(string text)
    {
        StarColours.Show(star_grid, 0);
        note_lbl.Text = text;
    }

    /// <summary>In place of that of the quality.</summary>
    public void ShowLetter(string picture) => letter_spr.SpriteName = picture;

    /// <summary>A level or a count, in the upper corner.</summary>
    public void ShowCorner(string text) => corner_lbl.Text = text;

    public void Veil(bool veiled) => veil_spr.Node.SetActive(veiled);

    public void Mark(bool redPoint) => red_go.SetActive(redPoint);

    public void Glow(int quality)
    {
        glows.HideAll();
        if (quality is Orange or Red) glows.Play(quality == Red ? "choukahs_effect" : "choukah_effect", light_tf);
    }

    public void OnPick(Action pick) => ground_spr.Node.OnClick(pick);
}
