namespace Lantern;

/// <summary>A popup that tells how far the gear of a character or of his mount has come in a suit, and what comes next.</summary>
public abstract class SuitPanelView : CustomBehavior
{
    protected const int OfCharacter = 1;
    protected const int OfMount = 2;

    protected const string ValueName = "[64AFF1]";

    private const string Lit = "[E8C23E]";
    private const string Grey = "[87898F]";
    private const string Gain = "[64F193]";

    public SuitCard card = null!;

    /// <summary>The <c>type</c> of the rows that count.</summary>
    protected int Kind { get; private set; }

    /// <summary>None for the player himself.</summary>
    protected InterGhost? Viewed { get; private set; }

    /// <param name="param">The kind, or "type" and "InterGhost" by name.</param>
    public override void Init(object? param)
    {
        var kind = param as int? ?? BusParam.Get(param, "type")?.ToString().QXToInt();
        (Kind, Viewed) = (kind == OfMount ? OfMount : OfCharacter, BusParam.Get(param, "InterGhost") as InterGhost);
        card.Clear(Global.GetTip(Kind == OfMount ? "EQUIP_SUIT_OF_MOUNT" : "EQUIP_SUIT_OF", (Viewed ?? My.Character).mName));
        if (EquipRules.Row is not null) Fill();
        card.Settle();
    }

    public void CloseClick() => UIManager.GetInstance().Close(UIManager.GetInstance().GetPanelName(Node));

    protected static string Title(string name, int count, int needed) => $"{name} ({count}/{needed})";

    protected static string Condition(string text) => Global.GetTip("P&H_S_P&2", text);

    protected static string Line(int attribute, string amount, bool lit) => lit
        ? $"{ValueName}{Global.GetAttributeName(attribute)}[-] {Gain}+{amount}[-]"
        : $"{Global.GetAttributeName(attribute)} +{amount}";

    protected static IEnumerable<string> Lines(IEnumerable<DBVectorL2> attributes, bool lit) =>
        attributes.Where(pair => pair._key > 0).Select(pair => Line(pair._key, Global.GetAttributeNum(pair._key, pair._value), lit));

    protected abstract void Fill();

    /// <summary>The worn pieces that count for this kind of suit, by their places.</summary>
    protected IEnumerable<(int Place, InterItem Piece)> Pieces() =>
        from place in EquipRules.HardenPositions
        let piece = (Viewed?.mInfoItems ?? My.Character.mItems).GetValueOrDefault(place)
        where piece is not null && InterItemDef.IsHorseEquip(piece.mTypeID) == (Kind == OfMount)
        select (place, piece);

    /// <summary>A step that is not reached is grey, and says first what it needs.</summary>
    protected void ShowStep(bool reached, string title, string condition, IEnumerable<string> lines) => card.ShowStep(
        reached,
        (reached ? Lit : Grey) + title,
        (reached ? "" : Grey + Condition(condition) + "\n") + string.Join('\n', lines));

    protected void ShowNext(string title, string condition, IEnumerable<string> lines) =>
        card.ShowNext(title, string.Join('\n', lines.Prepend(Condition(condition))));

    protected override void OnCreate()
    {
        card.close_go.OnClick(CloseClick);
        card.shade_go.OnClick(CloseClick);
    }
}
