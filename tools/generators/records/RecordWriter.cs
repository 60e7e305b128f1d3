/*
 * Builds the C# text for one parsed schema: its enumerations, then for each record a class on
 * ProtoRecord with properties, a Write and a Read. Classes lays out the class and asks a Member
 * for the code of each field. Writing and Reading use the names that Declare puts into the class,
 * so the three have to change together.
 */
namespace Lantern.Generators;

/// <summary>Writes the classes of one family of records.</summary>
internal static class RecordWriter
{
    /// <summary>
    /// Verb names the method on the writer and on the reader alike. Wire is the protobuf wire type:
    /// 0 for a varint, 1 for eight bytes, 2 for a length and its content, 5 for four bytes.
    /// </summary>
    private sealed class Scalar(string type, string verb, int wire)
    {
        public string Type { get; } = type;
        public string Verb { get; } = verb;
        public int Wire { get; } = wire;
    }

    private static readonly Dictionary<string, Scalar> Scalars = new()
    {
        ["int32"] = new("int", "Int32", 0),
        ["int64"] = new("long", "Int64", 0),
        ["uint32"] = new("uint", "UInt32", 0),
        ["uint64"] = new("ulong", "UInt64", 0),
        ["bool"] = new("bool", "Bool", 0),
        ["float"] = new("float", "Float", 5),
        ["double"] = new("double", "Double", 1),
        ["string"] = new("string", "Text", 2),
        ["bytes"] = new("byte[]", "Bytes", 2),
    };

    /// <summary>
    /// RecordMistakes accepts the types named here, so an entry added to Scalars is at once allowed
    /// in a schema.
    /// </summary>
    public static IEnumerable<string> PlainTypes => Scalars.Keys;

    public static string Classes(ProtoFile file)
    {
        var code = new CodeText();
        code.Line("using Lantern;");
        code.Line($"namespace {file.Family};");
        foreach (var members in file.Enums)
        {
            code.Open($"public enum {members.Name}");
            foreach (var member in members.Members) code.Line($"{member.Key} = {member.Value},");
            code.Close();
        }
        foreach (var record in file.Records)
        {
            // By number, so that Write puts the known fields out in ascending order however the
            // schema lists them.
            var fields = record.Fields.OrderBy(field => field.Number).Select(field => new Member(field, file)).ToList();
            code.Open($"public sealed class {record.Name} : ProtoRecord");
            foreach (var field in fields) field.Declare(code);
            // Of its own, so that a script can replace it for this record alone.
            code.Line("public override ExtensionData? GetExtensionObject(bool createIfMissing) =>");
            code.Line("    base.GetExtensionObject(createIfMissing);");

            code.Open("public override void Write(ProtoWriter writer)");
            foreach (var field in fields) code.Line(field.Writing());
            code.Line("WriteUnknown(writer);");
            code.Close();

            code.Open("public override void Read(ProtoReader reader)");
            // A field number of 0 ends the loop; no schema field can have it, since the parser
            // takes numbers from 1 up.
            code.Open("while (reader.NextField() is var field && field != 0)");
            code.Open("switch (field)");
            foreach (var field in fields) code.Line($"case {field.Number}: {field.Reading()} break;");
            code.Line("default: ReadUnknown(reader); break;");
            code.Close();
            code.Close();
            code.Close();
            code.Close();
        }
        return code.ToString();
    }

    /// <summary>One field in its four forms: declared, written, read, and by its kind.</summary>
    private sealed class Member
    {
        private readonly RecordField _field;
        private readonly Scalar? _scalar;
        private readonly RecordEnum? _enum;
        private readonly string _type;
        private readonly string _name;

        public Member(RecordField field, ProtoFile file)
        {
            _field = field;
            _name = CodeText.Name(field.Name);
            Scalars.TryGetValue(field.Type, out _scalar);
            _enum = file.Enums.Find(members => members.Name == field.Type);
            // In the family Shop, Item and .Shop.Item both become global::Shop.Item. What is
            // neither a scalar nor an enumeration of this file is taken for a record.
            _type = _scalar?.Type ?? (field.Type[0] == '.' ? "global::" + field.Type.Substring(1) : $"global::{file.Family}.{field.Type}");
        }

        public int Number => _field.Number;

        private bool IsList => _field.Label == "repeated";
        private bool IsText => _field.Type == "string";
        private bool IsRecord => _scalar is null && _enum is null;
        /// <summary>
        /// An absent text or record is simply null and needs no flag. So optional int32 has one,
        /// optional string only with a default, and required or repeated fields have none.
        /// </summary>
        private bool HasFlag => _field.Label == "optional" && (IsText ? _field.Default is not null : !IsRecord);

