using System.Text.Json;
using System.Text.Json.Serialization;
using Engine;
using Quorvi.PlayFabPhotonPlugin;

/// <summary>Logs the player in, asks the service for the date, and looks after the saved state's copy in the cloud.</summary>
public sealed partial class PlayfabManager : Component
{
    /// <summary>The game's name at the service.</summary>
    internal const string TitleId = "passing-lane";

    private const string SettingsKey = "settings";
    private const int Version = 1;
    private const float FriendsUpdateMinutes = 2f;
    private const float NameRetryDelay = 3f;

    private static PlayfabManager? instance;
    private static TitleData titleData = new();

    private readonly RetryPauses loginPauses = new();
    private Routine? nextLogin;
    private Routine? nextName;
    private bool isLoggingIn;

    /// <summary>The service's settings for the signatures of calls; all 0 until the first login.</summary>
    internal sealed class TitleData
    {
        public float invalidTokenWaitTime;
        public int maxInvalidToken;
        public int tokenValidTime;
    }

    public static PlayfabManager Instance => Life.Alive(instance) ? instance! : SceneObject.With<PlayfabManager>();

    /// <summary>Logs in with the player's sign-in if there is one, otherwise with this device's own account.</summary>
    public void LogIn()
    {
        nextLogin?.Stop();
        if (isLoggingIn || IsMoving)
            return;
        isLoggingIn = true;
        if (SocialMedia.GooglePlayLinked && SocialMedia.IsLoggedToGoogle())
            LoginWith(AccountType.GoogleAccount);
        else if (SocialMedia.Logged)
            LoginWith(AccountType.Facebook);
        else
            LoginWithCustomId();
    }

    /// <summary>Gives the account the player's name, as soon as it is settled that the saved game here belongs to this account.</summary>
    public void SetDisplayName()
    {
        nextName?.Stop();
        if (!PlayerPrefsManager.MaySend)
        {
            SendNewName();
            return;
        }
        string name = Nickname.Value;
        if (Nickname.IsSet)
            PlayFabAuthentication.SetDisplayName(name, Succeed, Fail);

        // The player may have chosen another name since.
        bool IsCurrent() => name == Nickname.Value;

        void Succeed()
        {
            if (IsCurrent())
                SetDisplayNameSuccess();
        }

        void Fail(ErrorType kind, string message)
        {
            if (kind == ErrorType.NameNotAvailable && IsCurrent())
                TakeRefusal();
            SetDisplayNameFail(kind, message);
        }
    }

    protected override void OnCreated()
    {
        instance = this;
        Object.Survive();
        PlayFabPluginSettings.LogEnable = true;
        PlayFabPluginSettings.ServerLogEnable = true;
        PlayFabPluginSettings.CheckInternetConnection = ConnectivityManager.Instance.IsInternetConnected;
        PlayFabPluginSettings.GetDate = static () => ServerClock.Now;
        PlayerPrefsManager.LastPlayed = static () => AddSoftFromOff.UnpaidSince;
        ConnectivityManager.onNetworkStateChangeEvent += NetworkStateChangeEvent;
        EndMoveOfLastRun();
        PlayFabAuthentication.Init(TitleId, BackendSecret.Value, Version);
        PlayFabHelper.WrongSessionTicket += WrongSessionTicket;
        PlayFabHelper.InvalidToken += InvalidToken;
        BackendClient.SessionEnded += OnSessionEnded;
    }

    protected override void OnDestroyed()
    {
        ConnectivityManager.onNetworkStateChangeEvent -= NetworkStateChangeEvent;
        PlayFabHelper.WrongSessionTicket -= WrongSessionTicket;
        PlayFabHelper.InvalidToken -= InvalidToken;
        BackendClient.SessionEnded -= OnSessionEnded;
    }

    private void LoginWithCustomId() => PlayFabAuthentication.LoginWithCustomID(LoginSuccess, LoginWithCustomIdFail);

    private void LoginWithCustomIdFail(ErrorType kind, string message)
    {
        if (kind != ErrorType.NoAccountSaved)
            EndLogin();
        else if (Settings.Has(SettingsFile.Loss))
            PlayFabAuthentication.LoginWithLostID(LoginSuccess, CreateAccountFail, create: true);
        else
            PlayFabAuthentication.CreateAccount(_ => LoginSuccess(), CreateAccountFail);
    }

