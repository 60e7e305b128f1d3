using Lantern;

// check: everything in content/ that can be read without a window.
if (args is not ["check"]) return 1;
var root = TableFiles.Root ?? Directory.GetCurrentDirectory();
var tables = TableFiles.Read(root);
foreach (var problem in tables.Problems) Console.WriteLine(problem);
return tables.Problems.Count == 0 ? 0 : 1;
