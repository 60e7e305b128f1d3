using HousePet;
using Lantern;

namespace DataLibrary;

/// <summary>Asks for the house pets and hands the answers to their panels.</summary>
public sealed class PetSystemViewData : ModelBase
{
    public const string ProtoName = "HousePet";
    public const string PubPetName = "pubpetpanel";

    public const string Pet_OpenInfo = "Pet_OpenInfo";
    public const string Pet_ActiveInfo = "Pet_ActiveInfo";
    public const string Pet_LvUpInfo = "Pet_lvUpInfo";
    public const string Pet_StarUpInfo = "Pet_StarUpInfo";
    public const string Pet_WashInfo = "Pet_WashInfo";
    public const string Pet_SaveWashInfo = "Pet_SaveWashInfo";
    public const string Pet_StateChange = "Pet_StateChange";

    // What the panels tell each other: a cell was chosen, the cell of its partner, the values of the chosen pet.

    public const string Pet_SelectItem = "Pet_SelectItem";
    public const string Pet_SelectItemFate = "Pet_SelectItemFate";
    public const string Pet_SelectItemBaseInfo = "Pet_SelectItemBaseInfo";
    public const string Pet_RefreshPanel = "Pet_RefreshPanel";

    /// <summary>The player has food enough to think of it.</summary>
    public static bool haveLvUp;

    /// <summary>One of his pets is in battle.</summary>
    public static bool haveFight;

    /// <summary>For scripts.</summary>
    public PubPetPanelView? petView;

    public void Send_OpneInfo() => ToServer.HousePet.HousePets();

    public void Send_Active(int id) => ToServer.HousePet.ActivateHousePet(new() { id = id });

    public void Send_LvUp(int id, int useAll, int itemId) =>
        ToServer.HousePet.RaiseLevelOfHousePet(new() { id = id, useAll = useAll, itemId = itemId });

    public void Send_StarUp(int id) => ToServer.HousePet.RaiseStarsOfHousePet(new() { id = id });

    /// <param name="optType">1 asks for a wash that still waits to be kept, 2 washes.</param>
    public void Send_Wash(int optType, int id, int itemId, int autoBuy) =>
        ToServer.HousePet.WashHousePet(new() { optType = optType, id = id, itemId = itemId, autoBuy = autoBuy });

    /// <param name="tp">1 keeps the washed values, 2 drops them.</param>
    public void Send_SaveWash(int id, int tp) => ToServer.HousePet.KeepOrDropWashedValues(new() { id = id, tp = tp });

    /// <param name="tp">1 into battle, 2 to rest.</param>
    public void Send_PetState(int id, int tp) => ToServer.HousePet.SendHousePetToBattleOrToRest(new() { id = id, tp = tp });

    public void Update_OpenInfo(s_c_housePet_base_data answer) => MsgDispatch.SendMsg(Pet_OpenInfo, answer);

    public void Result_ActiveInfo(s_c_housePet_active answer) => MsgDispatch.SendMsg(Pet_ActiveInfo, answer);

    public void Result_LvUpInfo(s_c_housePet_levelup answer) => MsgDispatch.SendMsg(Pet_LvUpInfo, answer);

    public void Result_StarUpInfo(s_c_housePet_upgrade_star answer) => MsgDispatch.SendMsg(Pet_StarUpInfo, answer);

    public void Result_WashInfo(s_c_housePet_refine answer) => MsgDispatch.SendMsg(Pet_WashInfo, answer);

    public void Result_SaveWashInfo(s_c_housePet_refine_save answer) => MsgDispatch.SendMsg(Pet_SaveWashInfo, answer);

    public void Result_PetState(s_c_housePet_battle answer) => MsgDispatch.SendMsg(Pet_StateChange, answer);

    public void DestroyPubPetView()
    {
        UIManager.GetInstance().Close(PubPetName);
        petView = null;
    }
}
