using System.Reflection;
using Lantern.Tests;
using Xunit.Sdk;

[assembly: EmptyTables]

namespace Lantern.Tests;

/// <summary>Every test finds the store empty and fills in the rows that it needs.</summary>
[AttributeUsage(AttributeTargets.Assembly)]
internal sealed class EmptyTablesAttribute : BeforeAfterTestAttribute
{
    public override void After(MethodInfo methodUnderTest) => JsonDB.Clear();
}
