namespace Lantern;

/// <summary>Faces in any label. It sets them like letters, so they wrap, align and are cut with its text.</summary>
public static class LabelEmoticons
{
    private const float PlainBlank = 6;

    public static SpriteAtlas? Atlas => SpriteAtlas.Named?.Invoke("OBRIX_Atlas4");

    /// <summary>From now on <c>#12$</c> in its text is a picture; an unknown number stays as it is written.</summary>
    public static void ShowEmotionLabel(this Label label)
    {
        if (label.Emoticons is null) label.Emoticons = Atlas;
    }

    /// <summary>The text with blanks in place of its faces.</summary>
    public static string GetTextOutEmotion(this Label label, string text, float width, float scale) =>
        ChatMarkUp.Face().Replace(text, label.GetSpaceTextOutPic(width * scale));

    /// <summary>Blanks that leave room for a picture.</summary>
    public static string GetSpaceTextOutPic(this Label label, float width)
    {
        var blank = (label.BitmapFont ?? Font.Default).Advance(' ') * label.FontSize;
        return new string(' ', (int)MathF.Ceiling(width / (blank > 0 ? blank : PlainBlank)));
    }
}
