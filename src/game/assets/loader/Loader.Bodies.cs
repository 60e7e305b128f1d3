using System.Text;
using MarloEngine.QXUtil;

namespace MarloEngine;

public sealed partial class Loader
{
    /// <summary>The first bytes of every package.</summary>
    private static readonly byte[] AssetBundleOriginBytes = Scrambling.Header.ToArray();

    public static void DecryptDataNoAlloc(byte[] input) => Scrambling.Restore(input);

    /// <summary>Whether it begins like a package, scrambled or not: every byte of the header shifted by the same amount.</summary>
    public static bool IsBytesValid(byte[] theBytes)
    {
        if (theBytes.Length < AssetBundleOriginBytes.Length) return false;
        var shift = theBytes[0] - AssetBundleOriginBytes[0];
        for (var i = 1; i < AssetBundleOriginBytes.Length; i++)
        {
            if (theBytes[i] - AssetBundleOriginBytes[i] != shift) return false;
        }
        return true;
    }

    /// <summary>Mobile networks like to answer with a page of their own.</summary>
    public static bool Is3GLoadFail(LoadInfo info, byte[] theBytes) =>
        info.Type is WWWEnum.ASSETBUNDLE or WWWEnum.MAIN_ASSET
        && !IsBytesValid(theBytes)
        // Last: the system goes through all its network cards for this.
        && Application.Machine.Network == NetworkKind.Mobile;

    /// <summary>All that can be done beside the main thread: check, save, restore and unpack.</summary>
    private object Unpack(LoadInfo info, byte[]? body)
    {
        var bytes = body ?? File.ReadAllBytes(FileTransport.PathOf(info.Url));
        if (IsRemote(info.Url))
        {
            if (!HasChecksum(info.Url, bytes)) throw new InvalidDataException("arrived damaged");
            if (info.IsSaveFile) SaveFile(info.Url, bytes);
        }
        switch (info.Type)
        {
            case WWWEnum.TEXT:
                return Encoding.UTF8.GetString(bytes is [0xEF, 0xBB, 0xBF, .. var rest] ? rest : bytes);
            case WWWEnum.BYTES:
                if (info.NeedDecode) DecryptDataNoAlloc(bytes);
                return bytes;
            case WWWEnum.TEXTURE when !info.NeedDecode:
                return Image.Decode(bytes);
            default:
                var package = Package.Open(bytes, info.Url);
                if (info.Type != WWWEnum.ASSETBUNDLE) package.Unpack();
                return package;
        }
    }

    private static object? Make(LoadInfo info, object unpacked)
    {
        switch (unpacked)
        {
            case Image image when !info.KeepImage:
                return image.ToTexture();
            case Package package when info.Type != WWWEnum.ASSETBUNDLE:
                var asset = package.Main;
                if (info.AssetBundleUnloadFalse) package.Dispose();
                return asset;
            default:
                return unpacked;
        }
    }
}
