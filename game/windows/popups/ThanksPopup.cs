/// <summary>Thanks a player for an honest opinion.</summary>
public sealed partial class ThanksPopup : Popup
{
    public void Show() => Open();

    public override void Close() => Leave();
}
