/// <summary>One named value of an analytics event.</summary>
public sealed class EventParameter
{
    public readonly string name;
    public readonly object value;
    public readonly PlatformAnalytics.Parameter parameter;

    public EventParameter(string paramName, long paramValue)
    {
        name = paramName;
        value = paramValue;
        parameter = new PlatformAnalytics.Parameter(paramName, paramValue);
    }

    public EventParameter(string paramName, string paramValue)
    {
        name = paramName;
        value = paramValue;
        parameter = new PlatformAnalytics.Parameter(paramName, paramValue);
    }

    public EventParameter(string paramName, double paramValue)
    {
        name = paramName;
        value = paramValue;
        parameter = new PlatformAnalytics.Parameter(paramName, paramValue);
    }
}
