using DataLibrary;

namespace Lantern;

public static partial class EquipUtil
{
    /// <summary>Level and progress of a place.</summary>
    public static int[] GetEquipHardenLvAndProgress(int pos) => HardeningOf(ModelManager.Instance.Get<EquipUpgradeViewData>().hardenNodeDic, pos);

    /// <summary>The same for the player who is looked at.</summary>
    public static int[] GetOtherPlayerEquipHardenLvAndProgress(int pos) => HardeningOf(Global.otherPlayerHardenNodeDic, pos);

    public static int GetCapeAttrQualityByStar(int star) => Math.Clamp((star - 1) / 2, 0, 5);

    private static int[] HardeningOf(Dictionary<int, EquipSystem.HardenDataNode> places, int pos) =>
        places.TryGetValue(pos, out var place) ? [place.nLevel, place.nProgress] : [0, 0];
}
