namespace Lantern.Tests;

/// <summary>The names that code has for numbers and keys of rows.</summary>
public sealed class NameTests
{
    public NameTests() => TableFiles.Load();

    [Fact]
    public void Money_is_called_as_players_read_it() => Assert.All(Constants<int>(typeof(Money)), money =>
        Assert.Equal(money.Name, JsonDB.Get_itemdefDB(money.Value)?._name.Replace(" ", "").Replace("-", ""), ignoreCase: true));

    [Fact]
    public void Functions_and_maps_have_rows()
    {
        Assert.All(Constants<int>(typeof(Functions)), function => Assert.NotNull(JsonDB.Get_system_openDB(function.Value)));
        Assert.All(Constants<string>(typeof(Maps)), map => Assert.NotNull(JsonDB.Get_mapinfoDB(map.Value)));
    }

    private static IEnumerable<(string Name, T Value)> Constants<T>(Type names) =>
        names.GetFields().Select(field => (field.Name, (T)field.GetRawConstantValue()!));
}
