using System;
using System.Collections.Generic;
using Xunit;

[assembly: CollectionBehavior(DisableTestParallelization = true)]

namespace Engine.Tests;

/// <summary>Starts each test with an empty world and a clock at rest.</summary>
public abstract class EngineTest
{
    protected EngineTest()
    {
        Headless.Start();
        Log.Echo = false;
        Log.TakeError();
        Diary.Lines.Clear();
    }

    protected static List<string> Lines => Diary.Lines;

    /// <summary>The lines written since the last call.</summary>
    protected static string Read()
    {
        string text = string.Join(" ", Diary.Lines);
        Diary.Lines.Clear();
        return text;
    }
}

/// <summary>Writes down which of its steps ran.</summary>
internal class Diary : Component
{
    public static readonly List<string> Lines = [];

    public Action<string>? Also { get; set; }

    protected internal override void OnCreated() => Write("created");

    protected internal override void OnEnabled() => Write("enabled");

    protected internal override void OnStart() => Write("start");

    protected internal override void OnStep() => Write("step");

    protected internal override void OnAfterStep() => Write("after");

    protected internal override void OnDisabled() => Write("disabled");

    protected internal override void OnDestroyed() => Write("destroyed");

    protected virtual void Write(string what)
    {
        Lines.Add(Object.Name + "." + what);
        Also?.Invoke(what);
    }
}

[StepOrder(-5)]
internal sealed class EarlyDiary : Diary;

/// <summary>A component without steps.</summary>
internal sealed class Plain : Component;
