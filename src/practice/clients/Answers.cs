using System.Reflection;
using System.Text;

namespace Lantern.Practice;

/// <summary>Finds the method that answers a request.</summary>
internal sealed class Answers
{
    private readonly Dictionary<Type, Action<Client, BinaryMessage>> messages = [];
    private readonly Dictionary<(string, int), Action<Client, ArraySegment<byte>>> requests = [];

    public Answers(IEnumerable<Service> services)
    {
        var marked = Marks.Of<AnswerAttribute>(services).OrderBy(found => IsPlaceholder(found.Service));
        foreach (var (service, method, mark) in marked) Add(service, method, mark);
    }

    /// <summary>Answers a message; false when nobody does.</summary>
    public bool Answer(Client client, BinaryMessage message)
    {
        if (message is cReqCommonLuaMsg request)
        {
            if (!requests.TryGetValue((request.sysname, request.msgid), out var answer)) return false;
            answer(client, request.payload);
            client.Player?.World.Get<RedPoints>().Renew(client.Player);
            return true;
        }
        if (!messages.TryGetValue(message.GetType(), out var handler)) return false;
        handler(client, message);
        return true;
    }

    private void Add(Service service, MethodInfo method, AnswerAttribute mark)
    {
        var kinds = Array.ConvertAll(method.GetParameters(), parameter => parameter.ParameterType);
        var carried = kinds.ElementAtOrDefault(1);
        if (mark.System is null)
        {
            var bind = typeof(Answers).GetMethod(nameof(Message), BindingFlags.Static | BindingFlags.NonPublic)!;
            var answer = bind.MakeGenericMethod(kinds).Invoke(null, [service, method])!;
            var handler = (Action<Client, BinaryMessage>)answer;
            if (!messages.TryAdd(carried!, handler) && !IsPlaceholder(service)) throw Twice(carried!.Name, method);
            return;
        }
        var name = carried is null ? nameof(Bare)
            : carried == typeof(string) ? nameof(Words)
            : carried == typeof(ArraySegment<byte>) ? nameof(Bytes)
            : nameof(Record);
        var made = typeof(Answers).GetMethod(name, BindingFlags.Static | BindingFlags.NonPublic)!;
        made = name == nameof(Record) ? made.MakeGenericMethod(kinds) : made.MakeGenericMethod(kinds[0]);
        var action = (Action<Client, ArraySegment<byte>>)made.Invoke(null, [service, method])!;
        var system = mark.System.Length > 0 ? mark.System : service.AskedAs;
        if (!requests.TryAdd((system, mark.Id), action) && !IsPlaceholder(service)) throw Twice($"{system} {mark.Id}", method);
    }

    private static bool IsPlaceholder(Service service) => service.GetType().IsDefined(typeof(PlaceholderAttribute));

    private static InvalidOperationException Twice(string what, MethodInfo method) =>
        new($"{what} is answered twice, once by {method.DeclaringType!.Name}.{method.Name}.");

    private static Action<Client, BinaryMessage> Message<TFrom, TMessage>(Service service, MethodInfo method)
        where TFrom : class
        where TMessage : BinaryMessage
    {
        var call = method.CreateDelegate<Action<TFrom, TMessage>>(service);
        return (client, message) => For<TFrom>(service, client, from => call(from, (TMessage)message));
    }

    private static Action<Client, ArraySegment<byte>> Bare<TFrom>(Service service, MethodInfo method)
        where TFrom : class
    {
        var call = method.CreateDelegate<Action<TFrom>>(service);
        return (client, _) => For(service, client, call);
    }

    private static Action<Client, ArraySegment<byte>> Words<TFrom>(Service service, MethodInfo method)
        where TFrom : class
    {
        var call = method.CreateDelegate<Action<TFrom, string>>(service);
        return (client, payload) => For<TFrom>(service, client, from => call(from, Text(payload)));
    }

    /// <summary>For a request that comes in more than one form.</summary>
    private static Action<Client, ArraySegment<byte>> Bytes<TFrom>(Service service, MethodInfo method)
        where TFrom : class
    {
        var call = method.CreateDelegate<Action<TFrom, ArraySegment<byte>>>(service);
        return (client, payload) => For<TFrom>(service, client, from => call(from, payload));
    }

    /// <summary>A text comes as it is, or as the first field of a record.</summary>
    private static string Text(ArraySegment<byte> payload) =>
        Encoding.UTF8.GetString(payload is [0x0A, var length, ..] && length == payload.Count - 2 ? payload[2..] : payload);

    private static Action<Client, ArraySegment<byte>> Record<TFrom, TRecord>(Service service, MethodInfo method)
        where TFrom : class
        where TRecord : ProtoRecord, new()
    {
        var call = method.CreateDelegate<Action<TFrom, TRecord>>(service);
        return (client, payload) =>
        {
            var record = ModelSerializer.FromBytes<TRecord>(payload);
            For<TFrom>(service, client, from => call(from, record), refuses: true);
        };
    }

    /// <summary>What a player asks before he is in the world is no request of his.</summary>
    /// <param name="refuses">He is told when the function is closed. Not so for bare questions: clients ask those anyway.</param>
    private static void For<TFrom>(Service service, Client client, Action<TFrom> call, bool refuses = false)
        where TFrom : class
    {
        if ((client as TFrom ?? client.Player as TFrom) is not { } from) return;
        if (from is not Player player || service.Serves(player)) call(from);
        else if (refuses) player.Needs(service.Function);
    }
}
