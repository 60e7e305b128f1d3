using DataLibrary;
using GodBeast;

namespace Lantern;

/// <summary>A wheel with the five qualities, whose pointer stops on the one that was drawn. From here it can be drawn again.</summary>
public sealed partial class godBeastRfreshPanelView : CustomBehavior
{
    private const int stageLoopCount = 3;
    private const float stageDuration = 1.25f;
    private const float Step = 360 / 5f;

    private readonly List<beastBeadItemView> itemList = [];

    private bool isPlaying = true;
    private int mKey;
    private int index;
    private godBeadItemView? view;
    private godBeastDB? dB;

    /// <summary>Once, when the wheel is there.</summary>
    public void SetIcon(string prefix)
    {
        foreach (var (i, place) in item_tf.Children.Index())
        {
            if (i == itemList.Count)
            {
                itemList.Add(beastBeadItem_pref.Copy(place).Get<beastBeadItemView>()!);
                itemList[i].Node.SetActive(true);
            }
            itemList[i].SetIcon(prefix, i + 1);
            Global.LoadEffect($"shengshou_zhuzi_effect{i + 1}", eff_spr);
        }
    }

    /// <param name="cell">The bead on the page behind.</param>
    public void SetInfo(PosInfo info, int key, godBeadItemView cell)
    {
        (mKey, view, dB, isPlaying) = (key, cell, JsonDB.Get_godBeastDB(key), true);
        Node.SetActive(true);
        foreach (var (i, item) in itemList.Index())
        {
            item.SetInfo(dB);
            if (item.GetQuality() == info.quality) index = i;
        }
        Motion.Kill(arrow_tf);
        arrow_tf.LocalAngles = new(0, 0, arrow_tf.LocalAngles.Z % 360);
        Motion.Turn(arrow_tf, new(0, 0, -(index * Step + stageLoopCount * 360)), stageDuration).With(Ease.OutSine).Then(End);
    }

    private void End()
    {
        isPlaying = false;
        if (dB is null) return;
        var top = itemList.ElementAtOrDefault(index).OrNull()?.GetQuality() == BeastRows.HighestQuality;
        type1Btn_go.SetActive(!top);
        type2Btn_go.SetActive(!top);
        btn_grid.Reposition();
        if (CellPair.WholeOf(dB._refresh_cost) is [var plain, var fine, ..])
        {
            PriceTag.ShowCost(typeIcon_spr, typePrice_lbl, plain.Id, plain.Amount);
            PriceTag.ShowCost(type2Icon_spr, type2Price_lbl, fine.Id, fine.Amount);
        }
        itemList.ElementAtOrDefault(index).OrNull()?.ShowRefreshEff();
    }

    private void Type1Click() => DrawAgain(1);

    private void Type2Click() => DrawAgain(2);

    private void DrawAgain(int kind)
    {
        if (isPlaying) Global.Alert("Godbead_Refreshing", true);
        else ModelManager.Instance.Get<GodBeastSystemViewData>().Send_RefreshBead(mKey, kind);
    }

    /// <summary>It stays loaded, but hidden: beside the screen its shade would still cover that. What was drawn counts already.</summary>
    private void Close()
    {
        Motion.Kill(arrow_tf);
        isPlaying = false;
        Node.SetActive(false);
        arrow_tf.LocalAngles = default;
        MsgDispatch.SendMsg(GodBeastSystemViewData.Beast_ClickCloseRefresh, view, true);
    }
}
