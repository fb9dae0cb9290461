using System;
using System.Collections.Generic;
using System.Globalization;
using Engine;
using Quorvi.PlayFabPhotonPlugin;
using static Engine.Life;

/// <summary>What the game knows about guilds: the rules, and the player's guild with its level and its boost.</summary>
public sealed partial class GuildManager : Component
{
    public const string crestIndexKey = "crestIndex";
    public const string crestColorKey = "crestColor";
    public const string playerCarKey = "playerCar";
    public const string maxRaceKey = "maxRace";
    public const string playerTimeKey = "time";
    public const string playerExpKey = "exp";

    private const string AdTimeKey = "adTime";
    private const string OwnGuildScript = "GetMyGuildData";
    private const string AllScript = "GetAllGuildData";
    private const float RetrySeconds = 60f;

    private static GuildManager? instance;

    /// <summary>The id of the player for whom the guild's data were fetched.</summary>
    private static string? owner;

    /// <summary>Numbers the questions about the player's guild. When the player enters or leaves a guild, that takes a number, too.</summary>
    private static int questions;

    /// <summary>The number to which <see cref="MyGuildData"/> belongs.</summary>
    private static int newest;

    private static GuildSettings? guildSettings;
    private static GuildLvData? currentLv;
    private static DateTime adEnabledAt;
    private static Routine? retry;

    /// <summary>Runs the manager's routines.</summary>
    public static GuildManager Instance => Alive(instance) ? instance! : instance = SceneObject.Surviving<GuildManager>();

    public static bool GuildEnable => true;

    public static MyGuildData? MyGuildData { get; private set; }

    public static bool IsPlayerInGuild => MyGuildData?.playerGuildStatus.status == GuildStatus.Member;

    /// <summary>The stage that a player has to reach before they can use guilds.</summary>
    public static int StageToUnlock => Parameters?.stageToUnlock ?? 0;

    /// <summary>Whether the player can use guilds: as a member, or after reaching the stage for them in any run.</summary>
    public static bool IsOpen => GuildEnable && MyGuildData != null && (IsPlayerInGuild || LeagueController.BestStage >= StageToUnlock);

    public static float CreateGuildCost => Parameters?.createGuildCost ?? 0f;

    public static float TimeBuyCost => Parameters?.timeBuyCost ?? 0f;

    public static float TimeBuyReward => Parameters?.timeBuyReward ?? 0f;

    public static float TimeAdReward => Parameters?.timeAdReward ?? 0f;

    public static float NextTimeLvBonus => Parameters?.nextTimeLvBonus ?? 0f;

    public static float NextTimeLvDuration => Parameters?.nextTimeLvDuration ?? 0f;

    public static float OpponentRewardMultiplier => Parameters?.opponentRewardMultiplier ?? 0f;

    public static int MaxMembersCount => Parameters?.maxMembersCount ?? 0;

    public static IReadOnlyList<GuildShopProduct> ShopProducts => guildSettings?.shopProducts ?? [];

    public static int CurrentLv => currentLv?.lv ?? 0;

    /// <summary>Experience within the current level.</summary>
    public static int CurrentLvExp => currentLv == null || MyGuildData?.guildData == null ? 0 : MyGuildData.guildData.exp - (int)currentLv.from;

    /// <summary>The step of the boost that <see cref="GetGuildMultiplier"/> found last, 0 to 3.</summary>
    public static int GetGuildBonus { get; private set; }

    /// <summary>The multiplier for guild points: that of the boost, with the bonus of the player's card set.</summary>
    public static float PointsFactor => GetGuildMultiplier(MyGuildData) * (1f + CardSetsData.GetSetBonus(SetReward.guild_coins));

    /// <summary>The player's record in the guild; empty without a guild.</summary>
    private static PlayerGuildData OwnRecord => MyGuildData?.guildData?.playerList?.Find(static player => player.playfabID == PlayFabAuthentication.PlayFabId) ?? default;

    private static GuildParameters? Parameters => guildSettings?.guildParameters;

    /// <summary>Seconds until a video may add guild time again.</summary>
    public static float adEnableTimer => MathF.Max(0f, (float)(adEnabledAt - ServerClock.Now).TotalSeconds);

    public static bool AdEnable => adEnableTimer <= 0f;

    /// <summary>Goes on with purchases that had no answer yet when the game ended.</summary>
    public static void GoOnWithPurchases()
    {
        founding.GoOn();
        timePurchase.GoOn();
    }

    /// <summary>Asks the service for the rules and the player's guild, until it answers.</summary>
    public static void StartGuildManager()
    {
        GuildShopContainer.Instance.Load();
        GuildBonusContainer.Instance.Load();
        PlayerPrefsController.Replaced -= StartAnew;
        PlayerPrefsController.Replaced += StartAnew;
        LaterCalls.Forget(AllScript);
        if (MustWait(AllScript, StartGuildManager))
            return;
        owner = PlayFabAuthentication.PlayFabId;
        if (!PlayFabHelper.IsRefused(GetAllGuildDataFail))
            AskForAll(GetAllGuildDataSuccess, GetAllGuildDataFail);
    }

    public static void GetAllGuildDataSuccess(AllGuildData data)
    {
        guildSettings = data.guildSettings;
        Take(data.myGuildData);
    }

