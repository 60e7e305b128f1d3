using System.Collections;
using System.Numerics;

namespace Lantern;

/// <summary>For scripts: a bubble that takes the place of a mark while it is open.</summary>
public sealed class NpcSay : Component
{
    private const int Widest = 245;
    private const int Margin = 34;

    public Sprite? spriteBg;
    public Label? labelSay;
    public Node? objNpcFlag;
    public Node? offset;

    private Routine? saying;

    public void Say(string word)
    {
        saying?.Stop();
        if (Node.Active && spriteBg && labelSay) saying = StartRoutine(Show(word, spriteBg, labelSay));
    }

    public void SetHight(float hight)
    {
        if (offset) offset.QXSetY(hight);
    }

    private IEnumerator Show(string word, Sprite ground, Label line)
    {
        line.Overflow = Overflow.ResizeFreely;
        line.Text = word;
        if (line.Width > Widest) (line.Overflow, line.Width) = (Overflow.ResizeHeight, Widest);
        (ground.Width, ground.Height) = (line.Width + Margin, line.Height + Margin);
        line.Node.LocalPosition = new Vector3(27, 212, -16);
        Open(true, ground, line);
        yield return DelayWaitCache.Delay_3;
        Open(false, ground, line);
    }

    private void Open(bool open, Sprite ground, Label line)
    {
        ground.Node.LocalScale = line.Node.LocalScale = open ? Vector3.One : Vector3.Zero;
        if (objNpcFlag) objNpcFlag.LocalScale = open ? Vector3.Zero : Vector3.One;
    }
}