        private string List => $"({_name} ?? new())";

        /// <summary>
        /// The field number stands above three bits of wire type: int32 as field 1 gives 8, string
        /// as field 2 gives 18, a record as field 3 gives 26.
        /// </summary>
        private int Tag => (_field.Number << 3) | (_scalar?.Wire ?? (_enum is null ? 2 : 0));

        public void Declare(CodeText code)
        {
            var name = _field.Name;
            if (IsList)
            {
                code.Line($"private List<{_type}>? _{name};");
                code.Line($"public List<{_type}> {_name} {{ get => _{name} ??= new(); init => _{name} = value; }}");
            }
            else if (HasFlag)
            {
                // The nullable backing field is the flag: null means absent, and the property then
                // reads as the default. With a default of 5, setting Specified to true stores that
                // 5, so it is written; setting it to false clears the field.
                var missing = _field.Default ?? "default";
                code.Line($"private {_type}? _{name};");
                if (IsText) code.Line("[global::System.Diagnostics.CodeAnalysis.AllowNull]");
                code.Line($"public {_type} {_name} {{ get => _{name} ?? {missing}; set => _{name} = value; }}");
                code.Open($"public bool {name}Specified");
                code.Line($"get => _{name} != null;");
                code.Line($"set {{ if (value != (_{name} != null)) _{name} = value ? {_name} : null; }}");
                code.Close();
                code.Line($"public bool ShouldSerialize{name}() => {name}Specified;");
                code.Line($"public void Reset{name}() => {name}Specified = false;");
            }
            else
            {
                code.Line($"public {_type}{(IsText || IsRecord ? "?" : "")} {_name} {{ get; set; }}");
            }
        }

        /// <summary>By its members and never by their fields, as in reading: a script may have replaced them, also by nothing.</summary>
        public string Writing()
        {
            // The number in list1 or value1 keeps these variables apart, because one declared in
            // an if condition stays in scope for the rest of Write.
            if (IsList) return $"if ({_name} is {{ }} list{Number}) foreach (var item in list{Number}) {Value("item")}";
            if (HasFlag) return $"if ({_field.Name}Specified) {Value(_name)}";
            if (IsText || IsRecord) return $"if ({_name} is {{ }} value{Number}) {Value("value" + Number)}";
            // What gets here is written even when it is 0, unless its schema line carries the
            // mark. An optional number has a flag and was dealt with above, so the mark changes
            // nothing for it.
            return (_field.LeftOutWhenZero ? $"if ({_name} != 0) " : "") + Value(_name);
        }

        /// <summary>
        /// Serves single values and list items alike, so each item of a list goes out with a tag of
        /// its own.
        /// </summary>
        private string Value(string value) =>
            IsRecord ? $"writer.Record({Tag}, {value});"
            : _enum is null ? $"writer.{_scalar!.Verb}({Tag}, {value});"
            : $"writer.Int32({Tag}, {Checked("(int)" + value, _enum)});";

        /// <summary>The number of an enumeration member, which must be one.</summary>
        private static string Checked(string number, RecordEnum members) =>
            $"ProtoRecord.Member({number}, {members.Members.Max(member => member.Value)}, \"{members.Name}\")";

        public string Reading()
        {
            if (IsRecord)
            {
                // The outer braces give each case its own nested and end, as the cases of a switch
                // share one scope. A single record that comes twice is read into the same object,
                // so its parts merge; a list gets a new object each time.
                var (begin, keep) = IsList ? ($"new {_type}()", $"{List}.Add(nested)") : ($"{_name} ?? new()", $"{_name} = nested");
                return $"{{ var nested = {begin}; var end = reader.Enter(); nested.Read(reader); reader.Leave(end); {keep}; }}";
            }
            if (_enum is not null) return $"{_name} = ({_type}){Checked("reader.Int32()", _enum)};";
            if (!IsList) return $"{_name} = reader.{_scalar!.Verb}();";
            // Texts and byte arrays come one to a field. Numbers are read as a run, which can add
            // several values for one field.
            return _scalar!.Wire == 2 ? $"{List}.Add(reader.{_scalar.Verb}());"
                : $"for (var run = reader.Run({_scalar.Wire}); reader.InRun(ref run);) {List}.Add(reader.{_scalar.Verb}());";
        }
    }
}
