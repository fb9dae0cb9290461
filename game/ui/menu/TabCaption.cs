using Engine;
using Quorvi.Localization;

/// <summary>Gives a tab its word in the player's language.</summary>
public sealed class TabCaption : Component
{
    public string textId = "";

    protected override void OnCreated() => Object.Need<TabButton>().Text = LocalizationManager.GetText(textId);
}
