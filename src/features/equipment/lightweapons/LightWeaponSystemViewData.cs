using Lantern;
using LightWeaponSystem;

namespace DataLibrary;

/// <summary>The requests of the light weapons, and their answers as events. What the player has is kept by the window.</summary>
public sealed class LightWeaponSystemViewData : ModelBase
{
    public const string ProtoName = "LightWeaponSystem";

    public const string LightW_UpdateOpenInfo = "LightW_UpdateOpenInfo";
    public const string LightW_SetResult = "LightW_SetResult";
    public const string LightW_InscriptionSetResult = "LightW_InscriptionSetResult";
    public const string LightW_StrengthenResult = "LightW_StrengthenResult";
    public const string LightW_UpSkillResult = "LightW_UpSkillResult";

    public const string LightW_SelectItem = "LightW_SelectItem";
    public const string LightW_SelectInscriptItem = "LightW_SelectInscriptItem";
    public const string LightW_UpdateInsctiptItem = "LightW_UpdateInsctiptItem";
    public const string LightW_SelectPos = "LightW_SelectPos";

    internal const int Activate = 1, StepUp = 2, Wear = 3, TakeOff = 4;
    internal const int Inlay = 1, TakeOut = 2, Raise = 3;

    /// <summary>The slot whose popup was opened last.</summary>
    public static int selectPos;

    /// <summary>The inscriptions that fit each slot; made when it is first needed.</summary>
    public static Dictionary<int, List<int>>? inscriptInPosDic;

    /// <summary>In the order of their table. The list is shared: read it only.</summary>
    public static List<int> GetPosInscript(int Pos)
    {
        if (inscriptInPosDic is null)
        {
            inscriptInPosDic = [];
            foreach (var row in JsonDB.lightWeaponInscriptionDBDict.Values)
            {
                foreach (var slot in row._pos.Split('|').Select(slot => slot.QXToInt()))
                {
                    if (!inscriptInPosDic.TryGetValue(slot, out var fitting)) inscriptInPosDic[slot] = fitting = [];
                    fitting.Add(row._id);
                }
            }
        }
        return inscriptInPosDic.GetValueOrDefault(Pos) ?? [];
    }

    public void Send_OpenInfo() => ToServer.LightWeaponSystem.LightWeapons();

    /// <param name="nType">1 activates, 2 raises its grade, 3 wears its look, 4 takes that off.</param>
    public void Send_SetLightWeapon(int nType, int nId) =>
        ToServer.LightWeaponSystem.ActivateWearOrRaiseLightWeapon(new() { nType = nType, nId = nId });

    /// <param name="nType">1 inlays, 2 takes out, 3 raises what is there.</param>
    /// <param name="nId">Unused: all light weapons share the slots.</param>
    public void Send_SetInscription(int nType, int nId, int nPos, int nItemId) =>
        ToServer.LightWeaponSystem.InsertOrTakeOutInscription(new() { nType = nType, nPos = nPos, nItemId = nItemId });

    public void Send_Compose(int nTypeId) => ToServer.LightWeaponSystem.ComposeInscriptions(new() { nTypeId = nTypeId });

    public void Send_UpWeapon() => ToServer.LightWeaponSystem.StrengthenLightWeaponSystem();

    public void Send_UpSkill(int nSkillId) => ToServer.LightWeaponSystem.RaiseLightWeaponSkill(new() { nSkillId = nSkillId });

    public void Update_OpenInfo(S_C_LightWeapon_Panel told) => MsgDispatch.SendMsg(LightW_UpdateOpenInfo, told);

    public void Result_SetLightWeapon(S_C_LightWeaponHandleSuccess answer) => MsgDispatch.SendMsg(LightW_SetResult, answer);

    public void Result_SetInscription(S_C_InscriptionHandleSuccess answer) => MsgDispatch.SendMsg(LightW_InscriptionSetResult, answer);

    public void Result_StrengthenSucc(S_C_StrengthenSucc answer) => MsgDispatch.SendMsg(LightW_StrengthenResult, answer);

    public void Result_UpSkilllSucc(S_C_UpSkillSucc answer) => MsgDispatch.SendMsg(LightW_UpSkillResult, answer);
}
