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

    public void Init()
    {
    }

    public void AddRandomCard()
    {
    }
}
