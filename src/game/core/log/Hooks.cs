namespace Lantern
{
    /// <summary>A label for a script to write on while something is being looked into.</summary>
    public sealed class QXDebug : Component
    {
        public Label? DebugLabel;

        public void DebugLog(object? debug) { }

        public void HideLabel() { }

        public void InitPos(object? param) { }
    }
}

namespace MarloEngine
{
    /// <summary>Called at each step of start-up, login and entering a map. A script that measures them takes these over.</summary>
    public static class GameTimeWatchLog
    {
        public static void GameUpdateLoadWatchStart() { }

        public static void GameUpdateLoadWatchPrint(string msg) { }

        public static void GameUpdateLoadWatchStop() { }

        public static void GameStartGameToRoleWatchStart() { }

        public static void GameStartGameToRoleWatchPrint(string msg) { }

        public static void GameStartGameToRoleWatchStop() { }

        public static void GameEnterMapWatchStart() { }

        public static void GameEnterMapWatchPrint(string msg) { }

        public static void GameEnterMapWatchStop() { }
    }
}
