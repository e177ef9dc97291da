using Hotfix.Engine.Base.Extensions.Attribute;

namespace Hotfix.Game.UI.Home;

/// <summary>
/// Says which windows the home screen can open. One that is not built yet is an empty class without a template; the button in front of it
/// stays hidden until it gets one.
/// </summary>
public static class HomeWindows
{
    public static bool Exists(Type window) => window.GetCustomAttributeEx<AssetAttribute>(inherit: true) != null;
}
