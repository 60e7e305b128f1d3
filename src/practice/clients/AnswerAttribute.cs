namespace Lantern.Practice;

/// <summary>
/// Marks a method of a <see cref="Service"/> that answers a request. Its first parameter is the <see cref="Player"/> who
/// asks, or the <see cref="Client"/> when there is no character yet; the second is the message itself.
/// </summary>
[AttributeUsage(AttributeTargets.Method, AllowMultiple = true)]
public sealed class AnswerAttribute : Attribute
{
    /// <summary>Answers the binary message that is the second parameter.</summary>
    public AnswerAttribute()
    {
    }

    /// <summary>
    /// Answers a request of a system; the second parameter is its record, a text, its bytes, or left out when the request carries none.
    /// </summary>
    public AnswerAttribute(string system, int id)
    {
        (System, Id) = (system, id);
    }

    /// <summary>The same for a base class of several services: the system is that of each, <see cref="Service.AskedAs"/>.</summary>
    public AnswerAttribute(int id)
        : this("", id)
    {
    }

    public string? System { get; }

    public int Id { get; }
}
