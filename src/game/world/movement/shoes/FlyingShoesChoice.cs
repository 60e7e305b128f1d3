namespace Lantern;

/// <summary>Which flying shoes the player would use, and what a flight costs without.</summary>
public static class FlyingShoesChoice
{
    /// <summary>He has a pair, or needs none: a VIP flies without.</summary>
    public static bool CanFly => VIPData.VIPTIME > 0 || Global.GetShonesId() > 0;

    /// <summary>The first that he has; without any the first that he could use.</summary>
    public static FlyingShoesDB? Choose()
    {
        if (Global.mInterClient is not { Destroyed: false, mMainCharacter: var me }) return null;
        return ShoeRules.Choose(me.mLevel, me.officeId, shoes => InterItemDef.GetItemNumInBag(shoes) > 0);
    }

    /// <summary>What a flight costs without a pair, and the name of that money; none when the row names no price.</summary>
    public static (string Count, string Money)? Fare(FlyingShoesDB shoes)
    {
        if (shoes._cost.Split(';') is not [var kind, var count, ..]) return null;
        return JsonDB.Get_itemdefDB(kind.QXToInt()) is { } money ? (count, money._name) : null;
    }
}
