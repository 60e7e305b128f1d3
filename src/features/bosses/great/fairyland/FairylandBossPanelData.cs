namespace Lantern;

/// <summary>Tells of the bosses that live beyond the servers, and leads to their window.</summary>
public sealed partial class FairylandBossPanelData : Component
{
    private const int Row = 3, FarLairs = 123800;

    public void EnterClick() => SystemOpenUtil.OpenPanel(FarLairs);

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnFirstFrame()
    {
        if (JsonDB.Get_kufuconfigDB(Row) is not { } row) return;
        desp_lbl.Text = row._dialogue.Replace('#', '\n');
        desp_sv.ResetPosition();
        ItemCell.Fill(award_grid, BossDrops.Awards(row._awards).Where(award => JsonDB.Get_itemdefDB(award.typeId) is not null));
    }
}
