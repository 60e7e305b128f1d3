namespace Lantern.Generators;

/// <summary>Writes the classes of the binary messages.</summary>
internal static class MessageWriter
{
    private sealed class Scalar(string type, string read, string write, int size)
    {
        public string Type { get; } = type;
        public string Read { get; } = read;
        public string Write { get; } = write;
        public int Size { get; } = size;
    }

    private static readonly Dictionary<string, Scalar> Scalars = new()
    {
        ["u8"] = new("int", "readByte", "writeByte", 1),
        ["i16"] = new("int", "readShort", "writeShort", 2),
        ["i32"] = new("int", "readInt", "writeInt", 4),
        ["u32"] = new("uint", "readUnsignedInt", "writeUnsignedInt", 4),
        ["i64"] = new("long", "readInt64", "writeInt64", 8),
        ["f32"] = new("float", "readFloat", "writeFloat", 4),
        ["str"] = new("string", "readString", "writeString", 1),
        ["end?"] = new("bool", "readEnd", "writeEnd", 0),
    };

    public static string Numbers(MessageFile file)
    {
        var code = new CodeText();
        code.Line("namespace InterMsg;");
        code.Line("/// <summary>The numbers of the binary messages; those from 1000000 up are events that are never sent.</summary>");
        code.Open("public class InterProtocol");
        foreach (var message in file.Messages) code.Line($"public const int {message.Name} = {message.Number};");
        code.Close();
        code.Open("public abstract partial class BinaryMessage");
        code.Line("/// <summary>An empty message of this number, or null when its layout is not known.</summary>");
        code.Line("public static BinaryMessage? Create(int messageType) =>");
        code.Line("    CreateFromServer(messageType) ?? CreateFromClient(messageType);");
        Create(code, "CreateFromServer", file, 'S');
        Create(code, "CreateFromClient", file, 'C');
        code.Close();
        return code.ToString();
    }

    private static void Create(CodeText code, string name, MessageFile file, char way)
    {
        code.Open($"public static BinaryMessage? {name}(int messageType) => messageType switch");
        foreach (var message in file.Messages.Where(message => message.Way == way && message.Layout is not null))
        {
            code.Line($"{message.Number} => new {message.Name}(),");
        }
        code.Line("_ => null,");
        code.Close(";");
    }

    public static string Classes(MessageFile file)
    {
        var code = new CodeText();
        code.Line("namespace InterMsg;");
        var shared = file.Shared.ToDictionary(group => group.Name);
        foreach (var group in file.Shared) Group(code, group, shared, null);
        foreach (var message in file.Messages)
        {
            if (message.Way != 'L' && message.Layout is not null) Group(code, message.Layout, shared, message.Number);
        }
        return code.ToString();
    }

    private static void Group(CodeText code, FieldGroup group, Dictionary<string, FieldGroup> shared, int? number)
    {
        var over = number is null ? "" : "override ";
        code.Open($"public sealed partial class {group.Name}{(number is null ? "" : " : BinaryMessage")}");
        foreach (var field in group.Fields.Where(field => !field.IsIgnored)) code.Line(Declaration(field));
        if (number is not null)
        {
            code.Line($"public override int MessageType => {number};");
            var told = group.Fields.Where(field => !field.IsIgnored).Select(field => CodeText.Name(field.Name)).ToList();
            if (told.Count < 2) code.Line($"public override object? AsEvent => {told.FirstOrDefault() ?? "null"};");
        }

        code.Open($"public {over}void Read(ByteArray ba)");
        foreach (var field in group.Fields) Guarded(code, field, Reading(field, shared));
        code.Close();

        code.Open($"public {over}void Write(ByteArray ba)");
        if (number is not null) code.Line($"ba.writeShort({number});");
        foreach (var field in group.Fields) Guarded(code, field, Writing(field, group));
        code.Close();

        foreach (var field in group.Fields)
        {
            if (field.Element is not null) Group(code, field.Element, shared, null);
        }
        code.Close();
    }

    private static void Guarded(CodeText code, MessageField field, string line) =>
        code.Line(field.Condition is null ? line : $"if ({field.Condition}) {line}");

