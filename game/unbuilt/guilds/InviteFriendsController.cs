/// <summary>Rewards for invited friends; there are none yet.</summary>
public static class InviteFriendsController
{
    public static ViralSteps viralSteps { get; } = new(0);

    /// <summary>The steps of the invitation reward.</summary>
    public sealed record ViralSteps(int maxFriendsCount);
}
