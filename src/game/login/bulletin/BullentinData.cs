namespace Lantern;

/// <summary>A notice of the publisher, as the service sends it.</summary>
public sealed class BullentinData
{
    public string Content = "";
    public string Img_url = "";
    public string Title = "";
    public string Tpye = "";
}
