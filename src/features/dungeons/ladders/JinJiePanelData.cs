using System.Collections;
using JinJieProto;

namespace Lantern;

/// <summary>The dungeons of advancement: those for his level, and the next one.</summary>
public sealed partial class JinJiePanelData : CustomBehavior
{
    private const string PanelName = "jinjiepanel", WindowName = "qxmenu";
    private const int Window = 31, State = 1, CloseOrder = 2;

    public readonly List<JinJieItemData> ItemDataList = [];

    /// <summary>By the place of the row.</summary>
    public readonly Dictionary<int, JinJieFuBenServerInfo> severInfo_dic = [];

    /// <summary>Of the chosen dungeon.</summary>
    public string ID = "-1";

    /// <summary>The dungeon that was asked for; -1: none.</summary>
    public int reqId = -1;

    public bool isFirst = true;

    private static string Free => Global.GetTip("D_D_U_P_L_10133");

    public void Close() => UIManager.GetInstance().Close(PanelName);

    public void Select(JinJieItemData row)
    {
        if (row.selfInfoID < 0)
        {
            // Chosen as soon as the server has told of it.
            reqId = row.ID;
            return;
        }
        if (JsonDB.Get_jinjie_fb_configDB(row.ID) is not { } dungeon) return;
        ID = row.ID.ToString();
        isLevelEnough = My.Character.mLevel >= dungeon._need_level;
        foreach (var other in ItemDataList) other.SetSelected(other == row);
        var awards = Global.ParseAwardMsg(dungeon._front_awards).FindAll(award => JsonDB.Get_itemdefDB(award.typeId) is not null);
        ItemCell.Fill(mItemRewardParent, awards.Select(award =>
            new UtilItemParam { mTypeID = award.typeId, ShowTag = false, mZipNum = award.num > 1 ? award.num : 0 }));
        mItemList.ResetPosition();
        if (severInfo_dic.TryGetValue(row.selfInfoID, out var state)) Show(state);
    }

    protected override void OnCreate()
    {
        this.ListenRecord<Panel_info>(Window, State, Update);
        this.ListenRecord<CloseWindowFlag>(Window, CloseOrder, order =>
        {
            if (order.mCloseFlag != 1) return;
            MsgDispatch.SendMsg("JinJieItemComeIn", ID, true);
            UIManager.GetInstance().Close(WindowName);
            Close();
        });
        StartRoutine(Build());
    }

    protected override void OnEnable()
    {
        if (!isFirst) Ask();
    }

    private static void Ask() => ToServer.jinjiefb.AdvancementDungeons();

    /// <summary>One in each frame, up to the first that is too high for him.</summary>
    private IEnumerator Build()
    {
        foreach (var dungeon in JsonDB.jinjie_fb_configDBDict.Values.OrderBy(row => row._id))
        {
            var row = mItem.Copy(mItemParent.Node);
            row.SetActive(true);
            ItemDataList.Add(row.Get<JinJieItemData>()!);
            ItemDataList[^1].GetData(dungeon, this);
            mItemParent.Reposition();
            if (!ItemDataList[^1].isLevelEnough) break;
            yield return null;
        }
        Ask();
        mListList.ResetPosition();
    }

    private void Update(Panel_info info)
    {
        var known = Known(info);
        foreach (var (i, row) in ItemDataList.Take(known).Index()) Keep(i, row, info);
        if (ItemDataList.Count > known)
        {
            LoggerHelper.Error($"jinjiefb told of {known} dungeons, not of {ItemDataList.Count}");
            return;
        }
        if (isFirst) Guide();
        isFirst = false;
        if (ItemDataList.Count == 0) return;
        var asked = ItemDataList.FindIndex(row => row.ID == reqId);
        var free = ItemDataList.FindIndex(row => row.redPoint.ActiveSelf);
        var chosen = ItemDataList[asked >= 0 ? asked : Math.Max(0, free)];
        if (reqId < 0 && ItemDataList.Count > 3) mListList.CentreOn(chosen.Node);
        reqId = -1;
        Select(chosen);
    }

    /// <summary>Its lists run side by side; the shortest says of how many dungeons it tells.</summary>
    private static int Known(Panel_info info) => new[]
    {
        info.mConsume.Count, info.mButton.Count, info.mButtonState.Count, info.mTipWindId.Count, info.mDouble.Count, info.strLable.Count,
        info.bNeedDisPrice.Count,
    }.Min();

    private void Keep(int i, JinJieItemData row, Panel_info info)
    {
        severInfo_dic[i] = new(
            info.mConsume[i], info.mButton[i], info.mButtonState[i], info.mTipWindId[i], info.mDouble[i], info.strLable[i],
            info.bNeedDisPrice[i]);
        row.selfInfoID = i;
        row.redPoint.SetActive(info.strLable[i].Contains(Free) && row is { isLevelEnough: true, isPowerEnough: true });
    }
}
