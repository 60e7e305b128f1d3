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
}
