using System;
using System.Security.Cryptography;
using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>A script of the service that costs diamonds. Whatever happens, the player pays once and gets once what they have bought.</summary>
/// <remarks>
/// Keep one object for each script. Call <see cref="GoOn"/> whenever the game starts, and <see cref="Buy"/> if the player has enough diamonds. This
/// class notes the purchase in the saved game, sets the price aside, and repeats the call until the service has answered: also after a restart, at
/// another computer, or in another saved game that the player has chosen meanwhile. If another player signs in, the purchase waits for the buyer.
/// </remarks>
/// <typeparam name="T">The service's answer. It must be a type that can be null, because null stands for a refusal.</typeparam>
/// <param name="script">It must recognise a repeated call by the purchase's mark or its details, and give the same answer again.</param>
/// <param name="key">The key of the saved value that notes the purchase.</param>
/// <param name="call">Makes the call, and passes on both callbacks.</param>
/// <param name="give">Gives the player what they have bought. Runs once for each purchase, perhaps after a restart. The price is paid already.</param>
/// <param name="refuse">Tells the player that nothing was bought. They have the price back already.</param>
public sealed class PaidCall<T>(
    string script, string key, Action<NotedPurchase, Action<T>, Error> call, Action<NotedPurchase, T> give, Action<NotedPurchase, ErrorType>? refuse = null)
{
    private const string EarlierSuffix = "After";
    private const string NewestSuffix = "Newest";

    /// <summary>The purchase that has no answer yet. After the answer, only its mark; after a refusal, nothing.</summary>
    private readonly Saved<string> note = new(key, "");

    /// <summary>The mark of the purchase that was paid last before the noted one.</summary>
    private readonly Saved<string> earlier = new(key + EarlierSuffix, "");

    /// <summary>The mark of the newest purchase that was noted. Earlier versions of the game leave no mark in the note after an answer.</summary>
    private readonly Saved<string> newest = new(key + NewestSuffix, "");

    private Action<T?>? result;

    /// <summary>The account of the player who buys.</summary>
    private string buyer = "";

    /// <summary>What <see cref="earlier"/> was when the purchase was noted.</summary>
    private string paidBefore = "";

    /// <summary>Whether only an answer of the service can end the purchase, because an earlier call may have reached it.</summary>
    private bool mustArrive;

    /// <summary>The purchase that has no answer yet. Until it has one, nothing else can be bought with this script.</summary>
    public NotedPurchase? Pending { get; private set; }

    /// <summary>The mark of the last purchase that was paid with this saved game.</summary>
    private string LastPaid => note.Value.Length > 0 && NotedPurchase.Read(note.Value) == null ? note.Value : earlier.Value;

    /// <summary>Buys something. Without a connection, that counts as a refusal.</summary>
    /// <param name="price">In diamonds. If it is 0, the player has already paid, for example with a video. Then the call waits for a connection.</param>
    /// <param name="details">What the call needs.</param>
    /// <param name="onEnd">Gets the answer, unless the game ends or loads another saved game before that.</param>
    public void Buy(float price, string[] details, Action<T?>? onEnd)
    {
        GoOn();
        if (Pending != null)
        {
            onEnd?.Invoke(default);
            return;
        }
        var mine = new NotedPurchase(RandomNumberGenerator.GetHexString(16), price, details);
        Note(mine);
        Begin(mine);
        result = onEnd;
        mustArrive = price <= 0f;
    }

    /// <summary>Goes on with a purchase that had no answer yet when the game ended.</summary>
    public void GoOn()
    {
        // When the saved game is replaced, the wallet forgets its promises. It must do that before Follow makes new ones.
        _ = PlayerAmountController.Instance;
        PlayerPrefsController.Replaced -= Follow;
        PlayerPrefsController.Replaced += Follow;
        PlayerPrefsController.Declined -= TakeAlong;
        PlayerPrefsController.Declined += TakeAlong;
        if (Pending == null && NotedPurchase.Read(note.Value) is { } noted)
            Begin(noted);
    }

    private void Note(NotedPurchase mine)
    {
        earlier.Value = LastPaid;
        newest.Value = mine.Mark;
        note.Value = mine.ToString();
        // If the game is killed before the answer, the player may go on at another computer, and pay there.
        PlayerPrefsController.SaveAll();
        PlayerPrefsManager.SendUrgent(null);
    }

    private void Begin(NotedPurchase mine)
    {
        Pending = mine;
        (result, buyer, paidBefore, mustArrive) = (null, PlayerPrefsManager.LastOwner, earlier.Value, true);
        PlayerAmountController.Instance.Promise(mine.Price);
        Leave(mine);
    }

    /// <summary>Called when another saved game has replaced the one with the purchase.</summary>
    private void Follow()
    {
        NotedPurchase? mine = Pending;
        Pending = null;
        // Another player's purchase waits in their own saved game.
        if (buyer == PlayerPrefsManager.LastOwner)
            TakeAlong(mine, paidBefore);
        GoOn();
    }

    /// <summary>Called when the player goes on with the saved game of this device, and gives up another one, which may have a purchase.</summary>
    private void TakeAlong(SavedValues givenUp)
    {
        TakeAlong(NotedPurchase.Read(givenUp.GetString(key)), givenUp.GetString(key + EarlierSuffix));
        GoOn();
    }

    /// <summary>
    /// Notes a purchase in the saved game that goes on. If it was noted there before, or if something was bought there after
    /// <paramref name="last"/>, another computer has gone on with this purchase, so it isn't noted.
    /// </summary>
    private void TakeAlong(NotedPurchase? mine, string last)
    {
        if (mine != null && NotedPurchase.Read(note.Value) == null && LastPaid == last && newest.Value != mine.Mark)
            Note(mine);
    }

    /// <summary>Makes the call as soon as the note is on disk and the game is surely logged in to the buyer's account.</summary>
    private void Leave(NotedPurchase mine)
    {
        bool isNoted = false;
        Settings.Flush(() => isNoted = true);
        PlayFabHelper.PlayFabController.CallLater(() => Send(mine), new WaitUntil(() => mine != Pending || (isNoted && MayLeave())));
    }

    /// <summary>
    /// A repeated call also waits for the choice between two saved games, and for an account that another device has. Without a login, the first
    /// call goes on and is refused.
    /// </summary>
    private bool MayLeave() => mustArrive
        ? PlayerPrefsManager.MaySend && !PlayFabHelper.IsElsewhere
        : !PlayFabAuthentication.LoggedIn || !(PlayerPrefsManager.IsAway || PlayerPrefsManager.IsAnothers);

    private void Send(NotedPurchase mine)
    {
        if (mine == Pending && !PlayFabHelper.IsRefused(Fail))
            call(mine, Succeed, Fail);

        void Succeed(T answer)
        {
            if (mine != Pending)
                return;
            Action<T?>? onEnd = End(mine.Mark, isPaid: true);
            give(mine, answer);
            PlayerPrefsController.SaveAll();
            onEnd?.Invoke(answer);
        }

        void Fail(ErrorType kind, string message)
        {
            if (mine != Pending)
                return;
            bool isLost = kind is ErrorType.PlayFab or ErrorType.ServerScript;
            mustArrive |= isLost;
            if (isLost || kind == ErrorType.RequestRateLimitExceeded || (mustArrive && IsHeldBack(kind)))
            {
                LaterCalls.Add(script, () => Leave(mine));
                return;
            }
            Action<T?>? onEnd = End("", isPaid: false);
            PlayerPrefsController.SaveAll();
            onEnd?.Invoke(default);
            refuse?.Invoke(mine, kind);
        }
    }

    private Action<T?>? End(string left, bool isPaid)
    {
        float price = Pending!.Price;
        Pending = null;
        note.Value = left;
        PlayerAmountController.Instance.Settle(price, isPaid);
        return Once.Take(ref result);
    }

    /// <summary>Whether the call wasn't sent, or was refused because of its token or because another device has the account.</summary>
    private static bool IsHeldBack(ErrorType kind) => kind is ErrorType.InternetNotReachable or ErrorType.PluginNotInitialized or ErrorType.UserNotLoggedIn
        or ErrorType.InvalidToken or ErrorType.ServiceNotAvailable or ErrorType.WrongSessionTicket;
}
