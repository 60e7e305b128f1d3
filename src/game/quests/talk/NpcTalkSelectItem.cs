using Lantern;

namespace Lantern
{
    /// <summary>Something that the player can answer in a talk.</summary>
    public sealed partial class NpcTalkSelectItem : QXBaseData
    {
        public void OnItemClick() => CallMethodNoParam(nameof(LogicLibrary.NpcTalkSelectItemLogic.LogicOnItemClick));

        protected override void OnCreate()
        {
            LoadLogic(nameof(LogicLibrary.NpcTalkSelectItemLogic));
            GetLogic<LogicLibrary.NpcTalkSelectItemLogic>()!.data = this;
        }
    }
}

namespace LogicLibrary
{
    /// <summary>An answer is an option of the server, or for a guild's pig one that follows from how it is.</summary>
    public sealed class NpcTalkSelectItemLogic
    {
        public NpcTalkSelectItem data = null!;

        /// <summary>None when the player speaks with a pig.</summary>
        public Npc.Button? btnMsg;
        public NpcTalkPanelLogic panelLogic = null!;
        public string btnLab = "";
        public int acceptTaskId;

        /// <summary>The pig's number on the map; empty for people.</summary>
        public string mUniqueID = "";

        public void Init(Npc.Button option, NpcTalkPanelLogic panel, string uniqueID)
        {
            InitShow(panel, option.strName ?? "", option.iFunTaskId, uniqueID);
            btnMsg = option;
            LoggerHelper.Debug($"对话选择按钮=={option.strEvent}==Type=={option.iType}");
            data.mark_spr.SpriteName = option.strEvent switch
            {
                NpcTalkPanelLogic.Accept => "quest",
                NpcTalkPanelLogic.Done => "quest-done",
                _ => "more",
            };
        }

        public void InitShow(NpcTalkPanelLogic panel, string label, int taskId, string uniqueID)
        {
            (btnMsg, panelLogic, btnLab, acceptTaskId, mUniqueID) = (null, panel, label, taskId, uniqueID);
            data.labelName.Text = label;
            data.mark_spr.SpriteName = "more";
        }

        public bool IsTaskID(int id) => id == acceptTaskId;

        public void LogicOnItemClick()
        {
            // He turns to something else than the quest that led him here.
            if (acceptTaskId != DisplayMap.mIsDoingTaskID) DisplayMap.mIsDoingTask = false;
            if (btnMsg is not null) panelLogic.Choose(btnMsg);
            else LogicOnItemPigClick();
        }

        public void LogicOnItemPigClick() => panelLogic.ChooseOfPig(this);
    }
}
