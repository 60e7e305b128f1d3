namespace Lantern;

/// <summary>A work buffer that is lent out.</summary>
public sealed class bufPoolStruct
{
    public const int Size = 8192;

    public byte[] data = new byte[Size];
    public bool useSta;
    public int bufid = -1;
}

/// <summary>Eight work buffers for scripts; more are made when all are lent, and dropped when they come back.</summary>
public static class BuffPool
{
    private const int Permanent = 8;

    private static readonly SortedDictionary<int, bufPoolStruct> bytesArr = [];

    /// <summary>How many were ever made.</summary>
    public static int bufCount { get; private set; }

    public static bufPoolStruct getBuf()
    {
        for (; bufCount < Permanent; bufCount++) bytesArr[bufCount] = new bufPoolStruct { bufid = bufCount };
        var buffer = bytesArr.Values.FirstOrDefault(each => !each.useSta);
        if (buffer is null)
        {
            buffer = new bufPoolStruct { bufid = ++bufCount };
            bytesArr[buffer.bufid] = buffer;
            LoggerHelper.Debug("bufmaxCount::" + bufCount);
            LoggerHelper.Debug("bufCount::" + bytesArr.Count);
        }
        buffer.useSta = true;
        return buffer;
    }

    public static void releaseBuf(bufPoolStruct? bpStruct)
    {
        if (bpStruct is null) return;
        LoggerHelper.Debug("bufCount::" + bpStruct.bufid);
        if (bpStruct.bufid > Permanent) bytesArr.Remove(bpStruct.bufid);
        else bpStruct.useSta = false;
    }
}
