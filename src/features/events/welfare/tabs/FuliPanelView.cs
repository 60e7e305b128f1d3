using System.Collections;
using LogicLibrary;

namespace Lantern;

/// <summary>Welfare in four tabs, for editions that have no more.</summary>
public sealed partial class FuliPanelView : CustomBehavior
{
    private const int Codes = 3, Ready = 1;
    private const float Most = 255;

    private readonly Dictionary<int, Node> m_CachePanel = [];
    private readonly EffectSet allEffObjs = new();

    public QianDaoPanelView? qianDaoData { get; private set; }

    public ZaiXianPanelView? zaiXianData { get; private set; }

    public DengJiLiBaoPanelView? dengjiData { get; private set; }

    public DuiHuanPanelView? duihuanData { get; private set; }

    public int ClickPanel { get; private set; } = -1;

    private Node[] Tabs => [qiandao_go, zaixian_go, dengji_go, duihuan_go];

    public void OpenTab(string text)
    {
        var id = QXUtil.ParseInt(text);
        if (id == ClickPanel) return;
        PlaySound();
        if (!m_CachePanel.ContainsKey(id))
        {
            m_CachePanel[id] = id switch
            {
                0 => (qianDaoData = Add<QianDaoPanelView>(qiandaoPanel_pref)).Node,
                1 => (zaiXianData = Add<ZaiXianPanelView>(zaixianPanel_pref)).Node,
                2 => (dengjiData = Add<DengJiLiBaoPanelView>(dengjlibaoPanel_pref)).Node,
                _ => (duihuanData = Add<DuiHuanPanelView>(duihuanPanel_pref)).Node,
            };
        }
        ClickPanel = id;
        foreach (var (tab, button) in Tabs.Index())
        {
            button.Get<Sprite>()!.SpriteName = tab == id ? "img_fl_yq2" : "img_fl_yq1";
            button.Children[0].Get<Sprite>()!.SpriteName = $"img_fulitilte{tab}{(tab == id ? 2 : 1)}";
        }
        foreach (var (tab, page) in m_CachePanel) page.SetActive(tab == id);
        chartlet_tex.Node.SetActive(id != Codes);
        effectParent_tf.SetActive(id != Codes);
        if (id != Codes) CommonTexture.Change(chartlet_tex, $"img_fuli_rwu{id + 1}");
    }

    public void ChangeQianDaoRed(object? param)
    {
        if (param is not null && qianDaoData) qiandaoRedPoint_go.SetActive(qianDaoData.HasRedPoint);
    }

    public void ChangeZaiXianRed(object? param)
    {
        if (param is List<OnLineReward.sOnLineRewardInfo> gifts) zaixianRedPoint_go.SetActive(gifts.Exists(gift => gift.nState == Ready));
    }

    public void ChangeDengJiRed(object? param)
    {
        if (param is List<djlb.OneLevelStateInfo> gifts) dengjiRedPoint_go.SetActive(gifts.Exists(gift => gift.nState == Ready));
        else if (param is Dictionary<int, int> states) dengjiRedPoint_go.SetActive(states.ContainsValue(Ready));
    }

    public void PlaySound() => Global.OpenCloseSound();

    public void Close() => UIManager.GetInstance().Close(UIManager.GetInstance().GetPanelName(Node));

    // For scripts that bring tabs of their own.

    public static void UpdataColor(Label label, int r, int g, int b) => label.Colour = new(r / Most, g / Most, b / Most, 1);

    public static void SetTexTure(TexturePicture widget, Texture texture) => widget.MainTexture = texture;

    public static T? UpdataView<T>(Node parent, string child, string sprite, bool flag) where T : Component
    {
        var found = parent.Find(child).OrNull()?.Get<T>();
        if (found is Sprite picture && sprite.Length > 0) picture.SpriteName = sprite;
        return found;
    }

    public static void SetUIDragScrollView(Node item, ScrollView view) => item.Need<DragScroll>().ScrollView = view;

    public void LoadFullShieldBgTex() { }

    public void LoadTexData(string path) { }

    protected override void OnCreate()
    {
        this.Listen<object?>(QianDaoPanelViewDataLogic.FuLiPanelView_ChangeQiaoDaoRed, ChangeQianDaoRed);
        this.Listen<object?>(ZaiXianPanelViewDataLogic.FuLiPanelView_ChangeZaiXianRed, ChangeZaiXianRed);
        this.Listen<object?>(DengJiLiBaoPanelViewDataLogic.FuLiPanelView_ChangeDengJiRed, ChangeDengJiRed);
        OpenTab("0");
        ModelManager.Instance.Get<ZaiXianPanelViewDataLogic>().InitReset();
        ModelManager.Instance.Get<DengJiLiBaoPanelViewDataLogic>().InitReset();
    }

    protected override void OnFirstFrame() => allEffObjs.Play("fuli_beijing_effect", effectParent_tf);

    protected override void OnDestroy()
    {
        ModelManager.Instance.Get<QianDaoPanelViewDataLogic>().ClearData();
        ModelManager.Instance.Get<DengJiLiBaoPanelViewDataLogic>().DicClear();
        ModelManager.Instance.Get<ZaiXianPanelViewDataLogic>().DicClear();
    }

    private T Add<T>(Node template) where T : Component
    {
        var page = template.Copy(Node);
        page.SetActive(true);
        return page.Get<T>()!;
    }
}

/// <summary>Nothing of its own: each tab keeps its states.</summary>
public sealed class FuliPanelViewData : ModelBase;
