using System.Net;

namespace Lantern;

/// <summary>The way to other machines. Answers may come later and on any thread.</summary>
public interface INetwork
{
    /// <summary>All addresses of a host name, none when it is not known.</summary>
    void Resolve(string host, Action<IPAddress[]> done);

    /// <summary>Null when nobody answers there.</summary>
    void Connect(IPAddress address, int port, Action<ILink?> done);
}
