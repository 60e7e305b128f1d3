using System.Numerics;
using BossAttention;
using DataLibrary;

namespace Lantern;

/// <summary>A page on the template <c>great-page</c>: a list of bosses, and all about the chosen one.</summary>
public abstract partial class GreatBossView : CustomBehavior
{
    /// <summary>From the front, a beast is two legs and no body.</summary>
    internal static readonly Vector3 HalfAside = new(0, 150, 0);

    public readonly List<bossItemView> itemList = [];

    public NewBossViewData newBossViewData = null!;
    public UI3DModel? ui3DModel;

    private FollowedMonsters followed = null!;

    public Msg_S_C_Boss_Attention_State_Res? mAttentionInfo => followed.States;

    /// <summary>The number by which its bosses are followed.</summary>
    protected abstract int FollowType { get; }

    protected abstract int ModelSystem { get; }

    /// <summary>With so many things an arrow says that there are more.</summary>
    protected abstract int CellsBeforeArrow { get; }

    protected abstract bossItemView? Chosen { get; }

    protected IEnumerable<bossItemView> Shown => itemList.Where(item => item.Node.ActiveSelf);

    public abstract void HelpClick();

    /// <summary>The mark follows the finger; the answer corrects it.</summary>
    public void AttentionClick()
    {
        if (Chosen is not { Monster: > 0 } boss) return;
        attentionGou_go.SetActive(!attentionGou_go.ActiveSelf);
        followed.Ask(boss.Monster, attentionGou_go.ActiveSelf);
    }

    public void ShowModel(int avata) =>
        ui3DModel.OrNull()?.LoadOtherModel(new PlayerSculptParam
        {
            systemUId = ModelSystem, instanceID = avata, _defaultAni = 1, _modelRotate = HalfAside,
            centerSprite = model_tf.Get<Sprite>(),
        });

    /// <param name="str">Things with a mark for the rare ones and a count: <c>3052#1;3001#0#4</c>.</param>
    public void CreateDropItems(string str)
    {
        var drops = BossDrops.Read(str);
        ItemCell.Fill(award_grid, drops);
        arrow_tf.SetActive(drops.Count >= CellsBeforeArrow);
        award_sv.ResetPosition();
    }

    public void PlaySound() => Global.OpenCloseSound();

    protected override void OnCreate()
    {
        newBossViewData = ModelManager.Instance.Get<NewBossViewData>();
        ui3DModel = UI3DModelMgr.Pool(model_tf);
        ui3DModel.OrNull()?.SetRotateStatus(true);
        followed = new(this, FollowType, ShowFollowed, ShowAttentionSuccessTip);
    }

    /// <summary>Fills the list from above and keeps its rows.</summary>
    protected void FillItems<T>(IEnumerable<T> bosses, Action<bossItemView, T> fill)
    {
        Rows.Fill(item_grid, bossItem_pref, bosses, (cell, boss, index) =>
        {
            var item = cell.Get<bossItemView>()!;
            if (index == itemList.Count) itemList.Add(item);
            fill(item, boss);
        });
        ShowFollowed();
    }

    protected abstract void ShowAttentionSuccessTip(BossAttentionState state);

    protected void ShowFollowed()
    {
        foreach (var item in Shown) item.SetAttention(followed.Contains(item.Monster));
        attentionGou_go.SetActive(Chosen is { } boss && followed.Contains(boss.Monster));
    }
}
