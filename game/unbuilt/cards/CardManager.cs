using System;

/// <summary>The player's cards; none is owned yet.</summary>
public sealed class CardManager
{
    private static CardManager? instance;

    /// <summary>Raised when the collection has changed.</summary>
    public static event Action<bool>? RefreshAction
    {
        add { }
        remove { }
    }

    public static CardManager Instance => instance ??= new CardManager();

    public float GetBonus(CardType type, int index) => 0f;

    public int GetLevel(CardType type, int id) => 0;

    public void Init()
    {
    }

    public void AddRandomCard()
    {
    }
}
