namespace LogicLibrary;

/// <summary>To whom the panel <c>marryproposepanel</c> proposes.</summary>
public sealed class MarryProposeParam
{
    public long rollID;
    public string name = "";
}
