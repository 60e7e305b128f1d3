using System.Net;
using System.Net.Sockets;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Hosting.Server;
using Microsoft.AspNetCore.Hosting.Server.Features;
using Microsoft.AspNetCore.Http;
using Microsoft.Extensions.DependencyInjection;
using Microsoft.Extensions.Logging;

namespace Lantern.Practice;

/// <summary>Serves the web side over HTTP to this machine.</summary>
internal static class WebHost
{
    /// <summary>Four times a clip of the voice rooms, the longest thing that a client sends.</summary>
    private const int LongestPost = 1 << 20;

    /// <summary>Listens, and says on which port.</summary>
    public static async Task<(WebApplication Host, int Port)> Start(ServerSettings settings, Func<WebCall, WebAnswer> answer)
    {
        var builder = WebApplication.CreateSlimBuilder();
        builder.Logging.ClearProviders();
        builder.WebHost.ConfigureKestrel(options =>
        {
            options.Listen(IPAddress.Loopback, settings.WebPort);
            options.Limits.MaxRequestBodySize = LongestPost;
        });
        var host = builder.Build();
        host.Run(context => Serve(context, answer));
        try
        {
            await host.StartAsync();
        }
        catch (Exception error) when (error is IOException or SocketException)
        {
            await host.DisposeAsync();
            throw PracticeHost.PortRefused(settings.WebPort, "--web");
        }
        var address = host.Services.GetRequiredService<IServer>().Features.Get<IServerAddressesFeature>()!.Addresses.First();
        return (host, new Uri(address).Port);
    }

    private static async Task Serve(HttpContext context, Func<WebCall, WebAnswer> answer)
    {
        var request = context.Request;
        using var content = new MemoryStream();
        await request.Body.CopyToAsync(content);
        var headers = request.Headers.ToDictionary(
            header => header.Key, header => header.Value.ToString(), StringComparer.OrdinalIgnoreCase);
        var (path, query) = (request.Path.Value ?? "/", request.QueryString.Value?.TrimStart('?') ?? "");
        var result = answer(new WebCall(request.Method, path, query, headers, content.ToArray()));
        context.Response.StatusCode = result.Status;
        context.Response.ContentType = result.ContentType;
        context.Response.ContentLength = result.Body.Length;
        if (!HttpMethods.IsHead(request.Method)) await context.Response.Body.WriteAsync(result.Body);
    }
}
