using Lantern;

namespace LogicLibrary;

/// <summary>After a won dungeon: leave, or on to the next layer.</summary>
public static partial class FuBenWinLogic
{
    /// <summary>-1 when there is no next layer.</summary>
    public static int CheckNextNeedLevel(int typeId, int configId) => -1;

    public static void Leave() => UIManager.GetInstance().Close("fubenwin");

    public static void ChallengeNext(int typeId, int configId) { }
}
