namespace Hotfix.Game.UI.Home;

/// <summary>The page of festival islands, with what all pages share so far.</summary>
[Asset("Assets/Bundles/UI/UIView/Home/Prefabs/ActivityHomePage.prefab")]
public sealed class ActivityHomePage : HomePage;
