/// <summary>A part of the interface that does something of its own when it is shown and hidden.</summary>
public interface IGuiControl
{
    void OnHide();

    void OnShow();
}
