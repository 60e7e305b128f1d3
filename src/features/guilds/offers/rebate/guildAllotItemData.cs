using System.Globalization;
using GameActivity2;

namespace Lantern;

/// <summary>A member, his part in what the guild got back, and the packs that he was given.</summary>
public sealed partial class guildAllotItemData : Component
{
    /// <summary>His role.</summary>
    public string Id = "";

    public void SetData(GuildRebateAllocationNode node, bool isGrey)
    {
        (Id, name_lbl.Text) = (node.sRoleId ?? "", StringHelper.GetShortName(node.sName) ?? "");
        contribution_lbl.Text = Math.Round(node.nContribution / 100m, 1).ToString("0.#", CultureInfo.InvariantCulture) + "%";
        row_spr.SpriteName = Id == $"{My.Character.roleID}" ? "row-jade" : "row";
        SetNum(node.nGetAllocationNum);
        SetBtn(isGrey);
    }

    public void SetNum(int num) => num_lbl.Text = $"{num}";

    public void SetBtn(bool isGrey) => Global.SetGrey(allot_btn.Get<Sprite>(), allot_lbl, isGrey);

    public void AllotClick() => ToServer.GameActivity.AllotRebateGift(new() { sRoleId = Id });
}
