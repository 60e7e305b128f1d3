/*
 * Keeps record definitions by full name and uses them to encode Lua tables to bytes and back.
 * Register walks a compiled protobuf descriptor set: ReadFile takes the package and its messages,
 * ReadKind a message with those nested in it, and RecordField.Read one field. Write and Read then
 * look up the kind and leave the work to a ScriptRecord, which comes back to Kind for nested
 * records. Definitions must therefore be registered before they are used.
 */
namespace Lantern;

/// <summary>
/// Records that only scripts know, by the definitions that they bring along (compiled ones, as the schema compiler writes
/// them). Fields are entries of a table, lists are tables that count from 1.
/// </summary>
internal sealed class ScriptRecords
{
    /// <summary>
    /// Keys carry no leading dot, as in game.Login.Item. Registering a name again replaces its
    /// kind.
    /// </summary>
    private readonly Dictionary<string, RecordKind> kinds = [];

    public void Register(byte[] definitions)
    {
        var reader = new ProtoReader(definitions);
        while (reader.NextField() is var field and > 0)
        {
            if (field == 1) ReadFile(reader);
            else reader.Skip();
        }
    }

    public byte[] Write(string name, ScriptTable values)
    {
        var writer = new ProtoWriter();
        new ScriptRecord(this, Kind(name), values).Write(writer);
        return writer.Written.ToArray();
    }

    public ScriptTable Read(LuaEnvironment lua, string name, byte[] bytes)
    {
        var record = new ScriptRecord(this, Kind(name), lua.NewPlainTable());
        record.Read(new ProtoReader(bytes));
        return record.Values;
    }

    /// <summary>
    /// Type references inside definitions start with a dot, names from scripts need not; both find
    /// the same entry. Looking up at use rather than at registration lets records refer to
    /// themselves or to later ones.
    /// </summary>
    public RecordKind Kind(string name) =>
        kinds.GetValueOrDefault(name.TrimStart('.')) ?? throw new ScriptError($"no definition of {name} was registered");

    private void ReadFile(ProtoReader reader)
    {
        var outer = reader.Enter();
        var package = "";
        while (reader.NextField() is var field and > 0)
        {
            // The package prefixes the messages read after it, so it has to come before them in
            // the data.
            if (field == 2) package = reader.Text() + ".";
            else if (field == 4) ReadKind(reader, package);
            else reader.Skip();
        }
        reader.Leave(outer);
    }

    private void ReadKind(ProtoReader reader, string group)
    {
        var outer = reader.Enter();
        var kind = new RecordKind();
        while (reader.NextField() is var field and > 0)
        {
            // The name must come before nested messages, because group grows into their prefix:
            // "game." and "Login" make game.Login, and a nested Item becomes game.Login.Item. The
            // kind is stored while still empty and filled by the fields that follow.
            if (field == 1) kinds[group += reader.Text()] = kind;
            else if (field == 2) kind.Add(RecordField.Read(reader));
            else if (field == 3) ReadKind(reader, group + ".");
            else reader.Skip();
        }
        reader.Leave(outer);
    }
}

internal sealed class RecordKind
{
    public Dictionary<int, RecordField> ByNumber { get; } = [];

    public void Add(RecordField field) => ByNumber[field.Number] = field;
}

/// <summary>Type numbers are those of the definition format.</summary>
internal sealed record RecordField(string Name, int Number, bool Repeated, int Type, string Kind)
{
    public static RecordField Read(ProtoReader reader)
    {
        var outer = reader.Enter();
        // These stand where a definition leaves something out: label 1 is optional, type 5 is
        // int32. Label 3, tested below, means repeated.
        var (name, number, label, type, kind) = ("", 0, 1, 5, "");
        while (reader.NextField() is var field and > 0)
        {
            switch (field)
            {
                case 1: name = reader.Text(); break;
                case 3: number = reader.Int32(); break;
                case 4: label = reader.Int32(); break;
                case 5: type = reader.Int32(); break;
                case 6: kind = reader.Text(); break;
                default: reader.Skip(); break;
            }
        }
        reader.Leave(outer);
        return new(name, number, label == 3, type, kind);
    }
}
