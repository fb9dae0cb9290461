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

    /// <summary>Gives the account the player's name.</summary>
    public void SetDisplayName()
    {
        nextName?.Stop();
        string name = Nickname.Value;
        if (Nickname.IsSet)
            PlayFabAuthentication.SetDisplayName(name, SetDisplayNameSuccess, Fail);

        void Fail(ErrorType kind, string message)
        {
            // The player may have chosen another name since.
            if (kind == ErrorType.NameNotAvailable && name == Nickname.Value)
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
        if (PlayFabAuthentication.Name == PlayFabAuthentication.PlayFabId)
            SetDisplayName();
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

    private void SetDisplayNameSuccess()
    {
        Nickname.IsKnown = true;
        Nickname.IsTaken = false;
    }

    private void SetDisplayNameFail(ErrorType kind, string message)
    {
        // Don't try again after these errors. The next login sends the name if the account has none yet.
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
