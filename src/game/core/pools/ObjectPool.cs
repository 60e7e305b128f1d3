using System.Numerics;
using InterSource;

namespace Lantern;

/// <summary>
/// Copies of one template that come and go often: handed out, taken back and hidden, handed out again. It loads its template
/// when the start-up is done with updates, and is known by its name from then on.
/// </summary>
public sealed partial class ObjectPool : Component
{
    public string PoolName = "";
    public Node? mPrefabobj;
    public string prefabObjName = "";

    /// <summary>Copies made at once when the template is there.</summary>
    public int mPreLoadCount;

    /// <summary>More idle copies than this are not kept.</summary>
    public int mLimitCacheCount = 1;

    /// <summary>Idle copies are scaled to nothing and stay switched on: cheaper where switching starts much anew.</summary>
    public bool UseScaleMode;

    /// <summary>A game asset; otherwise a plain panel package.</summary>
    public bool isEncrypt = true;

    private readonly Queue<Node> m_objectStack = [];
    private readonly List<Node> m_objectStackUsing = [];

    public int CacheCount => m_objectStack.Count;

    public int UsingCount => m_objectStackUsing.Count;

    /// <summary>None while there is no template.</summary>
    public Node? New(Node? parentTf = null) => CacheCount > 0 ? Pop(parentTf) : Create(parentTf);

    public Node? Pop(Node? parentTf)
    {
        // Somebody may have destroyed an idle copy together with its scene.
        return m_objectStack.TryDequeue(out var idle) && idle ? HandOut(idle, parentTf) : Create(parentTf);
    }

    public Node? Create(Node? parentTf) => mPrefabobj ? HandOut(mPrefabobj.Copy(Node), parentTf) : null;

    public void Recycle(Node? obj)
    {
        if (!obj || m_objectStack.Contains(obj)) return;
        m_objectStackUsing.Remove(obj);
        if (CacheCount < mLimitCacheCount) PutAway(obj);
        else obj.Destroy();
    }

    public void RecycleAll()
    {
        foreach (var used in m_objectStackUsing.ToArray()) Recycle(used);
        m_objectStackUsing.Clear();
    }

    /// <summary>Forgets copies that were destroyed together with what they hung on.</summary>
    public void Sweep() => m_objectStackUsing.RemoveAll(copy => copy.Destroyed);

    public void ReleaseAll()
    {
        foreach (var copy in m_objectStackUsing.Concat(m_objectStack).ToArray())
        {
            if (copy) copy.Destroy();
        }
        m_objectStackUsing.Clear();
        m_objectStack.Clear();
    }

    public void OnUpdateCheckComplete(object? param)
    {
        if (PoolName.Contains("BannerPool")) prefabObjName = Global.GetGlobalConfig("BANNER_MODELID");
        if (isEncrypt)
        {
            Global.netload.LoadGameAsset(
                prefabObjName, OnLoadGameAssetDone, manageTag: "objectpool", sourceLoderType: StaticData.SourceLoderType.POOL);
            return;
        }
        var path = AssetsManager.ab_dir + prefabObjName + ".assetbundle";
        // A panel that is in memory comes back without a call.
        if (Global.netload.LoadPanelAsset(path, OnLoadGameAssetDone) is { } held) OnLoadGameAssetDone(held, null);
    }

    public void OnLoadGameAssetDone(object? retVal, object? param)
    {
        mPrefabobj = retVal as Node;
        PreLoadObjects();
    }

    public void PreLoadObjects()
    {
        if (!mPrefabobj)
        {
            LoggerHelper.Error($"The pool '{Node.Name}' has no template '{prefabObjName}'.", this);
            return;
        }
        // One more than is kept later: the first ones are usually needed together.
        for (var i = CacheCount; i < mPreLoadCount && i <= mLimitCacheCount; i++) PutAway(mPrefabobj.Copy(Node));
        if (PoolName.Length == 0) PoolName = Node.Name;
        PoolManager.Instance().AddPool(PoolName, this);
    }

    protected override void OnCreate() => MsgDispatch.AddListener(LocalMsgType.UPDATE_CHECK_COMPLETE, OnUpdateCheckComplete);

    protected override void OnDestroy()
    {
        MsgDispatch.RemoveListener(LocalMsgType.UPDATE_CHECK_COMPLETE, OnUpdateCheckComplete);
        ReleaseAll();
        PoolManager.Instance().RemovePool(PoolName, this);
    }

    private Node HandOut(Node copy, Node? parent)
    {
        copy.SetParent(parent ? parent : Node);
        copy.LocalScale = Vector3.One;
        copy.LocalPosition = Vector3.Zero;
        if (!UseScaleMode) copy.SetActive(true);
        m_objectStackUsing.Add(copy);
        return copy;
    }

    private void PutAway(Node copy)
    {
        m_objectStack.Enqueue(copy);
        if (UseScaleMode) copy.LocalScale = Vector3.Zero;
        else copy.SetActive(false);
        copy.SetParent(Node);
    }
}
