using DataLibrary;
using Lantern;

namespace LogicLibrary;

/// <summary>
/// For scripts, which bring the generals' gear and its panels: the order of generals and of their pieces, which piece is
/// better, and when an awakening is due. It keeps generals of its own, whose state only scripts fill in.
/// </summary>
public sealed partial class PetSystemLogic : ModelBase
{
    private const int Awakening = 108701;

    /// <summary>So many places has the gear of an awakening.</summary>
    private const int AwakeningPieces = 4;

    public readonly Dictionary<int, PetData> petDataDict = [];
    public readonly Dictionary<int, int> playerSkillDict = [];
    public readonly Dictionary<int, PetAwakeState> petAwakeStateDic = [];

    public enum PetQuality
    {
        Blue = 1,
        Purple = 2,
        Orange = 3,
        Red = 4,
    }

    private static ShenJiangSystemViewData Model => ModelManager.Instance.Get<ShenJiangSystemViewData>();

    public override void Init()
    {
        petDataDict.Clear();
        foreach (var row in JsonDB.pet_baseDBDict.Values) petDataDict[row._id] = new(null, row);
    }

    public override void Dipsose() => petDataDict.Clear();

    /// <summary>As on the roster, but of those still to be won the finer come first.</summary>
    public int SortedPetInfoFunc(PetData left, PetData right)
    {
        if (left.sSlaveInfo is not null || right.sSlaveInfo is not null) return Model.SortedPetInfoFunc(left, right);
        return Key(right).CompareTo(Key(left));

        static (bool, int, int, int) Key(PetData general)
        {
            var (row, eggs) = (general.pet_baseDB, InterItemDef.GetItemNumInBag(general.pet_baseDB._egg_id));
            return (eggs > 0, row._quality, eggs, -row._id);
        }
    }

    public int SortedPetBagFunc(InterItem left, InterItem right) => Key(right).CompareTo(Key(left));

    /// <summary>The right piece is finer, and for the same place.</summary>
    public bool CompareTwoEquipQuality(InterItem? left, InterItem? right) =>
        (left?._DB, right?._DB) is ({ } one, { } other) && one._sub_type == other._sub_type && one._quality < other._quality;

    /// <summary>The finest piece for a place that is finer than this; none if there is none.</summary>
    public InterItem? CheckBetterEquip(int quality, int sub_type) => My.Session.PetItemDic.Values
        .Where(piece => piece._DB is { } row && row._sub_type == sub_type && row._quality > quality).MaxBy(piece => piece._DB!._quality);

    /// <summary>Whether the piece would improve what the general wears in its place.</summary>
    public bool CheckLowEquip(int petID, InterItem bagItem)
    {
        if (JsonDB.Get_pet_baseDB(petID) is not { } general)
        {
            LoggerHelper.Debug($"PetSystemLogic.CheckLowEquip，petBaseDB为空，petID:{petID}");
            return false;
        }
        if (bagItem._DB is not { } better) return false;
        var place = general._pet_equip_pos + better._sub_type % 100;
        if (My.Character.mItems.GetValueOrDefault(place)?._DB is not { } row) return true;
        return row._sub_type == better._sub_type && (row._phase, row._quality).CompareTo((better._phase, better._quality)) < 0;
    }

    public int GetPetQualityColor(int petQuality) => (PetQuality)petQuality switch
    {
        PetQuality.Blue => 3,
        PetQuality.Purple => 10,
        PetQuality.Orange => 4,
        PetQuality.Red => 6,
        _ => 8,
    };

    public bool CheckEquipOpenStatus()
    {
        var level = Global.GetGlobalConfig("PET_EQUIP_HOLE_OPEN_LEVEL"); // may be absent
        return My.Character.mLevel >= level.QXToInt();
    }

    public void InitPetAwakeState(int slave_id, int level, string equip_state) =>
        petAwakeStateDic[slave_id] = new PetAwakeState(slave_id, level, equip_state);

    public int GetSlaveAwakeLevel(int slave_id) => petAwakeStateDic.GetValueOrDefault(slave_id)?.awakeLevel ?? 0;

    /// <summary>He wears all that his awakening asks for, has its level, and the player can pay.</summary>
    public bool CheckAwakeRedPoint(int key, PetData petData)
    {
        if (!SystemOpenUtil.CheckSystemOpen(Awakening) || !SystemOpenUtil.CheckUIDOpen($"{Awakening}")) return false;
        if (petData.sSlaveInfo is null) return false;
        var state = petAwakeStateDic.GetValueOrDefault(key) ?? new(0, 0, "");
        return Global.GetSlaveAwakeDBBySlaveIdAndLv(state.slaveID, state.awakeLevel) is { _next_level: not 0 } row
            && state.equipState.Split('|').Length >= AwakeningPieces
            && Global.GetSlaveAwakeDBBySlaveIdAndLv(state.slaveID, row._next_level) is not null
            && petData.State.nLevel >= row._slave_level
            && CellPair.WholeOf(row._cost).TrueForAll(IsHeld);

        static bool IsHeld(CellPair need) => CheckFuncHelper.CheckBagNumOrCurrencyIsEnough(need.Id, need.Amount, false, false);
    }

    private static (int, int, int) Key(InterItem piece) => (piece.mPetUpgradeCount, piece._DB?._quality ?? 0, piece._DB?._sub_type ?? 0);
}
