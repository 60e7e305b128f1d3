namespace Lantern.Engine;

/// <summary>One letter or inline picture of a text, with what the mark-up says about it.</summary>
/// <param name="Colour">None: the label's own.</param>
/// <param name="Link">Number of the link it belongs to, -1 for none.</param>
internal readonly record struct TextLetter(
    int Letter, Colour? Colour = null, short Link = -1, bool Underlined = false, Picture? Picture = null);
