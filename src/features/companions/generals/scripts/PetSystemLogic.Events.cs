/*
 * Names the messages by which the generals' panels reach each other; it holds constant texts and
 * runs nothing. Each value is the class name, an underscore and an ending that mostly repeats the
 * constant's own name, which keeps it apart from messages of other classes, such as those of
 * SlaveSkillLogic. Sender and listener have to use the same text, so a changed value must change
 * on both sides.
 */
namespace LogicLibrary;

// What their panels tell each other.
public sealed partial class PetSystemLogic
{
    public const string UPDATE_PET_DATA = "PetSystemLogic_UPDATE_PET_DATA";
    public const string UPDATE_LEVEL_DATA = "PetSystemLogic_UPDATE_LEVEL_DATA";
    public const string UPDATE_TRAIN_DATA = "PetSystemLogic_UPDATE_TRAIN_DATA";
    /// <summary>
    /// ShenJiangSystemViewData has a constant of this name too, and PubShenJIangPanelView listens
    /// to that one, so mind the class from which it is read.
    /// </summary>
    public const string UPDATE_FOLLOW_STATUS = "PetSystemLogic_UPDATE_FOLLOW_STATUS";
    public const string UPDATE_EQUIP_HOLE_STATUS = "PetSystemLogic_UPDATE_EQUIP_HOLE_STATUS";
    public const string UPDATE_POWER_DATA = "PetSystemLogic_UPDATE_POWER_DATA";
    public const string UPDATE_SKILL_DATA = "PetSystemLogic_UPDATE_SKILL_DATA";
    public const string UPDATE_EQUIP_ATTRI_DATA = "PetSystemLogic_UPDATE_EQUIP_ATTRI_DATA";
    public const string UPDATE_FIGHT_STATUS = "PetSystemLogic_UPDATE_FIGHT_STATUS";
    /// <summary>
    /// The bare name and those with 2 and 3 are separate texts: who listens for one does not hear
    /// the others.
    /// </summary>
    public const string CLICK_INFO_ITEM = "PetSystemLogic_CLICK_INFO_ITEM";
    public const string CLICK_INFO_ITEM2 = "PetSystemLogic_CLICK_INFO_ITEM2";
    public const string CLICK_INFO_ITEM3 = "PetSystemLogic_CLICK_INFO_ITEM3";
    public const string CLICK_EQUIP_ITEM = "PetSystemLogic_CLICK_EQUIP_ITEM";
    public const string CLICK_EQUIP_ITEM2 = "PetSystemLogic_CLICK_EQUIP_ITEM2";
    public const string CLICK_EQUIP_ITEM3 = "PetSystemLogic_CLICK_EQUIP_ITEM3";
    public const string CLICK_BAG_ITEM = "PetSystemLogic_CLICK_BAG_ITEM";
    public const string CLICK_BAG_ITEM2 = "PetSystemLogic_CLICK_BAG_ITEM2";
    public const string CLICK_BAG_ITEM3 = "PetSystemLogic_CLICK_BAG_ITEM3";
    public const string DOUBLE_CLICK_BAG_ITEM = "PetSystemLogic_DOUBLE_CLICK_BAG_ITEM";
    public const string DOUBLE_CLICK_BAG_ITEM2 = "PetSystemLogic_DOUBLE_CLICK_BAG_ITEM2";
    public const string DOUBLE_CLICK_BAG_ITEM3 = "PetSystemLogic_DOUBLE_CLICK_BAG_ITEM3";
    public const string CLICK_BAG_TYP_ITEM = "PetSystemLogic_CLICK_BAG_TYP_ITEM";
    public const string CLICK_BAG_TYP_ITEM2 = "PetSystemLogic_CLICK_BAG_TYP_ITEM2";
    public const string CLICK_BAG_TYP_ITEM3 = "PetSystemLogic_CLICK_BAG_TYP_ITEM3";
    public const string CLICK_SKILL_ITEM = "PetSystemLogic_CLICK_SKILL_ITEM";
    public const string FRESH_SYSTEM_REDPOINT = "PetSystemLogic_FRESH_SYSTEM_REDPOINT";
    /// <summary>
    /// Here the ending is not the constant's name, so scripts that spell the text out must copy the
    /// value.
    /// </summary>
    public const string SLAVEAWAKE_LEVEL_CHANGE = "PetSystemLogic_SlaveAwakeLevelChange";
    public const string SLAVEAWAKE_PANEL_DATA = "PetSystemLogic_SLAVEAWAKE_PANEL_DATA";
    public const string SLAVEAWAKE_WEAR_EQUIP_SUCC = "PetSystemLogic_SLAVEAWAKE_WEAR_EQUIP_SUCC";
    public const string INIT_PETFETTERDATA = "PetSystemLogic_INIT_PETFETTERDATA";
    public const string UPDATE_PETFETTERLV = "PetSystemLogic_UPDATE_PETFETTERLV";
    public const string UPDATE_PETALLATTRCHANGE = "PetSystemLogic_UPDATE_PETALLATTRCHANGE";
    public const string GUIDE_GuidePetEquipInClose_END = "PetSystemLogic_GUIDE_GuidePetEquipInClose_END";
}