    private static string TypeOf(MessageField field) =>
        Scalars.TryGetValue(field.Type, out var scalar) ? scalar.Type
        : field.Type == "bytes" ? "global::System.ArraySegment<byte>"
        : field.IsRecord ? "global::" + field.Type
        : field.Type;

    private static string Declaration(MessageField field)
    {
        var type = TypeOf(field);
        var name = CodeText.Name(field.Name);
        if (field.Count == "len") return field.IsRecord ? $"public {type} {name} = new();" : $"public {type} {name};";
        if (field.Count is not null) return $"public {type}[] {name} = [];";
        return type == "string" ? $"public string {name} = \"\";"
            : Scalars.ContainsKey(field.Type) ? $"public {type} {name};"
            : $"public {type} {name} = new();";
    }

    private static string Reading(MessageField field, Dictionary<string, FieldGroup> shared)
    {
        var name = CodeText.Name(field.Name);
        if (field.Count == "len") return field.IsRecord ? $"{name} = ba.readRecord<{TypeOf(field)}>();" : $"{name} = ba.readBlock();";
        var scalar = Scalars.TryGetValue(field.Type, out var found) ? found : null;
        if (field.Count is null)
        {
            return field.IsIgnored ? $"ba.{scalar!.Read}();" : scalar is null ? $"{name}.Read(ba);" : $"{name} = ba.{scalar.Read}();";
        }
        var smallest = scalar?.Size ?? Smallest(field.Element ?? shared[field.Type], shared);
        var count = field.Count == "n" ? "ba.readInt()" : CodeText.Name(field.Count);
        // A list of fixed length is always whole; what the message lacks is zero.
        var length = int.TryParse(field.Count, out _) ? field.Count : $"ba.Fitting({count}, {smallest})";
        var item = scalar is null ? $"({name}[i] = new()).Read(ba)" : $"{name}[i] = ba.{scalar.Read}()";
        return $"{{ {name} = new {TypeOf(field)}[{length}]; for (var i = 0; i < {name}.Length; i++) {item}; }}";
    }

    private static string Writing(MessageField field, FieldGroup group)
    {
        var name = CodeText.Name(field.Name);
        if (field.Count == "len") return field.IsRecord ? $"ba.writeRecord({name});" : $"ba.writeBlock({name});";
        var scalar = Scalars.TryGetValue(field.Type, out var found) ? found : null;
        if (field.Count is null)
        {
            if (field.IsIgnored) return field.Type == "str" ? "ba.writeString(\"\");" : $"ba.{scalar!.Write}(0);";
            var list = group.Fields.FirstOrDefault(other => other.Count == field.Name);
            var value = list is null ? name : $"{list.Condition ?? "true"} ? {CodeText.Name(list.Name)}.Length : {name}";
            return scalar is null ? $"{name}.Write(ba);" : $"ba.{scalar.Write}({value});";
        }
        string Item(string value) => scalar is null ? $"{value}.Write(ba)" : $"ba.{scalar.Write}({value})";
        var each = $"foreach (var item in {name}) {Item("item")};";
        if (field.Count == "n") return $"{{ ba.writeInt({name}.Length); {each} }}";
        if (!int.TryParse(field.Count, out var length)) return $"{{ {each} }}";
        var empty = scalar is null ? "new()" : scalar.Type == "string" ? "\"\"" : "0";
        return $"for (var i = 0; i < {length}; i++) {Item($"(i < {name}.Length ? {name}[i] : {empty})")};";
    }

    /// <summary>The fewest bytes that a group takes: a count from outside is held against what is left.</summary>
    private static int Smallest(FieldGroup group, Dictionary<string, FieldGroup> shared)
    {
        var size = 0;
        foreach (var field in group.Fields)
        {
            if (field.Condition is not null) continue;
            if (field.Count is not null) size += 4;
            else if (Scalars.TryGetValue(field.Type, out var scalar)) size += scalar.Size;
            else size += Smallest(shared[field.Type], shared);
        }
        return size;
    }
}
