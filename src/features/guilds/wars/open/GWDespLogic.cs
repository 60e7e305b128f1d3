namespace LogicLibrary;

public static partial class GWDespLogic
{
    /// <summary>The rules of the war are due to be shown.</summary>
    public static bool isPopWindow;
}
