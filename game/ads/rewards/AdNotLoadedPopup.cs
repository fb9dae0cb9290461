/// <summary>Says that there is no video right now.</summary>
public sealed partial class AdNotLoadedPopup : Popup
{
    public void Show() => Open();

    /// <summary>The popup that wanted the video has closed all that was open: this one stays to be read, and the back key leaves it alone.</summary>
    public void StayAlone() => LetGo();

    public override void Close()
    {
        if (!Leave())
            frame.Close();
    }
}
