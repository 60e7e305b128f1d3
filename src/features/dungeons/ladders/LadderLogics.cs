namespace LogicLibrary;

// Scripts look for these by name; the panels themselves have no need of them.

public sealed class JingYanItemLogic;

public sealed class JinJiePanelLogic;

public sealed class JinJieItemLogic;

public sealed class FuBenFailLogic;

public sealed class ZuDuiPanelLogic;

public sealed class ZuDuiItemLogic;
