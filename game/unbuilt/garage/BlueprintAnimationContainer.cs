/// <summary>Won blueprints on their way to the garage; there are none yet.</summary>
public static class BlueprintAnimationContainer
{
    public static void PlayAnimation()
    {
    }
}
