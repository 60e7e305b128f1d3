namespace Lantern.Practice;

/// <summary>A feature with dungeons that are asked for by type and layer, through the requests "copy" that all of them share.</summary>
public abstract class CopyKind : Service
{
    protected internal abstract bool Has(int type);

    protected internal abstract void Enter(Player player, int type, int layer);

    protected internal virtual copy.S_C_Brief_Info? Brief(Player player, int type) => null;

    protected internal virtual void Sweep(Player player, int type, int tenths) => player.Refuse("WORLD_NOT_OPEN");

    protected internal virtual void Reset(Player player, int type) => player.Refuse("WORLD_NOT_OPEN");
}

/// <summary>Deals those requests to the feature that has the type.</summary>
public sealed class Copies : Service
{
    [Answer("copy", 100)]
    private void Brief(Player player, copy.C_S_Get_Brief_Info ask)
    {
        if (Kind(ask.nCopyTypeID) is not { } kind || !kind.Serves(player)) return;
        if (kind.Brief(player, ask.nCopyTypeID) is { } brief) player.Tell(brief);
    }

    [Answer("copy", 101)]
    private void Enter(Player player, copy.C_S_Enter_Copy ask) => Open(player, ask.nCopyTypeID)?.Enter(player, ask.nCopyTypeID, ask.nLayer);

    [Answer("copy", 102)]
    private void Sweep(Player player, copy.C_S_Sweep_Copy_Req ask) =>
        Open(player, ask.nCopyTypeID)?.Sweep(player, ask.nCopyTypeID, ask.nScale);

    [Answer("copy", 106)]
    private void Reset(Player player, copy.C_S_Reset_Copy ask) => Open(player, ask.nCopyTypeID)?.Reset(player, ask.nCopyTypeID);

    private CopyKind? Kind(int type) => World.Services.OfType<CopyKind>().FirstOrDefault(kind => kind.Has(type));

    /// <summary>He is told why there is none.</summary>
    private CopyKind? Open(Player player, int type)
    {
        var kind = Kind(type);
        var open = kind is null ? player.Refuse("WORLD_NOT_OPEN") : kind.Function == 0 || player.Needs(kind.Function);
        return open ? kind : null;
    }
}
