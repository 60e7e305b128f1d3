using System.Collections;

namespace Lantern;

/// <summary>A cell of a treasure hunt: runs through the prizes and stops at what was won.</summary>
public sealed partial class GetItem : Component
{
    private const int Often = 4;
    private const int Glowing = 3;

    public GetItemEffect? mParent;
    public DisItem.ItemInfo? mInfo;
    public DisItem.DisplayPanel? allInfo;
    public int animCount;
    public readonly Dictionary<int, int> hasRandom = [];

    private Routine? flip;

    public void Init(DisItem.ItemInfo minfo, DisItem.DisplayPanel allinfo, GetItemEffect parent)
    {
        (mInfo, allInfo, mParent, animCount) = (minfo, allinfo, parent, 0);
        ReSet();
        if (allinfo.listAllItem.Count == 0) ShowResult();
        else flip = StartRoutine(PlayAnim());
    }

    /// <summary>Rarely the same twice.</summary>
    public int GetRandom()
    {
        while (true)
        {
            var index = Chance.Source.Next(allInfo!.listAllItem.Count);
            var drawn = hasRandom[index] = hasRandom.GetValueOrDefault(index) + 1;
            if (drawn is 1 or Often) return index;
        }
    }

    public void SetQua(int Quality) => mQua.SpriteName = "wupink_" + Quality;

    public void SetIcon(int id) => Icon.Set(mIcon, JsonDB.Get_itemdefDB(id)?._icon_id.ToString() ?? "img_wenhao1_1");

    public void SetNum(int num)
    {
        NumLabel.Text = StringHelper.GetShortNum(num);
        NumObj.SetActive(num > 1);
    }

    public void SetEffect(int Quality)
    {
        mEffect.Node.SetActive(Quality >= Glowing);
        if (Quality >= Glowing) mEffect.ChangeAnimation(Quality + "_0000", 0, 10, 0.072f);
    }

    /// <summary>Equipment says what kind it is.</summary>
    public void SetLevel(InterMsg.InterItemDef? def)
    {
        LevelLabel.Text = def?._DB?._left_tips ?? "";
        LevelObj.SetActive(LevelLabel.Text.Length > 0);
    }

    public void ReSet()
    {
        flip?.Stop();
        flip = null;
        hasRandom.Clear();
        SetQua(0);
        SetEffect(0);
        SetNum(0);
        SetLevel(null);
        Icon.Set(mIcon, "img_wenhao1_1");
    }

    protected override void OnCreate() => mQua.Node.OnClick(() =>
    {
        if (flip is null && mInfo is not null) GetItemEffect.Tell(mInfo.nItemId, true);
    });

    protected override void OnDisable() => ReSet();

    private IEnumerator PlayAnim()
    {
        while (animCount++ <= allInfo!.listAllItem.Count)
        {
            var prize = allInfo.listAllItem[GetRandom()];
            SetIcon(prize.nItemId);
            SetNum(prize.nCount);
            yield return Wait.RealSeconds(0.1f);
        }
        ShowResult();
    }

    private void ShowResult()
    {
        flip = null;
        SetIcon(mInfo!.nItemId);
        SetNum(mInfo.nCount);
        var quality = JsonDB.Get_itemdefDB(mInfo.nItemId)?._quality ?? 0;
        SetQua(quality);
        SetEffect(quality);
        SetLevel(InterClient.mItemDesp2.GetValueOrDefault(mInfo.nItemId));
    }
}
