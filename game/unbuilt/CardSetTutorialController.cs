/// <summary>Explains the card sets; there are none yet.</summary>
public static class CardSetTutorialController
{
    public static void TriggerTutorial(bool afterBoss)
    {
    }
}
