using Tazu;

namespace Tests.Game.Login;

/// <summary>A platform SDK whose callbacks the test sends. It can pretend that an account is signed in.</summary>
internal sealed class FakeSdk : ITazuApi
{
    public List<string> Calls { get; } = [];
    public bool IsLoggedIn { get; set; }

    public void CallPlugin(string pluginName, string methodName, params object?[] parameters)
    {
        Calls.Add(string.Join(' ', [pluginName, methodName, .. parameters]));
        if (methodName == "logout")
            IsLoggedIn = false;
    }

    public T? CallPlugin<T>(string pluginName, string methodName, params object?[] parameters) =>
        (object?)methodName switch
        {
            "isAccountLoggedIn" => (T)(object)(IsLoggedIn ? 1 : 0),
            "getAccountData" => (T)(object)"""{"userId":"7","userName":"Pip","token":"token-7"}""",
            _ => default,
        };
}