    private void CreateAccountFail(ErrorType kind, string message) => EndLogin();

    /// <summary>Tries again later, even if there is no network: a minimised game isn't told when the network returns.</summary>
    private void EndLogin()
    {
        isLoggingIn = false;
        LogInLater();
    }

    private void LogInLater()
    {
        nextLogin?.Stop();
        nextLogin = CallLater(LogIn, new WaitForSeconds(loginPauses.Next()));
    }

    private void LoginSuccess()
    {
        isLoggingIn = false;
        loginPauses.Reset();
        // While this setting exists, each start looks for the account that was lost with the settings files. So keep it if nothing can be saved.
        if (!DataFolder.IsClosed)
            Settings.Delete(SettingsFile.Loss);
        CheckSignIns();
        ReadSettings();
        CompareSaves();
        Welcome();
    }

    /// <summary>Runs after each login, and after each move to another account.</summary>
    private void Welcome()
    {
        CanShowSessionTicketPopup = true;
        FetchTime();
        StartFriends();
        CallLater(StartWithGui, GUIController.Ready);
    }

    private static void StartFriends() => PlayFabFriends.Init(FriendsUpdateMinutes, [], [PlayerPrefsController.IntKey]);

    private static void ReadSettings()
    {
        string text = PlayFabAuthentication.GetTitleDataValue(SettingsKey);
        if (text.Length == 0)
            return;
        try
        {
            titleData = JsonSerializer.Deserialize(text, TitleDataJson.Default.TitleData) ?? new TitleData();
            PlayFabAuthentication.TokenValidTime = titleData.tokenValidTime;
        }
        catch (JsonException e)
        {
            Log.Warn("The settings of the service are unreadable: " + e.Message);
        }
    }

    /// <summary>Starts the features that need the race's interface.</summary>
    private static void StartWithGui()
    {
        TournamentManager.Init(null);
        GuildManager.StartGuildManager();
        GUIController.instance.friends?.inviteFriends.CountInvitedPlayers();
    }

    /// <summary>Sends the player's name if the account has none, or if the player has chosen another one that the service doesn't know yet.</summary>
    /// <remarks>Waits until the saved game is settled: the player may choose another one, with another name.</remarks>
    private void SendNewName()
    {
        nextName?.Stop();
        nextName = CallLater(Send, new WaitUntil(static () => PlayerPrefsManager.MaySend));

        void Send()
        {
            if (Nickname.IsNew || PlayFabAuthentication.Name == PlayFabAuthentication.PlayFabId)
                SetDisplayName();
        }
    }

    private void SetDisplayNameSuccess()
    {
        Nickname.IsKnown = true;
        Nickname.IsTaken = false;
    }

    private void SetDisplayNameFail(ErrorType kind, string message)
    {
        // Don't try again after these errors. A name that the service doesn't know yet is sent after the next comparison of the saved games.
        if (kind is ErrorType.NameNotAvailable or ErrorType.InvalidParams or ErrorType.WrongSessionTicket or ErrorType.UserNotLoggedIn
            || (kind == ErrorType.InvalidToken && invalidTokenCount > 0))
            return;
        nextName = CallLater(SetDisplayName, new WaitForSeconds(kind == ErrorType.RequestRateLimitExceeded ? PlayFabHelper.PatienceAfterRefusal : NameRetryDelay));
    }

    private void TakeRefusal()
    {
        Nickname.IsTaken = true;
        if (Nickname.IsMadeUp)
            nextName = CallLater(MakeUpAnother, GUIController.Ready);
        else
            World.One<TutorialGUIControllsr>()?.TellNameTaken();

        void MakeUpAnother()
        {
            Nickname.MakeUp();
            SetDisplayName();
        }
    }

    private void NetworkStateChangeEvent(bool online)
    {
        if (!online || PlayFabAuthentication.LoggedIn)
            return;
        // Logins that were tried without a network never reached the service: begin with short pauses again.
        loginPauses.Reset();
        LogIn();
    }

    /// <summary>The service doesn't know this session any more.</summary>
    private void OnSessionEnded()
    {
        if (!PlayFabAuthentication.LoggedIn)
            return;
        PlayFabAuthentication.LogOut();
        LogInLater();
    }
}

[JsonSourceGenerationOptions(IncludeFields = true)]
[JsonSerializable(typeof(PlayfabManager.TitleData))]
internal sealed partial class TitleDataJson : JsonSerializerContext;
