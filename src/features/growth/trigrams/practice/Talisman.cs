namespace Lantern.Practice;

/// <summary>What a talisman of the wings or a symbol of the divine weapons has of its own.</summary>
public sealed class Talisman
{
    /// <summary>Attributes beyond those of its kind. Fusing brings others.</summary>
    public List<Added> More { get; set; } = [];

    /// <summary>The trigram in which a talisman wants its partner, and of which kind that is. Symbols want none.</summary>
    public int PartnerIn { get; set; }

    public int PartnerKind { get; set; }

    /// <param name="Mark">The trigram that makes it stronger; of a symbol, how many signs it bears.</param>
    public sealed record Added(int Trait, int Amount, int Mark);
}
