/// <summary>A view that takes no input while it is hidden.</summary>
public abstract class HideableObject : MenuObject
{
    public override void Show()
    {
        base.Show();
        SetInput(true);
    }

    public override void Close()
    {
        base.Close();
        SetInput(false);
    }

    private void SetInput(bool on)
    {
        groupObject.Interactable = on;
        groupObject.BlocksInput = on;
    }
}
