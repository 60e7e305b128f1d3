namespace Lantern;

/// <summary>Puts on whatever somebody's record says that he wears.</summary>
public static class SceneLooks
{
    private const int Body = 0;
    private const int Weapon = 1;
    private const int Wing = 100;
    private const int Mount = 200;
    private const int TakenOff = -100;

    /// <summary>Looks of the growth systems.</summary>
    private static readonly int[] Systems = [Mount, 3000, 2900, 407, 2800, 3100, 2400, 3200, 3300];

    /// <summary>Those that don't show on somebody who drives an escort car.</summary>
    private static readonly int[] HiddenByCar = [Mount, 3000, 2900];

    /// <summary>Of somebody who has just come.</summary>
    public static void DressFirst(Player3D figure, InterGhost ghost)
    {
        if (ghost.escortCarStatus == CartStatus.Driving) DressAsCar(figure, ghost.escortCarQuality);
        else Dress(figure, ghost);
    }

    /// <param name="ownWing">The wing is its own, not that of a growth system; people and monsters come with such ones.</param>
    public static void Dress(Player3D figure, InterGhost ghost, bool? ownWing = null)
    {
        figure.Dress(Body, ghost.mCloth);
        figure.Dress(Weapon, ghost.mWeapon);
        ownWing ??= ghost.mType is InterGhost.GHOST_TYPE_NPC or InterGhost.GHOST_TYPE_MONSTER;
        figure.Dress(Wing, ownWing.Value ? ghost.mWing : Worn(ghost, Wing));
        foreach (var system in Systems) figure.Dress(system, Worn(ghost, system));
    }

    /// <summary>Gone are also whoever walks beside him and whatever floats around him.</summary>
    public static void DressAsCar(Player3D figure, int quality)
    {
        if (JsonDB.Get_EscortCarCfgDB(quality) is { } car) figure.Dress(Body, car._model, true);
        figure.Dress(Weapon, TakenOff, true);
        figure.Dress(Wing, TakenOff, true);
        foreach (var system in HiddenByCar) figure.Dress(system, 0, true);
        var looks = figure.mPlayer3DRenderComponent;
        looks.ShowHousePet(false);
        looks.ShowHunHuan(false);
        looks.ShowHunGu(false);
        looks.ShowTreasure(false);
    }

    private static int Worn(InterGhost ghost, int system) => ghost.mPlayerSystem.GetValueOrDefault(system);
}
