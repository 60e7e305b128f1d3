using fashion;
using LogicLibrary;

namespace Lantern;

/// <summary>What all looks give together, and below it what they add to the rates of the mount.</summary>
public sealed partial class FashionAllAttrPanelData : CustomBehavior
{
    private const int Width = 710, Height = 460;

    public PubPowerData? pubPowerData;

    public void ResFashionActAllAttr(S_C_ResFashionActAllAttr answer)
    {
        pubPowerData.OrNull()?.SetPower(answer.CE, false);
        var own =
            from pair in answer.attrList
            let row = JsonDB.Get_character_attributeDB(pair.nAttrCode)
            where row is not null
            orderby row._sort
            select new FashionAllAttrData { attrKey = pair.nAttrCode, attrValue = pair.nAttrValue, sortIndex = row._sort };
        var ofMount = answer.mountConvRate.Select(
            pair => new FashionAllAttrData { attrKey = pair.nAttrCode, attrValue = pair.nAttrValue, sttrConvRateIs = true });
        List<FashionAllAttrData> rows = [.. own, .. ofMount];
        Rows.Fill<FashionAllAttrItemData, FashionAllAttrData>(
            allAttribute_grid, fashionAllAttrItem_pref, rows, (cell, row) => cell.Init(row.attrKey, row.attrValue, row.sttrConvRateIs));
        none_go.SetActive(rows.Count == 0);
        for (var i = 0; i < attrBgList.Count; i++) attrBgList[i].SetActive(i < (rows.Count + 1) / 2);
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate() =>
        this.Listen<S_C_ResFashionActAllAttr>(FashionSurfacePanelLogic.FashionSurfacePanel_ResFashionActAllAttr, ResFashionActAllAttr);

    protected override void OnFirstFrame()
    {
        PopupFrame.Show(bg_tf, Global.GetTip("L_C_1"), Close, Width, Height);
        pubPowerData = Global.AddWidget<PubPowerData>(allPower_tf, pubPower_pref);
        pubPowerData.OrNull()?.Node.SetActive(true);
        ModelManager.Instance.Get<FashionSurfacePanelLogic>().SendMsg(FashionSurfacePanelLogic.msgId_4);
    }

    private static void Close() => UIManager.GetInstance().Close(FashionTab.fashionallattrpanelName);
}

/// <summary>A row of the sums.</summary>
public sealed class FashionAllAttrData
{
    public int attrKey;

    /// <summary>Of a rate, in hundredths of a percent.</summary>
    public long attrValue;
    public int sortIndex;

    /// <summary>Adds to a rate of the mount.</summary>
    public bool sttrConvRateIs;
}
