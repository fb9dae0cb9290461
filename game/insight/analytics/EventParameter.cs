/// <summary>One named value of an analytics event.</summary>
public sealed class EventParameter
{
    /// <summary>
    /// PlatformAnalytics takes this object as it is, while EngineAnalytics gets the name and value
    /// read back from it.
    /// </summary>
    public readonly PlatformAnalytics.Parameter parameter;

    /// <summary>
    /// An int argument also lands here, since C# prefers long to double.
    /// </summary>
    public EventParameter(string paramName, long paramValue) => parameter = new(paramName, paramValue);

    public EventParameter(string paramName, string paramValue) => parameter = new(paramName, paramValue);

    public EventParameter(string paramName, double paramValue) => parameter = new(paramName, paramValue);

    public string name => parameter.Name;

    public object value => parameter.Value;
}
