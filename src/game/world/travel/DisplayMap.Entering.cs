namespace Lantern;

/// <summary>From one map to the next.</summary>
public static partial class DisplayMap
{
    /// <summary>Puts the player's character onto a new map and has its ground loaded.</summary>
    public static void entermap(string map_name, int weather, float characterx, float charactery) { }

    /// <summary>Takes the map's data away, and with <paramref name="gc_clean"/> the memory behind it.</summary>
    public static void CleanData(bool gc_clean)
    {
        if (gc_clean) Global.GC_Unload();
    }

    public static void DestroyTheEnd(bool gc_clean)
    {
        mTarget = null;
        if (gc_clean) Global.GC_Unload();
    }
}
