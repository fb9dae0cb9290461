/// <summary>Says that there is no connection.</summary>
public sealed partial class NoInternetPopup : Popup
{
    public void Show() => Open();

    public override void Close() => Leave();
}
