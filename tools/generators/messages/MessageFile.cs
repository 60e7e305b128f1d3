namespace Lantern.Generators;

/// <summary>A group of fields: a message, a shared group or the element of a list.</summary>
internal sealed class FieldGroup(string name)
{
    public string Name { get; } = name;
    public List<MessageField> Fields { get; } = new();
}

internal sealed class MessageField(string name)
{
    public string Name { get; } = name;

    /// <summary>A scalar as the catalogue writes it, "bytes", a record with its family, or the name of a group.</summary>
    public string Type { get; set; } = "";

    /// <summary>Null for one value; "n" for a list with its count in front, a number, or the field that holds the count.</summary>
    public string? Count { get; set; }

    public FieldGroup? Element { get; set; }

    public string? Condition { get; set; }

    public bool IsIgnored => Name == "_";

    public bool IsRecord => Type.Contains('.');
}

internal sealed class MessageEntry(char way, int number, string name)
{
    public char Way { get; } = way;
    public int Number { get; } = number;
    public string Name { get; } = name;

    /// <summary>Null when no class is written for it.</summary>
    public FieldGroup? Layout { get; set; }
}

/// <summary>Reads the catalogue of binary messages; its notation is told at the top of that file.</summary>
internal sealed class MessageFile
{
    private string _text = "";
    private int _at;

    public List<MessageEntry> Messages { get; } = new();
    public List<FieldGroup> Shared { get; } = new();

    public static MessageFile Parse(string text)
    {
        var file = new MessageFile();
        foreach (var line in text.Split('\n'))
        {
            if (line.Length > 1 && line[1] == ' ' && line[0] != '#') file.ParseLine(line.TrimEnd());
        }
        return file;
    }

    private void ParseLine(string line)
    {
        var colon = line.IndexOf(':');
        var head = (colon < 0 ? line : line.Substring(0, colon)).Split(' ');
        _text = colon < 0 ? "" : line.Substring(colon + 1);
        _at = 0;
        var name = head[head.Length - 1];
        var layout = new FieldGroup(name);
        if (line[0] == 'T')
        {
            ReadGroups(layout, null);
            Shared.Add(layout);
            return;
        }
        var message = new MessageEntry(line[0], int.Parse(head[1]), name);
        Messages.Add(message);
        if (_text.Trim() == "?") return;
        ReadGroups(layout, null);
        if (_at < _text.Length) throw new FormatException($"{name}: cannot read \"{_text.Substring(_at)}\"");
        message.Layout = layout;
    }

    private void ReadGroups(FieldGroup into, string? condition)
    {
        do
        {
            SkipBlanks();
            if (_at >= _text.Length || _text[_at] == ')') return;
            if (string.CompareOrdinal(_text, _at, "if(", 0, 3) == 0)
            {
                var colon = _text.IndexOf(':', _at);
                var test = _text.Substring(_at + 3, colon - _at - 3);
                _at = colon + 1;
                ReadGroups(into, test);
                Expect(')');
            }
            else
            {
                ReadGroup(into, condition);
            }
            SkipBlanks();
        }
        while (Take(';'));
    }

    private void ReadGroup(FieldGroup into, string? condition)
    {
        var words = new List<string> { Word() };
        while (_at < _text.Length && _text[_at] is not (';' or ')' or '('))
        {
            words.Add(Word());
            SkipBlanks();
        }
        var type = words[words.Count - 1];
        words.RemoveAt(words.Count - 1);
        var star = type.IndexOf('*');
        var count = star < 0 ? null : type.Substring(0, star);
        if (star >= 0) type = type.Substring(star + 1);
        FieldGroup? element = null;
        if (Take('('))
        {
            element = new FieldGroup(type);
            ReadGroups(element, null);
            Expect(')');
        }
        foreach (var name in words)
        {
            into.Fields.Add(new MessageField(name) { Type = type, Count = count, Element = element, Condition = condition });
        }
    }

    private string Word()
    {
        SkipBlanks();
        var start = _at;
        while (_at < _text.Length && _text[_at] is not (' ' or ';' or '(' or ')')) _at++;
        return _text.Substring(start, _at - start);
    }

    private void SkipBlanks()
    {
        while (_at < _text.Length && _text[_at] == ' ') _at++;
    }

    private bool Take(char sign)
    {
        SkipBlanks();
        if (_at >= _text.Length || _text[_at] != sign) return false;
        _at++;
        return true;
    }

    private void Expect(char sign)
    {
        if (!Take(sign)) throw new FormatException($"'{sign}' missing at {_at} of \"{_text}\"");
    }
}
