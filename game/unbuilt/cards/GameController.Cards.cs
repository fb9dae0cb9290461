/// <summary>Opens boxes of cards; there are none yet.</summary>
public sealed partial class GameController
{
    public void RotateCarsds(BoxType type, bool daily, int boxCount)
    {
    }
}
