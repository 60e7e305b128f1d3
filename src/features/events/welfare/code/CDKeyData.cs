namespace Lantern;

/// <summary>The page for gift codes.</summary>
public sealed partial class CDKeyData() : WelfarePage("CDKey")
{
    public void Button_Click() => Post(nameof(Button_Click));
}
