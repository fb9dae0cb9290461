/*
 * Sends an action number and two arguments to a web script as a form, and hands the answer to a
 * callback. RunPhpScript builds the request and starts the PhpScript routine, which waits for the
 * reply, lets Read parse it and then invokes the callback. The caller's customData passes through
 * unchanged, so it can tell apart calls that overlap.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Text;
using System.Text.Json;
using Engine;
using Quorvi.ProjectPluginParameters;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>Calls the web scripts that keep leaderboards outside the service.</summary>
public static class PhpScripts
{
    extension(PlayFabHelper)
    {
        /// <summary>The scripts' address. While it is empty, every call fails.</summary>
        public static string phpLink => ParameterManager.Instance.Get("leaderboard_scripts");

        /// <summary>Runs a script. The callback always gets a result: "ConnectionFailed" if there is no valid answer.</summary>
        public static void RunPhpScript(PhpActionType actionType, string arg1, string arg2, RunPhpScriptResult? onResult, object? customData)
        {
            PlayFabHelper.Log($"RunPhpScript: actionType - {actionType}, arg1 - {arg1}, arg2 - {arg2}");
            // The script receives the enum's number, not its name, so renumbering PhpActionType
            // changes what is sent.
            string type = ((int)actionType).ToString(CultureInfo.InvariantCulture);
            // Escaping keeps an argument within its own field: "a&b" is sent as "a%26b". It also
            // leaves only ASCII characters in the arguments, which the encoding below relies on.
            string form = $"type={type}&titleID={PlayfabManager.TitleId}&arg1={Uri.EscapeDataString(arg1)}&arg2={Uri.EscapeDataString(arg2)}";
            var request = new WebRequest(PlayFabHelper.phpLink, Encoding.ASCII.GetBytes(form), "application/x-www-form-urlencoded");
            PlayFabHelper.PlayFabController.StartRoutine(PhpScript(request, onResult, customData));
        }
    }

    private static IEnumerator<Wait> PhpScript(WebRequest request, RunPhpScriptResult? onResult, object? customData)
    {
        PlayFabHelper.Log("PhpScript");
        // The wait stands before the try block because C# allows no yield return inside a try that
        // has a catch.
        yield return request.Send();
        PhpResult? result = null;
        string error = request.Error ?? "";
        try
        {
            if (request.Succeeded)
                result = Read(request.Text);
        }
        catch (Exception e) when (e is JsonException or KeyNotFoundException or InvalidOperationException or FormatException)
        {
            error = e.Message;
        }
        PlayFabHelper.Log(result != null ? "PhpScript success" : "PhpScript fail - " + error);
        // Invoked outside the try block, so an exception from the callback isn't mistaken for a
        // bad answer.
        onResult?.Invoke(result ?? new PhpResult(PhpResultType.ConnectionFailed, ""), customData);
    }

    private static PhpResult Read(string text)
    {
        using JsonDocument json = JsonDocument.Parse(text);
        // A missing, non-numeric or non-integer "resultType" throws, and PhpScript turns that into
        // ConnectionFailed. The cast accepts numbers that the enum doesn't define.
        return new PhpResult((PhpResultType)json.RootElement.GetProperty("resultType").GetInt32(), json.RootElement.Text("data") ?? "");
    }
}
