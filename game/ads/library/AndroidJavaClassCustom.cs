using System;

namespace Quorvi.Ads.Internal;

/// <summary>A class on the Java side of a phone. Where there is no such side its calls do nothing and answer with nothing.</summary>
public sealed class AndroidJavaClassCustom(string className)
{
    /// <summary>Calls a static Java method: class, method and values. A build for phones sets it.</summary>
    public static Func<string, string, object[], object?>? Bridge { get; set; }

    public void CallStatic(string methodName, params object[] args) => Bridge?.Invoke(className, methodName, args);

    public ReturnType? CallStatic<ReturnType>(string methodName, params object[] args) =>
        Bridge?.Invoke(className, methodName, args) is ReturnType answer ? answer : default;
}
