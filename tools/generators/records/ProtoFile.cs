using System.Text.RegularExpressions;

namespace Lantern.Generators;

/// <param name="line">Where it stands in the file.</param>
internal sealed class RecordField(int line, string label, string type, string name, int number)
{
    public int Line { get; } = line;
    public string Label { get; } = label;
    public string Type { get; } = type;
    public string Name { get; } = name;
    public int Number { get; } = number;

    /// <summary>What the field reads as while it is absent; a text has a presence flag only when it has a default.</summary>
    public string? Default { get; set; }

    /// <summary>One of the few plain numbers that are not written while they are 0.</summary>
    public bool LeftOutWhenZero { get; set; }
}

internal sealed class RecordType(int line, string name)
{
    public int Line { get; } = line;
    public string Name { get; } = name;
    public List<RecordField> Fields { get; } = new();
}

internal sealed class RecordEnum(string name)
{
    public string Name { get; } = name;
    public List<KeyValuePair<string, int>> Members { get; } = new();
}

/// <summary>One family of records, read from its schema file (proto2: scalars, texts, records, lists, enumerations).</summary>
internal sealed class ProtoFile
{
    private static readonly Regex Field = new(
        @"^(required|optional|repeated) (\.?[\w.]+) (\w+) = ([1-9]\d{0,8})(?: \[default = (.+)\])?;", RegexOptions.Compiled);
    private static readonly Regex Head = new(@"^(package|message|enum) (\w+)", RegexOptions.Compiled);
    private static readonly Regex Member = new(@"^(\w+) = (\d{1,9});", RegexOptions.Compiled);

    public string Family { get; private set; } = "";
    public List<RecordType> Records { get; } = new();
    public List<RecordEnum> Enums { get; } = new();

    /// <summary>Lines that it cannot read, and leaves out.</summary>
    public List<(int Line, string Text)> Unread { get; } = new();

    public static ProtoFile Parse(string text)
    {
        var file = new ProtoFile();
        RecordType? record = null;
        RecordEnum? members = null;
        var number = 0;
        foreach (var raw in text.Split('\n'))
        {
            number++;
            var line = raw.Trim();
            var head = Head.Match(line);
            var name = head.Groups[2].Value;
            switch (head.Groups[1].Value)
            {
                case "package": file.Family = name; continue;
                case "message": file.Records.Add(record = new RecordType(number, name)); continue;
                case "enum": file.Enums.Add(members = new RecordEnum(name)); continue;
            }
            if (record is not null && Field.Match(line) is { Success: true } field)
            {
                record.Fields.Add(new RecordField(
                    number, field.Groups[1].Value, field.Groups[2].Value, field.Groups[3].Value, int.Parse(field.Groups[4].Value))
                {
                    Default = field.Groups[5].Success ? field.Groups[5].Value : null,
                    LeftOutWhenZero = line.EndsWith("// left out when 0"),
                });
            }
            else if (members is not null && Member.Match(line) is { Success: true } member)
            {
                members.Members.Add(new(member.Groups[1].Value, int.Parse(member.Groups[2].Value)));
            }
            else if (line is not ("" or "{" or "}") && !line.StartsWith("//") && !line.StartsWith("syntax") && !line.StartsWith("import"))
            {
                file.Unread.Add((number, line));
            }
        }
        return file;
    }
}
