namespace Lantern;

public static partial class EmailControllerData
{
    /// <summary>Unread letters by their number; none until the server has told.</summary>
    public static Dictionary<int, int>? mEmail;
}
