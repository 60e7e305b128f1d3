namespace Lantern.Practice;

/// <summary>A new name costs jade or a name card; one that the server demands is free.</summary>
public sealed class Renaming : Service
{
    private const int NameCard = 30;
    private const int Demanded = 2;

    /// <summary>He is asked at once, and at every login until he has chosen.</summary>
    [Command("rename")]
    public void Demand(Player player)
    {
        player.Keep<NameMark>().MustChange = true;
        Check(player);
    }

    /// <summary>The card is taken only with the new name, so that a lost connection costs nothing.</summary>
    protected internal override bool Use(Player player, Usage thing)
    {
        if (thing.Row._sub_type != NameCard) return false;
        player.Tell(new ChangeName.s_c_login_check_change_name { res = 1 });
        return true;
    }

    [Answer("change_name", 101)]
    private void Check(Player player) =>
        player.Tell(new ChangeName.s_c_login_check_change_name { res = player.Keep<NameMark>().MustChange ? 1 : 0 });

    [Answer("change_name", 100)]
    private void Rename(Player player, ChangeName.c_s_change_name ask)
    {
        var (name, mark) = (ask.newName ?? "", player.Keep<NameMark>());
        // The panel of a card cannot be closed: who thinks better of it keeps his name and the card.
        var keeps = ask.tp == Demanded && !mark.MustChange && name == player.Name;
        if (!keeps && !(IsFree(player, name) && (mark.MustChange || Pay(player, ask.tp)))) return;
        (player.Name, player.Role.Name, mark.MustChange) = (name, name, false);
        player.Place?.Tell(new S_C_ChangeName { id = player.Id, newName = name });
    }

    private bool IsFree(Player player, string name)
    {
        if (name.Length > Login.LongestName) return player.Refuse("mC_L_10823");
        if (!Login.IsProperName(name)) return player.Refuse("RENAME_FORBIDDEN");
        // Nobody stands in his own way: the same letters with other capitals are a new name.
        var taken = name == player.Name || World.Characters.Find(name) is { } holder && holder != player.Role
            || World.Players.Exists(other => other != player && other.Name.Equals(name, StringComparison.OrdinalIgnoreCase));
        return !taken || player.Refuse("RENAME_TAKEN");
    }

    private static bool Pay(Player player, int mode)
    {
        var price = Parse.Numbers(Starter.Setting("change_name_cost")).ElementAtOrDefault(1);
        if (mode != Demanded) return player.Pay(Costs.InJade(player, price));
        var card = JsonDB.itemdefDBDict.Values.FirstOrDefault(row => row._sub_type == NameCard && player.Count(row._item_id) > 0);
        return card is null ? player.Refuse("RENAME_NO_CARD") : player.Pay(new Pile(card._item_id, 1));
    }

    public sealed class NameMark
    {
        public bool MustChange { get; set; }
    }
}
