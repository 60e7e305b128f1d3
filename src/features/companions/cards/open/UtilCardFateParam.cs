using CardSystem;

namespace Lantern;

/// <summary>A fate on the page of its chapter.</summary>
public sealed class UtilCardFateParam
{
    public int Key;

    /// <summary>What the server says of it.</summary>
    public FateNode? Node;

    /// <summary>None for a fate that the tables do not know.</summary>
    public card_fateDB? DB;
}
