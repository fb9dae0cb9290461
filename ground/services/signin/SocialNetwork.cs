using System;
using Engine;

/// <summary>The social network's client library, as far as the game needs it to start.</summary>
public static class SocialNetwork
{
    /// <summary>Asks who is signed in; answers on a later frame.</summary>
    public static Action<Action<bool>> Client { get; set; } = static answer => Loop.Post(() => answer(ProfileClient.Social.IsSignedIn));

    public static void Init(Action<bool> answer) => Client(answer);
}
