using System;
using System.Collections.Generic;
using System.Text.Json;

// Callbacks of the back end. A call invokes at most one of its callbacks. The failure callback may run before the call returns, so never repeat
// the call inside that callback.
namespace Quorvi.PlayFabPhotonPlugin;

public delegate void EmptyResult();

public delegate void Error(ErrorType errorType, string msg);

/// <summary>Gets the value that a script returned. Its ValueKind is Undefined if the script returned nothing.</summary>
public delegate void CloudScriptResult(JsonElement value, object? customData);

public delegate void CustomDataError(ErrorType errorType, string msg, object? customData);

public delegate void CustomDataResult(object? customData);

public delegate void BoolResult(bool value);

public delegate void FloatResult(float value);

public delegate void IntResult(int value);

public delegate void StringResult(string text);

public delegate void StringListResult(List<string> list);

public delegate void StringDictionaryResult(Dictionary<string, string> stringDictionary);

/// <summary>Tells the date.</summary>
public delegate DateTime DateResult();

public delegate void DateTimeResult(DateTime dateTime);

/// <summary>Tells whether the internet can be reached.</summary>
public delegate bool InternetConnectionResult();

public delegate void AccountTypeResult(AccountType accountType);

public delegate void AccountTypeListResult(List<AccountType> successList, List<AccountType> failList);

public delegate void AuthenticationSuccess(AccountType linkType, object? customData);

public delegate void AuthenticationFail(AccountType linkType, ErrorType errorType, string msg, object? customData);

/// <summary>Called if an identity was not linked. With <see cref="ErrorType.AccountAlreadyLinked"/>, <c>user</c> owns the identity.</summary>
public delegate void LinkFacebookError(ErrorType errorType, string msg, FacebookUserData? user);

public delegate void UserDataResult(UserData userData);

public delegate void PlayerPrefsDataResult(PlayerPrefsData playerPrefsData);
