namespace Lantern;

/// <summary>Small rules of the game that several features share.</summary>
public static partial class UtilGameHelper
{
    private const int AnchorChannel = 8;

    private static InterCharacter? Own => Global.mInterClient.OrNull()?.mMainCharacter;

    /// <summary>The mark in the corner of a look.</summary>
    public static string GetFashionQualitySmallIcon(int quality) => quality switch
    {
        5 => "img_jiao_SSR",
        6 => "img_jiao_UR",
        7 => "img_jiao_SP",
        _ => "",
    };

    /// <summary>Which part of a character a model is; -1 for none.</summary>
    public static int GetModelType(int avata) => (avata / 1000) switch
    {
        12 or 35 => UtilPlayerSystemDrawType.HOUSEPET,
        36 => UtilPlayerSystemDrawType.MOUNT,
        37 => UtilPlayerSystemDrawType.WING,
        50 or 51 or 55 => UtilPlayerSystemDrawType.WEAPON,
        61 or 71 => UtilPlayerSystemDrawType.CLOTH,
        _ => -1,
    };

    /// <summary>Whose animations a model moves by: its own, those of its family, or -1 for none.</summary>
    public static int CheckNeedAddOtherAnimator(int id)
    {
        if (JsonDB.Get_ani_dicDB(id) is { _controller_name.Length: > 0 }) return id;
        return id switch
        {
            >= 37001 and <= 37500 => 37000,
            >= 38001 and <= 38100 => 38000,
            _ => -1,
        };
    }

    public static bool CheckPosIsEqual(float X, float Z, float targetX, float targetZ, float range)
    {
        var (x, z) = (X - targetX, Z - targetZ);
        return x * x + z * z <= range * range;
    }

    /// <summary>By their size alone: 5 equals -5.</summary>
    public static bool CheckFloatIsEqual(float X, float targetX, float range) => MathF.Abs(MathF.Abs(X) - MathF.Abs(targetX)) < range;

    /// <summary>Whether the character may speak in the anchor's room.</summary>
    public static bool CheckMessagesCanBeSent(bool showtip)
    {
        var (level, vip) = (0, 0);
        if (Global.chatLimitInfos.TryGetValue(AnchorChannel, out var limits) && limits.Length >= 3)
        {
            (level, vip) = (limits[1].QXToInt(), limits[2].QXToInt());
        }
        if (Own is { } own && own.mLevel >= level && own.mVipLevel >= vip) return true;
        if (showtip) Global.Alert(Global.GetTip("anchor_cannot_send_msg_tip", level, vip));
        return false;
    }

    /// <summary>An icon of the activities, wherever it hangs.</summary>
    public static GameActivity.IconPic? GetActIconPic(int iconId)
    {
        if (Global.mInterClient.OrNull() is not { } session) return null;
        if (session.mSubIcons.TryGetValue(iconId, out var icon)) return icon;
        foreach (var icons in session.iconEnterIdDic.Values)
        {
            if (icons.TryGetValue(iconId, out icon)) return icon;
        }
        return null;
    }

    public static int GetActType(int iconId) => GetActIconPic(iconId)?.nActType ?? 0;
}
