using Quorvi.PlayFabPhotonPlugin;

/// <summary>Seconds to wait before the next try: a few at first, then so many that no call comes too fast.</summary>
public sealed class RetryPauses
{
    private const float Short = 5f;
    private const int ShortOnes = 3;

    private int tries;

    public float Next() => tries++ < ShortOnes ? Short : PlayFabHelper.PatienceAfterRefusal;

    public void Reset() => tries = 0;
}
