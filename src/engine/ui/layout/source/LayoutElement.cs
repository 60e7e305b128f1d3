using System;
using System.Collections.Generic;
using System.IO;
using System.Xml;
using System.Xml.Linq;

namespace Lantern.Engine;

/// <summary>One element of a layout file. The compiler plug-in reads this folder too, so it uses nothing newer than that can.</summary>
public sealed class LayoutElement
{
    public LayoutElement(string kind, string file, int line)
    {
        Kind = kind;
        File = file;
        Line = line;
    }

    public string Kind { get; set; }

    public string File { get; }

    public int Line { get; }

    public List<KeyValuePair<string, string>> Values { get; } = new List<KeyValuePair<string, string>>();

    public List<LayoutElement> Children { get; } = new List<LayoutElement>();

    public string? this[string name]
    {
        get
        {
            foreach (var pair in Values)
            {
                if (pair.Key == name) return pair.Value;
            }
            return null;
        }
        set
        {
            var at = Values.FindIndex(pair => pair.Key == name);
            if (at >= 0) Values.RemoveAt(at);
            if (value != null) Values.Insert(at >= 0 ? at : Values.Count, new KeyValuePair<string, string>(name, value));
        }
    }

    public static LayoutElement Read(string file, string text)
    {
        try
        {
            return From(file, XDocument.Parse(text, LoadOptions.SetLineInfo).Root!);
        }
        catch (XmlException error)
        {
            throw new LayoutException(new LayoutProblem(file, error.LineNumber, error.Message + " Mend the XML there."));
        }
    }

    /// <summary>Takes the value away, so that what is left over can be told to be unknown.</summary>
    public string? Take(string name)
    {
        var value = this[name];
        this[name] = null;
        return value;
    }

    /// <summary>Adds what it does not say itself.</summary>
    public void AddDefaults(IEnumerable<KeyValuePair<string, string>> defaults)
    {
        foreach (var pair in defaults)
        {
            if (this[pair.Key] == null) Values.Add(pair);
        }
    }

    public LayoutElement New(string kind, params string[] values)
    {
        var made = new LayoutElement(kind, File, Line);
        for (var i = 0; i < values.Length; i += 2) made[values[i]] = values[i + 1];
        return made;
    }

    /// <summary>Itself without its children.</summary>
    public LayoutElement CopyAlone()
    {
        var copy = new LayoutElement(Kind, File, Line);
        copy.Values.AddRange(Values);
        return copy;
    }

    public XElement ToXml()
    {
        var xml = new XElement(Kind);
        foreach (var pair in Values) xml.SetAttributeValue(pair.Key, pair.Value);
        foreach (var child in Children) xml.Add(child.ToXml());
        return xml;
    }

    private static LayoutElement From(string file, XElement xml)
    {
        var element = new LayoutElement(xml.Name.LocalName, file, ((IXmlLineInfo)xml).LineNumber);
        foreach (var attribute in xml.Attributes())
        {
            element.Values.Add(new KeyValuePair<string, string>(attribute.Name.LocalName, attribute.Value));
        }
        foreach (var child in xml.Elements()) element.Children.Add(From(file, child));
        return element;
    }
}

/// <summary>What is wrong, where, and what would help: one line.</summary>
public sealed class LayoutProblem
{
    public LayoutProblem(string file, int line, string text)
    {
        File = file;
        Line = line;
        Text = text;
    }

    public string File { get; }

    public int Line { get; }

    public string Text { get; }

    public override string ToString() => Path.GetFileName(File) + "(" + Line + "): " + Text;
}

public sealed class LayoutException : Exception
{
    public LayoutException(LayoutProblem problem) : base(problem.ToString()) => Problem = problem;

    public LayoutProblem Problem { get; }
}
