namespace Lantern.Engine;

/// <summary>Carries requests out and answers in. Starting must not block; the answer may come on any thread.</summary>
public interface IWebTransport
{
    void Start(WebRequest request);
}

public static class Web
{
    /// <summary>The real network unless somebody holds it.</summary>
    public static IWebTransport Transport { get; set; } = new NetworkTransport();
}
