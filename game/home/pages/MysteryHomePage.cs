namespace Hotfix.Game.UI.Home;

/// <summary>The page of the second island, with what all pages share so far.</summary>
[Asset("Assets/Bundles/UI/UIView/Home/Prefabs/MysteryHomePage.prefab")]
public sealed class MysteryHomePage : HomePage;
