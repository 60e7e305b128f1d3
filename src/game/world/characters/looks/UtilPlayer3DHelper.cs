namespace Lantern;

/// <summary>What characters look like by default.</summary>
public static partial class UtilPlayer3DHelper
{
    private const int AnyBody = 61001;
    private const int MonsterBody = 30201;
    private const int AnyWeapon = 50002;

    /// <summary>The body of each job.</summary>
    public static readonly Dictionary<int, int> JobBaseClothDic = [];

    public static void InitDBData()
    {
        if (JsonDB.Get_global_configDB("PLAYER_BASE_CLOTH_ID") is not { } row) return;
        foreach (var entry in row._var.Split('|'))
        {
            if (entry.Split(';') is [var job, var body, ..]) JobBaseClothDic[job.QXToInt()] = body.QXToInt();
        }
    }

    public static int GetJobBaseClothID(int job) => JobBaseClothDic.GetValueOrDefault(job, AnyBody);

    public static int GetMonsterBaseClothID() => MonsterBody;

    public static int GetBaseWeaponID(int job)
    {
        if (job == 0) return 0;
        var set = JsonDB.Get_global_configDB("PLAYER_BASE_WEAPON_ID")?._var.QXToInt() ?? 0;
        return set > 0 ? set : AnyWeapon;
    }

    public static int GetBaseWeaponHand(int job) => 2;
}
