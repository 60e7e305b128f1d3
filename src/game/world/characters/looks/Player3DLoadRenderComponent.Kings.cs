namespace Lantern;

// Statues of the kings: they stand in their nation's maps and look as the kings do.
public partial class Player3DLoadRenderComponent
{
    private static readonly string[] Statues = ["10401", "10421"];

    private static Country.king_data_node? King => Global.mInterClient is { Destroyed: false } session
        && Global.MapRow is { } row ? session.countryKingDic.GetValueOrDefault(row._county) : null;

    public bool IsKingNPC() => Statues.Contains(mPlayer3d.mUniqueID);

    public int GetOtherId_KingNPC(int type) => King is not { } king ? 0 : type switch
    {
        SoulRing => king.mJade,
        Halo => king.mSuitHalo,
        GodPower => king.mGodPower,
        _ => 0,
    };

    public void ShowHardenSuitEffect()
    {
        if (King is { } king) DressEquipHarden(king.nEquipHardenSuit);
    }

    public void ShowHunHuanEffect_King() => DressHunHuan(GetOtherId_KingNPC(SoulRing));

    public void ShowSuitHalo_King() => DressHalo(GetOtherId_KingNPC(Halo));

    public void ShowGodPowerQuipEffect_King() => DressGodPower(GetOtherId_KingNPC(GodPower));

    public void ShowRaiseDragonQuipEffect_King() => DressRaiseDragon(GetOtherId_KingNPC(RaisedDragon));

    private void DressAsKing()
    {
        ShowHardenSuitEffect();
        ShowHunHuanEffect_King();
        ShowSuitHalo_King();
        ShowGodPowerQuipEffect_King();
        ShowRaiseDragonQuipEffect_King();
    }

    /// <summary>Where there is no king, somebody stands for him.</summary>
    private void DressKingCloth(int id)
    {
        var (job, gender) = (King?.nCareer ?? 0, King?.nGender ?? 0);
        if (King is null)
        {
            if (Global.GetGlobalConfig("KingDefaultModel").Split('|') is not [var usualJob, var usualGender, ..]) return;
            (job, gender) = (usualJob.QXToInt(), usualGender.QXToInt());
        }
        Model3DLoader.Instance.LoadCloth(id, job, gender, ModelLayer.Game, OnLoadClothDone, id);
    }
}
