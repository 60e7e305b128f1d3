using Lantern.Engine;
using MarloEngine;

namespace Lantern.Tests;

/// <summary>A client with a few files delivered to a folder of its own; loads end in the next frames.</summary>
public sealed class PackagedAssets : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("lantern").FullName;
    private readonly CountingTransport files = new();
    private readonly IWebTransport before = Web.Transport;

    public PackagedAssets()
    {
        Scene.Clear();
        Web.Transport = files;
        Background.AtOnce = true;
        GameConfigManager.APP_PATH_D = folder + "/own/";
        GameConfigManager.STREAM_PLATFORM_PATH_D = folder + "/";
        Loader.Instance.Init(folder + "/own/cache/");
    }

    /// <summary>Names of the files that were read, without their folders.</summary>
    public List<string> Read => files.Read;

    public static void Frames(int count = 12)
    {
        for (var i = 0; i < count; i++) Scene.Frame(1 / 30f);
    }

    public PackagedAssets Add(string path, byte[] bytes)
    {
        FileHelper.WriteBytes($"{folder}/{path}", bytes);
        AssetsManager.instance.AddStreamingAssetsUnpackAssetsDic([new UnpackAssetsData { p = path, m = "1" }]);
        return this;
    }

    public PackagedAssets AddPicture(string path, int width = 16, int height = 16) =>
        Add(path + ".bytes", new Image(width, height).ToPng());

    public PackagedAssets AddPackage(string name, Action<PackageWriter> fill)
    {
        var writer = new PackageWriter();
        fill(writer);
        return Add($"ab/{name}.assetbundle", writer.ToArray(scrambled: true));
    }

    public PackagedAssets AddModel(string name) => AddPackage(name, package =>
    {
        var root = Node.Template(name);
        root.Add<Animator>();
        new PrefabWriter(package).Write(root);
    });

    public void Dispose()
    {
        Scene.Clear();
        Web.Transport = before;
        Background.AtOnce = false;
        Directory.Delete(folder, recursive: true);
    }

    private sealed class CountingTransport : IWebTransport
    {
        private readonly FileTransport files = new() { AtOnce = true };

        public List<string> Read { get; } = [];

        public void Start(WebRequest request)
        {
            Read.Add(Path.GetFileNameWithoutExtension(request.Address));
            files.Start(request);
        }
    }
}
