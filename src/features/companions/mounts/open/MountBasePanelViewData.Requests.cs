using Lantern;

namespace DataLibrary;

public sealed partial class MountBasePanelViewData
{
    public void Send_UpBtn(int id, int count) => ToServer.mount.RaiseMountLevelWithItems(new() { nItemId = id, nCount = count });

    public void Send_AllUse() => ToServer.mount.UseAllLevelItems();

    public void Send_AdvanceOpenPanel() => ToServer.mount.MountAdvancePanel();

    /// <param name="type">1 buys what is missing.</param>
    public void Send_AdvanceUpBtn(int type) => ToServer.mount.AdvanceMountOnce(new() { nAutoBuy = type });

    /// <param name="id">0 learns without a book.</param>
    public void Send_SkillLearnBtn(int id) => ToServer.mount.LearnMountSkill(new() { nSkillBookId = id });

    public void Send_BloodOpenPanel() => ToServer.mount.BloodlinePanel();

    public void Send_BloodUpBtn(int nAttrType, int nAutoBuy, int nItemId) =>
        ToServer.mount.RaiseBloodline(new() { nAttrType = nAttrType, nAutoBuy = nAutoBuy, nItemId = nItemId });

    public void Send_BloodBreakBtn(int nAttrType, int nAutoBuy) =>
        ToServer.mount.BreakThroughBloodline(new() { nAttrType = nAttrType, nAutoBuy = nAutoBuy });

    public void Send_BloodSetMainBtn(int nAttrType) => ToServer.mount.ChooseMainBloodline(new() { nAttrType = nAttrType });

    public void Send_WashOpenPanel() => ToServer.mount.MountWashingPanel();

    public void Send_WashBtn(int nItemId, List<int> nLockId, int nAutoBuy)
    {
        var ask = new Mount.C_S_WashingMarrow { nItemId = nItemId, nAutoBuy = nAutoBuy };
        ask.nLockId.AddRange(nLockId);
        ToServer.mount.WashMount(ask);
    }

    public void Send_WashSaveBtn() => ToServer.mount.KeepWashedValues();

    public void Send_CancelWashSave() => ToServer.mount.DropWashedValues();

    public void SendChangeName(string sName) => ToServer.mount.RenameMount(new() { sName = sName });
}
