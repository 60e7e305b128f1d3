namespace Lantern;

/// <summary>Everything that stands on the current map, by its number and in the order in which it came. Each map has a new one.</summary>
public sealed class DisplayLayer
{
    public readonly List<DisplayPixesObject> mObjs = [];
    public readonly Dictionary<uint, DisplayPixesObject> mObjsDic = [];

    /// <summary>Other players whose figures show; there may be more players than figures.</summary>
    public readonly Dictionary<uint, Player3D> showPlayer3D = [];

    public void TheInit()
    {
        mObjs.Clear();
        mObjsDic.Clear();
    }

    /// <summary>Whoever comes under a number that is taken is not added.</summary>
    public void add_object(DisplayPixesObject obj)
    {
        if (mObjsDic.TryAdd(obj.mParam, obj)) mObjs.Add(obj);
        else if (mObjsDic[obj.mParam] != obj) LoggerHelper.Warning($"Two things on the map have the number {obj.mParam}");
    }

    public void remove_object(DisplayPixesObject? obj, uint param)
    {
        mObjsDic.Remove(param);
        if (ReferenceEquals(obj, null)) return;
        mObjs.Remove(obj);
    }

    public DisplayPixesObject? find_object(uint param) => mObjsDic.GetValueOrDefault(param);
}
