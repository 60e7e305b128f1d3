using System.Reflection;
using Lantern.Tests;
using Xunit.Sdk;

[assembly: FreshTables]

namespace Lantern.Tests;

/// <summary>A test may add, change and remove rows as it likes: the next one finds the tables as their files have them.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
internal sealed class FreshTablesAttribute : BeforeAfterTestAttribute
{
    public override void After(MethodInfo methodUnderTest)
    {
        JsonDB.Clear();
        TableFiles.Load();
    }
}
