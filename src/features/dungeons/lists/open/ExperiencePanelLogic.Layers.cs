using Lantern;

namespace LogicLibrary;

// The rows of layers, and what they give.
public sealed partial class ExperiencePanelLogic
{
    private const int LayersOfAType = 10000;

    public int GetConfigId(int typeId, int layer) => typeId * LayersOfAType + layer;

    public copy_common_configDB? GetCommonCopyConfigDb(int typeId, int layer) =>
        JsonDB.Get_copy_common_configDB(GetConfigId(typeId, layer));

    /// <summary>At the top the last layer stays the one to fight.</summary>
    public int GetChallengeLayer(int maxLayer, int typeId) => GetCommonCopyConfigDb(typeId, maxLayer + 1) is null ? maxLayer : maxLayer + 1;

    /// <summary>Layers are shown in pairs: the one that holds the next.</summary>
    public int[] GetPalaceItemLayer(int maxLayer, int typeId)
    {
        var next = GetChallengeLayer(maxLayer, typeId);
        return (next % 2) switch { 0 => [next - 1, next], 1 => [next, next + 1], _ => [1, 2] };
    }

    public List<CommonAwardInfo>? GetRewardMsg(int typeId, int layer, int maxLayer) =>
        GetRewardMsg(GetCommonCopyConfigDb(typeId, layer), maxLayer);

    public List<CommonAwardInfo>? GetRewardMsg(copy_common_configDB? db, int maxLayer) =>
        db is null ? null : ParseRewardMsg(maxLayer < db._layer ? db._front_first_finish_awards : db._front_daily_finish_awards);

    /// <summary>The sum of all layers that were cleared before, but not today.</summary>
    public List<CommonAwardInfo> GetSweepAwardList(int typeId, int maxLayer, int todayMaxLayer) =>
    [
        .. Enumerable.Range(todayMaxLayer + 1, Math.Max(0, maxLayer - todayMaxLayer))
            .SelectMany(layer => GetCommonCopyConfigDb(typeId, layer) is { } row ? ParseRewardMsg(row._front_daily_finish_awards) : [])
            .GroupBy(award => award.typeId, (item, awards) => new CommonAwardInfo { typeId = item, num = awards.Sum(award => award.num) }),
    ];

    public List<CommonAwardInfo> ParseRewardMsg(int id) => Global.ParseAwardMsg(id);

    public List<CommonAwardInfo> ParseRewardMsg(List<CommonSpace.AwardItemNode> award) => Global.ParseAwardMsg(award);

    /// <summary>Fills a row of cells and scrolls it to its start. A single thing shows no count.</summary>
    public void SetAwardItemList(Grid awardGrid, List<CommonAwardInfo>? infoList, ScrollBar? sbar = null)
    {
        ItemCell.Fill(awardGrid, (infoList ?? [])
            .Select(award => new UtilItemParam { mTypeID = award.typeId, mZipNum = award.num > 1 ? award.num : 0 }));
        awardGrid.Node.Parent!.Get<ScrollView>().OrNull()?.ResetPosition();
        if (sbar) sbar.Value = 0;
    }
}
