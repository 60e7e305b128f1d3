using Lantern;

namespace InterMsg
{
    /// <summary>What a game server says to an account that wants in.</summary>
    public static class AuthenticateResult
    {
        public const int cResAuthenticateResultSucc = 100;
        public const int cResAuthenticateResultErrorSystem = 101;
        public const int cResAuthenticateResultErrorSessionIDError = 102;
        public const int cResAuthenticateResultErrorReqError = 103;
        public const int cResAuthenticateResultErrorAuthTypeError = 104;
        public const int cReqAuthenticateResultErrorSessionTimeOut = 105;
        public const int cReqAuthenticateResultErrorServerFullError = 106;
    }
}

namespace Lantern
{
    /// <summary>For scripts: how far a connection that makes itself has got.</summary>
    public static class AutoConnectState
    {
        public const int NONE = 0;
        public const int NOTICE = 1;
        public const int SELECTSERVER = 2;
        public const int SELECTCHAR = 3;
        public const int CREATECHAR = 4;
        public const int ENTERGAME = 5;
    }
}
