namespace Lantern;

/// <summary>A page whose bosses live on several floors. Those up to the first closed one are shown.</summary>
/// <typeparam name="T">What the server tells of one boss.</typeparam>
public abstract class LayeredBossPage<T> : BossPageView
{
    /// <summary>Nobody has asked for a floor.</summary>
    private const int ByDefault = -1;

    public readonly List<BossLayerView> cacheLayerItems = [];
    public BossLayerView? curSelectLayerItem;

    /// <summary>A floor that the player chooses begins with its first boss; one that is only shown again keeps his choice.</summary>
    public bool leftListCanResetPos = true;

    /// <summary>A position in the list of floors.</summary>
    public int layerIndex = ByDefault;

    private readonly SortedDictionary<int, List<T>> bosses = [];
    private double toldAt;

    /// <summary>Seconds since the server told.</summary>
    protected int lastTime => (int)(Clock.RealNow - toldAt);

    private List<BossLayerView> Shown => cacheLayerItems.FindAll(layer => layer.Node.ActiveSelf);

    /// <summary>Called by the host when it makes the page; -1 for the usual floor.</summary>
    public void SetLayer(int layer) => layerIndex = layer;

    public void ClickSelecLayer()
    {
        var layers = Shown;
        if (layers.Count == 0) return;
        // A floor that was asked for may not be there.
        if (layerIndex < 0 || layerIndex >= layers.Count)
        {
            layerIndex = DefaultLayer(layers.Count, IsLocked(bosses[layers[^1].mIndex][0]));
        }
        OnClickLayerItem(layers[layerIndex]);
    }

    public void OnClickLayerItem(object? param)
    {
        if (param is not BossLayerView layer) return;
        layerIndex = Shown.IndexOf(layer);
        if (layer == curSelectLayerItem) return;
        curSelectLayerItem = layer;
        foreach (var each in cacheLayerItems) each.select_go.SetActive(each == layer);
        if (!bosses.TryGetValue(layer.mIndex, out var here)) return;
        FillItems(here.OrderBy(KeyOf), Fill);
        if (leftListCanResetPos)
        {
            ResetList();
            if (FirstItem is { } first)
            {
                curItem = null;
                OnClickItem(first);
            }
        }
    }

    /// <summary>The row's floor; none for a boss without a row, who is left out.</summary>
    protected abstract int? LayerOf(T boss);

    protected abstract int KeyOf(T boss);

    /// <summary>Whether the floor of that boss is still closed to the player.</summary>
    protected abstract bool IsLocked(T boss);

    protected abstract void Fill(BossItemView item, T boss);

    protected virtual string TipOf(T boss) => "";

    /// <summary>The highest but one, whether or not the highest is still closed.</summary>
    protected virtual int DefaultLayer(int layers, bool lastIsLocked) => Math.Max(0, layers - 2);

    protected static bool IsMapLocked(string? map) => JsonDB.Get_mapinfoDB(map ?? "") is { } row && My.Character.mLevel < row._need_level;

    protected void UpdateBosses(IEnumerable<T> told)
    {
        toldAt = Clock.RealNow;
        bosses.Clear();
        foreach (var boss in told)
        {
            if (LayerOf(boss) is not { } layer) continue;
            if (!bosses.TryGetValue(layer, out var here)) bosses[layer] = here = [];
            here.Add(boss);
        }
        var shown = bosses.TakeWhile((_, index) => index == 0 || !IsLocked(bosses.Values.ElementAt(index - 1)[0])).ToArray();
        Rows.Fill(layerItemsParent_grid, bossLayerItem_pre, shown, (cell, layer, index) =>
        {
            var item = cell.Get<BossLayerView>()!;
            if (index == cacheLayerItems.Count) cacheLayerItems.Add(item);
            item.SetLayerData(layer.Key, TipOf(layer.Value[0]));
        });
        if (!firstOpen)
        {
            if (curSelectLayerItem) return;
            leftListCanResetPos = false;
            ClickSelecLayer();
            leftListCanResetPos = true;
            return;
        }
        layer_sv.ResetPosition();
        ClickSelecLayer();
        if (curSelectLayerItem) Global.CenterOnScrollView(layer_sv, curSelectLayerItem.Node);
        firstOpen = false;
        mLogic.Send_Msg_C_S_Boss_Attention_State_Req(FollowType);
    }

    protected void ListenToClicks<TItem, TLayer>()
    {
        this.Listen<object?>(typeof(TItem).Name + "_ClickItem", OnClickItem);
        this.Listen<object?>(typeof(TLayer).Name + "_ClickLayerItem", OnClickLayerItem);
    }

    /// <summary>Shown again, it takes up what the server says then.</summary>
    protected override void OnDisable()
    {
        base.OnDisable();
        curSelectLayerItem = null;
    }
}
