using Lantern;

namespace Lantern
{
    /// <summary>For scripts to fill.</summary>
    public static partial class Email_Helper
    {
        public static readonly Dictionary<int, string> dateList = [];
        public static readonly List<EmailItemData> ItemList = [];

        public static void GetData() { }

        public static void CreateEmailItem() { }
    }
}

namespace LogicLibrary
{
    /// <summary>For scripts to fill.</summary>
    public sealed partial class EmailsPanelNewLogic : ModelBase
    {
        public void Process_INTER_NOTIFY_MAIL(object? param) { }
    }
}
