using fashion;

namespace LogicLibrary;

/// <summary>What decides a look's place in its list.</summary>
public sealed class FashionDataClass
{
    public int fashionId;

    /// <summary>1 when it can be activated now.</summary>
    public int activeIs;

    /// <summary>1 when it can get a star now.</summary>
    public int upStarIs;

    public int nState;
    public int nStar;
    public int nSort;
    public int defaultSort;
    public FashionData data = null!;
}
