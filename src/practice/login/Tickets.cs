using System.Collections.Concurrent;
using System.Security.Cryptography;

namespace Lantern.Practice;

/// <summary>Signs that the web side gives out when it has verified a login, and that the game side asks to see.</summary>
public sealed class Tickets(bool needed)
{
    private readonly ConcurrentDictionary<string, string> signs = new();

    /// <summary>Whether an account without a sign is sent away.</summary>
    public bool Needed { get; } = needed;

    public string Issue(string account) => signs[account] = Convert.ToHexString(RandomNumberGenerator.GetBytes(16));

    public bool Holds(string account, string sign) => signs.TryGetValue(account, out var given) && given == sign;
}
