/// <summary>The opening of a box of cards; there are none yet.</summary>
public static class CardBoxController
{
    /// <summary>A box is being opened right now.</summary>
    public static bool cardPackExist => false;
}
