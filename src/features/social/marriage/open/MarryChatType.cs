namespace LogicLibrary;

/// <summary>What a line of the chat asks everybody for.</summary>
public enum MarryChatType
{
    Flower,
    Concern,
}
