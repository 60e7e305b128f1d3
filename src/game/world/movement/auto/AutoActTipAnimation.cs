using System.Collections;

namespace Lantern;

/// <summary>The letters of a word jump one after the other.</summary>
public sealed class AutoActTipAnimation : Component
{
    public List<Node> list = [];
    public int up = 10;
    public float speed = 50;

    public IEnumerator AutoPlay()
    {
        while (list.Count > 0)
        {
            foreach (var letter in list)
            {
                StartRoutine(Play(letter));
                yield return DelayWaitCache.Delay_01;
            }
            yield return DelayWaitCache.Delay_04;
        }
    }

    public IEnumerator Play(Node node)
    {
        for (; node.LocalPosition.Y < up; node.QXSetY(node.LocalPosition.Y + Clock.Delta * speed)) yield return null;
        for (; node.LocalPosition.Y > 0; node.QXSetY(node.LocalPosition.Y - Clock.Delta * speed)) yield return null;
        node.QXSetY(0);
    }

    protected override void OnCreate()
    {
        if (list.Count == 0 && Node.Get<Label>() is { } word) TakeApart(word);
    }

    protected override void OnEnable() => StartRoutine(AutoPlay());

    /// <summary>A word that was written in one piece becomes a row of letters.</summary>
    private void TakeApart(Label word)
    {
        var text = word.Text;
        var x = -word.Width / 2f;
        foreach (var sign in text)
        {
            var letter = new Node(sign.ToString(), Node) { Layer = Node.Layer };
            var label = letter.Add<Label>();
            (label.FontSize, label.Colour, label.Depth) = (word.FontSize, word.Colour, word.Depth);
            (label.EffectStyle, label.EffectColour) = (word.EffectStyle, word.EffectColour);
            (label.Overflow, label.Pivot, label.Text) = (word.Overflow, Pivot.Left, sign.ToString());
            letter.QXSetX(x);
            x += sign == ' ' ? word.FontSize / 3f : label.Width;
            list.Add(letter);
        }
        word.Text = "";
    }
}
