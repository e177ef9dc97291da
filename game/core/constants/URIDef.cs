/*
 * Holds route paths as compile-time constants; each starts with a slash, so the base address in
 * front needs none.
 */
namespace Hotfix.Common.Constant;

/// <summary>The routes of the account platform.</summary>
public static class URIDef
{
    public const string PlatformRegister = "/tarselregister";
    public const string PlatformLogin = "/tarsellogin";
    public const string ServerList = "/serverlist";
    public const string GetOutNotice = "/getoutnotice";
    public const string Login = "/login";
}
