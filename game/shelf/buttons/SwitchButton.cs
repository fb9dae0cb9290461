using Engine;

/// <summary>One button of a <see cref="SwitchPanel"/>. While it is chosen, it shows its own window and object.</summary>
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

    /// <summary>An active button can be pressed. The chosen button is the inactive one.</summary>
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
