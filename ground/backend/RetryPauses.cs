using Quorvi.PlayFabPhotonPlugin;

/// <summary>How long to wait before an operation is tried again: soon at first, then so long that the gateway lets it pass for sure.</summary>
public sealed class RetryPauses
{
    private const float Short = 5f;
    private const int ShortOnes = 3;

    private int tries;

    public float Next() => tries++ < ShortOnes ? Short : PlayFabHelper.PatienceAfterRefusal;

    public void Reset() => tries = 0;
}
