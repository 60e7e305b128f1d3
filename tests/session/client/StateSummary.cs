/*
 * Turns an InterClient into indented JSON, so that two sessions can be compared as strings.
 * Options takes in public fields as well as properties, and LeaveOutMachinery strips from each
 * type the engine's members, the delegates and the names in Own, so that a session and its replay
 * can give the same text.
 */
using System.Reflection;
using System.Text.Json;
using System.Text.Json.Serialization;
using System.Text.Json.Serialization.Metadata;
using Lantern.Engine;

namespace Lantern.Tests.Client;

/// <summary>All that a session has heard from its server, as text.</summary>
internal static class StateSummary
{
    /// <summary>Known from its own requests or the time of day.</summary>
    private static readonly HashSet<string> Own =
        [nameof(InterClient.mSessionID), nameof(InterClient.startdt), nameof(InterClient.mSkillTimeRecord), nameof(InterClient.mSkillSendTag)];

    /// <summary>
    /// IgnoreCycles writes null where an object refers back to one that contains it, and the number
    /// handling writes NaN and infinities as strings; by default the serializer throws on both.
    /// </summary>
    private static readonly JsonSerializerOptions Options = new()
    {
        IncludeFields = true,
        WriteIndented = true,
        ReferenceHandler = ReferenceHandler.IgnoreCycles,
        NumberHandling = JsonNumberHandling.AllowNamedFloatingPointLiterals,
        TypeInfoResolver = new DefaultJsonTypeInfoResolver { Modifiers = { LeaveOutMachinery } },
    };

    public static string Of(InterClient session) => JsonSerializer.Serialize(session, Options);

    private static void LeaveOutMachinery(JsonTypeInfo type)
    {
        // Goes backwards, because RemoveAt shifts the later items down and a forward loop would
        // skip one.
        for (var i = type.Properties.Count - 1; i >= 0; i--)
        {
            var property = type.Properties[i];
            var ofEngine = (property.AttributeProvider as MemberInfo)?.DeclaringType?.Assembly == typeof(EngineObject).Assembly;
            if (ofEngine || Own.Contains(property.Name) || typeof(Delegate).IsAssignableFrom(property.PropertyType)) type.Properties.RemoveAt(i);
        }
    }
}