    public static void GetAllGuildDataFail(ErrorType errorType, string msg)
    {
        retry?.Stop();
        retry = Instance.CallLater(StartGuildManager, new WaitForSeconds(RetrySeconds));
    }

    /// <summary>Finds the level to which the guild's experience belongs.</summary>
    public static void SetCurrentLv()
    {
        float? exp = MyGuildData is { IsMember: true } mine ? mine.guildData!.exp : null;
        currentLv = exp == null ? null : guildSettings?.guildLvs?.Find(level => level.from <= exp && exp <= level.to);
    }

    /// <summary>A bonus of the guild's level as a share: "b1" for performance, "b2" for cash.</summary>
    public static float GetBonus(string bonusName) => currentLv?.bonuses?.GetValueOrDefault(bonusName) ?? 0f;

    /// <summary>Experience from this level to the next; -1 at the top level or without a guild.</summary>
    public static float GetNextLvExp() =>
        currentLv != null && guildSettings?.guildLvs?.Find(level => level.lv == currentLv.lv + 1) is { } next ? next.from - currentLv.from : -1f;

    /// <summary>The multiplier for guild experience and guild points. It depends on the guild time that is left.</summary>
    public static float GetGuildMultiplier(MyGuildData? myGuildData)
    {
        float minutes = (myGuildData?.guildData?.TimeLeft ?? 0f) / 60f;
        GuildBonusContainer bonuses = GuildBonusContainer.Instance;
        GetGuildBonus = minutes <= 0f ? 0 : minutes <= bonuses.GetBonus(1).timeRange ? 1 : minutes <= bonuses.GetBonus(2).timeRange ? 2 : 3;
        return minutes <= 0f ? 1f : bonuses.GetBonus(GetGuildBonus).bonusMultiplier;
    }

    public static void RefreshAdEnableTimer()
    {
        if (MyGuildData?.guildData is { } guild && OwnRecord is { data: { } data } own && data.ContainsKey(AdTimeKey))
            adEnabledAt = guild.arrived.AddSeconds(GuildData.Seconds(own.Number(AdTimeKey)));
    }

    /// <summary>The crest in a guild's data, or null if there is no valid one.</summary>
    public static CrestData? GetCrestData(Dictionary<string, string>? data) =>
        data != null && int.TryParse(data.GetValueOrDefault(crestIndexKey), NumberStyles.Integer, CultureInfo.InvariantCulture, out int index)
        && index >= 0 && index < Crests.Shapes.Count && Crests.ReadColor(data.GetValueOrDefault(crestColorKey)) is { } color
            ? new CrestData(index, color)
            : null;

    /// <summary>While a player signs in, the service may already answer with that player's guild. So the game asks later.</summary>
    private static bool MustWait(string script, Action ask)
    {
        if (PlayerPrefsManager.IsAway)
            LaterCalls.Add(script, ask);
        return PlayerPrefsManager.IsAway;
    }

    /// <summary>Asks for the rules and the player's guild.</summary>
    private static void AskForAll(Action<AllGuildData> done, Error fail)
    {
        int question = ++questions;
        PlayFabGuild.GetAllGuildData(
            data =>
            {
                data.myGuildData = Newest(question, data.myGuildData);
                done(data);
            },
            fail);
    }

    /// <summary>Asks for the player's guild.</summary>
    private static void AskForOwn(Action<MyGuildData?> done, Error fail)
    {
        int question = ++questions;
        PlayFabGuild.GetMyGuildData(data => done(Newest(question, data)), fail);
    }

    /// <summary>
    /// On a slow line, the answer to an older question can come last. If a guild has taken the player in since, it would say that they are in none.
    /// </summary>
    private static MyGuildData? Newest(int question, MyGuildData? answer)
    {
        if (question < newest)
            return MyGuildData;
        newest = question;
        return answer;
    }

    /// <summary>Called when the player has entered a guild, asked for that, or is no longer in one.</summary>
    private static void Move(MyGuildData data)
    {
        newest = ++questions;
        Take(data);
    }

    /// <summary>Stores new data about the player's guild, and updates everything that depends on them.</summary>
    private static void Take(MyGuildData? data)
    {
        MyGuildData = data;
        if (data is { IsMember: false })
            ForgetSentExp();
        SetCurrentLv();
        RefreshAdEnableTimer();
        // The bonus of the guild's level is part of the player's power.
        PlayerGearScoreController.SetGearScoreDirty();
        if (data is { IsMember: true })
        {
            RememberMembership(data.playerGuildStatus.name);
            TellProgress();
        }
        if (World.One<GUIController>() is not { } gui)
            return;
        gui.InitGuildButton();
        gui.mainGuildPopup?.Refresh();
    }

    /// <summary>Called when the saved game was replaced. The new one may belong to another account, with another guild.</summary>
    private static void StartAnew()
    {
        if (owner != PlayFabAuthentication.PlayFabId)
        {
            // Answers that are on their way belong to the last player.
            PlayFabGuild.Forget();
            PlayFabChat.Forget();
            isSending = false;
            Take(null);
            PlayFabHelper.Forgive(AllScript);
        }
        // A join that still waits belongs to the old saved game.
        LaterCalls.Forget(JoinScript);
        Instance.CallLater(StartGuildManager, 0f);
    }
}
