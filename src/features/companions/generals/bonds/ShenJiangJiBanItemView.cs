using DataLibrary;
using Slave;

namespace Lantern;

/// <summary>A bond in the list, with the faces of its members.</summary>
public sealed partial class ShenJiangJiBanItemView : Component
{
    private const string OfName = "[705446]", OfNumber = "[-] [A34D2F]";

    public pet_fetterDB? pet_FetterDB;
    public FetterStarNode? fetterStarNode;

    /// <summary>Its members, each once.</summary>
    public readonly Dictionary<int, pet_baseDB> fetter_Slaves = [];
    public readonly List<JiBanSlaveItemView> SlaveItem_list = [];

    /// <summary>0 while it is not active.</summary>
    public int Level => fetterStarNode?.nLevel ?? 0;

    /// <summary>The player has all of them.</summary>
    public bool IsComplete => SatisfySlaveNum() >= fetter_Slaves.Count;

    public void SetInfo(pet_fetterDB row, FetterStarNode bond)
    {
        (pet_FetterDB, fetterStarNode) = (row, bond);
        CreateItemSlave();
        SetItemPanelInfo();
        ChangeItemBg(false);
    }

    public void CreateItemSlave()
    {
        var members = StringHelper.SplitString(pet_FetterDB!._need_pet_info, ';').Select(member => member.QXToInt());
        SlaveItem_list.Clear();
        Rows.Fill<JiBanSlaveItemView, int>(slaveItem_grid, JiBanSlaveItem_pre, members, (face, member) =>
        {
            face.SetInfo(member, fetterStarNode);
            SlaveItem_list.Add(face);
            if (face.pet_BaseDB is { } row) fetter_Slaves[member] = row;
        });
    }

    /// <summary>Its name and level, or how many of its members are there.</summary>
    public void SetItemPanelInfo()
    {
        var reached = Level > 0 ? $"{Level}" : $"{SatisfySlaveNum()}/{fetter_Slaves.Count}";
        jiBanName_lbl.Text = OfName + pet_FetterDB!._start_name + OfNumber + reached;
    }

    public void ChangeItemBg(bool chosen) => itemBg_spr.SpriteName = chosen ? "img_tianshen_rwdd_01" : "img_tianshen_rwdd_02";

    public int SatisfySlaveNum() => SlaveItem_list.Sum(face => face.GetItemIsHave());

    public void ClickJiBanItem() => MsgDispatch.SendMsg(ShenJiangSystemViewData.ShenJiang_ClickJiBanItem, this);
}
