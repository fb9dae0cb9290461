using System;
using Engine;

/// <summary>The social network's client; on a desktop nobody is signed in.</summary>
public static class SocialNetwork
{
    /// <summary>Asks who is signed in; answers on a later frame.</summary>
    public static Action<Action<bool>> Client { get; set; } = static answer => Loop.Post(() => answer(false));

    public static void Init(Action<bool> answer) => Client(answer);
}
