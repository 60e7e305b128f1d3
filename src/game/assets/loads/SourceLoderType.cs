namespace InterSource;

public static class StaticData
{
    /// <summary>The queue that a load waits in. Each has one transfer at a time, whatever it is named after.</summary>
    public enum SourceLoderType
    {
        NEW,
        LOCALSTREAM,
        STREAM,
        ASSET,
        QXLOCALASSET,
        QXASSET,
        MAP,
        TEXT,
        BIGTEXTURE,
        SAMLLTEXTURE,
        NETSOURCE,
        POOL,
        ATLAS,
        EFECT,
        MP3,
    }
}
