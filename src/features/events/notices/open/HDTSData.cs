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
    }

    /// <summary>Leads new players by the hand.</summary>
    public partial class GuideManagerLogic : ModelBase
    {
        public bool isGuiding;

        /// <summary>A window was closed: a guide that has not come to its last step ends with it.</summary>
        public virtual void CheckNeedEndGuide() { }
    }
}
