using System;
using System.Collections.Generic;
using System.Reflection;
using System.Reflection.Emit;
using System.Runtime.CompilerServices;

namespace Engine;

/// <summary>Resets the static fields of an assembly to their values at the start of a process.</summary>
public static class StaticState
{
    private const BindingFlags Statics = BindingFlags.Static | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;
    private const BindingFlags Instances = BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic | BindingFlags.DeclaredOnly;

    private static readonly Dictionary<Assembly, List<Holder>> holders = [];

    /// <summary>Resets the game's assembly, and all assemblies that it refers to and that use the engine.</summary>
    public static void Reset(Assembly assembly)
    {
        if (!holders.TryGetValue(assembly, out List<Holder>? list))
            holders[assembly] = list = Find(assembly, []);
        foreach (Holder holder in list)
            holder.Zero();
        foreach (Holder holder in list)
            holder.Initialise();
    }

    /// <param name="seen">The types found so far: two assemblies may refer to the same third one.</param>
    private static List<Holder> Find(Assembly assembly, HashSet<Type> seen)
    {
        var found = new List<Holder>();
        foreach (AssemblyName name in assembly.GetReferencedAssemblies())
        {
            var below = Assembly.Load(name);
            if (Array.Exists(below.GetReferencedAssemblies(), static used => used.Name == typeof(StaticState).Assembly.GetName().Name))
                found.AddRange(Find(below, seen));
        }
        foreach (Type type in assembly.GetTypes())
        {
            // A generic base class has separate static fields for each type argument.
            for (Type? t = type; t != null && t.Assembly == assembly; t = t.BaseType)
            {
                if (t.ContainsGenericParameters || t.IsEnum || t.IsInterface || t.Name.Contains('<') || !seen.Add(t))
                    continue;
                var holder = new Holder(t);
                if (holder.HasState)
                    found.Add(holder);
            }
        }
        return found;
    }

    /// <summary>One type with static fields.</summary>
    private sealed class Holder
    {
        private readonly List<FieldInfo> changeable = [];
        private readonly List<(FieldInfo Field, Action<object?> Set)> fixedOnes = [];
        private readonly ConstructorInfo? initialiser;

        public Holder(Type type)
        {
            initialiser = type.TypeInitializer;
            foreach (FieldInfo field in type.GetFields(Statics))
            {
                if (field.IsLiteral)
                    continue;
                if (!field.IsInitOnly)
                    changeable.Add(field);
                else if (!field.FieldType.IsValueType && field.FieldType != typeof(string))
                    fixedOnes.Add((field, Setter(field)));
            }
            RuntimeHelpers.RunClassConstructor(type.TypeHandle);
        }

        public bool HasState => changeable.Count > 0 || fixedOnes.Count > 0;

        public void Zero()
        {
            // For SetValue, null means the default value of the field's type.
            foreach (FieldInfo field in changeable)
                field.SetValue(null, null);
        }

        public void Initialise()
        {
            if (initialiser == null)
                return;
            var old = new object?[fixedOnes.Count];
            for (int i = 0; i < old.Length; i++)
                old[i] = fixedOnes[i].Field.GetValue(null);
            Run(initialiser);
            // Compiled code may still use the old object of a read-only field, so copy the new values into that object.
            for (int i = 0; i < old.Length; i++)
            {
                object? fresh = fixedOnes[i].Field.GetValue(null);
                if (old[i] is { } kept && fresh != null && fresh != kept && TakeOver(kept, fresh))
                    fixedOnes[i].Set(kept);
            }
        }

        private static unsafe void Run(ConstructorInfo initialiser) =>
            ((delegate* managed<void>)initialiser.MethodHandle.GetFunctionPointer())();

        private static bool TakeOver(object kept, object fresh)
        {
            if (kept.GetType() != fresh.GetType() || kept is Delegate)
                return false;
            // Don't copy the fields of an object with a finalizer: both objects would free the same resource.
            if (HasFinalizer(kept.GetType()))
                return true;
            if (kept is Array into)
            {
                var from = (Array)fresh;
                if (into.Length != from.Length || into.Rank != 1)
                    return false;
                Array.Copy(from, into, from.Length);
                return true;
            }
            for (Type? t = kept.GetType(); t != null && t != typeof(object); t = t.BaseType)
            {
                foreach (FieldInfo field in t.GetFields(Instances))
                    field.SetValue(kept, field.GetValue(fresh));
            }
            return true;
        }

        private static bool HasFinalizer(Type type) =>
            type.GetMethod("Finalize", BindingFlags.Instance | BindingFlags.NonPublic, [])!.DeclaringType != typeof(object);

        private static Action<object?> Setter(FieldInfo field)
        {
            var method = new DynamicMethod("Set" + field.Name, typeof(void), [typeof(object)], field.DeclaringType!, skipVisibility: true);
            ILGenerator il = method.GetILGenerator();
            il.Emit(OpCodes.Ldarg_0);
            il.Emit(OpCodes.Castclass, field.FieldType);
            il.Emit(OpCodes.Stsfld, field);
            il.Emit(OpCodes.Ret);
            return method.CreateDelegate<Action<object?>>();
        }
    }
}
