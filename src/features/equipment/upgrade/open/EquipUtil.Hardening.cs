using DataLibrary;

namespace Lantern;

// What was done to the places where equipment is worn.
public partial class EquipUtil
{
    private const int Myself = -1;
    private const int Nobody = -2;

    /// <summary>Level and progress of a place.</summary>
    public static int[] GetEquipHardenLvAndProgress(int pos) => HardeningOf(EquipUpgradeViewData.Instance.hardenNodeDic, pos);

    /// <summary>The same for the player who is looked at.</summary>
    public static int[] GetOtherPlayerEquipHardenLvAndProgress(int pos) => HardeningOf(Global.otherPlayerHardenNodeDic, pos);

    public static int GetCapeAttrQualityByStar(int star) => Math.Clamp((star - 1) / 2, 0, 5);

    /// <summary>By the older numbering, which counts the school in.</summary>
    public static EquipGemInfo GetEquipGemInfo(int position) => GetEquipGemInfo(My.Character.mJob * 100 - position, Myself, true);

    public static EquipGemInfo GetEquipGemInfo(int position, int targetID)
    {
        if (position > 0 || targetID == Nobody) return new();
        var job = IsOwn(targetID) ? My.Character.mJob : Viewed(targetID)?.mGhostJob ?? -1;
        return job == -1 ? new() : GetEquipGemInfo(position, targetID, true);
    }

    public static EquipGemInfo GetEquipGemInfo(int pos, int targetID, bool isPrivate) =>
        (IsOwn(targetID) ? My.Character : Viewed(targetID))?.mEquipGemInfoDic.GetValueOrDefault(pos) ?? new();

    private static bool IsOwn(int targetID) => targetID == Myself || (uint)targetID == My.Character.mID;

    private static InterGhost? Viewed(int id) => My.Session.mMap.mMiniGhosts.GetValueOrDefault((uint)id);

    private static int[] HardeningOf(Dictionary<int, EquipSystem.HardenDataNode> places, int pos) =>
        places.TryGetValue(pos, out var place) ? [place.nLevel, place.nProgress] : [0, 0];
}
