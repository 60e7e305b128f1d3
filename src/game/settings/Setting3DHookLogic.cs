/*
 * Runs the settings page for automatic fighting, buying and breaking down. Bind gathers the ticks
 * under their names, and those names also serve as preference keys and as the words LogicOnCheck
 * receives. Load shows the stored state, or the defaults the first time. LogicOnCheck changes
 * ticks and ends in Save, which stores the whole page and not just the tick that was touched.
 */
using Lantern;

namespace LogicLibrary;

/// <summary>A tick for each thing; each is kept at once, the range with the next of them or when the page closes.</summary>
public sealed partial class Setting3DHookLogic : SettingPageLogic
{
    public const string KEY_PRE = Setting3DStatic.KEY_PRE_HOOK;
    public const string STRING_AUTOBUY = "autobuy";
    public const string STRING_AUTOEATHP = "autoeathp";
    public const string STRING_SELECTALLSKILL = "selectallskill";
    public const string STRING_HOOKRANGE = "hookrange";
    public const string STRING_RANGEMAP = "rangemap";
    public const string STRING_RANGESCREEN = "rangescreen";
    public const string STRING_RED = "red";
    public const string STRING_PINK = "pink";
    public const string STRING_WHITE = "white";
    public const string STRING_GREEN = "green";
    public const string STRING_BLUE = "blue";
    public const string STRING_PURPLE = "purple";
    public const string STRING_ORANGE = "orange";
    /// <summary>
    /// BreakTicks finds its ticks by this beginning, so a new name that starts with it falls under
    /// the same rank check and resets.
    /// </summary>
    public const string STRING_BREAKDOWN = "breakdown";
    public const string STRING_BREAKDOWNGREENBLUE = "breakdowngreenblue";
    public const string STRING_BREAKDOWNPURPLE = "breakdownpurple";
    public const string STRING_BREAKDOWNPURPLEHUFU = "breakdownpurplehufu";
    public const string STRING_BREAKDOWNORANGEHUFU = "breakdownorangehufu";

    /// <summary>With the number of the slot behind it, from 1 to 8.</summary>
    public const string STRING_SOULSKILL = "autoskill";
    /// <summary>
    /// Stored under this very spelling; changing it would make Load reset the choices of existing
    /// players.
    /// </summary>
    public const string STRING_HASSETFIRST = "hassetfirset";

    private static readonly string[] Colours =
        [STRING_RED, STRING_PINK, STRING_WHITE, STRING_GREEN, STRING_BLUE, STRING_PURPLE, STRING_ORANGE];

    /// <summary>By their names; those of breaking down have names that begin alike.</summary>
    private Dictionary<string, Node> ticks = [];
    private Setting3DHookView data = null!;

    /// <summary>
    /// Counts as 0 while there is no client, which keeps breaking down locked.
    /// </summary>
    private static int Vip => Global.mInterClient.OrNull()?.mMainCharacter.mVipLevel ?? 0;

    private IEnumerable<Node> SkillTicks => ticks.Where(tick => tick.Key.StartsWith(STRING_SOULSKILL)).Select(tick => tick.Value);

    private IEnumerable<KeyValuePair<string, Node>> BreakTicks => ticks.Where(tick => tick.Key.StartsWith(STRING_BREAKDOWN));

    public void Bind(Setting3DHookView view)
    {
        data = view;
        ticks = new()
        {
            [STRING_AUTOBUY] = view.objGouAutoBuy, [STRING_AUTOEATHP] = view.autoEatHPFalg_go,
            [STRING_SELECTALLSKILL] = view.selectAllFlag_go,
            [STRING_RED] = view.objGouRed, [STRING_PINK] = view.objGouPink, [STRING_WHITE] = view.objGouWhite,
            [STRING_GREEN] = view.objGouGreen, [STRING_BLUE] = view.objGouBlue, [STRING_PURPLE] = view.objGouPurple,
            [STRING_ORANGE] = view.objGouOrange,
            [STRING_BREAKDOWN] = view.objGouBreakDown, [STRING_BREAKDOWNGREENBLUE] = view.objGouBreakDownGreenBlue,
            [STRING_BREAKDOWNPURPLE] = view.objGouBreakDownPurple, [STRING_BREAKDOWNPURPLEHUFU] = view.objGouBreakDownPurpleHuFu,
            [STRING_BREAKDOWNORANGEHUFU] = view.objGouBreakDownOrangeHuFu,
        };
        // Names count from 1 and the list from 0: "autoskill1" is skillTicks[0].
        for (var slot = 1; slot <= view.skillTicks.Count; slot++) ticks[STRING_SOULSKILL + slot] = view.skillTicks[slot - 1];
        ShowMode(view.model_spr);
    }

