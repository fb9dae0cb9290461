using System.Collections.Generic;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The account's name and the identities that lead to it.</summary>
public readonly record struct UserData(string displayName, List<AccountInfo> accountInfoList);
