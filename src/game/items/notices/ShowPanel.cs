using System.Collections;

namespace Lantern;

/// <summary>Shows off one item at the full height of the screen. Scripts make it and fill its picture and text.</summary>
public sealed partial class ShowPanel : Component
{
    private const int MostLookups = 10;
    private const int EffectFrames = 4;
    private const float mEffectUpdateTime = 0.25f;

    private static readonly Wait BetweenLookups = Wait.Seconds(0.5f);

    // The pictures of the mark

    [Copied] public string Res_Binding = "";
    [Copied] public string Res_UnBinding = "";

    // What the player has asked for; whoever shows the popup reads these

    public bool isClosePanel;
    public bool isClickPanel;

    /// <summary>How often the server was asked for the item.</summary>
    public int mIndex;
    public bool mShowEffect;

    private float mEffectTime;
    private int quality;
    private int frame;
    private Routine? lookup;

    public void Init(float y)
    {
    }

    /// <summary>The frame of the item's quality. An item that is not known yet is asked for.</summary>
    public void SetEffect(string item_name)
    {
        EffectSP.Node.SetActive(false);
        var row = Find(item_name);
        if (row is not null || !Ask(item_name)) ShowEffect(row?._quality ?? UtilGoodQuality.NONE);
    }

    public IEnumerator UpdateData(string item_name)
    {
        yield return BetweenLookups;
        if (Find(item_name) is { } row) ShowEffect(row._quality);
        else Ask(item_name);
    }

    /// <summary>What is not used up also counts as bound when using binds it.</summary>
    public void SetBindingSprite(InterItem item)
    {
        var bound = TipParts.IsBound(item)
            || !InterItemDef.IsDissipative(item.mTypeID) && InterItemDef.CheckItemFlag(item.mItemFlags, InterItemDef.ItemFlag.Use_Bind);
        bdTexture.SpriteName = bound ? Res_Binding : Res_UnBinding;
    }

    public void ClosePanel()
    {
        if (DisplayMap.mShowXunzhang)
        {
            DisplayMap.mShowXunzhang = false;
            Node.Destroy();
        }
        else
        {
            isClosePanel = true;
        }
    }

    public void ClickPanel() => isClickPanel = true;

    protected override void OnCreate() => Lay();

    protected override void OnUpdate()
    {
        if (MoveVec.Y != Top - Node.LocalPosition.Y - 2 * Margin) PlaceHead();
        if (!mShowEffect || (mEffectTime += Clock.RealDelta) < mEffectUpdateTime) return;
        mEffectTime = 0;
        frame = (frame + 1) % EffectFrames;
        // The lower qualities do not glow.
        if (quality >= UtilGoodQuality.ORANGE) EffectSP.SpriteName = $"{EquipUtil.GetEffectColor(quality)}_{frame}";
    }

    private static itemdefDB? Find(string name) => InterClient.mItemDesp2.Values.FirstOrDefault(def => def._DB?._name == name)?._DB;

    /// <summary>False when it has asked often enough.</summary>
    private bool Ask(string name)
    {
        if (mIndex >= MostLookups) return false;
        mIndex++;
        Global.mInterClient.OrNull()?.GetItemDesp(0, name);
        lookup?.Stop();
        lookup = StartRoutine(UpdateData(name));
        return true;
    }

    private void ShowEffect(int of)
    {
        (quality, frame) = (of, 0);
        lookup?.Stop();
        EffectSP.Node.SetActive(true);
        EffectSP.Atlas = Global.uiMsgReceive.OrNull()?.Res_ItemEffect;
        EffectSP.SpriteName = EquipUtil.GetEffectColor(quality);
        mShowEffect = true;
    }
}
