namespace Lantern;

/// <summary>The page for signing in: six days, and the prize of the seventh.</summary>
public sealed partial class QianDaoData() : WelfarePage("QianDao")
{
    public void LeftItem_Click(Node item) => Post(nameof(LeftItem_Click), item);

    public void RightItem_Click(Node item) => Post(nameof(RightItem_Click), item);

    public void LeftButton_Click(Node day) => Post(nameof(LeftButton_Click), day);

    public void RightButton_Click() => Post(nameof(RightButton_Click));
}
