using System;
using System.Collections.Generic;
using Engine;
using Quorvi.Ads;
using Quorvi.Localization;
using Quorvi.ProjectPluginParameters;

/// <summary>Starts the outside services in their order, then loads the race. Meanwhile the player sees a progress bar and some hints.</summary>
public sealed partial class LoaderManager : Component
{
    private const float DependencyPoll = 0.25f;
    private const float DependencyPatience = 8f;
    private const float SignInPatience = 4f;
    private const float HintSeconds = 3f;

    private static readonly string[] hints = ["loader_var1_1", "loader_var1_2", "loader_var1_3", "loader_var2_1", "loader_var2_2"];

    public LocalizedLabel infoText = null!;
    public LoaderBar loadingBar = null!;
    public LoaderProblem problem = null!;

    private bool signInAnswered;

    protected override void OnCreated()
    {
        // Begin early to read the two longest tables, on other threads.
        BasicUpgradeContainer.Prepare();
        StagesDataController.Prepare();
        TapRewardContainer.Instance.Load();
        infoText.Refresh(hints[0]);
    }

    protected override IEnumerator<Wait> OnStartRoutine()
    {
        if (DataFolder.IsClosed)
        {
            yield return problem.Show("loader_save_closed", "loader_go_on", DataFolder.Path!);
        }
        else if (Settings.GetInt(SettingsFile.Loss) == SettingsFile.NewLoss)
        {
            bool? isFound = null;
            PlayfabManager.Instance.FindLost(found => isFound = found);
            yield return new WaitUntil(() => isFound != null);
            if (isFound == false)
                yield return problem.Show("loader_save_lost", "loader_go_on", DataFolder.Path!);
            Settings.SetInt(SettingsFile.Loss, SettingsFile.KnownLoss);
        }
        yield return StartRoutine(WaitForPlatform());
        loadingBar.Reach(LoaderBar.Platform);
        FirebaseRemoteHelper.LoadDefaults();
        if (FirebaseRemoteHelper.SessionNumber == 0)
        {
            Events.Log("before_tut", LogTo.Firebase, true);
            yield return new WaitForSeconds(0.5f);
        }
        Screen.TargetFrameRate = 60;
        ConnectivityManager.Create();
        OpenLoader.loaderStarted = true;
        yield return StartRoutine(FirebaseRemoteHelper.DownloadAndSetFirebaseConfig());
        loadingBar.Reach(LoaderBar.Configuration);
        StartServices();
        while (!AgeTagManager.isConfigSet)
            yield return null;
        if (SocialMedia.IsAutomatic)
            SocialMedia.LoginToGoogle();
        yield return StartRoutine(InfoTextCoroutine());
        yield return null;
    }

    /// <summary>Ends once the outside services are available. If they aren't, the player gets a notice and can try again.</summary>
    private IEnumerator<Wait> WaitForPlatform()
    {
        while (true)
        {
            PlatformServices.DependencyCheck check = PlatformServices.CheckAndFixDependencies();
            double end = Clock.UnscaledTimeAsDouble + DependencyPatience;
            yield return null;
            while (check.Status != PlatformServices.Available && !check.HasFailed && Clock.UnscaledTimeAsDouble < end)
                yield return new WaitForSeconds(DependencyPoll);
            if (check.Status == PlatformServices.Available)
                yield break;
            yield return problem.Show("loader_no_services");
        }
    }

    private void StartServices()
    {
        Start("deep links", static () =>
        {
            ParameterManager settings = ParameterManager.Instance;
            FirebaseDynamicLinksHelper.Initialize(
                settings.Get("invite_link"),
                settings.Get("invite_domain"),
                AppInfo.Identifier,
                AppInfo.Identifier,
                settings.Get("invite_database"),
                InviteFriendsController.viralSteps.maxFriendsCount);
        });
        // Players needn't sign in to race. If the social network doesn't answer, they count as not signed in.
        CallLater(() => FacebookInitResult(false), SignInPatience);
        Start("social sign-in", () => SocialMedia.Init(FacebookInitResult));
        Start("ads", static () => AdManager.Instance.Init());
        Start("attribution", static () => AppsFlyerManager.Instance.Init());
        Screen.StaysOn = true;
    }

    /// <summary>Starts a service. If that fails, the game goes on, because the race works without any of them.</summary>
    private static void Start(string service, Action start)
    {
        try
        {
            start();
        }
        catch (Exception e)
        {
            Log.Error($"[Loader] {service} did not start", e);
        }
    }

    /// <summary>Called for each result of the social sign-in, and by a timer. Only the first call loads the race.</summary>
    private void FacebookInitResult(bool logged)
    {
        if (signInAnswered || !Life.Alive(this))
            return;
        signInAnswered = true;
        PlayerPrefsController.Init();
        PlayfabManager.Instance.LogIn();
        StartRoutine(LoadingCoroutine());
    }

    /// <summary>Loads the race. This routine ends when the race replaces the loader.</summary>
    private IEnumerator<Wait> LoadingCoroutine()
    {
        while (true)
        {
            SceneLoad race = Scenes.LoadInBackground(SceneNames.Track);
            while (!race.Failed)
            {
                loadingBar.Reach(LoaderBar.Configuration, LoaderBar.Track, race.Progress);
                yield return null;
            }
            yield return problem.Show("loader_failed");
        }
    }

    /// <summary>Shows each hint once. The last one stays.</summary>
    private IEnumerator<Wait> InfoTextCoroutine()
    {
        foreach (string hint in hints)
        {
            infoText.Refresh(hint);
            yield return new WaitForSeconds(HintSeconds);
        }
    }
}
