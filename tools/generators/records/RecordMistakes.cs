/*
 * Checks the parsed schema files and yields the path, line and message of each mistake, which
 * RecordGenerator reports as errors. The full names of the records in all files are gathered
 * first, because a field may name a record of another family; then each file is checked against
 * them in turn.
 */
namespace Lantern.Generators;

/// <summary>What is wrong in the files of the records. The compiler would name it in classes that nobody has written.</summary>
internal static class RecordMistakes
{
    public static IEnumerable<(string Path, int Line, string Text)> In(List<(string Path, ProtoFile File)> files)
    {
        // Kept with a leading dot, as a field writes a record of another family: ".Shop.Item".
        var records = new HashSet<string>(
            from file in files
            from record in file.File.Records
            select $".{file.File.Family}.{record.Name}");
        return
            from file in files
            from mistake in In(file.File, records)
            select (file.Path, mistake.Line, mistake.Text);
    }

    private static IEnumerable<(int Line, string Text)> In(ProtoFile file, HashSet<string> records)
    {
        if (file.Family.Length == 0) yield return (1, "There is no package. Write \"package NAME;\" with the name of the file.");
        foreach (var (line, text) in file.Unread)
        {
            yield return (line, $"\"{text}\" cannot be read. Write a field as \"optional int32 nLevel = 1;\", in a message.");
        }
        foreach (var record in file.Records)
        {
            // Find gives the first record of that name, so the first passes and each later one is
            // reported at its own line.
            if (file.Records.Find(one => one.Name == record.Name) != record) yield return (record.Line, $"{record.Name} is there twice.");
            foreach (var field in record.Fields)
            {
                if (!IsKnown(field.Type))
                {
                    yield return (field.Line, $"{record.Name}.{field.Name}: there is no type {field.Type}. Write a message of this file, "
                        + $".FAMILY.MESSAGE for one of another, or {string.Join(", ", RecordWriter.PlainTypes)}.");
                }
                // A field finds itself unless an earlier one shares its name or number: after a =
                // 1, the field b = 1 finds a and is reported.
                if (record.Fields.Find(one => one.Name == field.Name || one.Number == field.Number) != field)
                {
                    yield return (field.Line, $"{record.Name}.{field.Name}: the name or the number is taken. Write another.");
                }
            }
        }

        // A bare name belongs to this family: Item in Shop is looked up as ".Shop.Item".
        // Enumerations count only from the same file.
        bool IsKnown(string type) => RecordWriter.PlainTypes.Contains(type) || file.Enums.Exists(members => members.Name == type)
            || records.Contains(type[0] == '.' ? type : $".{file.Family}.{type}");
    }
}
