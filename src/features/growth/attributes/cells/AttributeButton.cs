using System.Reflection;

namespace Lantern;

/// <summary>A place for a piece of gear, with a spinner while its picture loads. Its layout is <c>role-button</c>.</summary>
public sealed partial class AttributeButton : Component
{
    private const float SpinPace = 0.01f;
    private const float SpinStep = -8;
    private const int Side = 68;

    /// <summary>A tap calls the method <see cref="ClickMessage"/> of its components with this button.</summary>
    public Node? Target;
    public string ClickMessage = "ShowPanel";
    public bool StartLoading;
    public float LoadingTime;
    public int mQuality;
    public InterItem? it;
    public int buttonPos;

    private int? shownQuality;
    private float spun;
    private Texture? fitted;

    public void Init()
    {
        mUpgradeCount.Text = "";
        SetLabelTipActive(true);
    }

    public void SetItem(InterItem item)
    {
        SetLabelTipActive(false);
        ClearData();
        (it, mQuality) = (item, JsonDB.Get_itemdefDB(item.mTypeID)?._quality ?? 0);
        SetUpgradeCount(item.mUpgradeCount);
    }

    public void SetUpgradeCount(int count)
    {
        mUpgradeCount.Node.SetActive(count >= 1);
        if (count < 1) return;
        mUpgradeCount.Text = EquipUtil.GetStarLabelColor(count) + count;
        while (mUpgradeCount.Node.ChildCount > 0) mUpgradeCount.Node.Children[^1].DestroyNow();
        EquipUtil.AddGradeStar(mUpgradeCount, count);
    }

    public void ClearData()
    {
        spriteX.SetActive(false);
        ItemEffect.Node.SetActive(false);
        Loading.SetActive(false);
        (mQuality, shownQuality) = (0, null);
    }

    public void HideTexture()
    {
        BuiTexture.Node.SetActive(false);
        SetLabelTipActive(true);
        mQuality = 0;
    }

    public void SetLabelTipActive(bool show) => positionName.SetActive(show);

    public void OnClick()
    {
        if (!Target) return;
        const BindingFlags Any = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic;
        foreach (var part in Target.Components.ToArray().Where(part => part.GetType().GetMethod(ClickMessage, Any) is not null))
        {
            HotInterface.CallMethod(part, part.GetType().Name, ClickMessage, this);
        }
    }

    protected override void OnFirstFrame()
    {
        ItemEffect.Atlas = Global.uiMsgReceive.OrNull()?.Res_ItemEffect ?? ItemEffect.Atlas;
        ItemEffect.Node.SetActive(false);
    }

    protected override void OnUpdate()
    {
        if (StartLoading && BuiTexture.Node.Active && BuiTexture.MainTexture is null) Spin();
        else Loading.SetActive(false);
        if (shownQuality != mQuality) EquipUtil.AddItemEffect(ItemEffect, (shownQuality = mQuality).Value, Side);
        if (fitted != BuiTexture.MainTexture && (fitted = BuiTexture.MainTexture) is not null) BuiTexture.MakePixelPerfect();
    }

    private void Spin()
    {
        LoadingTime += Clock.RealDelta;
        if (LoadingTime < SpinPace) return;
        LoadingTime = 0;
        Loading.SetActive(true);
        Loading.LocalAngles = new(0, 0, spun = (spun + SpinStep) % 360);
    }
}
