using System;
using Engine;

/// <summary>The social network's client; on a desktop nobody is signed in.</summary>
public static class SocialNetwork
{
    /// <summary>Always answers, on a later frame.</summary>
    public static void Init(Action<bool> answer) => Loop.Post(() => answer(false));
}
