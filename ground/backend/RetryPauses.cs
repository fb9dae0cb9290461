using Quorvi.PlayFabPhotonPlugin;

/// <summary>
/// How long to wait before an operation is tried again: a few short pauses at first, then pauses so long that the call is never refused for
/// coming too fast.
/// </summary>
public sealed class RetryPauses
{
    private const float Short = 5f;
    private const int ShortOnes = 3;

    private int tries;

    public float Next() => tries++ < ShortOnes ? Short : PlayFabHelper.PatienceAfterRefusal;

    public void Reset() => tries = 0;
}
