namespace InterMsg;

/// <summary>A binary message. Both ends of the wire read and write it with the same generated class.</summary>
public abstract partial class BinaryMessage
{
    public abstract int MessageType { get; }

    /// <summary>What listeners on the event bus get: the message, its value when it has but one, or nothing.</summary>
    public virtual object? AsEvent => this;

    /// <summary>Reads the fields; the number has been read already.</summary>
    public abstract void Read(ByteArray ba);

    /// <summary>Writes the number and the fields.</summary>
    public abstract void Write(ByteArray ba);
}
