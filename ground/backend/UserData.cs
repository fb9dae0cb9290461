using System.Collections.Generic;

namespace Quorvi.PlayFabPhotonPlugin;

/// <summary>The account's name and the identities that are linked to it.</summary>
public readonly record struct UserData(string displayName, List<AccountInfo> accountInfoList);
