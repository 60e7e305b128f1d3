namespace Lantern;

public sealed partial class Ranking3DDetailData
{
    /// <summary>Whom the details (1233) or the giving of flowers (1204) are about.</summary>
    public sealed class OpenParam
    {
        /// <summary>The chart that he was picked from, in the ranking with figures; else 0.</summary>
        public int type;

        public long roleid;
        public string playerName = "";

        /// <summary>His place there; -1 when he comes from no chart.</summary>
        public int rank;

        public Dictionary<object, object> mainData = [];
    }
}
