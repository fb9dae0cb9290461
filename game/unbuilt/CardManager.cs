/// <summary>The player's cards; none is owned yet.</summary>
public sealed class CardManager
{
    private static CardManager? instance;

    public static CardManager Instance => instance ??= new CardManager();

    public float GetBonus(CardType type, int index) => 0f;

    public void Init()
    {
    }
}
