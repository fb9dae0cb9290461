using System;
using System.Reflection;

namespace Engine;

/// <summary>Lets a script open what no button leads to: calls a method without arguments, written Type.Method, of a living component.</summary>
internal static class ScriptedCall
{
    public static void Run(ScriptStep step)
    {
        if (step.Text.Split('.') is not [var type, var name]
            || World.All<Component>().Find(c => c.GetType().Name == type) is not { } target
            || target.GetType().GetMethod(name, Type.EmptyTypes) is not { } method)
        {
            Log.Error($"At second {step.At} there is no '{step.Text}' to call.");
            return;
        }
        World.Guard(target, c => method.Invoke(c, BindingFlags.DoNotWrapExceptions, null, null, null), "scripted call");
    }
}
