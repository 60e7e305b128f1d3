namespace Lantern;

/// <summary>
/// Depths and nearness. A placed panel gets new depths for all the drawing panels in it; those of its layout only say
/// their order.
/// </summary>
public sealed partial class UIManager
{
    public const int UILayerIntervalDepth = 100;
    public const int UIBaseDepth = 100;
    public const int UIBaseZ = -1000;

    private readonly Dictionary<int, CacheUIPanelData> defaultPanelDic = [];
    private readonly List<CacheUIPanelData> defaultPanelList = [];

    /// <summary>Kept, since it is asked in every frame.</summary>
    private readonly List<TouchArea> touched = [];

    public int UILayerTypeLastDepth => defaultPanelList.Count > 0 ? defaultPanelList[^1]._lastDepth : UIBaseDepth;

    public int UILayerTypeLastZ => defaultPanelList.Count > 0 ? defaultPanelList[^1]._lastZ : UIBaseZ;

    /// <summary>Puts a panel on the stack: over the last one, or as a part of it.</summary>
    public void ChangeSortLayer(Node panel, int zInterval, bool internalPanel)
    {
        var depth = UILayerTypeLastDepth + (internalPanel ? 0 : UILayerIntervalDepth);
        var z = UILayerTypeLastZ - (internalPanel ? 0 : zInterval);
        AddCacheUIPanel(panel, SetLayerData(panel, depth, z), z, -zInterval);
    }

    public void ChangeSpecificLayer(Node panel, UILayerType otherlayerType)
    {
        if (UILayers.Place(otherlayerType) is { } place) SetLayerData(panel, place.Depth, place.Z);
    }

    /// <summary>Numbers the drawing panels below from the depth on, in their own order; answers the last number given.</summary>
    public int SetLayerData(Node panel, int panelDepth, float panelZ)
    {
        var inside = panel.GetAllBelow<Panel>();
        // Without one the panel would take no depth and the next one would open beneath it.
        if (inside.Count == 0) inside.Add(panel.Add<Panel>());
        foreach (var part in inside.OrderBy(part => part.Depth).ToArray()) part.Depth = ++panelDepth;
        panel.LocalPosition = panel.LocalPosition with { Z = panelZ };
        return panelDepth;
    }

    /// <summary>Places a panel that belongs to the top one of the stack, so many depths above its base.</summary>
    public void ChangeInternalLayer(Node panel, int depth, int zInterval)
    {
        if (defaultPanelList.Count > 0) PlaceInside(defaultPanelList[^1], panel, depth, zInterval);
        else LoggerHelper.Warning(
            "ChangeInternalLayer---------------------------------->>>defaultPanelList count is 0 " + panel.Name, panel, true);
    }

    public void ChangeInternalLayer(int parentId, Node panel, int depth, int zInterval)
    {
        if (defaultPanelDic.TryGetValue(parentId, out var owner)) PlaceInside(owner, panel, depth, zInterval);
        else LoggerHelper.Warning("ChangeInternalLayer---------------------------------->>>parentId is 0  " + panel.Name);
    }

    /// <summary>For panels that were not opened by name but stack like the others.</summary>
    public void AddOtherPanelLayer(Node panel, bool haveModel, int zInterval) =>
        ChangeOtherPanelLayer(panel, false, haveModel, zInterval);

    public void AddInternalPanelLayer(Node panel, bool haveModel, int zInterval) =>
        ChangeOtherPanelLayer(panel, true, haveModel, zInterval);

    public void ChangeOtherPanelLayer(Node panel, bool internalPanel, bool haveModel, int zInterval)
    {
        if (defaultPanelDic.ContainsKey(panel.InstanceId))
        {
            LoggerHelper.Debug("-----------------------?????直接删除旧的，重新创建一个,,," + panel.Name);
            RemoveCacheUIPanel(panel);
        }
        ChangeSortLayer(panel, haveModel ? zInterval : 0, internalPanel);
    }

    public void RemoveOtherPanelLayer(Node panel) => RemoveCacheUIPanel(panel);

    public void RemoveInternalPanelLayer(Node panel) => RemoveCacheUIPanel(panel);

    public void RemoveCacheUIPanel(Node panel)
    {
        if (defaultPanelDic.Remove(panel.InstanceId, out var record)) defaultPanelList.Remove(record);
        HasUIPanel = defaultPanelDic.Count > 0;
    }

    public void AddCacheUIPanel(Node panel, int lastdepth, int lastZDistance, int panelZ)
    {
        if (!defaultPanelDic.ContainsKey(panel.InstanceId))
        {
            var record = new CacheUIPanelData
            {
                _baseDepth = lastdepth,
                _lastDepth = lastdepth,
                _baseZ = lastZDistance,
                _lastZ = lastZDistance,
                _panelZ = panelZ,
                objName = panel.Name,
            };
            defaultPanelDic.Add(panel.InstanceId, record);
            defaultPanelList.Add(record);
        }
        HasUIPanel = defaultPanelDic.Count > 0;
    }

    public void RefreshOtherPanelPos(Node panel, bool useLastZ)
    {
        if (defaultPanelDic.TryGetValue(panel.InstanceId, out var record)) MoveTo(panel, useLastZ ? record._lastZ : record._baseZ);
    }

    public void RefreshInternalPanelPos(Node panel)
    {
        if (defaultPanelDic.TryGetValue(panel.InstanceId, out var record)) MoveTo(panel, record._panelZ);
    }

    /// <summary>A panel can be touched there.</summary>
    /// <param name="shades">Also where it only darkens the whole screen.</param>
    public bool Covers(Rectangle box, bool shades = false)
    {
        foreach (var (_, panel) in displayDic)
        {
            if (!panel || panel.Get<MainPanel>()) continue;
            touched.Clear();
            panel.CollectBelow(touched, inactive: false);
            foreach (var part in touched)
            {
                if (!shades && part.Size.X >= Ui.Size.X) continue;
                if (part.Area.Move(new(part.Node.Position.X, part.Node.Position.Y)).Overlaps(box)) return true;
            }
        }
        return false;
    }

    /// <summary>Lifts everything below the target over another panel.</summary>
    public void ChangePanelDepthsFromAPanel(Node? startPanel, Node? target)
    {
        if (!startPanel || !target || startPanel.Get<Panel>() is not { } start) return;
        var depth = start.Depth;
        foreach (var part in target.GetAllBelow<Panel>(inactive: false)) part.Depth = ++depth;
    }

    public int sortPanel(Panel first, Panel second) => first.Depth - second.Depth;

    private void PlaceInside(CacheUIPanelData owner, Node panel, int depth, int zInterval)
    {
        var place = owner._baseDepth + depth;
        owner._lastDepth = Math.Max(owner._lastDepth, place);
        owner._lastZ = Math.Max(owner._lastZ, owner._baseZ + zInterval);
        SetLayerData(panel, place, zInterval);
    }

    private static void MoveTo(Node panel, float z) => panel.LocalPosition = panel.LocalPosition with { Z = z };
}
