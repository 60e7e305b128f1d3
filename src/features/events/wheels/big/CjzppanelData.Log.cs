using GameActivity2;

namespace Lantern;

/// <summary>The window with the draws of everybody, and one's own.</summary>
public sealed partial class CjzppanelData
{
    private static readonly Colour Chosen = QXUtil.BuildColor(99, 58, 20, 255), Other = QXUtil.BuildColor(212, 172, 180, 255);

    public readonly List<Label> mLogItemList = [], pubLogItemList = [];
    public bool IsPubLog = true;

    public void OnClickRecordBtn()
    {
        const string Frame = "PubBgPrefab(clone)";
        if (!recordBg_tf.Find(Frame))
        {
            var frame = PubBgPrefabView.BuildPubBgPrefabParam(
                Global.GetTip("T_A_P_1"), recordBg_tf, OnClickCloseRecordBtn, PubBgPrefabType.BgType2, RecordWidth, RecordHeight);
            MsgDispatch.SendMsg(LocalMsgType.SHOW_PUBBGPREFAB, frame, true);
        }
        recordPanel.SetActive(true);
    }

    public void OnClickCloseRecordBtn() => recordPanel.SetActive(false);

    public void MyLogClick() => ShowLog(false);

    public void PubLogClick() => ShowLog(true);

    private void ShowLog(bool everybody)
    {
        IsPubLog = everybody;
        Mark(myLog_btn, !everybody);
        Mark(pubLog_btn, everybody);
        mygrid_grid.Node.Parent!.SetActive(!everybody);
        pubgrid_grid.Node.Parent!.SetActive(everybody);

        void Mark(Node tab, bool chosen)
        {
            var ground = tab.Need<Sprite>();
            ground.SpriteName = chosen ? "btn_ltxmfgaj_1" : "btn_ltxmfgaj_2";
            ground.Flip = everybody ? Flip.None : Flip.Horizontal;
            tab.GetBelow<Label>()!.Colour = chosen ? Chosen : Other;
        }
    }

    private void AddLines(Grid log, IReadOnlyList<InfiniteTurnplateRecordNode> records, bool first)
    {
        var lines = log == mygrid_grid ? mLogItemList : pubLogItemList;
        foreach (var won in records)
        {
            var text = Global.GetTip("TIP_CJZP_TIP_3", won.name, WinnerLines.Prize(won.nItemID), won.nCount);
            lines.Add(WinnerLines.Add(log, mylabel_lbl, text, first));
        }
        log.Reposition();
    }
}
