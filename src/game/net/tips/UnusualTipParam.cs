namespace Lantern;

/// <summary>A short word about the connection; the number says why.</summary>
public sealed class UnusualTipParam
{
    public int Type;
    public string Tips = "";
}
