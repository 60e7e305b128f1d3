namespace LogicLibrary;

// For scripts, which fill them: panels look for their logic by its name.

public sealed class NewPlayerTipsLogic;

public sealed class GameDespLogic;

public sealed class JuQingItemLogic;

public sealed class JuQingPanelLogic;
