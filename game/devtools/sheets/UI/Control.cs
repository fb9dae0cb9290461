using Engine;

namespace Quorvi.GoogleDriveAccess.UI;

/// <summary>The part of the spreadsheet panel that asks for access to the document service and tries out a sheet.</summary>
public sealed class Control : Component
{
    public ActionButton authButtonLabel = null!;
    public Label authStatusLabel = null!;

    /// <summary>The sheet for <see cref="TestLoad"/>.</summary>
    public TextField inputField = null!;

    /// <summary>What <see cref="TestLoad"/> found.</summary>
    public Label result = null!;

    /// <summary>For the password of the key file. It is stored as <see cref="AuthManager.KeyPassword"/> and never shown.</summary>
    public TextField passwordField = null!;

    public void AuthAction() => AuthManager.Instance.RequestAuth();

    /// <summary>Reads a sheet as a table, to see whether its columns are found.</summary>
    public void TestLoad()
    {
        TSVData? table = TSVManager.Instance.LoadTSV(inputField.Text);
        string first = table is { Count: > 0 } ? table[0].DebugKeysString() : "[]";
        result.Text += $"{inputField.Text}: {table?.Count ?? 0} rows of {first}\n";
    }

    protected override void OnCreated()
    {
        AuthManager.Create();
        passwordField.Ended += TakePassword;
    }

    protected override void OnStep() => RefreshAuth();

    private void TakePassword(string password)
    {
        if (password.Length == 0)
            return;
        AuthManager.KeyPassword = password;
        passwordField.Text = "";
    }

    private void RefreshAuth()
    {
        AuthManager auth = AuthManager.Instance;
        bool valid = auth.IsTokenValid();
        authButtonLabel.Text = valid ? "Force reauth" : "Auth";
        authStatusLabel.Text = auth.Status + (
            valid ? $"\nExpiring in: {auth.AccessToken!.ExpirationSeconds}"
            : auth.Status == AuthStatus.AuthFailed ? "\nReason:\n" + auth.AuthFailureReason
            : "");
    }
}
