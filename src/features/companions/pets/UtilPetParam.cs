using HousePet;

namespace Lantern;

/// <summary>A house pet as its panels list it: its row, and what the server has told of it.</summary>
public sealed class UtilPetParam
{
    public int id;

    /// <summary>Its id is 0 until the pet is activated.</summary>
    public HousePetInfo info = new();
    public housePet_baseDB? db;

    /// <summary>1 when the player has what activates it.</summary>
    public int IsActive;
    public int activeItemId;
    public int needNum;
    public int starNum = 1;
    public int lv = 1;

    /// <summary>For scripts.</summary>
    public int fadeIndex = -1;

    /// <summary>No aptitude can rise until it has another star.</summary>
    public bool washFull;

    public bool IsOwned => info.id > 0;

    public bool IsInBattle => info.battle == 1;

    public static UtilPetParam Of(housePet_baseDB row)
    {
        var (item, count) = CellPair.Of(row._active_cost);
        var pet = new UtilPetParam { db = row, id = row._id, activeItemId = item, needNum = count, starNum = row._init_star };
        pet.CheckCost();
        return pet;
    }

    internal void CheckCost() => IsActive = InterItemDef.GetItemNumInBag(activeItemId) >= needNum ? 1 : 0;

    public void Take(HousePetInfo told)
    {
        told.level = Math.Min(told.level, PetRules.LevelCap);
        (info, IsActive, lv, starNum) = (told, 0, told.level, told.star);
    }

    public void CheckWashed() => washFull = PetRules.IsWashed(PetRules.StarRow(id, starNum), info.tab);

    /// <summary>Whoever is in battle first, then who can be activated, then those that the player owns.</summary>
    public static int Order(UtilPetParam one, UtilPetParam other)
    {
        return Key(one).CompareTo(Key(other));

        static (int, int, bool, int) Key(UtilPetParam pet) => (-pet.info.battle, -pet.IsActive, !pet.IsOwned, pet.id);
    }
}
