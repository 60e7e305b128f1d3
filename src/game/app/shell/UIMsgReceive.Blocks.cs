/*
 * Copies template nodes into panels and fills them from the caller's parameter. The methods get
 * their template through BuiltIn, which caches it in the matching field. Grounds, figures and
 * mounts then go through Block, which returns the copy already standing under the parent or makes
 * a new one; Init runs on either. Item cells and power labels skip that search, so a second call
 * makes a second copy. The horn banner is a single object held in a field and moved under the
 * little chat when that is there.
 */
using System.Numerics;

namespace Lantern;

/// <summary>Pieces that many panels share: item cells, grounds, figures, mounts, combat power.</summary>
public sealed partial class UIMsgReceive
{
    private const string NoGround = "加载通用框出错，参数param有误！";

    /// <summary>
    /// A template may be set beforehand; otherwise BuiltIn loads it on first use and writes it back
    /// through the ref, so later calls reuse it.
    /// </summary>
    public Node? PubBgPrefab;
    public Node? PubYYBgPrefab;
    public Node? PubPlayerShowPrefab;
    public Node? PubMountShowPrefab;
    public Node? PubViewMountShowPrefab;
    public Node? PubItemPrefab;
    public Node? pubPowerPrefab;
    public Node? labaChat_pref;
    public ChatHornItemData? mChatHornItemData;

    public void processCreatItem(object? param) => CreatPubItem(param as UtilItemParam);

    public PubItemView? CreatPubItem(UtilItemParam? data)
    {
        // The order matters: the template is loaded only once there is data and a parent to put
        // the cell in.
        if (data is null || !data.mParent || BuiltIn(ref PubItemPrefab, "ItemPrefab/PubItemPrefab") is not { } template) return null;
        if (template.Copy().Get<PubItemView>() is not { } cell) return null;
        cell.Create(data);
        return cell;
    }

    public void ShowPubBgPrefab(object? param)
    {
        var ground = param as PubBgPrefabParam;
        // Its panel was closed while the event waited in the queue.
        if (ground is { Parent.Destroyed: true }) return;
        var template = BuiltIn(ref PubBgPrefab, "Start/PubBgPrefab");
        // Block logs and returns null when the parameter is null, so Init runs only with one. The
        // copy is made without a parent here, which leaves its placing to Init.
        Block<PubBgPrefabView>(template, ground?.Parent, "PubBgPrefab(clone)", NoGround, ground, below: false).OrNull()?.Init(ground);
    }

    public void ShowPubYYBgPrefab(object? param)
    {
        var ground = param as PubYYbgParam;
        var template = BuiltIn(ref PubYYBgPrefab, "Start/PubYYBgPrefab");
        Block<PubYYbgPrefabData>(template, ground?.Parent, "PubYYBgPrefab(clone)", NoGround, ground, below: false).OrNull()?.Init(ground);
    }

    public PubPlayerShowData? ShowPubPlayerShowPrefab(PubPlayerShowParam? param)
    {
        var template = BuiltIn(ref PubPlayerShowPrefab, "Start/PubPlayerShowPrefab");
        var block = Block<PubPlayerShowData>(template, param?.parent, "PubPlayerShowPrefab(clone)", "加载角色通用框出错，参数param有误！", param);
        // Runs for a block that was already there too, so a refresh shows the new parameter
        // without a second copy.
        if (block) block.Init(param);
        return block;
    }

    public PubMountShowView? ShowPubMountShowPrefab(PubMountShowParam? param)
    {
        var template = BuiltIn(ref PubMountShowPrefab, "Start/PubMountShowPrefab");
        var block = Block<PubMountShowView>(template, param?.parent, "PubMountShowPrefab(clone)", "加载坐骑通用框出错，参数param有误！", param);
        if (block) block.Init(param);
        return block;
    }

    public PubViweingMountShowView? ShowViewPubMountShowPrefab(PubViewMountShowParam? param)
    {
        var template = BuiltIn(ref PubViewMountShowPrefab, "Start/PubViewMountShowPrefab");
        var block = Block<PubViweingMountShowView>(
            template, param?.parent, "PubViweingMountShowView(clone)", "加载查看坐骑通用框出错，参数param有误！", param);
        if (block) block.Init(param);
        return block;
    }

    public PubPowerData? AddPubPower(Node parent, long power)
    {
        if (BuiltIn(ref pubPowerPrefab, "Start/PubPower") is not { } template) return null;
        if (Global.AddWidget<PubPowerData>(parent, template) is not { } label) return null;
        label.SetPower(power, false);
        return label;
    }

    public void LoadChatHornItemData()
    {
        // A banner that still stands is kept; the template is looked up only when one has to be
        // made.
        if (mChatHornItemData || BuiltIn(ref labaChat_pref, "Start/LabaChat") is not { } template) return;
        mChatHornItemData = Global.AddWidget<ChatHornItemData>(Node, template);
        if (mChatHornItemData) mChatHornItemData.Node.LocalPosition = new Vector3(10000, 10000, 0);
    }

    /// <summary>The one banner for loud talk; it lives on the little chat when there is one.</summary>
    public ChatHornItemData? GetChatHornItemData()
    {
        LoadChatHornItemData();
        if (!mChatHornItemData || LittleChatPanelData.Instance is not { Destroyed: false } chat) return mChatHornItemData;
        // Already in its place: setting the parent again at each request would be wasted work.
        if (mChatHornItemData.Node.Parent == chat.loud_tf) return mChatHornItemData;
        mChatHornItemData.Node.SetParent(chat.loud_tf);
        mChatHornItemData.Node.LocalScale = Vector3.One;
        return mChatHornItemData;
    }

    /// <summary>
    /// Templates that are not set come with the program: a layout whose root names that resource. A missing one is logged.
    /// </summary>
    public static Node? BuiltIn(ref Node? template, string resource) =>
        template ? template : template = Resources.Load<Node>(resource);

    /// <summary>The block that already stands there, else a new one. Panels ask at every refresh.</summary>
    private static T? Block<T>(Node? template, Node? parent, string name, string failure, object? param, bool below = true)
        where T : Component
    {
        if (param is null)
        {
            LoggerHelper.Error(failure);
            return null;
        }
        // Matches by part of the name among direct children only. The name given to a new copy
        // below is what the next call finds, so the two must stay the same string.
        var there = parent.OrNull()?.Children.FirstOrDefault(child => child.Name.Contains(name));
        // A child with the right name but without the component does not count, and a new block is
        // made.
        if (there.OrNull()?.Get<T>() is { } known) return known;
        if (!template) return null;
        var made = template.Copy(below ? parent : null);
        // Only a copy made below the parent is put at its origin with scale one; the grounds ask
        // for below: false and skip this.
        if (below) made.PlaceLocally(Vector3.Zero, Vector3.Zero, Vector3.One);
        made.Name = name;
        return made.Get<T>();
    }
}
