/*
 * Works out what the inlaid inscriptions add up to and sends the player's choice for a slot.
 * SetInscriptionRightUI sums attributes and levels over the unlockable slots, then hands the level
 * total to the set display and the sums to the attribute list. A click stores the slot and opens
 * the popup, whose pick goes to the server. The answer replaces the list in openInfo and draws it
 * all anew.
 */
using DataLibrary;
using LightWeaponSystem;

namespace Lantern;

// The slots that all light weapons share, what is written there, and the sets it makes.
public sealed partial class LightWeaponPanelView
{
    /// <summary>What all inscriptions give.</summary>
    private readonly Dictionary<int, int> inscriptAttriDic = [];

    private void SetInscriptionRightUI()
    {
        if (openInfo is null) return;
        inscriptAttriDic.Clear();
        var level = 0;
        var unlocks = JsonDB.Get_lightWeaponPublicDB(1)?._inscription_unLock_level ?? [];
        foreach (var (i, cell) in inscriptList.Index())
        {
            if (i >= unlocks.Length) continue;
            // Positions count from one and cells from zero: the cell with index 0 shows the
            // inscription with nPos 1.
            var written = openInfo.inspriptionList.Find(info => info.nPos - 1 == i);
            if (written is not null && JsonDB.Get_lightWeaponInscriptionDB(written.nItemId) is { } row)
            {
                level += JsonDB.Get_itemdefDB(row._id)?._phase ?? 0;
                Add(inscriptAttriDic, row._attr);
            }
            cell.SetInfo(openInfo.nStrengthenLv, unlocks[i], written);
        }
        SetlightWeaponInscriptionSuit(level);
        CreateInscriptAttri();
    }

    private void SetlightWeaponInscriptionSuit(int total)
    {
        var suits = JsonDB.lightWeaponInscriptionSuitDBDict.Values;
        // Both searches rely on rows standing by rising _needTotalLevel. With sets at 10 and 20
        // and a total of 12, next is the 20 row and reached the 10 row, so the gain is the
        // difference between them.
        var next = suits.FirstOrDefault(row => row._needTotalLevel > total);
        var reached = suits.LastOrDefault(row => row._needTotalLevel <= total);
        var values = (next ?? reached)?._attr ?? [];
        // The highest set shows what it gives, and nothing to gain.
        FillValues(
            inscriptionSuitAttri_tf, inscriptionSuitAttri_pref,
            values.Select((pair, i) => new DBVector2(pair._key, ValueAt(reached?._attr, i))),
            (i, value) => values[i]._value - value);
        inscriptionLv_lbl.Text = Global.GetTip("InscriptionAllLv_TIP", $"[0eac00]{total}/{(next ?? reached)?._needTotalLevel ?? 0}");
    }

    private void CreateInscriptAttri()
    {
        var values = inscriptAttriDic.Select(pair => new DBVector2(pair.Key, pair.Value));
        FillValues(inscriptionAttri_tf, inscriptionAttri_pref, values, (_, _) => 0);
        noTip_tf.SetActive(inscriptAttriDic.Count == 0);
    }

    private void OnClickPos(inscriptionItemView cell)
    {
        LightWeaponSystemViewData.selectPos = cell.GetPos();
        UIManager.GetInstance().Open("lightweaponinlaypanel", cell, 0, inlayPanel_tf);
    }

    /// <summary>
    /// Relies on OnClickPos having stored the slot, since the event brings only the inscription.
    /// </summary>
    private void SelectInscriptItem(int id) => viewData.Send_SetInscription(
        LightWeaponSystemViewData.Inlay, selectInfo?.nId ?? 0, LightWeaponSystemViewData.selectPos, id);

    private void Result_SetInscription(S_C_InscriptionHandleSuccess answer)
    {
        if (openInfo is null) return;
        openInfo.inspriptionList.Clear();
        openInfo.inspriptionList.AddRange(answer.inspriptionList);
        SetInscriptionRightUI();
    }
}
