using fashion;
using LogicLibrary;

namespace Lantern;

/// <summary>A look of the chosen suit, or its light weapon.</summary>
public sealed partial class FashionSuitItemView : Component
{
    private const int FrameSide = 68;
    private const int Worn = 2;
    private const int LightWeapons = 1334;

    public fashionsystemDB? db;

    /// <summary>0 in a suit that is shown on the player, 1 in any other; of a light weapon its model.</summary>
    public int modelId = -1;

    public int id, starLvl, state, needLvl = -1, needDate = -1;
    public float duringTime = -1;

    /// <summary>The list goes by it: what has something to do, what is worn, what is owned.</summary>
    public int sortValue;

    public bool isLightWeapon;
    public int lightWeaponId, lightWeaponModel, needItemType, needNum;
    public string lwIconName = "", weaponName = "";

    public void InitDefault()
    {
        (modelId, id, starLvl, duringTime, needDate, state, needLvl, sortValue) = (-1, 0, 0, -1, -1, 0, -1, 0);
        (db, isLightWeapon, lightWeaponId) = (null, false, 0);
        redPoint_go.SetActive(false);
        state_spr.Node.SetActive(false);
    }

    /// <summary>Hides itself while the look is not for this level or this day.</summary>
    public void Init(int lookId, int type)
    {
        InitDefault();
        (id, modelId) = (lookId, type);
        if ((db = JsonDB.Get_fashionsystemDB(lookId)) is not { } row) return;
        (needLvl, needDate) = (row._show, row._open_date);
        var listed = FashionLooks.IsListed(row);
        Node.SetActive(listed);
        if (listed) SetIcon(FashionLooks.IconOf(row._icon), row._name, row._quality);
    }

    public void InitLightWeapon(int weapon, int model, int item, int count, string icon, string name)
    {
        InitDefault();
        (isLightWeapon, lightWeaponId, id, modelId, lightWeaponModel) = (true, weapon, weapon, model, model);
        (needItemType, needNum, lwIconName, weaponName) = (item, count, icon, name);
        SetIcon(icon, name, JsonDB.Get_itemdefDB(item)?._quality ?? 0);
    }

    public void SetIcon(string iconName, string name, int quality)
    {
        Icon.Set(icon_spr, iconName);
        itemName_lbl.Text = name;
        EquipUtil.SetItemQua(itemQua_spr, quality, FrameSide);
        FashionLooks.ShowRarity(quality_spr, quaEffList, quality);
    }

    public void RefreshItem(FashionData data, bool lightWeapon)
    {
        (isLightWeapon, starLvl, state, duringTime) = (lightWeapon, data.nStar, data.nState, data.nTime);
        state_spr.Node.SetActive(state == Worn);
        state_lbl.Text = lightWeapon && starLvl > 0 ? starLvl.ToString() : Global.GetTip(modelId == 1 ? "F_R_I_D_11366" : "LCI_1");
        Global.SetGrey(icon_spr, state < 1);
        RefreshRedPoint(null);
    }

    /// <summary>Something came into the bag or left it.</summary>
    public void RefreshRedPoint(object? param)
    {
        var lit = (isLightWeapon, state >= 1) switch
        {
            (true, var owned) => !owned && needItemType > 0 && FashionLooks.Holds(new(needItemType, needNum)),
            (_, true) => FashionSystemPanelLogic.CheckUpGradeMaterialEnough(id, starLvl),
            _ => db is { _material_id: { _key: > 0 } need } && FashionLooks.Holds(need),
        };
        redPoint_go.SetActive(lit);
        SetSortValue();
    }

    public void SetSortValue()
    {
        sortValue = (redPoint_go.ActiveSelf ? 1000 : 0) + id % 100 + state * 100;
        Node.Name = Global.GetSortName(9999 - sortValue);
    }

    /// <summary>Pieces of suits on the player are chosen; others show where they come from.</summary>
    public void ItemClick()
    {
        if (modelId < 1)
        {
            MsgDispatch.SendMsg(FashionSystemPanelLogic.FashionRightItemData_ItemClick, this);
            return;
        }
        var button = new UtilButtonParam { ButtonFont = Global.GetTip("F_look"), CallBack = Lead };
        MsgDispatch.SendMsg(DataLibrary.ItemTipsViewData.ShowTips, new Dictionary<string, object>
        {
            ["typeid"] = isLightWeapon ? needItemType : db?._material_id._key ?? 0,
            ["buttons"] = new List<UtilButtonParam> { button },
        }, true);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() => this.Listen<object?>(InterProtocol.cNotifyItemChange, RefreshRedPoint);

    private void Lead()
    {
        if (!isLightWeapon)
        {
            FashionSystemPanelLogic.OpenPartPanel(id);
            return;
        }
        // Suits show it long before its window opens to him: he is told when, and stays here.
        if (!SystemOpenUtil.CheckActivityOpen(LightWeapons)) return;
        UIManager.GetInstance().CloseAll();
        UIManager.GetInstance().Open("lightweaponpanel", lightWeaponId); // may be absent
    }
}
