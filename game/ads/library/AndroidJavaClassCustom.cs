using System;

namespace Quorvi.Ads.Internal;

/// <summary>A Java class on an Android phone. On other devices its calls do nothing and return the default value.</summary>
public sealed class AndroidJavaClassCustom(string className)
{
    /// <summary>Calls a static Java method by class name, method name and arguments. Nothing sets it yet.</summary>
    public static Func<string, string, object[], object?>? Bridge { get; set; }

    public void CallStatic(string methodName, params object[] args) => Bridge?.Invoke(className, methodName, args);

    public ReturnType? CallStatic<ReturnType>(string methodName, params object[] args) =>
        Bridge?.Invoke(className, methodName, args) is ReturnType answer ? answer : default;
}
