using System.Diagnostics;
using Lantern;
using Lantern.Forge;

// forge            makes what changed, into build/packaged or the folder after --out
// forge renew DIR  new list and version for a served folder in which files were replaced
// forge check      looks for mistakes in everything that can be read without a window
var sources = new SourceTree(TableFiles.Root ?? throw new DirectoryNotFoundException("There is no content above this program."));
var watch = Stopwatch.StartNew();
switch (args)
{
    case []:
    case ["--out", _]:
        var target = args.Length == 2 ? args[1] : Path.Combine(sources.Root, "build", "packaged");
        try
        {
            var written = new Pipeline(sources, target).Run(Pipeline.All<IForgeStep>());
            Console.WriteLine($"forged {written} files in {watch.Elapsed.TotalSeconds:0.0} s");
            return 0;
        }
        catch (InvalidDataException error)
        {
            Console.Error.WriteLine(error.Message);
            return 1;
        }
    case ["renew", var served]:
        AssetList.Renew(served).ForEach(Console.WriteLine);
        return 0;
    case ["check"]:
        var faults = new Faults();
        Parallel.ForEach(Pipeline.All<ICheck>(), check => faults.Guard(check.GetType().Name, () =>
        {
            foreach (var line in check.Run(sources)) faults.Add(line);
        }));
        var problems = faults.Lines;
        problems.ForEach(Console.WriteLine);
        Console.WriteLine($"{problems.Count} mistakes in the content, {watch.Elapsed.TotalSeconds:0.0} s");
        return problems.Count == 0 ? 0 : 1;
    default:
        Console.Error.WriteLine("forge [--out FOLDER], forge renew FOLDER, or forge check");
        return 2;
}
