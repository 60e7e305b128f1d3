using LogicLibrary;

namespace Lantern
{
    /// <summary>For scripts: asks whether to take a spy's quest.</summary>
    public sealed partial class JiMaoXinGetPanelView : CustomBehavior
    {
        private static readonly int[] Letters = [8501, 8502, 8503, 8504];

        public int taskCount, completeCount;
        public float AddAward;

        public Npc.Buttons? task { get; private set; }

        /// <summary>The option that stands for the quest.</summary>
        public Npc.Button? taskInfo { get; private set; }

        public override void Init(object? param)
        {
            PopupFrame.Show(frame_tf, Global.GetTip("J_M_X"), CancelClick, 668, 354);
            task = param as Npc.Buttons;
            taskInfo = task?.msgBtns.OrderBy(option => option.iFunTaskId).LastOrDefault(option => Letters.Contains(option.iFunTaskId));
            canGetNum_lbl.Text = taskCount.ToString();
            awardNum_lbl.Text = $"+{AddAward * 100:0}%";
            todayNum_lbl.Text = completeCount.ToString();
        }

        /// <summary>As if the option had been chosen in the talk.</summary>
        public void GetClick()
        {
            if (taskInfo is { } letter) My.Session.NpcTalk(XmlDataParse.mInstance!.mCurNpcID, "100", letter.iFunTaskId, letter.iType);
            CancelClick();
        }

        public void CancelClick() => UIManager.GetInstance().Close("jimaoxingetpanel");
    }
}

namespace LogicLibrary
{
    /// <summary>For scripts: whether missing tokens are bought is up to the panel alone.</summary>
    public sealed class JiMaoOrYunShiLogic : Lantern.ModelBase
    {
        public void UpDateJiMaoXinAutoBuyData(Stream? data) { }
    }
}
