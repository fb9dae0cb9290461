/*
 * Finds the type and the public method that a step names, calls the method, and logs an error if
 * either is missing or the method throws.
 */
using System;
using System.Linq;
using System.Reflection;

namespace Engine;

/// <summary>Carries out the option <c>--call</c>: calls a static method or a component's method, without arguments.</summary>
internal static class ScriptedCall
{
    public static void Run(ScriptStep step)
    {
        string name = step.Text.Split('.')[0];
        Component? target = World.All<Component>().Find(c => c.GetType().Name == name);
        // Without such a component in the world only a static method will do, and its type is
        // searched in the assemblies that refer to the engine.
        Type? type = target?.GetType() ?? AppDomain.CurrentDomain.GetAssemblies().Where(UsesEngine).SelectMany(static game => game.GetTypes()).FirstOrDefault(found => found.Name == name);
        if (type?.GetMethod(step.Text[(step.Text.IndexOf('.') + 1)..], Type.EmptyTypes) is not { } method || (target == null && !method.IsStatic))
        {
            Log.Error($"At second {step.At} there is no '{step.Text}' to call.");
            return;
        }
        try
        {
            // The method's own exception reaches the catch below, not one wrapped around it.
            method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, null, null);
        }
        catch (Exception e)
        {
            Log.Error($"At second {step.At}, {step.Text}", e);
        }
    }

    private static bool UsesEngine(Assembly assembly) =>
        Array.Exists(assembly.GetReferencedAssemblies(), static used => used.Name == typeof(ScriptedCall).Assembly.GetName().Name);
}
