namespace Lantern;

/// <summary>
/// Who the client is delivered by: knows the player's account and where the game's services are. Its answers may come on
/// any thread, through <see cref="ChannelAgent"/>.
/// </summary>
public interface IChannel
{
    string Id { get; }

    /// <summary>Address of the start-up service, a comma, and the domain of all others.</summary>
    string InitUrl { get; }

    void Initialize();

    void Login(ChannelUserInfo userInfo);

    /// <summary>Always confirmed, also when nobody was logged in.</summary>
    void Logout(ChannelUserInfo userInfo);

    /// <summary>A named fact about the channel; empty when it has none.</summary>
    string GetSdkInfo(string key);

    /// <summary>Takes money for an order. It tells the game server, not the client, which hears of it from there.</summary>
    void Pay(ChannelUserInfo userInfo, string order, string product, double amount);

    /// <summary>Everything that the channel is only told: progress, messages by key.</summary>
    void Tell(string what, ChannelUserInfo userInfo, params object[] details);
}
