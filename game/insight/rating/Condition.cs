using System;

namespace Quorvi.Rater.Controller;

/// <summary>How a game value is compared with its target.</summary>
public enum ConditionOperator
{
    Equal = 0,
    NotEqual = 1,
    LessThan = 2,
    LEqualThan = 3,
    GreaterThan = 4,
    GEqualThan = 5,
}

/// <summary>Something that must be true before the player is asked to rate the game.</summary>
public interface ICondition
{
    bool IsSatisfied();

    string GetDebugString();
}

/// <summary>Compares a value of the game with a target. Both are read again for each comparison.</summary>
public sealed class Condition<T>(Func<T> targetValueGetter, Func<T> gameValueGetter, ConditionOperator comparisonOperator) : ICondition
    where T : IComparable<T>
{
    public ConditionOperator ComparisonOperator { get; set; } = comparisonOperator;

    public bool IsSatisfied()
    {
        int c = gameValueGetter().CompareTo(targetValueGetter());
        return ComparisonOperator switch
        {
            ConditionOperator.Equal => c == 0,
            ConditionOperator.NotEqual => c != 0,
            ConditionOperator.LessThan => c < 0,
            ConditionOperator.LEqualThan => c <= 0,
            ConditionOperator.GreaterThan => c > 0,
            _ => c >= 0,
        };
    }

    public string GetDebugString() =>
        $"{gameValueGetter()?.ToString() ?? "null"} [{ComparisonOperator}] {targetValueGetter()?.ToString() ?? "null"} = {IsSatisfied()}";
}