    public void Load()
    {
        if (!Preferences.HasKey(KEY_PRE + STRING_HASSETFIRST))
        {
            // LogicOnReset leaves this tick alone, so on the first visit it has to be taken from
            // the game's current value.
            ticks[STRING_AUTOEATHP].SetActive(Setting3DStatic.autoEatHP);
            // Its Save also writes the mark tested above, so this branch runs only until then.
            LogicOnReset();
            return;
        }
        foreach (var (name, tick) in ticks) tick.SetActive(Preferences.GetInt(KEY_PRE + name) == 1);
        var range = Preferences.GetInt(KEY_PRE + STRING_HOOKRANGE);
        // Only 1 and 2 are taken as stored; whatever else is there, 0 included, becomes 3.
        data.SetRange(range is 1 or 2 ? range : 3, slide: false);
        // Choices stored while the player had a rank do not show without one. They are switched
        // off on the page here, and in the preferences with the next Save.
        if (Vip < 1) SetAll(BreakTicks.Select(tick => tick.Value), false);
    }

    public void LogicOnReset()
    {
        ticks[STRING_AUTOBUY].SetActive(true);
        ticks[STRING_SELECTALLSKILL].SetActive(false);
        SetAll(Colours.Select(colour => ticks[colour]), true);
        SetAll(SkillTicks, true);
        SetAll(BreakTicks.Select(tick => tick.Value), false);
        // Must come before Save, which stores the range from the page.
        data.SetRange(2, slide: false);
        Save();
    }

    public void LogicOnCheck(string name)
    {
        Global.OpenCloseSound();
        if (ticks.TryGetValue(name, out var tick))
        {
            if (name.StartsWith(STRING_BREAKDOWN)) HandleBreakDown(name, tick);
            else tick.SetActive(!tick.ActiveSelf);
            // Runs after the flip, so the skill ticks take the new state and not the old one.
            if (name == STRING_SELECTALLSKILL) SetAll(SkillTicks, tick.ActiveSelf);
        }
        Save();
    }

    /// <summary>Only those who have a rank break things down by themselves; the others are told where to get one.</summary>
    private void HandleBreakDown(string name, Node tick)
    {
        // Only switching on needs a rank; a tick that is on can still be switched off.
        if (!tick.ActiveSelf && Vip < 1)
        {
            Confirm.Ask(Global.GetTip("S_DH_L_11011"), () => SystemOpenUtil.OpenPanel(Functions.Privileges));
            return;
        }
        tick.SetActive(!tick.ActiveSelf);
        // The single kinds change alone, and only the main tick carries the others along.
        if (name != STRING_BREAKDOWN) return;
        foreach (var (kind, other) in BreakTicks)
        {
            // Orange talismans are too good to go along with the others.
            var stays = kind == STRING_BREAKDOWN || kind == STRING_BREAKDOWNORANGEHUFU && tick.ActiveSelf;
            // Main tick on: the green-blue, purple and purple talisman ticks go on, and the orange
            // one keeps its state. Main tick off: all of them go off, the orange one too.
            if (!stays) other.SetActive(tick.ActiveSelf);
        }
    }

    private static void SetAll(IEnumerable<Node> ticks, bool on)
    {
        foreach (var tick in ticks) tick.SetActive(on);
    }
}
