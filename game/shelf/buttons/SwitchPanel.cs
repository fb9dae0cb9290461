/*
 * Keeps one button chosen: a click releases the others here, then SwitchButton marks itself.
 */
using Engine;

/// <summary>A group of buttons of which one is chosen.</summary>
public sealed class SwitchPanel : Component
{
    public Color activeTextColor = Color.White;
    public Color inactiveTextColor = Palette.Text2;
    public SwitchButton[] switchButtons = [];

    public void SwitchPanelButton(SwitchButton clicked)
    {
        foreach (SwitchButton button in switchButtons)
        {
            // The clicked button is left out because it calls SetActive(false) on itself
            // afterwards.
            if (button != clicked)
                button.SetActive(true);
        }
    }

    public void CloseAll()
    {
        foreach (SwitchButton button in switchButtons)
            button.SetWindowState(false);
    }

    protected override void OnCreated()
    {
        // Init must come before SetActive, which needs the button and panel it stores.
        foreach (SwitchButton button in switchButtons)
            button.Init(this);
    }

    protected override void OnEnabled()
    {
        foreach (SwitchButton button in switchButtons)
            button.SetActive(!button.activeOnEnable);
    }

    protected override void OnDisabled() => CloseAll();
}
