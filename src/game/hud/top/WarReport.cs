namespace Lantern;

/// <summary>The news of a flag, on the template war-report.</summary>
public static class WarReport
{
    private const string Taken = "zhanling", Lost = "shiqu";
    private const float Gap = 8;

    /// <summary>Both pictures meet there and stand in the middle.</summary>
    public static float Middle(float left, float right) => (left - right) / 2 + 4;

    /// <summary>Two pictures make a sentence, except that those of the own side lack their subject.</summary>
    public static void Show(Node words, Label subject, Sprite left, Sprite right, (string Left, string Right) pictures)
    {
        (left.SpriteName, right.SpriteName) = pictures;
        left.MakePixelPerfect();
        right.MakePixelPerfect();
        var own = pictures.Left is Taken or Lost;
        subject.Node.SetActive(own);
        subject.Node.QXSetX(-left.Width - Gap);
        words.LocalPosition = new(Middle(left.Width, right.Width) + (own ? (subject.PrintedSize.X + Gap) / 2 : 0), 0, 0);
    }
}
