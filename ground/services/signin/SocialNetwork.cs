using System;
using System.Collections.Generic;
using Engine;
using Quorvi.ProjectPluginParameters;

/// <summary>What the game needs from a social network: whether the player is signed in, and profile pictures.</summary>
public static class SocialNetwork
{
    private const double Patience = 10.0;
    private const int LargestPicture = 1024 * 1024;

    /// <summary>Asks whether the player is signed in; answers in a later frame.</summary>
    public static Action<Action<bool>> Client { get; set; } = static answer => Loop.Post(() => answer(ProfileClient.Social.IsSignedIn));

    public static void Init(Action<bool> answer) => Client(answer);

    /// <summary>Loads the profile picture of a member. Doesn't call back if there is none, or no address for pictures is set.</summary>
    public static IEnumerator<Wait> GetPicture(string userId, Action<Picture> take)
    {
        string address = ParameterManager.Instance.Get("friend_pictures");
        if (address.Length == 0 || userId.Length == 0)
            yield break;
        var request = new WebRequest($"{address}/{Uri.EscapeDataString(userId)}/picture?type=square") { Timeout = Patience, Largest = LargestPicture };
        yield return request.Send();
        if (request.Succeeded && Photograph.Read(request.Bytes) is { } picture)
            take(picture);
    }
}
