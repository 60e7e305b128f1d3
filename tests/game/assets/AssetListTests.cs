using Lantern.Engine;

namespace Lantern.Tests;

public sealed class AssetListTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("lantern").FullName;

    public AssetListTests()
    {
        Scene.Clear();
        GameConfigManager.APP_PATH_D = folder + "/";
        GameConfigManager.ASSET_CACHE_NAME_D = "cache/";
        GameConfigManager.STREAM_PLATFORM_PATH_D = "packaged/";
        GameConfigManager.OBB_PLATFORM_PATH_D = "obb/";
        config.assetsURL = "http://host/";
    }

    public void Dispose()
    {
        Scene.Clear();
        Directory.Delete(folder, recursive: true);
    }

    /// <summary>Versions in the lists of the server, the delivered files, the expansion file and the cache; "-" is none.</summary>
    [Theory]
    [InlineData("- 1 - -", "packaged/ab/x")]
    [InlineData("- - 1 -", "file:///obb/ab/x")]
    [InlineData("1 1 - 1", "packaged/ab/x")]
    [InlineData("1 - 1 1", "file:///obb/ab/x")]
    [InlineData("2 1 2 -", "http://host/ab/x?2")] // the expansion file only counts where nothing was delivered
    [InlineData("2 1 - 2", "file:///{cache}ab/x")]
    [InlineData("2 1 - 1", "http://host/ab/x?2")]
    [InlineData("2 1 - lost", "http://host/ab/x?2")]
    [InlineData("- - - 1", null)]
    public void A_file_comes_from_the_first_place_that_has_the_current_version(string versions, string? expected)
    {
        var lists = AssetsManager.instance;
        var parts = versions.Split(' ');
        lists.AddServerUnpackAssetsDic(List(parts[0]));
        lists.AddStreamingAssetsUnpackAssetsDic(List(parts[1]));
        lists.AddObbUnpackAssetsDic(List(parts[2]));
        lists.AddLocalUnpackAssetsDic(List(parts[3] == "lost" ? parts[0] : parts[3]));
        if (parts[3] is not ("-" or "lost")) FileHelper.WriteBytes(folder + "/cache/ab/x", [1]);

        var entry = lists.CheckAssetUrl("ab/x", out var address, out var isSave);
        Assert.Equal(expected?.Replace("{cache}", folder + "/cache/"), address);
        Assert.Equal(expected is not null, entry is not null);
        Assert.Equal(expected?.StartsWith("http") == true, isSave);
    }

    [Theory]
    [InlineData("../x")]
    [InlineData("/etc/x")]
    [InlineData("C:/x")]
    [InlineData("ab\\x")]
    [InlineData("")]
    public void A_list_cannot_name_files_outside_of_the_cache(string path)
    {
        AssetsManager.instance.AddServerUnpackAssetsDic([new UnpackAssetsData { p = path, m = "1" }, null]);
        Assert.Empty(AssetsManager.instance.ServerUnpackAssetsDataDic);
    }

    [Theory]
    [InlineData("20260101120000", "cache/")]
    [InlineData("20260101120007", "cache7/")]
    [InlineData("202601011200051", "cache5/")]
    [InlineData("2026", "cache/")]
    [InlineData("", "cache/")]
    public void Downloads_move_with_the_folder_of_the_version(string version, string expected)
    {
        AssetsManager.instance.SetAssetsCacheDir(version);
        Assert.Equal(expected, GameConfigManager.ASSET_CACHE_NAME_D);
        Assert.Equal(folder + "/" + expected, MarloEngine.Loader.Instance.SavePath);
    }

    [Fact]
    public void The_list_of_the_cache_survives_a_restart()
    {
        var lists = AssetsManager.instance;
        lists.SetLocalUnpackAssetsData(new UnpackAssetsData { n = "x", m = "1", p = "ab/x", f = 1, s = 12 });
        lists.Save_Local_Assets_Unpack();
        var text = File.ReadAllText(folder + "/unpackCache.json");
        Assert.Equal("[{\"n\":\"x\",\"m\":\"1\",\"p\":\"ab/x\",\"f\":1,\"s\":12}]", text);
    }

    private static UnpackAssetsData[] List(string version) => version == "-" ? [] : [new UnpackAssetsData { p = "ab/x", m = version }];
}
