namespace Lantern;

/// <summary>What a new role may look like.</summary>
public sealed record RoleOffer(int Cloth, int Weapon, int Job, int Sex)
{
    public const int Male = 200, Female = 201;

    /// <summary>As the settings list them; jobs and sexes that this client doesn't know are left out.</summary>
    public static List<RoleOffer> All => StringHelper.SplitString(Global.GetGlobalConfig("CREATE_ROLE_MODEL_CONFIG"), '|')
        .Select(entry => entry.Split(';'))
        .Where(fields => fields.Length > 4)
        .Select(fields => new RoleOffer(fields[0].QXToInt(), fields[2].QXToInt(), fields[3].QXToInt(), fields[4].QXToInt()))
        .Where(offer => offer is { Job: >= 100 and <= 103, Sex: Male or Female })
        .ToList();
}

/// <summary>What a nation gives to those who join it.</summary>
public static class NationGifts
{
    public static bool AreOffered(int nation) => Global.NationStateDic.GetValueOrDefault(nation) == 1;

    public static List<UtilItemParam> Of(int nation) => StringHelper.SplitString(Global.GetGlobalConfig("CREATE_ROLE_COUNTRY_AWARD"), '|')
        .Select(entry => entry.Split(';'))
        .Where(fields => fields.Length > 2 && fields[0].QXToInt() == Global.NationStateDic.GetValueOrDefault(nation))
        .Select(fields => new UtilItemParam { mTypeID = fields[1].QXToInt(), mZipNum = fields[2].QXToInt(), ShowItemName = true })
        .ToList();
}
