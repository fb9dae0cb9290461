using Quorvi.Rater.Standard;

namespace Quorvi.Rater.Example;

/// <summary>A rater that counts the example's own games and opens the example's own window.</summary>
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
