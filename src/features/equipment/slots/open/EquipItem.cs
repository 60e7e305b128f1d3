/*
 * Shows one piece as an icon with its quality frame, grade and kind, and opens its tip on a tap.
 * SetEquipInfo leads through LoadIcon to EquipUtil.GetDesp, which calls back at once into
 * OnGetDespCallback and LoadDone, where icon and frame appear. Grade and kind are added only when
 * a real item is given. A layout that reuses the cell empties it with ClearData.
 */
using DataLibrary;

namespace Lantern;

/// <summary>A small cell for one piece, with its grade and its kind, for layouts that fill it themselves.</summary>
public sealed partial class EquipItem : Component
{
    private const int Side = 68;

    /// <summary>
    /// The id whose icon is loaded and which the tip falls back on. Quality and kind read mTypeId
    /// instead; SetEquipInfo sets both, LoadIcon by itself only this one.
    /// </summary>
    public int typeId;
    public int mTypeId;
    public int mQuality;
    public bool isEmpty = true;
    public InterItem? interItem;

    /// <summary>Whose it is, for the tip.</summary>
    public int targetID = -1;

    /// <summary>Its layout offers to take the piece off.</summary>
    public bool xiexia;

    /// <summary>Hears every tap, also on an empty cell.</summary>
    public event Action<EquipItem>? clickHandler;

    public void Init()
    {
        quality.Node.SetActive(false);
        icon.Node.SetActive(false);
        (mQuality, isEmpty) = (0, true);
        characterTip.SetActive(true);
    }

    public void SetEquipInfo(InterItem it, int targetID)
    {
        this.targetID = targetID;
        SetEquipInfo(it);
    }

    public void SetEquipInfo(InterItem it)
    {
        SetEquipInfo(it.mTypeID);
        // Has to precede ShowUpgrade, which reads the grade from this field.
        interItem = it;
        ShowUpgrade();
        ShowLevel();
    }

    public void SetEquipInfo(int mTypeId) => LoadIcon(this.mTypeId = mTypeId);

    public void LoadIcon(int iconId)
    {
        isEmpty = false;
        characterTip.SetActive(false);
        StartAsyncLoad(iconId);
    }

    /// <summary>
    /// For 0 or an unknown id no callback comes, so icon and frame stay as they were.
    /// </summary>
    public void StartAsyncLoad(int iconID) => EquipUtil.GetDesp(typeId = iconID, OnGetDespCallback, null);

    public void OnGetDespCallback(InterItemDef itemDef, object? param)
    {
        Icon.Set(icon, itemDef.DB?._icon_id.ToString() ?? "");
        LoadDone();
    }

    public void LoadDone()
    {
        icon.Node.SetActive(true);
        if (JsonDB.Get_itemdefDB(mTypeId) is { } row) SetQuality(row._quality);
    }

    public void SetQuality(int quality) => EquipUtil.AddItemEffect(this.quality, mQuality = quality, Side);

    public void ShowUpgrade()
    {
        var grade = interItem?.mUpgradeCount ?? 0;
        mUpgradeLabel.Text = EquipUtil.GetStarLabelColor(grade) + grade;
        // AddGradeStar hangs a new star on the label at every call, so the earlier one must go
        // first or they would pile up.
        mUpgradeLabel.Node.DestroyChildren();
        EquipUtil.AddGradeStar(mUpgradeLabel, grade);
        mUpgradeObj.SetActive(grade > 0);
    }

    public void ShowLevel() => EquipUtil.SetEquipType(mLevelObj, mLevelLabel, mTypeId);

    public void ClearData()
    {
        (interItem, isEmpty) = (null, true);
        Icon.Clear(icon);
        mUpgradeLabel.Text = mLevelLabel.Text = "";
        mUpgradeObj.SetActive(false);
        mLevelObj.SetActive(false);
        // Quality 0 leaves the plain frame visible and destroys the glow below it.
        SetQuality(0);
    }

    public void ClickHandler()
    {
        clickHandler?.Invoke(this);
        if (isEmpty) return;
        var request = new Dictionary<string, object> { ["srcid"] = targetID };
        // A real item is preferred, since its tip can show that very piece; a cell filled by id
        // alone can only name the kind.
        if (interItem is null) request["typeid"] = typeId;
        else request["interitem"] = interItem;
        MsgDispatch.SendMsg(ItemTipsViewData.ShowTips, request, true);
    }

    /// <summary>Takes the piece off.</summary>
    public void Xiexiahandler()
    {
        // Needs the item for its position, so a cell filled by id alone does nothing here.
        if (interItem is not null) My.Session.UndressItem(interItem.mPosition);
    }

    public void ShowXiexia() => xiexia = true;
}
