/// <summary>Explains the game in a few lines.</summary>
public sealed partial class HelpPane : Popup
{
    protected override WindowHolds Holds => WindowHolds.BackKey;

    public void Show() => Open();

    public override void Close() => Leave();
}
