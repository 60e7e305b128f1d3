/*
 * Sorts dungeon type ids for the experience panel and holds its unit texts, and gives the story's
 * manager and proxy a few small members, among them one that stores a meal message and passes it
 * on.
 */
using Lantern;

namespace LogicLibrary
{
    public static partial class ExperiencePanelLogic
    {
        /// <summary>What its numbers count, in each kind of dungeon.</summary>
        public static string UNIT_DEFAULT = "";
        public static string UNIT_PALACE = "";
        public static string UNIT_DREAM = "";

        public static bool CheckIsAwake(int typeId) => typeId == 351;

        /// <summary>
        /// Both ranges include their ends: 356 and 359 pass, while 355 and 1002 do not.
        /// </summary>
        public static bool CheckIsNormalExperience(int typeId) => typeId is 101 or 104 or 354 or (>= 356 and <= 359) or 1000 or (>= 1003 and <= 1005);
    }
}

namespace Lantern
{
    /// <summary>The chapters of the story.</summary>
    public partial class StorylineManager : BaseManager
    {
        public object? Meal { get; private set; }

        public override void Init() { }

        /// <summary>The maps of its chapters.</summary>
        public virtual string GetSectionMapID() => "";

        public void OnGetMeal(object? obj)
        {
            // Stored before sending, so that a listener that reads Meal already finds the new
            // value.
            Meal = obj;
            MsgDispatch.SendMsg("Storyline_GetMeal", obj, true);
        }
    }

    public partial class StorylineProxy : BaseProxy
    {
        public override void RegisterProxy() { }

        public override void DisposeProxy() { }
    }
}
