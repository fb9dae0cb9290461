using Quorvi.PlayFabPhotonPlugin;

/// <summary>The pauses before a failed call is tried again, in seconds: short ones at first, then longer ones.</summary>
public sealed class RetryPauses
{
    private const float Short = 5f;
    private const int ShortOnes = 3;

    private int tries;

    public float Next() => tries++ < ShortOnes ? Short : PlayFabHelper.PatienceAfterRefusal;

    public void Reset() => tries = 0;
}
