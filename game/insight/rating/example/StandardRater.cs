using Quorvi.Rater.Standard;

namespace Quorvi.Rater.Example;

/// <summary>The rater of the example. It uses the example's counters and window instead of the game's.</summary>
public sealed class StandardRater : StandardRaterBase<StandardRater>
{
    public RaterExample? panel;

    public override void Init()
    {
        Init(
            static () => SessionInfo.Session,
            static () => SessionInfo.GameCounter,
            static () => SessionInfo.GameBalance,
            static () => SessionInfo.WonInARow,
            () => Engine.Life.Alive(panel),
            () => panel!.ShowWindow());
        SetAnalyticsAction(static (_, _) => { });
    }
}
