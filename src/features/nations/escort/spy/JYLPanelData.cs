using Lantern;
using LogicLibrary;

namespace Lantern
{
    /// <summary>For scripts: what the server's talks have offered lately, the newest first.</summary>
    public sealed partial class JYLPanelData : Component
    {
        public const int Most = 10;

        /// <summary>None while it is closed.</summary>
        public static JYLPanelData? Instance;

        /// <summary>The newest last.</summary>
        public static readonly List<LoadJYLPanelParam> paramList = [];

        private JYLPanelLogic logic = null!;

        public static LoadJYLPanelParam MakeJYLPanelParam(System.Collections.IDictionary msg, string data) => new() { content = data, seed = QXJsonUtil.GetInt(msg, "seed") };

        /// <summary>What comes again takes the place of what was there under its name.</summary>
        public static void AddParam(LoadJYLPanelParam entry)
        {
            if (entry.Name is { } name) paramList.Remove(paramList.Find(known => known.Name == name)!);
            if (paramList.Count >= Most) paramList.RemoveAt(0);
            paramList.Add(entry);
        }

        public static void ClearParam() => paramList.Clear();

        public void AddMsg(LoadJYLPanelParam entry)
        {
            AddParam(entry);
            logic.RefreshView();
        }

        public void ClickItem() => logic.isClickItem = true;

        public void OnCloseClick() => UIManager.GetInstance().Close("jylpanel");

        protected override void OnCreate() => logic = new JYLPanelLogic(this);

        protected override void OnFirstFrame()
        {
            Instance = this;
            logic.RefreshView();
        }

        protected override void OnDestroy()
        {
            logic.End();
            Instance = null;
            ClearParam();
        }

        public sealed class LoadJYLPanelParam
        {
            /// <summary>"picture#name#number#number#what it is#link"</summary>
            public string content = "";

            /// <summary>The server's mark of that talk.</summary>
            public int seed;

            internal string? Name => Parts.ElementAtOrDefault(1);

            internal string[] Parts => content.Split('#', StringSplitOptions.RemoveEmptyEntries);
        }
    }

    public sealed partial class JYLItem : Component
    {
        public JYLPanelData? panel;
        public string buttonEvent = "";
        public int seed;

        public void Init(JYLPanelData panel, string content, int seed)
        {
            (this.panel, this.seed) = (panel, seed);
            HandleContent(content);
        }

        public void HandleContent(string content)
        {
            var parts = content.Split('#', StringSplitOptions.RemoveEmptyEntries);
            string Part(int index) => parts.ElementAtOrDefault(index) ?? "";
            spriteHead.SpriteName = Part(0);
            labelName.Text = Part(1) + Global.GetTip("JYLI_11484", Part(2), Part(3));
            (labelDesc.Text, buttonEvent) = (Part(4), Part(5));
        }

        public void OnItemClick()
        {
            panel.OrNull()?.ClickItem();
            XmlDataParse.mInstance!.ParseLinkText(buttonEvent, "", false, seed, false);
            UIManager.GetInstance().Close("jylpanel");
        }
    }
}

namespace LogicLibrary
{
    public sealed class JYLPanelLogic(JYLPanelData panel)
    {
        /// <summary>Whoever chooses nothing turns the server's offer down.</summary>
        public bool isClickItem;

        public void RefreshView()
        {
            var entries = JYLPanelData.paramList;
            Rows.Fill<JYLItem, JYLPanelData.LoadJYLPanelParam>(
                panel.itemTransform, panel.itemPrefab, Enumerable.Reverse(entries), (row, entry) => row.Init(panel, entry.content, entry.seed));
            panel.labelNumber.Text = $"[ff0000]{entries.Count}[-]/{JYLPanelData.Most}";
            panel.none_go.SetActive(entries.Count == 0);
            panel.list_sv.ResetPosition();
        }

        public void End()
        {
            if (!isClickItem) XmlDataParse.mInstance.OrNull()?.ParseLinkText("event:clienttalk_cancel10112", "", false, 0, false);
        }
    }
}
