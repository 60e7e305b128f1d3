namespace Lantern;

/// <summary>One result: a name, and how many of it.</summary>
public sealed partial class ResultObj : Component
{
    public void SetParam(string msg)
    {
        var parts = msg.Split('_');
        if (parts.Length < 2) return;
        mCount.Text = parts[0];
        mNum.Text = "x " + parts[1];
        Node.SetActive(parts[1].QXToInt() >= 1);
    }
}
