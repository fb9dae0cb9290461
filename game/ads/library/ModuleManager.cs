using System;
using System.Reflection;

namespace Quorvi.Ads.Internal;

/// <summary>Finds a second ad network by the names of its classes, so that the game can be built without it.</summary>
public static class ModuleManager
{
    private const string Tag = "[QuorviAdsModuleManager] ";

    private static object? classInstance;

    /// <summary>Loads a module. Returns false if the game was built without it.</summary>
    public static bool InitModule(string moduleManagerClassName)
    {
        if (Find(moduleManagerClassName) is not { } type)
        {
            Logger.LogError(Tag, $"Init of module: {moduleManagerClassName} failed.");
            return false;
        }
        classInstance = (IAdSetter)Activator.CreateInstance(type)!;
        Logger.Log(Tag, $"Init of module: {moduleManagerClassName} success.");
        return true;
    }

    public static IAdSetter? GetModuleIAdSetter() => classInstance as IAdSetter;

    /// <summary>Adds a listener to a static event of a class.</summary>
    public static void HookUpDelegate(string className, string eventName, Delegate functionDelegate, object classInstance)
    {
        if (Find(className)?.GetEvent(eventName) is { EventHandlerType: { } type } found)
            found.AddEventHandler(null, Delegate.CreateDelegate(type, classInstance, functionDelegate.Method));
        else
            Logger.LogError(Tag, $"{className} has no event {eventName}.");
    }

    /// <summary>Calls a method of the loaded module. Does nothing if there is no module or no such method.</summary>
    public static void RunMethod(string moduleManagerClassName, string methodName, params object[] parameters)
    {
        if (classInstance != null && Find(moduleManagerClassName)?.GetMethod(methodName) is { } method)
            method.Invoke(classInstance, parameters);
        else
            Logger.Log(Tag, $"Method {methodName} for class name {moduleManagerClassName} not found. Abortning invoke.");
    }

    public static T? GetClass<T>(string className)
        where T : class => Find(className) is { } type ? Activator.CreateInstance(type) as T : null;

    private static Type? Find(string className) => Assembly.GetExecutingAssembly().GetType(className) ?? Type.GetType(className);
}
