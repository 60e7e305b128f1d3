/*
 * Puts together the address to connect to, from saved preferences or the configuration, and reads
 * the kind of network and the device's own addresses.
 */
using System.Net;
using System.Net.NetworkInformation;
using System.Net.Sockets;

namespace Lantern;

/// <summary>What the device says about its network.</summary>
public static class NetworkHelper
{
    /// <summary>
    /// Address and port fall back separately, so a saved address can be joined with the default
    /// port.
    /// </summary>
    public static string GetBestIP() => $"{Chosen("the_best_ip", config.defaultIP)}:{Chosen("the_best_port", config.defaultPort)}";

    /// <summary>Whether there is a way out shows when it is tried; a script may know better.</summary>
    public static bool isNetworkReachable() => true;

    public static bool isLocalAreaNetwork() => isNetworkReachable() && Application.Machine.Network == NetworkKind.Local;

    public static string GetNetworkState()
    {
        if (!isNetworkReachable()) return "noNet";
        // Any kind but local and mobile is reported as 2g.
        return Application.Machine.Network switch
        {
            NetworkKind.Local => "wifi",
            NetworkKind.Mobile => "4g",
            _ => "2g",
        };
    }

    public static string GetPlayerIp()
    {
        var own = Dns.GetHostAddresses(Dns.GetHostName());
        // The first IPv4 address of the host name wins; without one the loopback address is
        // returned.
        return Array.Find(own, address => address.AddressFamily == AddressFamily.InterNetwork)?.ToString() ?? "127.0.0.1";
    }

    /// <summary>
    /// Cards that report no hardware address are passed over; if none has one, the result is empty.
    /// </summary>
    public static string GetMac() => NetworkInterface.GetAllNetworkInterfaces()
        .Select(card => card.GetPhysicalAddress().ToString()).FirstOrDefault(address => address.Length > 0) ?? "";

    private static string Chosen(string key, string fallback) => Preferences.GetString(key) is { Length: > 0 } saved ? saved : fallback;
}
