using Lantern.Engine;

namespace Lantern.Tests.Client;

/// <summary>Notes what the server sends in each frame, and can end in the middle of it.</summary>
internal sealed class RecordedLine(ILink line) : ILink
{
    public List<(int Frame, byte[] Bytes)> Sent { get; } = [];

    /// <summary>The next frame ends after so many bytes, and the line with it.</summary>
    public int? CutAfter { get; set; }

    public bool IsOpen => line.IsOpen;

    public int Receive(Span<byte> into) => line.Receive(into);

    public void Send(ReadOnlySpan<byte> bytes)
    {
        Sent.Add((Clock.Frame, bytes.ToArray()));
        line.Send(CutAfter is { } length ? bytes[..length] : bytes);
        if (CutAfter is not null) line.Close();
    }

    public void Close() => line.Close();
}
