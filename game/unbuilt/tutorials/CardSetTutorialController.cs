/// <summary>Explains the card sets; there are none yet.</summary>
public static class CardSetTutorialController
{
    public static bool isShowing => false;

    public static bool IsCompleted => true;

    public static void FinishTutorial()
    {
    }

    public static void TriggerTutorial(bool afterBoss)
    {
    }
}
