namespace LogicLibrary;

/// <summary>For scripts to fill.</summary>
public sealed class ChatSelectLogic;
