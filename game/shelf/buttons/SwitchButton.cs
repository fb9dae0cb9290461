using Engine;

/// <summary>One button of a <see cref="SwitchPanel"/>, with what it shows while it is the chosen one.</summary>
public sealed class SwitchButton : Component
{
    public Label? text;
    public MenuWindow? menuToActivate;
    public SceneObject? objectToActivate;
    public bool activeOnEnable;

    private Button button = null!;
    private SwitchPanel panel = null!;

    public void Init(SwitchPanel owner)
    {
        panel = owner;
        button = Object.Need<Button>();
        button.Clicked += ButtonClick;
    }

    /// <summary>Active means that it can be pressed: the chosen one can't.</summary>
    public void SetActive(bool active)
    {
        button.Interactable = active;
        if (text != null)
            text.Color = active ? panel.activeTextColor : panel.inactiveTextColor;
        SetWindowState(!active);
    }

    public void SetWindowState(bool shown)
    {
        if (objectToActivate != null)
            objectToActivate.Active = shown;
        if (menuToActivate == null)
            return;
        if (shown)
            menuToActivate.Show();
        else
            menuToActivate.Close();
    }

    public void ButtonClick()
    {
        panel.SwitchPanelButton(this);
        SetActive(false);
    }
}
