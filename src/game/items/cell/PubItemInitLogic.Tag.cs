using InterMsg;
using Lantern;
using Lantern.Engine;

namespace LogicLibrary;

/// <summary>The mark in the corner: better or worse than what is worn, or not for this character.</summary>
public sealed partial class PubItemInitLogic
{
    private const string Better = "img_jiantou3";
    private const string Worse = "img_jiantou4";
    private const string Forbidden = "img_jinzhi";

    public void RefreshTag()
    {
        if (pubItemInit is not { Destroyed: false } cell || mParam is not { } param) return;
        var tag = param.ShowTag || param.IsBagItem ? TagOf(param, Shown) : null;
        cell.tag_spr.SpriteName = tag;
        cell.tag_spr.Node.SetActive(tag is not null);
    }

    private string? TagOf(UtilItemParam param, InterItem? item)
    {
        if (Definition?._DB is not { } row || Global.mInterClient.OrNull()?.mMainCharacter is not { } character) return null;
        var fits = row._need_job == 0 || row._need_job == character.mJob;
        if (!fits || character.mLevel < row._need_level || item is { mDuration: <= 0, mDuraMax: > 0 }) return Forbidden;
        if (!InterItemDef.IsEquip(param.mTypeID) || item is { mPosition: < 0 }) return null;
        var place = param.TargetPos == UtilItemParam.NoPosition ? InterItemDef.GetEquipPosition(param.mTypeID) : param.TargetPos;
        if (Own(place) is not { } worn) return Better;
        return PowerOf(item, row).CompareTo(PowerOf(worn, JsonDB.Get_itemdefDB(worn.mTypeID))) switch
        {
            > 0 => Better,
            < 0 => Worse,
            _ => null,
        };
    }

    /// <summary>What the server says of this piece, else what its kind is worth.</summary>
    private static long PowerOf(InterItem? item, itemdefDB? row) =>
        item is { serverEquipCE: >= 1 } ? item.serverEquipCE : row?._combat_effectiveness ?? 0;
}
