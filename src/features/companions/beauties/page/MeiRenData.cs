using BeautySystem;

namespace Lantern;

/// <summary>A beauty as the panels see her.</summary>
public sealed class MeiRenData(BeautyDB row)
{
    /// <summary>One of <see cref="BeautyRules"/>.</summary>
    public int t_state = BeautyRules.Missing;

    /// <summary>Her power.</summary>
    public int t_zhanVlue;
    public int t_lv = 1;
    public int t_exp;
    public int t_id = row._id;

    /// <summary>Her active fates.</summary>
    public List<int> firendList = [];
    public BeautyDB _beautyDb = row;

    /// <summary>Her state as the server told it last.</summary>
    private int toldState = BeautyRules.Missing;

    public bool IsActive => t_state == BeautyRules.Active;

    public bool CanBeWon => t_state == BeautyRules.Ready;

    public bool IsAtTop => BeautyRules.IsAtTop(t_id, t_lv);

    public void Take(beauty_info told)
    {
        (toldState, t_lv, t_exp, t_zhanVlue, firendList) = (told.bActivation, told.level, told.exp, told.nCe, told.friendId);
        CheckPrice();
    }

    /// <summary>Who could be won is only ready while the player has what she asks for, so each change of the bag asks anew.</summary>
    public void CheckPrice()
    {
        var lacksPrice = toldState == BeautyRules.Ready && !BeautyRules.Covers(_beautyDb._consume, InterItemDef.GetItemNumInBag);
        t_state = lacksPrice ? BeautyRules.Missing : toldState;
    }

    public bool HasGift() => CellPair.WholeOf(_beautyDb._expItemAddExp).Exists(gift => InterItemDef.GetItemNumInBag(gift.Id) > 0);

    public bool CanBind() => BeautyRules.FatesOf(t_id).Any(CanActivate);

    public bool CanActivate(Beauty_FateDB fate) =>
        IsActive && !firendList.Contains(fate._id) && BeautyRules.Covers(fate._cy_card, InterItemDef.GetItemNumInBag);
}
