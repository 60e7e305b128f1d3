namespace Lantern;

/// <summary>Reads the gifts of a row, <c>item;count;job|…</c>, so that the server pays what a page has shown.</summary>
internal static class Gifts
{
    /// <summary>An entry that names a job is for that job alone.</summary>
    public static IEnumerable<(int Item, int Count)> For(string gifts, int job) =>
        from gift in gifts.Split('|')
        let parts = Array.ConvertAll(gift.Split(';'), part => int.TryParse(part, out var number) ? number : 0)
        where parts.Length > 1 && parts[0] > 0 && (parts.Length == 2 || parts[2] == 0 || parts[2] == job)
        select (parts[0], parts[1]);
}
