using Lantern;

namespace Lantern
{
    public static partial class HDTSData
    {
        public static int HDTSSeed;

        /// <summary>The player hears invitations to fights.</summary>
        public static bool RecPKHDTS = true;
    }
}

namespace LogicLibrary
{
    /// <summary>Announces events on the main screen.</summary>
    public partial class BigNewIconLogic : ModelBase
    {
        public virtual void OpenHDTSPanel(string param) { }

        public static void EndEvent(int eventID) => MsgDispatch.SendMsg(LocalMsgType.CLOSEBIGNEW, eventID, true);
    }

    /// <summary>Leads new players by the hand.</summary>
    public partial class GuideManagerLogic : ModelBase
    {
        public bool isGuiding;

        /// <summary>The guide that runs, and those that wait for it.</summary>
        public int guideId;

        public readonly List<int> guideQueue = [];

        /// <summary>The function whose button a guide wants to be noticed; 0 for none.</summary>
        public int curGuideBtnId;

        /// <summary>A guide points at a function: the skills must not come back over it.</summary>
        public bool NeedLockRightDownSwitch;

        /// <summary>What the steps of guides point at, and what a tap there does.</summary>
        public readonly Dictionary<int, (Lantern.Engine.Node? Target, Action? Tap, bool GoesOn)> guideAllBtnDic = [];

        public void AddGuideAllBtnDic(int step, Lantern.Engine.Node? target, Action? tap, bool goesOn) => guideAllBtnDic[step] = (target, tap, goesOn);

        public virtual bool CheckGuideIsDone(int guide) => false;

        /// <summary>A guide runs, and its present step opens that panel.</summary>
        public virtual bool CheckLastStepIsOpenPanel(int panelId) => false;

        /// <summary>A guide needs the player where he is: that quest must not lead him away by itself.</summary>
        public virtual bool CheckGuideNeedStopAutoDoTask(int task, int state) => false;

        public virtual void EnqueueFlyShoesGuide() { }

        public virtual void EndGuide(int reason, int next, bool silently) => isGuiding = false;

        /// <summary>A window was closed: a guide that has not come to its last step ends with it.</summary>
        public virtual void CheckNeedEndGuide() { }
    }
}
