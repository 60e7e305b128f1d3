namespace Lantern;

/// <summary>One award, as lists show it.</summary>
public sealed class CommonAwardInfo
{
    public int typeId;
    public int num;
    public bool bind;
}
