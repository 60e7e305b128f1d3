namespace Lantern;

/// <summary>An open line to the other end. Nothing here waits for it.</summary>
public interface ILink
{
    /// <summary>False once either end has closed it and everything that had arrived was taken.</summary>
    bool IsOpen { get; }

    /// <summary>Takes what has arrived; 0 when that is nothing.</summary>
    int Receive(Span<byte> into);

    void Send(ReadOnlySpan<byte> bytes);

    void Close();
}
