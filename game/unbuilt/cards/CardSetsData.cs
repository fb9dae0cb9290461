/// <summary>The card sets; none is complete yet.</summary>
public static class CardSetsData
{
    public static float GetSetBonus(SetReward setReward) => 0f;
}
